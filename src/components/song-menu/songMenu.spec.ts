/*
 * Tests the song menu in two parts: which entries a kind of list gets on each platform and in each
 * country, and what choosing an entry does. The second part mounts the real component, opens it
 * for one song and taps buttons by their English label. A stubbed `fetch` records each request as
 * method and path, and page opening is mocked, so the effects can be read from `sent`, `openPage`,
 * the stores and the DOM.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { type App, createApp, h, ref } from "vue";
import { settle } from "@/composables/testing";
import { dialogs, toast } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { system, systemInfo } from "@/kit/system";
import { pageKey } from "@/kit/usePage";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { userStore } from "@/store/user";
import SongMenu from "./SongMenu.vue";
import { songMenuEntries } from "./entries";

/**
 * `vi.mock` is moved above the imports, so the function it uses has to be created there as well.
 */
const { openPage } = vi.hoisted(() => ({ openPage: vi.fn() }));
// The rest of the module stays real, since the tests need its `Page`.
vi.mock("@/kit/pages", async (original) => ({ ...(await original<object>()), openPage }));

/**
 * Status 20 means public, which is why the menu offers "Make Private" in a "create" list.
 */
const song = { songId: 7, title: "Tide", status: 20, fileUrl: "/tide.mp3" };

beforeEach(() => {
  localStorage.clear();
  storage.set("locale", "en");
  setActivePinia(createPinia());
});

describe("the entries", () => {
  const always = ["collection", "next", "addPlaylist", "download"];

  it.each([
    ["", "android", "US", always],
    ["collect", "ios", "CN", always],
    ["collect", "android", "CN", ["collection", "next", "addPlaylist", "share", "download"]],
    ["history", "ios", "CN", ["collection", "next", "addPlaylist", "detele", "download"]],
    ["playlist", "android", "US", ["collection", "next", "addPlaylist", "detele", "download"]],
    ["create", "android", "CN", ["collection", "next", "addPlaylist", "share", "detele", "download", "status"]],
  ] as const)('of a "%s" list on %s in %s', (listType, platform, country, keys) => {
    // Read before the spy replaces `use`, so that the test changes nothing but the platform.
    const info = systemInfo();
    vi.spyOn(system, "use").mockReturnValue({ info: () => ({ ...info, platform }) });
    // Sharing depends on country and platform together: of these rows, only Android in CN has it.
    userStore().userIpCountry = country;
    expect(songMenuEntries(song, false, listType).map(({ key }) => key)).toEqual(keys);
  });
});

describe("the actions", () => {
  const menu = ref<InstanceType<typeof SongMenu>>();
  let app: App;
  let sent: string[];
  /** The song is a favourite on the server. */
  let isFavorite: boolean;

  // A closed sheet may stay in the DOM as inert, so its mere presence proves nothing.
  const isOpen = () => Boolean(document.querySelector(".bottom-sheet:not([inert])"));
  const buttons = () => [...document.querySelectorAll<HTMLElement>(".bottom-sheet:not([inert]) button")];

  async function choose(label: string) {
    buttons()
      .find(({ textContent }) => textContent?.trim() === label)!
      .click();
    await settle(20);
  }

  async function show(props: InstanceType<typeof SongMenu>["$props"]) {
    app = createApp(() => h(SongMenu, { ref: menu, ...props })).use(createPinia());
    app.provide(pageKey, new Page({ path: "test" }, {}, {}));
    app.mount(document.body.appendChild(document.createElement("div")));
    await menu.value!.open(song);
    await settle(20);
  }

  beforeEach(() => {
    // The login prompt shows a toast 500 ms later, which must not reach the next test.
    vi.useFakeTimers();
    sent = [];
    isFavorite = false;
    openPage.mockClear();
    vi.stubGlobal("fetch", async (address: string, { method = "get" }: RequestInit) => {
      const path = new URL(address, "http://app.test").pathname.replace("/prod-api", "");
      sent.push(`${method.toLowerCase()} ${path}`);
      // Every request succeeds with the favourite flag as its data, whatever its path.
      return new Response(JSON.stringify({ code: 200, data: isFavorite }));
    });
  });

  afterEach(() => {
    app.unmount();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it("leads a visitor's favourite to the login page, at once or after a question", async () => {
    await show({});
    await choose("Add to favorites");
    expect(openPage).toHaveBeenCalledWith("/pages/front/login", "pop-in");
    // Each `show` mounts another app, and `afterEach` unmounts only the latest, so the first has
    // to go here.
    app.unmount();

    openPage.mockClear();
    // Stored in advance so that its removal on the way to the login page can be seen.
    storage.set("musicUrl", "/tide.mp3");
    await show({ promptsLogin: true, opensAtOnce: true });
    await choose("Add to favorites");
    expect(openPage).not.toHaveBeenCalled();
    // The menu is waiting for this dialog, and the login page opens only once the question is
    // answered with yes.
    dialogs[0]!.answer(true as never);
    await settle(20);
    expect(openPage).toHaveBeenCalledWith("/pages/front/login");
    expect(storage.has("musicUrl")).toBe(false);
    expect(isOpen()).toBe(true);
  });

  it("removes a favourite, also from the feed", async () => {
    storage.set("user-id", 1);
    isFavorite = true;
    await show({});
    // The feed is filled after `show`, because installing the app's own Pinia makes it the active
    // one. Filled earlier, it would land in a store the menu doesn't use.
    globalStore().homeList = [{ song: { ...song, favoriteCount: 3 }, isFavorite: true }];
    await choose("Remove from Favorites");
    expect(sent).toContain("delete /system/favorites");
    // The feed's entry changes in place: the count goes from 3 to 2 without the list being loaded
    // again.
    expect(globalStore().homeList[0]).toMatchObject({ isFavorite: false, song: { favoriteCount: 2 } });
    expect(isOpen()).toBe(false);
  });

  it("deletes with the list's own request, after confirmation where the list asks for it", async () => {
    const deletion = vi.fn(async () => undefined);
    const gone = vi.fn();
    await show({ listType: "create", deletion, onDelete: gone });
    await choose("Delete");
    expect(gone).toHaveBeenCalledWith(7);
    app.unmount();

    await show({ listType: "create", deletion, confirmsDeletion: true, onDelete: gone });
    await choose("Delete");
    dialogs[0]!.answer(false as never);
    await settle(20);
    // The single call is the one from the unconfirmed deletion above, so refusing the dialog has
    // added none.
    expect(deletion).toHaveBeenCalledTimes(1);
  });

  it("only announces what a list doesn't offer yet", async () => {
    // An announced key keeps its entry in the menu, but choosing it only shows a toast.
    await show({ listType: "create", announced: ["status"] });
    await choose("Make Private");
    expect(toast.value?.text).toMatch(/development/);
    expect(sent).not.toContain("put /system/song/status");
  });
});
