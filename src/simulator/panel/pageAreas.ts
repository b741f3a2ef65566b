import { groupBy } from "es-toolkit";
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

const longestFirst = Object.entries(prefixes)
  .flatMap(([area, starts]) => starts.map((start) => ({ area, start: `pages/${start}` })))
  .sort((a, b) => b.start.length - a.start.length);

const routesByArea = groupBy(routes, ({ path }) => longestFirst.find(({ start }) => path.startsWith(start))?.area ?? "Other");
const examplesByRoute = groupBy(examples, (address) => parseUrl(address).route);

/** A route without an example is listed with its bare address. */
const areas = [...Object.keys(prefixes), "Other"].map((name) => ({
  name,
  addresses: (routesByArea[name] ?? []).flatMap(({ path }) => examplesByRoute[path] ?? `/${path}`),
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
