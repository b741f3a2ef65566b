/*
 * Mounts the player page and checks what it commands, requests and shows. `open` puts a track into
 * the store, fakes the platform, mounts the page and runs its show event. The tests then read
 * `commands`, which records emitted player events, and `sent`, which records requests that change
 * a favourite. The fetch stub answers from the `favorites` set; a post doesn't alter that set, so
 * tests fill it by hand.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { type App, createApp, nextTick } from "vue";
import { events } from "@/events";
import { toast } from "@/kit/dialogs";
import { Page } from "@/kit/pages";
import { system, systemInfo } from "@/kit/system";
import { pageKey } from "@/kit/usePage";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import type { MusicInfo } from "@api/songs";
import PlayerPage from "./music-detail-page.vue";

const lyricsTimeline = JSON.stringify([{ time: 1, endTime: 2, lineLyric: "Home" }]);
const song: MusicInfo = { songId: 7, title: "Tide", fileUrl: "/tide.mp3", lyricsTimeline, status: 20 };
/**
 * Without a `songId` this counts as a local song.
 */
const file: MusicInfo = { title: "memo.mp3", musicUrl: "/music/memo.mp3", albumid: 1 };

let app: App;
let commands: string[];
let sent: string[];
const favorites = new Set<number>();

const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
/**
 * The `!` only quiets the type checker. A missing button is still null at run time, which the
 * checks with `not.toBeNull()` rely on.
 */
const button = (name: string) => document.querySelector<HTMLButtonElement>(`[aria-label="${name}"]`)!;

/** Opens the page for a track that another page has handed over. */
async function open(track: MusicInfo, playType: 0 | 1 = 0, platform: "android" | "ios" = "android") {
  const info = { ...systemInfo(), platform };
  vi.spyOn(system, "use").mockReturnValue({ info: () => info });
  const store = globalStore();
  store.setMusicInfo(track);
  // `fileUrl` goes first. The track `{ title: "Gone" }` has neither address and leaves an empty
  // one, so the page has nothing to start.
  store.setMusicUrl(track.fileUrl || track.musicUrl || "");
  store.setPlayType(playType);
  const page = new Page({ path: "player" }, {}, {});
  app = createApp(PlayerPage).provide(pageKey, page);
  app.mount(document.body.appendChild(document.createElement("div")));
  // Triggers the first check in `useFavorite`, which otherwise runs only after a track change or a
  // successful tap.
  page.run("show");
  await settle();
}

beforeEach(() => {
  localStorage.clear();
  storage.set("locale", "en");
  storage.set("user-id", 1);
  setActivePinia(createPinia());
  [commands, sent] = [[], []];
  favorites.clear();
  // Notes an event as its name and detail. An object payload gives its `url`, another payload
  // stands as it is, and a missing one leaves the name alone: "initPlay /tide.mp3", "seekTo 100",
  // "stop".
  vi.spyOn(events, "emit").mockImplementation((name, payload?: unknown) => {
    const detail = typeof payload === "object" ? (payload as { url: string }).url : payload;
    commands.push([name, detail].filter((part) => part !== undefined).join(" "));
  });
  vi.stubGlobal("fetch", async (address: string, { method = "get", body }: RequestInit) => {
    const url = new URL(address, "http://app.test");
    // A check carries the id in its query, a change may carry it in its JSON body. With neither,
    // the id is NaN, which isn't in `favorites`.
    const songId = Number(url.searchParams.get("songId") ?? JSON.parse(String(body ?? "{}")).songId);
    if (url.pathname.endsWith("/system/favorites")) sent.push(`${method.toLowerCase()} ${songId}`);
    return new Response(JSON.stringify({ code: 200, data: favorites.has(songId) }));
  });
});

afterEach(() => {
  app.unmount();
  vi.unstubAllGlobals();
});

// Play type 0 joins what is already playing, so nothing is commanded. Type 1 stops the old track
// and starts the new one, if that has an address.
it.each([
  ["follows what plays", song, 0, []],
  ["starts a chosen track", song, 1, ["stop", "initPlay /tide.mp3"]],
  ["leaves the controls free when there is nothing to start", { title: "Gone" }, 1, ["stop"]],
] as const)("%s", async (_, track, playType, expected) => {
  globalStore().setLoading(false);
  await open(track, playType);
  expect(commands).toEqual(expected);
  // Loading may stay on only if a start was ordered, which means two commands here. After a lone
  // "stop" it must be off, because `switchPlay` ignores taps while it is on.
  expect(globalStore().loading).toBe(expected.length > 1);
});

