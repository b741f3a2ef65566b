/*
 * Drives the home feed through the real playback store, with requests mocked and time faked. A
 * test queues replies with `answer`, calls `loadHomeData`, and moves the clock with `pass`, since
 * the loading flag, trimming and late replies all hang on timers. A reply has to be queued before
 * the action that requests it, because replies are used up in order.
 */
import { createPinia, disposePinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { setLocale } from "@/locale";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { globalStore } from ".";

const song = (songId: number) => ({ song: { songId } });
const video = (mvId: number) => ({ video: { mvId }, simplifiedSong: { songId: mvId, title: "" } });

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));
const answer = (...rows: object[]) => vi.mocked(apiRequest).mockResolvedValueOnce({ code: 200, rows } as never);
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const ids = () => globalStore().homeList.map((row) => row.song?.songId ?? row.video?.mvId);

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  const pinia = setActivePinia(createPinia());
  // Also discards replies that an earlier test queued but didn't use; otherwise the next test
  // would receive them first.
  vi.mocked(apiRequest).mockReset();
  // The stores of earlier tests would go on watching the user.
  return () => disposePinia(pinia);
});

test("the first page also becomes the player's list; visitors see no follow buttons", async () => {
  const store = globalStore();
  answer(song(1), video(2), song(3));
  expect(await store.loadHomeData()).toBe(true);
  // Video 2 is in the feed but not in the player's list, which takes only rows without a video.
  expect(store.musicListData.map(({ songId }) => songId)).toEqual([1, 3]);
  expect(store.homeList.every(({ isConcern }) => isConcern)).toBe(true);
  storage.set("user-id", 1);
  // The loading flag falls a second after a load ends. Page 2 would return false if it were asked
  // for sooner.
  await pass(1000);
  answer({ ...song(4), isConcern: false });
  await store.loadHomeData(2);
  expect([ids(), store.homeList[3]!.isConcern, store.musicListData.length]).toEqual([[1, 2, 3, 4], false, 2]);
});

// The list survives only if the current track is in it and playback doesn't follow the feed. The
// second case has no song id, so the file has to be recognised by its other fields.
test.each([
  { track: { songId: 8 }, isHomePlay: false, kept: true },
  { track: { fileId: 9, isCloudMusic: true }, isHomePlay: false, kept: true },
  { track: { songId: 1 }, isHomePlay: false, kept: false },
  { track: { songId: 8 }, isHomePlay: true, kept: false },
])("the first page keeps the list that is being played: %j", async ({ track, isHomePlay, kept }) => {
  const store = globalStore();
  const list = [{ songId: 8 }, { fileId: 9, isCloudMusic: true }];
  store.setMusicListData(list);
  store.setMusicInfo(track);
  store.isHomePlay = isHomePlay;
  answer(song(1));
  await store.loadHomeData();
  expect(storage.get("musicListData")).toEqual(kept ? list : [{ songId: 1 }]);
});

test("an empty page ends the feed until it starts over", async () => {
  const store = globalStore();
  answer();
  // This empty page clears `hasMoreHomeData`, so page 3 returns before any request and the count
  // stays at 1. Page 1 sets the flag again.
  expect(await store.loadHomeData(2)).toBe(false);
  await pass(1000);
  expect(await store.loadHomeData(3)).toBe(false);
  expect(apiRequest).toHaveBeenCalledTimes(1);
  answer(song(1));
  expect(await store.loadHomeData()).toBe(true);
  expect(store.hasMoreHomeData).toBe(true);
});

test("one load at a time, but a new listening mode doesn't wait for the previous mode's request", async () => {
  const store = globalStore();
  vi.mocked(apiRequest).mockImplementationOnce(
    (() => new Promise((resolve) => setTimeout(resolve, 500, { code: 200, rows: [song(1)] }))) as never,
  );
  const early = store.loadHomeData(2);
  expect(await store.loadHomeData()).toBe(false);
  store.setListeningMode(11);
  answer(song(7));
  // The mode differs from the pending load's, so this page 1 replaces `currentLoad`. When the
  // early reply arrives at 500 ms it no longer matches and is dropped, or song 1 would follow song
  // 7.
  expect(await store.loadHomeData()).toBe(true);
  await pass(500);
  expect(await early).toBe(false);
  expect(ids()).toEqual([7]);
});

// With 80 rows and index 40, the cut starts at 40 - 10 = 30 and ends before 60, leaving songs 31
// to 60 and index 10. Index 5 can't start below 0. Exactly 75 rows aren't trimmed.
test.each([
  { rows: 80, current: 40, left: [31, 60], at: 10 },
  { rows: 80, current: 5, left: [1, 25], at: 5 },
  { rows: 75, current: 40, left: [1, 75], at: 40 },
])("$rows rows, number $current on screen", async ({ rows, current, left, at }) => {
  const store = globalStore();
  store.homeList = Array.from({ length: rows - 1 }, (_, index) => song(index + 1));
  store.swiperCurrent = current;
  answer(song(rows));
  await store.loadHomeData(2);
  await pass(2000);
  expect([ids()[0], ids().at(-1), store.swiperCurrent]).toEqual([...left, at]);
});

test("a visitor who logs in keeps the rows and gets the own marks; a user who leaves takes the rows along", async () => {
  storage.remove("user-id");
  const store = globalStore();
  const by = (userId: number, songId: number) => ({ song: { songId, userId } });
  answer(by(101, 1), by(102, 2));
  await store.loadHomeData();
  // Follows match by author: song 9 isn't in the list, yet marks song 2, also by 102. Favourites
  // match by work, so only song 1 gets one.
  answer({ ...by(102, 9), isConcern: true }, { ...by(101, 1), isFavorite: true });
  storage.set("user-id", 7);
  await pass(1000);
  expect(store.homeList).toMatchObject([
    { song: { songId: 1 }, isConcern: false, isFavorite: true },
    { song: { songId: 2 }, isConcern: true, isFavorite: false },
  ]);

  answer(by(103, 3));
  const nextPage = store.loadHomeData(2);
  // The user leaves while page 2 is pending. Its row must not turn up in the emptied feed.
  storage.remove("user-id");
  await nextPage;
  expect(ids()).toEqual([]);
});

test("another language translates the styles of a song that comes near the screen; a late answer in the last language doesn't", async () => {
  setLocale("en");
  const store = globalStore();
  const styled = (songId: number, styleLabel: string) => ({ songId, styleLabel });
  const detail = (songId: number, styleLabel: string, wait = 0) =>
    vi
      .mocked(apiRequest)
      .mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, wait, { code: 200, data: styled(songId, styleLabel) })) as never);
  const styles = () => store.homeList.map((row) => row.song?.styleLabel);
  answer({ song: styled(1, "Jazz") }, video(2), { song: styled(3, "Rock") });
  await store.loadHomeData();
  detail(1, "爵士");
  setLocale("zh-Hans");
  await pass(0);
  expect(styles()).toEqual(["爵士", undefined, "Rock"]);
  detail(3, "摇滚");
  // Row 2 now lies one step from the screen and is translated. Row 0 already has the language and
  // the video has no song, so a single reply is enough.
  store.swiperCurrent = 1;
  await pass(0);
  expect(styles()).toEqual(["爵士", undefined, "摇滚"]);

  store.swiperCurrent = 0;
  detail(1, "Jazz", 500);
  setLocale("en");
  // Lets the watcher send the English request. Without this pause it would first run with the
  // language back at zh-Hans and request nothing.
  await pass(0);
  detail(1, "爵士");
  setLocale("zh-Hans");
  await pass(500);
  expect(styles()).toEqual(["爵士", undefined, "摇滚"]);
});
