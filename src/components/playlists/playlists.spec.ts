/*
 * Runs the add-to-playlist popup against a fake server, with most cases about answers that fail or
 * arrive late. Before each test a fresh app opens the picker for song 7, with one playlist,
 * "Evenings", on the server. The tests then switch off parts of the server, or wrap `fetch` to
 * delay it, and check through `sent` which song went into which playlist. Waits are in real time,
 * so the order in which delays start matters.
 */
import { createPinia } from "pinia";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { type App, createApp, h, nextTick, ref } from "vue";
import { toast } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { storage } from "@/storage";
import AddToPlaylist from "./AddToPlaylist.vue";

interface Sent {
  path: string;
  title: string | null;
  body: unknown;
}

/** A fake server that records its requests and can be made to fail. */
let sent: Sent[];
let titles: string[];
let isListing: boolean;
let isCreating: boolean;
let isAdding: boolean;

/**
 * Failures come back as a `code` of 500 in the body of an ordinary reply, not as a rejected fetch.
 */
function answer(url: URL) {
  const path = url.pathname.replace("/prod-api", "");
  if (path === "/playlist/add") {
    if (!isCreating) return { code: 500, msg: "No more playlists" };
    // New playlists go to the front, so the list runs from newest to oldest.
    titles.unshift(url.searchParams.get("title")!);
    // The new playlist's id is the number of titles: "Evenings" has 1 and the next one gets 2.
    return { code: 200, data: titles.length };
  }
  if (path === "/playlist/getPlayListByUserId") {
    if (!isListing) return { code: 500, msg: "Not now" };
    // Ids count down from the front, which matches the ids given at creation. With two titles the
    // first has id 2 and "Evenings" keeps 1.
    return { code: 200, rows: titles.map((title, index) => ({ title, playlistId: titles.length - index })), total: titles.length };
  }
  if (path === "/playlist/addSong" && !isAdding) return { code: 500, msg: "This playlist is full" };
  return { code: 200, total: 0, data: { typeCountMap: {} } };
}