it("updates the heart when the track changes by itself", async () => {
  favorites.add(7);
  await open(song);
  expect(button("Remove from Favorites")).not.toBeNull();
  // No show event comes with this change, so only the watcher on `songId` can refresh the heart.
  globalStore().setMusicInfo({ ...song, songId: 8 });
  await settle();
  button("Add to favorites").click();
  await settle();
  expect(sent).toEqual(["post 8"]);
});

it("keeps the heart of the track that plays when the answer about the one before comes late", async () => {
  const { fetch } = globalThis;
  let answer = () => {};
  vi.stubGlobal("fetch", async (...request: Parameters<typeof fetch>) => {
    // Holds back the check for song 7 until `answer` is called, while the one for song 8 passes at
    // once.
    if (String(request[0]).includes("songId=7")) await new Promise<void>((resolve) => (answer = resolve));
    return fetch(...request);
  });
  favorites.add(7);
  await open(song);
  globalStore().setMusicInfo({ ...song, songId: 8 });
  await settle();
  // The late reply says that 7 is a favourite. It must be dropped, since the check for 8 has a
  // higher number.
  answer();
  await settle();
  expect(button("Add to favorites")).not.toBeNull();
});

it("keeps a heart that was given while an earlier check was on its way", async () => {
  const server = fetch;
  const late: (() => void)[] = [];
  vi.stubGlobal("fetch", async (...request: Parameters<typeof fetch>) => {
    const reply = await server(...request);
    // The reply was made before this wait, so it still says false after 7 has become a favourite.
    // Checks made from then on aren't held back.
    if (String(request[0]).includes("/check") && !favorites.has(7)) await new Promise<void>((resolve) => late.push(resolve));
    return reply;
  });
  await open(song);
  favorites.add(7);
  button("Add to favorites").click();
  await settle();
  for (const answer of late) answer();
  await settle();
  // Exactly one held reply proves that the early check was really on its way when the heart was
  // tapped.
  expect([late.length, button("Remove from Favorites")]).toEqual([1, expect.anything()]);
});

it("offers a file from the phone neither favourites nor a download", async () => {
  await open(file);
  button("Add to favorites").click();
  await settle();
  expect(toast.value?.text).toMatch(/^Local songs/);
  button("More").click();
  await settle();
  const entries = [...document.querySelectorAll("[role=dialog] li")].map(({ textContent }) => textContent?.trim());
  expect(entries).toEqual(["Add to favorites", "Equalizer", "Play history"]);
});

// The instrumental still has its timeline, so the mark in `lyric` alone must take the second page
// away.
it.each([
  ["a song with words", song, 2],
  ["an instrumental", { ...song, lyric: "[Instrumental]" }, 1],
  ["a song without times", { ...song, lyricsTimeline: "[]" }, 1],
])("shows the pages of %s", async (_, track, pages) => {
  await open(track);
  expect(document.querySelectorAll(".dots i")).toHaveLength(pages);
});

// Android counts in milliseconds and iOS in seconds. Both values are 1.5 s, in the middle of the
// only line, which runs from 1 to 2.
it.each([
  ["android", 1500],
  ["ios", 1.5],
] as const)("shows the line that is sung, on %s", async (platform, currentTime) => {
  globalStore().setSchedule({ durationTime: 0, currentTime });
  // While loading is on, `currentPosition` takes a schedule without a matching `url` for the
  // previous track's and returns 0, where no line is sung.
  globalStore().setLoading(false);
  await open(song, 0, platform);
  expect(document.querySelector(".sung-lines")!.textContent).toBe("Home");
});

// On iOS a release at 200 of 200 reaches the limit of 199.99 in `releaseSlider` and steps to the
// next track, which begins with "stop". At 100 it seeks, and Android seeks even at the very end.
it.each([
  ["android", 200_000, ["seekTo 200000", "toPlay"]],
  ["ios", 100, ["seekTo 100", "toPlay"]],
  ["ios", 200, ["stop"]],
] as const)("resumes where the progress bar was released, on %s at %i", async (platform, position, expected) => {
  const length = platform === "ios" ? 200 : 200_000;
  globalStore().setSchedule({ durationTime: length, currentTime: 0 });
  await open(song, 0, platform);
  const bar = document.querySelector("[role=slider]")!;
  // The bar is as many pixels wide as the track is long, so `clientX` equals the position.
  vi.spyOn(bar, "getBoundingClientRect").mockReturnValue({ left: 0, width: length } as DOMRect);
  bar.dispatchEvent(Object.assign(new Event("touchstart"), { touches: [{ clientX: position }] }));
  await nextTick();
  bar.dispatchEvent(new Event("touchend"));
  expect(commands).toEqual(expected);
});
