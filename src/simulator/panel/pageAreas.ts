import { parseUrl } from "@/kit/url";
import { routes } from "@/routes";
import { examples } from "../examples";

/** The areas of the app in the panel's order, each with the beginnings of its routes. The longest match wins. */
const prefixes: Record<string, string[]> = {
  "Start and login": ["guide/", "front/", "agreement/", "nfc-page/", "index/preference/"],
  Listening: ["pure_music/", "music-detail-page/", "search-music/", "index/new-index", "index/comment/", "ostrel/", "tone-quality/"],
  "Playlists and local music": ["ostrel/music-list/", "local-music/", "scan-local/"],
  "Making songs and videos": ["music_create/", "music-statement/", "mv/", "personal-info/mv-draft/"],
  "AI tools": ["ai/"],
  "Profile and settings": ["personal-info/", "personal-detail/", "about/", "language-select/", "suggestions-feedback/"],
  "Shop and orders": ["shop/", "personal-info/my-order/", "personal-info/order-list/", "index/address-", "index/pay-detail/"],
  "Custom earphones": ["index/case-detail/", "index/custom", "index/panel-"],
  "News and lotteries": ["news/", "post-moment/", "activity/", "wexlo-luckydraw/"],
  "Devices and equalisers": ["acoustic/", "adjust-page/", "index/index", "index/device"],
  Speaker: ["index/audio/", "acoustic/module/"],
  Headsets: ["vornel/bluetooth-headset/"],
  "DACs and USB adapter": ["vornel/dac/", "vornel/usb/", "index/device/adjust/"],
};

export const shortName = (address: string) => address.replace(/^\/?pages\//, "");

function areaOf(route: string): string {
  const matches = Object.entries(prefixes).flatMap(([area, starts]) =>
    starts.filter((start) => shortName(route).startsWith(start)).map(({ length }) => ({ area, length })),
  );
  return matches.sort((a, b) => b.length - a.length)[0]?.area ?? "Other";
}

/** The example addresses of a route, or its bare address. */
function addressesOf(route: string): string[] {
  const own = examples.filter((address) => parseUrl(address).route === route);
  return own.length > 0 ? own : [`/${route}`];
}

const areas = [...Object.keys(prefixes), "Other"].map((name) => ({
  name,
  addresses: routes.filter(({ path }) => areaOf(path) === name).flatMap(({ path }) => addressesOf(path)),
}));

/** The areas with those addresses that match every word of a search, by address or by the area's name. */
export function searchPages(search: string): typeof areas {
  const words = search.toLowerCase().split(/\s+/);
  return areas
    .map(({ name, addresses }) => ({
      name,
      addresses: addresses.filter((address) => words.every((word) => `${name} ${address}`.toLowerCase().includes(word))),
    }))
    .filter(({ addresses }) => addresses.length > 0);
}
