/*
 * Drives the player host as pages do, by filling the store and emitting events, and checks the
 * commands to the player, the stored state and the reports to the server. Calling startOn a second
 * time within a test stands for a restart of the app, which has to restore its track from storage.
 * Time is faked, so loading, retries and position polling move on only when a test advances the
 * clock. Storage is emptied before each test, because a saved position or listening count would
 * change how the next one begins.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { events } from "@/events";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { pauseMusic, resumeMusic } from "./controls";
import { type Platform, startOn } from "./testing";

vi.mock("@/request", () => ({ apiRequest: vi.fn(async () => ({ code: 200, data: {} })) }));

const platforms: Platform[] = ["android", "ios"];
/**
 * The fake player's time is in seconds, but the store and seekTo use the platform's unit: 42 s is
 * 42000 on Android and 42 on iOS.
 */
const second = { android: 1000, ios: 1 };
const song = (songId: number) => ({ songId, title: `Song ${songId}`, fileUrl: `/${songId}.mp3` });
const advance = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

/** The request bodies sent to the server. */
const reports = () =>
  vi
    .mocked(apiRequest)
    .mock.calls.map(([{ url, data }]) => (Object.keys(data ?? {}).length > 0 ? { ...data } : url))
    .filter((report) => typeof report === "object");

beforeEach(() => {
  // Listening time is kept per calendar day, so the date must be fixed.
  vi.useFakeTimers({ now: new Date("2026-05-01T10:00:00") });
  vi.mocked(apiRequest).mockClear();
  localStorage.clear();
  storage.remove("schedule", "dailyMusicReward");
});

/** Starts a song as a page does. */
function choose({ store }: Pick<ReturnType<typeof startOn>, "store">, songId: number, playStart = true) {
  // The store is filled before the event, because the host reads the song's id and title from it
  // once the track has loaded.
  store.setMusicInfo(song(songId));
  store.setMusicUrl(`/${songId}.mp3`);
  store.setPlayState(playStart);
  events.emit("initPlay", { url: `/${songId}.mp3`, playStart });
}

test.each(platforms)("after a restart a song is paused and resumes at its saved position, once: %s", async (platform) => {
  const first = startOn(platform);
  choose(first, 1);
  await advance(50);
  first.player.time = 42;
  await advance(250);
  pauseMusic();

  const { player, store } = startOn(platform);
  expect([store.musicInfo.title, store.playState, store.loading]).toEqual(["Song 1", false, false]);
  await advance(1000);
  // Restoring fills only the store. The host has no loaded URL yet, so the first play has to load
  // the track.
  expect(player.loads).toEqual([]);
  resumeMusic();
  await advance(300);
  // The seek must come before play, or the song would be heard from its start for a moment.
  expect(player.commands.slice(-3)).toEqual(["load /1.mp3", "seek 42", "play"]);
  expect(store.schedule).toMatchObject({ currentTime: 42 * second[platform], durationTime: 200 * second[platform] });

  // The same URL again, but the first load has set "isInitPlay", so the saved position no longer
  // applies.
  choose({ store }, 1);
  await advance(300);
  expect(store.schedule.currentTime).toBe(0);
});

test.each([
  [2, 2],
  [7, 0],
  ["shuffle", 0],
  [undefined, 0],
])("after a restart, the stored play mode %j counts as %i", (stored, mode) => {
  // Written straight to localStorage, so that values outside the known modes can be tried; these
  // and a missing one fall back to 0.
  if (stored !== undefined) localStorage.setItem("app:musicListtype", JSON.stringify(stored));
  expect(startOn("android").store.musicListtype).toBe(mode);
});

test.each(platforms)("a seek before the restored song is loaded sets where it starts: %s", async (platform) => {
  choose(startOn(platform), 1);
  await advance(300);
  const { player } = startOn(platform);
  // With nothing loaded, the host can only note the position under the store's URL. Once that URL
  // has loaded, it counts as resumed and the player seeks to 100 s.
  events.emit("seekTo", 100 * second[platform]);
  resumeMusic();
  await advance(300);
  expect(player.commands).toContain("load /1.mp3");
  expect(player.time).toBe(100);
});

test("a song that can't be loaded is tried eleven times, then the controls unlock and play tries again", async () => {
  const phone = startOn("android");
  phone.player.loadMode = "failing";
  choose(phone, 1);
  await advance(60_000);
  expect(phone.player.loads).toHaveLength(11);
  expect([phone.store.loading, phone.store.playState]).toEqual([false, false]);
  phone.player.loadMode = "ready";
  // After giving up, the host still has no loaded URL, so play starts a new load, the twelfth.
  resumeMusic();
  await advance(300);
  expect([phone.player.loads.length, phone.store.loading]).toEqual([12, false]);
});

test.each(["failing", "silent"] as const)("a song chosen while another one is %s plays undisturbed", async (loadMode) => {
  const phone = startOn("android");
  phone.player.loadMode = loadMode;
  choose(phone, 1);
  await advance(loadMode === "silent" ? 10_500 : 500);
  expect(phone.player.loads).toEqual(loadMode === "silent" ? ["/1.mp3", "/1.mp3", "/1.mp3"] : ["/1.mp3"]);
  phone.player.loadMode = "ready";
  choose(phone, 2);
  // Song 1's answer arrives when song 2 has already been chosen. It must not unlock the controls,
  // which is why loading is still true 8 ms later.
  phone.player.answerLate();
  await advance(8);
  expect(phone.store.loading).toBe(true);
  await advance(60_000);
  // Song 2 is the last load even after a minute, so no retry of song 1 has come in between.
  expect(phone.player.loads.slice(-2)).toEqual(["/1.mp3", "/2.mp3"]);
  expect(phone.store.schedule.url).toBe("/2.mp3");
});

