/*
 * Tests which taps start a song afresh, which go on with the loaded one, and which come too late
 * to change anything. The player page is mocked, so a new song shows up as play type 1 with no
 * player command.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { toast } from "@/kit/dialogs";
import { apiRequest } from "@/request";
import { openCloudFileInPlayer, openSongInPlayer } from "./openSong";
import { stepTrack } from "./steps";
import { startOn } from "./testing";

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));
vi.mock("@/kit/pages", async (original) => ({
  ...(await original<object>()),
  openPage: vi.fn(),
  // Reads `isOnTop` at the moment of opening, so a test can leave the page between tap and answer.
  guardTopPage: () => (open: () => unknown) => (isOnTop ? open() : undefined),
}));

/** Whether the page of the tapped row is still in front. */
let isOnTop: boolean;

beforeEach(() => {
  isOnTop = true;
  vi.useFakeTimers();
});

test("a tap on a song that is loaded and paused, as the feed leaves it, goes on with it", async () => {
  const { player, store } = startOn("android");
  const song = { songId: 1, fileUrl: "/1.mp3" };
  await openSongInPlayer(song, [song]);
  // The player page starts a new song itself.
  expect([store.playType, player.commands]).toEqual([1, []]);
  await openSongInPlayer(song, [song]);
  await vi.advanceTimersByTimeAsync(100);
  expect([store.playType, store.playState, player.commands]).toEqual([0, true, ["load /1.mp3", "play"]]);
});

test("a tap on the song that the user has just skipped starts it again", async () => {
  // This request never settles, so the skip to song 2 is still pending at the second tap. Song 1's
  // address still matches the store, and the pending fetch alone prevents following.
  vi.mocked(apiRequest).mockReturnValue(new Promise(() => undefined));
  const { store } = startOn("android");
  const song = { songId: 1, fileUrl: "/1.mp3" };
  await openSongInPlayer(song, [song, { songId: 2 }]);
  void stepTrack("next");
  await openSongInPlayer(song, [song]);
  expect(store.playType).toBe(1);
});

test.each(["/5.mp3", ""])("a cloud file whose address %j comes after its page was left changes nothing", async (playUrl) => {
  const { store } = startOn("android");
  const song = { songId: 1, fileUrl: "/1.mp3" };
  store.setTrack(song, song.fileUrl);
  store.setMusicListData([song]);
  vi.mocked(apiRequest).mockImplementationOnce((async () => {
    // The user leaves before the answer arrives. Even the empty address must then show no failure
    // toast.
    isOnTop = false;
    return { code: 200, data: { playUrl } };
  }) as never);
  await openCloudFileInPlayer({ fileId: 5, isCloudMusic: true }, []);
  expect([store.musicInfo, store.musicListData, toast.value]).toEqual([song, [song], null]);
});