let app: App;
const picker = ref<InstanceType<typeof AddToPlaylist>>();
const isPageOpen = ref(true);
const find = <Element extends HTMLElement>(selector: string) => document.querySelector<Element>(selector)!;
const added = () => sent.filter(({ path }) => path === "/playlist/addSong").map(({ body }) => body);
/**
 * The tests' delayed replies use this same 20 ms, so a test that holds back several requests has
 * to wait several times.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

async function create(title: string) {
  find(".create").click();
  await settle();
  const field = find<HTMLInputElement>("form input");
  field.value = title;
  // Setting `value` from a script fires no event, so it is sent by hand.
  field.dispatchEvent(new Event("input"));
  find("form").dispatchEvent(new Event("submit", { cancelable: true }));
  await settle();
}

beforeEach(async () => {
  [sent, titles, isListing, isCreating, isAdding] = [[], ["Evenings"], true, true, true];
  vi.stubGlobal("fetch", async (address: string, { body }: RequestInit) => {
    // The base only serves to parse relative addresses; nothing is fetched from it.
    const url = new URL(address, "http://app.test");
    sent.push({
      path: url.pathname.replace("/prod-api", ""),
      title: url.searchParams.get("title"),
      body: body && JSON.parse(String(body)),
    });
    return new Response(JSON.stringify(answer(url)));
  });
  storage.set("locale", "en");
  storage.set("user-id", 101);
  isPageOpen.value = true;
  // Setting `isPageOpen` to false removes the popup while the app itself stays mounted.
  app = createApp(() => isPageOpen.value && h(AddToPlaylist, { ref: picker })).use(createPinia());
  app.provide(pageKey, new Page({ path: "test" }, {}, {}));
  app.mount(document.body.appendChild(document.createElement("div")));
  picker.value!.open({ songId: 7 });
  await settle();
});

afterEach(() => {
  app.unmount();
  vi.unstubAllGlobals();
});

it("adds the song to a newly created playlist at once", async () => {
  // The ampersand would cut the title short if it were not encoded in the query, and the outer
  // spaces show that the name is sent untrimmed.
  await create(" Road & trip ");
  expect(sent.find(({ path }) => path === "/playlist/add")?.title).toBe(" Road & trip ");
  expect(added()).toEqual([{ playlistId: 2, songId: 7 }]);
  expect(toast.value?.text).toMatch(/： Road & trip $/);
});

it("refuses a blank name without asking the server", async () => {
  await create("   ");
  expect(sent.some(({ path }) => path === "/playlist/add")).toBe(false);
  expect(find<HTMLInputElement>("form input").value).toBe("   ");
});

it("keeps the popup and the name when the server refuses", async () => {
  isCreating = false;
  await create("Road trip");
  expect(toast.value?.text).toBe("No more playlists");
  expect(find<HTMLInputElement>("form input").value).toBe("Road trip");
  expect(added()).toEqual([]);
});

it("stays open when the server refuses the song, and doesn't call it added", async () => {
  isAdding = false;
  // The last row is the oldest playlist, "Evenings".
  [...document.querySelectorAll<HTMLElement>(".row")].at(-1)!.click();
  await settle();
  expect([toast.value?.text, find(".bottom-sheet").inert]).toEqual(["This playlist is full", false]);
});

it("leaves the picker of the next song open when the answer for the song before arrives", async () => {
  const isOpen = () => !find(".bottom-sheet").inert;
  const add = () => [...document.querySelectorAll<HTMLElement>(".row")].at(-1)!.click();
  add();
  // There is no wait after the first tap, so the answer for song 7 arrives when the picker is
  // already open for song 8.
  picker.value!.open({ songId: 8 });
  await settle();
  expect(isOpen()).toBe(true);
  add();
  await settle();
  // Both songs reach playlist 1, but only the answer for the song now shown closes the popup.
  expect([added(), isOpen()]).toEqual([[7, 8].map((songId) => ({ playlistId: 1, songId })), false]);
});

it("adds the song that a new playlist was made for, even if the picker is open for the next one by then", async () => {
  // This is the stub from `beforeEach`, so delayed requests are still recorded and answered there.
  const server = fetch;
  vi.stubGlobal("fetch", async (...request: Parameters<typeof fetch>) => {
    // The question mark limits the delay to the creation request; "/playlist/addSong" doesn't
    // match.
    if (String(request[0]).includes("/playlist/add?")) await settle();
    return server(...request);
  });
  const creation = create("Road trip");
  // The timer inside `create` started first, so the form has been submitted by the time this wait
  // ends, and the creation request is being held back.
  await settle();
  picker.value!.open({ songId: 8 });
  find(".create").click();
  const field = find<HTMLInputElement>("form input");
  field.value = "Slow songs";
  field.dispatchEvent(new Event("input"));
  await creation;
  await settle();
  expect(added()).toEqual([{ playlistId: 2, songId: 7 }]);
  expect([...document.querySelectorAll<HTMLElement>(".bottom-sheet")].map(({ inert }) => inert)).toEqual([false, false]);
  // The late answer must not clear the name being typed for the next playlist.
  expect(field.value).toBe("Slow songs");
});

it("adds the song to its new playlist even if the page has closed by then", async () => {
  const server = fetch;
  vi.stubGlobal("fetch", async (...request: Parameters<typeof fetch>) => {
    await settle();
    return server(...request);
  });
  const creation = create("Road trip");
  await settle();
  isPageOpen.value = false;
  await creation;
  await settle();
  // Creating the playlist and adding the song are two requests, each held back by 20 ms, hence the
  // repeated waits.
  await settle();
  expect(added()).toEqual([{ playlistId: 2, songId: 7 }]);
});

it("doesn't show a user's playlists to the next one when they arrive late", async () => {
  const server = fetch;
  vi.stubGlobal("fetch", async (...request: Parameters<typeof fetch>) => {
    // The server answers before the delay, so the reply still holds the first user's playlists
    // when it arrives after the change of user.
    const reply = await server(...request);
    await settle();
    return reply;
  });
  picker.value!.open({ songId: 7 });
  await nextTick();
  await nextTick();
  storage.set("user-id", 102);
  await settle();
  await settle();
  // `sent` is emptied before the picker opens in `beforeEach`, so that opening's request counts
  // too.
  expect(sent.filter(({ path }) => path === "/playlist/getPlayListByUserId")).toHaveLength(2);
  expect(document.body.textContent).not.toContain("Evenings");
});

it.each(["fails", "is slow"])("fills a new playlist with its own song only when the list's reload %s", async (reload) => {
  const server = fetch;
  vi.stubGlobal("fetch", async (...request: Parameters<typeof fetch>) => {
    if (reload === "is slow" && String(request[0]).includes("getPlayListByUserId")) await settle();
    return server(...request);
  });
  isListing = reload !== "fails";
  await create("Road trip");
  // Listing works again, so the picker can load the new playlist while open for song 8, which must
  // not be added to it.
  isListing = true;
  picker.value!.open({ songId: 8 });
  await settle();
  await settle();
  expect(added()).toEqual([{ playlistId: 2, songId: 7 }]);
});