test("after a pause no stale position is stored, and a loading song doesn't autoplay", async () => {
  const phone = startOn("android");
  choose(phone, 1);
  // A position request is pending now.
  await advance(412);
  pauseMusic();
  storage.remove("schedule");
  await advance(1000);
  // If the pending request's answer were still stored after the pause, the removed key would be
  // back.
  expect(storage.has("schedule")).toBe(false);

  choose(phone, 2);
  // Pausing during a load doesn't cancel it but clears its play start: the song gets ready, the
  // controls unlock, and no play command follows.
  pauseMusic();
  await advance(1000);
  expect(phone.player.commands.slice(-2)).toEqual(["load /2.mp3", "pause"]);
  expect(phone.store.loading).toBe(false);
});

test("a prepared song counts as played only when it starts", async () => {
  storage.set("user-id", 7);
  const phone = startOn("android");
  const played = () =>
    vi
      .mocked(apiRequest)
      .mock.calls.map(([{ url }]) => url)
      .filter((url) => /play|history/.test(url));
  choose(phone, 1, false);
  await advance(1000);
  expect([phone.store.loading, played()]).toEqual([false, []]);
  resumeMusic();
  await advance(1000);
  // Each address appears once, because the host forgets the uncounted song as soon as it has
  // reported it.
  expect(played()).toEqual(["/system/song/play/1", "/api/history/add?songId=1"]);
});

test("what one user heard is not reported as the next user's skip", async () => {
  storage.set("user-id", 7);
  const phone = startOn("android");
  choose(phone, 1);
  await advance(50);
  phone.player.time = 10;
  await advance(250);
  // The end of user 7's session clears the song to be reported. Otherwise 10 s of 200 s, or 5 %,
  // would count as a skip by user 8.
  storage.remove("user-id");
  storage.set("user-id", 8);
  choose(phone, 2);
  await advance(50);
  expect(reports()).toEqual([]);
});

// Progress is a percentage of the 200 s: 10 s gives 5 and a skip, 190 s gives 95 and a play. At 1
// % and 50 % nothing is sent.
test.each([
  [2, undefined],
  [10, { behaviorType: "SKIP", playProgress: 5 }],
  [100, undefined],
  [190, { behaviorType: "PLAY", playProgress: 95 }],
])("a song of 200 s that is left after %i s is reported as %o", async (heard, report) => {
  for (const platform of platforms) {
    // A schedule left by the previous platform could make song 1 resume at the old position, in
    // the other unit.
    storage.remove("schedule");
    storage.set("user-id", 7);
    vi.mocked(apiRequest).mockClear();
    const phone = startOn(platform);
    choose(phone, 1);
    await advance(100);
    phone.player.time = heard;
    await advance(300);
    choose(phone, 2);
    // Song 3 replaces song 2 before that has loaded. The reported song was cleared at the first
    // change, so song 1 isn't sent twice.
    choose(phone, 3);
    expect(reports()).toEqual(report ? [{ songId: 1, ...report }] : []);
  }
});

test("half a minute of music completes the daily task; the count resets the next day", async () => {
  const phone = startOn("android");
  choose(phone, 1);
  await advance(10_000);
  expect(storage.has("dailyMusicReward")).toBe(false);
  storage.set("user-id", 7);
  // The goal is 30 s: 29 s after login fall short of it, and the next two pass it. The ten seconds
  // before login don't count.
  await advance(29_000);
  expect(storage.get("dailyMusicReward")).toMatchObject({ isCheck: false });
  await advance(2000);
  expect(storage.get("dailyMusicReward")).toMatchObject({ isCheck: true });
  vi.setSystemTime(new Date("2026-05-02T00:00:01"));
  await advance(1000);
  // The record carries yesterday's date, so counting starts again from zero and holds only the
  // second just heard.
  expect(storage.get("dailyMusicReward")).toMatchObject({ isCheck: false, totalListenTime: expect.closeTo(1) });
});

test("the display of a car shows the title, then each line as it is sung", async () => {
  const shown: string[] = [];
  const phone = startOn("android");
  phone.store.setAvrcp({ initialize: () => {}, release: () => {}, setLyric: (text) => shown.push(text) });
  choose(phone, 1);
  const lines = [
    { time: 1, endTime: 4, lineLyric: "One" },
    { time: 6, endTime: 9, lineLyric: "Two" },
  ];
  phone.store.setMusicInfo({ ...song(1), lyricsTimeline: JSON.stringify(lines) });
  // Each position is set after a wait, so it is read during the next one, and the last needs the
  // extra wait below. At 2 and 3 s the line is the same and is sent once; 0 and 5 s lie outside
  // both lines and send nothing; 6 s is exactly the start of "Two", which counts as inside.
  for (const time of [0, 2, 3, 5, 6]) {
    await advance(200);
    phone.player.time = time;
  }
  await advance(200);
  expect(shown).toEqual(["Song 1", "One", "Two"]);
});
