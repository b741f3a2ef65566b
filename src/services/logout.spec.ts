/*
 * Checks what a log-out asks, stops and erases, using the real stores and storage with only
 * requests and page replacement mocked. Time is faked, so a test can log out between a request and
 * its reply, or while a song is still loading, and then let the remaining timers run to see that
 * nothing is written back.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { events } from "@/events";
import { dialogs } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { musicCreateStore, mvCreateStore } from "@/store/creation";
import { userStore } from "@/store/user";
import { confirmLogout, logout } from "./logout";
import { startOn } from "./player/testing";
import { changeFollow } from "./relations";
import { loadUserPoint } from "./userPoints";

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));
vi.mock("@/kit/pages", () => ({ replacePage: vi.fn() }));

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(apiRequest).mockResolvedValue({ code: 200, data: {} } as never);
  localStorage.clear();
  storage.set("user-id", 7);
});

test.each<[songs: number, videos: number, scenes: number, warning: MessageKey]>([
  [0, 0, 0, "other.confirmLogout"],
  [1, 1, 0, "other.logoutWithPendingSongs"],
  [0, 1, 0, "other.MVStoryboardInProgress"],
  [0, 0, 1, "other.MVStoryboardInProgress"],
])("with %i songs, %i videos and %i scenes pending the question is %s, and no keeps the user", async (songs, videos, scenes, warning) => {
  startOn("android");
  // Setting the length is enough to fake pending work, since the warning only counts entries. With
  // both songs and videos pending, the songs decide the question.
  musicCreateStore().taskBatch.length = songs;
  mvCreateStore().mvTaskList.length = videos;
  mvCreateStore().loadingData.length = scenes;
  const asked = confirmLogout();
  expect(dialogs[0]!.options).toMatchObject({ content: translate(warning) });
  dialogs[0]!.answer(false as never);
  await asked;
  expect(storage.get("user-id")).toBe(7);
});

test.each([
  ["plays", 1000],
  ["is still loading", 0],
])("a song that %s at the log-out is paused, and its position isn't stored again", async (_, time) => {
  const { store } = startOn("android");
  store.setTrack({ songId: 1, fileUrl: "/1.mp3" }, "/1.mp3");
  store.setPlayState(true);
  events.emit("initPlay", { url: "/1.mp3", playStart: true });
  // With 0 the clock stands still, so the log-out comes before the song has had time to load.
  if (time) await vi.advanceTimersByTimeAsync(time);
  await logout();
  await vi.advanceTimersByTimeAsync(3000);
  // The track itself stays in the store; only playback ends.
  expect([store.playState, store.musicInfo.songId]).toEqual([false, 1]);
  expect([storage.has("schedule"), storage.has("dailyMusicReward")]).toEqual([false, false]);
});

test("replies for the user who has left don't reach the next one", async () => {
  startOn("android");
  // The replies take 500 ms, so they arrive after the log-out and after user 8 has taken over.
  // Without a check of the user, the 900 points would be stored as the next user's.
  vi.mocked(apiRequest).mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, 500, { code: 200, data: { availablePoints: 900 } })),
  );
  void loadUserPoint();
  void changeFollow({ targetUserId: 101, targetUserAvatar: "", targetUserNickName: "" }, true);
  await logout();
  storage.set("user-id", 8);
  await vi.advanceTimersByTimeAsync(1000);
  expect([storage.get("point"), userStore().followsInfo.rows]).toEqual(["", []]);
});

test("a log-out ends the unfinished creations, also when the same user returns", async () => {
  startOn("android");
  // These are references to the stores' own lists, so the log-out has to empty them in place.
  // Comparing user ids couldn't end these jobs, because the same user is back.
  const jobs = [musicCreateStore().taskBatch, mvCreateStore().loadingData] as object[][];
  for (const list of jobs) list.push({});
  await logout();
  storage.set("user-id", 7);
  expect(jobs).toEqual([[], []]);
});

test("the last earphone design leaves the phone with its owner", async () => {
  startOn("android");
  storage.set("order-param", { spuId: 1, customDetail: [{ typeId: 1, optionId: 1, optionValue: "13900000007" }], countPrice: 400 });
  storage.set("custom-info", { name: "Aria 4", image: "" });
  await logout();
  // Searches the whole storage as text, so a copy under another key would be found too.
  expect(JSON.stringify({ ...localStorage })).not.toMatch(/13900000007|Aria 4/);
});
