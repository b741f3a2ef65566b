/*
 * Checks how favourites and follows spread over the feed's rows, with a server that takes a second
 * to reply. Each test fills the store with the same five rows, taps through the row actions or
 * marks a song directly, moves the fake clock on, and reads the rows back as short strings or
 * flags.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { toast } from "@/kit/dialogs";
import { setLocale } from "@/locale";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import type { HomeFeedItem } from "@/store/global/feed";
import { globalStore } from "@/store/global";
import { changeSongStatus, toggleFollow } from "./rowActions";

/** The server answers after a second. */
vi.mock("@/request", () => ({
  apiRequest: vi.fn(async ({ url }: { url: string }) => {
    // The delay leaves a test time to change the feed between the tap and the reply.
    await new Promise((resolve) => setTimeout(resolve, 1000));
    // The count of 8 differs from 6, the local guess after a tap on 5, so a test can tell which of
    // the two ended up in the row.
    return { code: 200, data: url.includes("collect") ? { isCollections: true, collectionCount: 8 } : undefined };
  }),
}));

const song = (songId: number, userId: number): HomeFeedItem => ({ song: { songId, userId, favoriteCount: 5 } });
const video = (mvId: number, userId: number) =>
  ({ video: { mvId, userId, collections: 5 }, simplifiedSong: { songId: 1, title: "" } }) as HomeFeedItem;

/** Song 1 is there twice, and once more as a video. */
function feed() {
  const store = globalStore();
  store.homeList = [song(9, 101), song(1, 101), song(2, 102), video(7, 102), song(1, 101)];
  return store;
}
/**
 * One string per row, such as "♥6" for a favourite counted six times. A video row has no song, so
 * its own count is used.
 */
const hearts = () =>
  globalStore().homeList.map(({ song, video, isFavorite }) => `${isFavorite ? "♥" : ""}${song?.favoriteCount ?? video?.collections}`);

beforeEach(() => {
  // The tap guards are created once with the module, so what they remember can outlive a test.
  // Starting 10 seconds ahead goes well beyond their 500 ms.
  vi.useFakeTimers({ now: Date.now() + 10_000 });
  setActivePinia(createPinia());
  setLocale("en");
  storage.set("user-id", 1);
  toast.value = null;
});

test("a favourite is applied to its song even if the feed changed meanwhile", async () => {
  const store = feed();
  changeSongStatus(store.homeList[1]!);
  // Song 1 moves from index 1 to index 0 while the request is under way. A reply applied by index
  // would mark song 2 instead.
  store.homeList.shift();
  await vi.advanceTimersByTimeAsync(1000);
  expect(hearts()).toEqual(["♥6", "5", "5", "♥6"]);
  expect(toast.value?.text).toBe("Added to favorites");

  toast.value = null;
  // The row is a favourite by now, so the same tap takes it back: 6 becomes 5, without a toast.
  changeSongStatus(store.homeList[0]!);
  await vi.advanceTimersByTimeAsync(1000);
  expect(hearts()).toEqual(["5", "5", "5", "5"]);
  expect(toast.value).toBeNull();
  expect(vi.mocked(apiRequest).mock.calls.map(([{ method }]) => method)).toEqual(["post", "delete"]);
});

test("a collected video takes the server's count, and its song stays as it is", async () => {
  const store = feed();
  // The video's simplified song has id 1 as well, yet the two rows of song 1 must keep their 5.
  changeSongStatus(store.homeList[3]!);
  await vi.advanceTimersByTimeAsync(1000);
  expect(hearts()).toEqual(["5", "5", "5", "♥8", "5"]);
});

test("a song that is a favourite already isn't counted again", () => {
  feed();
  globalStore().markFavorite(2, true);
  globalStore().markFavorite(2, true);
  expect(hearts()).toEqual(["5", "5", "♥6", "5", "5"]);
});

test("a followed author is followed on every row", async () => {
  const store = feed();
  // Row 2 is a song and row 3 a video, both by user 102, so following through one has to mark the
  // other.
  toggleFollow(store.homeList[2]!);
  await vi.advanceTimersByTimeAsync(1000);
  expect(store.homeList.map(({ isConcern }) => Boolean(isConcern))).toEqual([false, false, true, true, false]);
});
