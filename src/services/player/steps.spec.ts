/*
 * Tests moving from one track to another by button, media key or a track's end, through the queue,
 * the play list and the feed. A test sets up a phone and its store, triggers a step, and advances
 * fake timers until the mocked request has answered; most then compare what the player loaded.
 * Song ids choose the answer: 13 is refused and 9 comes after a second. A lost connection is set
 * up per request, because a refused song is passed over while a lost one is tried again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { events } from "@/events";
import { pressMediaKey } from "@/kit/mediaSession";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import type { MusicInfo } from "@api/songs";
import { type PlayMode, addressOfTrack, playModes } from "@/store/music";
import { deleteCreatedSong } from "../deletions";
import { pauseMusic, resumeMusic, startTrack } from "./controls";
import { playNext } from "./openSong";
import { feedStep } from "./feed";
import { stepTrack } from "./steps";
import { startOn } from "./testing";

const song = (songId: number): MusicInfo => ({ songId, title: `Song ${songId}`, fileUrl: `/${songId}.mp3` });
const advance = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

/** Song 13 has gone, and song 9 takes a second. */
vi.mock("@/request", () => ({
  // Swallows a refusal and rethrows other errors, so "no network" takes a different path from song
  // 13.
  ifRefused(reason: Error) {
    if (reason.message !== "refused") throw reason;
  },
  apiRequest: vi.fn(async ({ url }: { url: string }) => {
    // The first number in the URL is taken as the id, for songs and cloud files alike.
    const id = Number(/\d+/.exec(url)?.[0]);
    if (id === 13) throw new Error("refused");
    if (id === 9) await new Promise((resolve) => setTimeout(resolve, 1000));
    return { code: 200, data: url.includes("cloud") ? { playUrl: `/cloud/${id}.mp3` } : song(id) };
  }),
}));

beforeEach(() => {
  vi.useFakeTimers();
  // Drops the recorded calls but keeps the mocked answers.
  vi.mocked(apiRequest).mockClear();
  localStorage.clear();
  storage.remove("schedule", "dailyMusicReward");
});

/** A phone with a list of three songs that plays the one at an index. */
async function playList(mode: PlayMode, index: number, platform: "android" | "ios" = "android") {
  const phone = startOn(platform);
  phone.store.setMusicListData([1, 2, 3].map(song));
  phone.store.setMusicListtype(mode);
  storage.set("musicIndex", index);
  // Ids are one higher than rows: index 1 plays song 2. Nothing is loaded here, so `player.loads`
  // holds just what the tested step causes.
  phone.store.setMusicInfo(song(index + 1));
  phone.store.setPlayState(true);
  return phone;
}

test("next goes on from a track that was chosen and never started, whatever its kind", async () => {
  const { player, store } = await playList(0, 0);
  player.loadMode = "silent";
  const choose = (track: MusicInfo) => {
    store.setTrack(track, addressOfTrack(track));
    startTrack();
    // Emptying the commands empties `loads` too, so the chosen track's own load doesn't count.
    player.commands = [];
  };
  // The stored index is still 0, from which next would give song 2. Expecting song 3 shows that
  // the step starts from the chosen track's own row.
  choose(song(2));
  await stepTrack("next");
  expect(player.loads).toEqual(["/3.mp3"]);
  store.setMusicListData([song(1), { fileId: 5, isCloudMusic: true }, { path: "/Music/a.mp3" }, song(4)]);
  choose({ fileId: 5, isCloudMusic: true, musicUrl: "/cloud/5.mp3" });
  await stepTrack("next");
  await stepTrack("next");
  expect(player.loads).toEqual(["/Music/a.mp3", "/4.mp3"]);
});

// The step has to find its place in a list that has shrunk. With songs 3 and 1 deleted while row 2
// plays, song 2 is the one left. Repeat-one replays song 1 while it exists, and moves on to song 2
// once song 1 itself is deleted.
test.each([
  [playModes.loop, 0, [2], "/3.mp3"],
  [playModes.loop, 1, [1, 2], "/3.mp3"],
  [playModes.loop, 0, [1], "/2.mp3"],
  [playModes.loop, 2, [3, 1], "/2.mp3"],
  [playModes.repeatOne, 0, [2], "/1.mp3"],
  [playModes.repeatOne, 0, [1], "/2.mp3"],
] as const)("in mode %i, at the end of row %i, after songs %j have been deleted, %s plays", async (mode, index, deleted, url) => {
  const { player, store } = await playList(mode, index);
  // Queues a song that is about to be deleted. If deletion left it in the queue, it would play
  // ahead of the expected one.
  playNext(song(deleted[0]));
  for (const songId of deleted) await deleteCreatedSong(songId);
  player.finish();
  await advance(100);
  expect([player.loads, store.musicListData.length]).toEqual([[url], 3 - deleted.length]);
});

test.each([
  ["next", ["/8.mp3"], 0],
  ["end", ["/8.mp3"], 0],
  ["previous", ["/3.mp3"], 1],
] as const)("%s and the queue", async (step, loads, left) => {
  const { player, store } = await playList(0, 0);
  playNext(song(7));
  playNext({ fileId: 8, isCloudMusic: true });
  playNext(song(8));
  playNext(song(8));
  // The second song 8 replaces the equal head instead of adding a copy. File 8 stays, since a
  // cloud file and a song with the same number are different tracks.
  expect(store.musicQueue.map(({ songId, fileId }) => songId ?? `file ${fileId}`)).toEqual([8, "file 8", 7]);
  // Leaves song 8 alone in the queue. Next and a track's end use it up, while previous ignores it
  // and wraps from row 0 to song 3.
  store.musicQueue.splice(1);
  if (step === "end") player.finish();
  else void stepTrack(step);
  await advance(100);
  expect([player.loads, store.musicQueue.length]).toEqual([loads, left]);
});

test.each(["next", "end"] as const)("a pause while the next song is fetched holds for that song: %s", async (step) => {
  const { player, store } = await playList(0, 0);
  // One copy of the slow song for each pass of the loop.
  store.musicQueue.push(song(9), song(9));
  for (const resumesAtOnce of [false, true]) {
    player.commands = [];
    if (step === "end") player.finish();
    else void stepTrack(step);
    await advance(100);
    pauseMusic();
    if (resumesAtOnce) resumeMusic();
    await advance(2000);
    // A pause during the fetch doesn't cancel the song: it is loaded silently. Resuming before the
    // answer arrives makes it an ordinary load again.
    expect([player.loads, store.loading]).toEqual([[resumesAtOnce ? "/9.mp3" : "/9.mp3 silently"], false]);
    resumeMusic();
    await advance(100);
    // Still one load: resuming plays the silently loaded song without loading it again.
    expect([player.loads.length, player.commands.at(-1), store.musicInfo.songId]).toEqual([1, "play", 9]);
  }
});

test("a queued song stays queued when another one is chosen while it is fetched", async () => {
  const { player, store } = await playList(0, 0);
  store.musicQueue.push(song(9));
  void stepTrack("next");
  await advance(100);
  // Another track takes over while song 9 is on its way. Its late answer must neither play nor use
  // up the queue entry.
  events.emit("initPlay", { url: "/4.mp3", playStart: true });
  await advance(2000);
  expect([player.loads, store.musicQueue.length]).toEqual([["/4.mp3"], 1]);
});

test.each([
  ["next", "/2.mp3"],
  ["previous", "/1.mp3"],
] as const)("%s goes on from a song that is still being fetched", async (direction, url) => {
  const { player, store } = await playList(0, 0);
  store.setMusicListData([1, 9, 2].map(song));
  void stepTrack("next");
  await advance(100);
  // Row 1, song 9, is still pending, and the second step counts from there: next gives row 2 and
  // previous row 0. Counted from row 0, next would ask for song 9 again.
  void stepTrack(direction);
  await advance(2000);
  expect(player.loads).toEqual([url]);
});

// The track in the middle row is refused, so the music stops there, and a later key press has to
// reach song 3 behind it.
test.each<[missing: MusicInfo, mode: PlayMode, left: "next" | "end", then: "next" | "play" | "restart"]>([
  [song(13), playModes.loop, "next", "next"],
  [song(13), playModes.loop, "end", "play"],
  [song(13), playModes.loop, "next", "restart"],
  [song(13), playModes.repeatOne, "next", "next"],
  [{ fileId: 13, isCloudMusic: true }, playModes.loop, "end", "next"],
])("the music goes on after %o, which can't start: mode %i, %s, then %s", async (missing, mode, left, then) => {
  let { player, store } = await playList(playModes.loop, 0);
  // One that no other test has deleted.
  store.setMusicInfo(song(4));
  store.setMusicListData([song(4), missing, song(3)]);
  if (left === "end") player.finish();
  else void stepTrack("next");
  await advance(100);
  expect([player.loads, store.playState]).toEqual([[], false]);
  // Set after the failure, so the failing step itself runs in loop mode. In repeat-one, a press of
  // next must still move on.
  store.setMusicListtype(mode);
  // Replaces both player and store, so the place to go on from has to outlast them.
  if (then === "restart") ({ player, store } = startOn("android"));
  pressMediaKey(then === "play" ? "play" : "next");
  await advance(300);
  expect(player.loads).toEqual(["/3.mp3"]);
});

/**
 * Fails just the next request. The message isn't "refused", so the song counts as lost by the
 * network, not as gone.
 */
const loseAnswer = () => vi.mocked(apiRequest).mockRejectedValueOnce(new Error("no network"));

test.each(["next", "end"] as const)("%s: a queued song that the network loses comes with the next try, and so does a row", async (step) => {
  const { player, store } = await playList(playModes.loop, 0);
  store.setMusicInfo(song(7));
  store.musicQueue.push(song(8));
  // The first pass takes song 8 from the queue, the second song 2 from the list.
  for (const url of ["/8.mp3", "/2.mp3"]) {
    player.commands = [];
    loseAnswer();
    if (step === "end") player.finish();
    else void stepTrack("next");
    await advance(300);
    // A lost song leaves the stored row at 0, which is why the next try asks for the same song.
    expect([player.loads, storage.get("musicIndex")]).toEqual([[], 0]);
    await stepTrack("next");
    await advance(300);
    expect(player.loads).toEqual([url]);
  }
});

/**
 * One more failed try before the test's own press of play.
 */
async function pressPlayInVain() {
  loseAnswer();
  pressMediaKey("play");
  await advance(300);
}

async function seekBeforeItIsLost() {
  // The failure comes after 1000 ms and the seek after 500, so the user seeks while the retry is
  // still open. The last wait runs past the failure.
  vi.mocked(apiRequest).mockImplementationOnce(() => new Promise((_, reject) => setTimeout(reject, 1000, new Error("no network"))));
  pressMediaKey("play");
  await advance(500);
  events.emit("seekTo", 30_000);
  await advance(1000);
}

// After a failure at a track's end, play normally tries the due song again. A seek or a press of
// next that fails too makes it resume the ended song instead, hence no loads in the last three
// cases.
test.each<[what: string, mode: PlayMode, before: () => unknown, loads: string[]]>([
  ["tries it again, as often as it takes", playModes.loop, pressPlayInVain, ["/2.mp3"]],
  ["tries the same one in shuffle", playModes.shuffle, () => vi.spyOn(Math, "random").mockReturnValue(0.9), ["/2.mp3"]],
  ["tries it again after a pause", playModes.loop, pauseMusic, ["/2.mp3"]],
  ["resumes the ended song after a seek", playModes.loop, () => events.emit("seekTo", 30_000), []],
  ["resumes the ended song after a seek during a further try", playModes.loop, seekBeforeItIsLost, []],
  ["resumes the ended song after a lost next", playModes.loop, () => (loseAnswer(), stepTrack("next")), []],
])("when the network has lost what was due at a track's end, play %s", async (_, mode, before, loads) => {
  // The shuffle case later switches this to 0.9, so drawing a new row could give a different song.
  // Song 2 must come all the same.
  vi.spyOn(Math, "random").mockReturnValue(0.5);
  const { player, store } = await playList(mode, 0);
  store.setMusicUrl("/1.mp3");
  // Really loads song 1, unlike `playList`, so that there is an ended song to resume.
  startTrack();
  await advance(100);
  player.commands = [];
  loseAnswer();
  player.finish();
  await advance(300);
  await before();
  pressMediaKey("play");
  await advance(300);
  expect([player.loads, player.commands.at(-1), store.playState]).toEqual([loads, "play", true]);
});

// The second next loads song 2, not song 3, because the first one was lost. The third loses song
// 3, and since the user had asked for it by next, play goes back to the loaded song 2 without a
// new load.
test("a song that only the network has lost isn't passed over: next tries it again, and play resumes the loaded one", async () => {
  const { player, store } = await playList(playModes.loop, 0);
  loseAnswer();
  await stepTrack("next");
  await stepTrack("next");
  expect(player.loads).toEqual(["/2.mp3"]);
  await advance(300);
  loseAnswer();
  await stepTrack("next");
  pressMediaKey("play");
  await advance(300);
  expect([player.loads, store.playState]).toEqual([["/2.mp3"], true]);
});

test("cloud files and local files each start with their own track info", async () => {
  const { player, store } = await playList(0, 0);
  // The cloud file carries its number in `id` and has no artist, which the track info turns into
  // `fileId` and a default name.
  store.musicQueue.push({ id: 5, isCloudMusic: true, title: "Cloud" }, { path: "/Music/a.mp3", name: "A", artist: "<unknown>" });
  await stepTrack("next");
  expect(store.musicInfo).toMatchObject({ title: "Cloud", fileId: 5, albumid: 3, nickName: "Unknown artist" });
  await advance(100);
  player.finish();
  await advance(100);
  // An exact comparison, so nothing of the cloud file before it may remain in the info.
  expect(store.musicInfo).toEqual({ title: "A", nickName: "<unknown>", musicUrl: "/Music/a.mp3", albumid: 1 });
  expect(player.loads).toEqual(["/cloud/5.mp3", "/Music/a.mp3"]);
});

test("on iOS a track ends once", async () => {
  const { player, store } = await playList(0, 0, "ios");
  await stepTrack("next");
  await advance(300);
  // On iOS the end is read from the polled position, every 200 ms. Song 9 takes a second, so
  // several polls could report the same end before it loads.
  store.musicQueue.push(song(9));
  player.finish();
  await advance(3000);
  expect(player.loads).toEqual(["/2.mp3", "/9.mp3"]);
});

test("a failed song request unlocks the controls, and a stale reply doesn't play", async () => {
  const { player, store } = await playList(0, 0);
  store.musicQueue.push(song(13), song(9), song(8));
  void stepTrack("next");
  // Checked without waiting: the controls lock as soon as the step begins.
  expect([store.loading, store.playState]).toEqual([true, true]);
  await advance(100);
  expect([store.loading, store.playState]).toEqual([false, false]);
  void stepTrack("next");
  await advance(100);
  void stepTrack("next");
  await advance(5000);
  // Song 9 was passed over by the last step, so it has left the queue and its late answer is
  // dropped. The long wait gives that answer time to arrive.
  expect([player.loads, store.musicQueue]).toEqual([["/8.mp3"], []]);
});

test("media keys: play needs a song, pause is ignored while loading, next works like the button", async () => {
  const { player, store } = await playList(0, 0);
  store.musicInfo = {};
  pressMediaKey("play");
  expect(player.commands).not.toContain("play");
  store.setMusicInfo(song(1));
  pressMediaKey("next");
  // Comes while song 2 is still loading, so it has no effect. The same key works after the wait.
  pressMediaKey("pause");
  expect(store.playState).toBe(true);
  await advance(300);
  pressMediaKey("pause");
  expect([player.loads, player.commands.at(-1), store.playState]).toEqual([["/2.mp3"], "pause", false]);
});

/**
 * Builds feed rows from letters, "s" for a song and others for a video. "svs" gives song 1, a
 * video and song 3.
 */
const feed = (rows: string) => [...rows].map((kind, index) => (kind === "s" ? { song: song(index + 1) } : { video: { mvId: index } }));

// Steps pass over videos: in "svs", row 0 is followed by row 2. The only song of "vsv" is followed
// by itself but preceded by nothing.
test.each([
  ["sss", 1, 2, 0],
  ["svs", 0, 2, undefined],
  ["svs", 2, undefined, 0],
  ["vsv", 1, 1, undefined],
])("in the feed %s row %i is followed by %s and preceded by %s", async (rows, current, next, previous) => {
  const { store } = startOn("android");
  Object.assign(store, { homeList: feed(rows), swiperCurrent: current, isHomePlay: true });
  store.setMusicInfo(song(current + 1));
  expect([feedStep("next"), feedStep("previous")]).toEqual([next, previous]);
});

test("next leaves a video row even when the last song came from elsewhere", async () => {
  const { store } = startOn("android");
  Object.assign(store, { homeList: feed("svs"), swiperCurrent: 1, isHomePlay: true });
  // Song 77 isn't in the feed, so the step must count from the visible row 1.
  store.setMusicInfo(song(77));
  pressMediaKey("next");
  expect(store.swiperCurrent).toBe(2);
});

test("the feed's knob follows a seek while paused, and only that of its own song", async () => {
  const { store } = startOn("android");
  Object.assign(store, { homeList: feed("sv"), swiperCurrent: 0, isHomePlay: true });
  store.setMusicInfo(song(1));
  // Seeking to 60,000 of 120,000 ms puts the knob at 175. The second seek happens on the video
  // row, so the knob must stay there.
  for (const [row, position] of [
    [0, 60_000],
    [1, 30_000],
  ] as const) {
    store.swiperCurrent = row;
    store.schedule = { ...store.schedule, durationTime: 120_000 };
    events.emit("seekTo", position);
    await advance(0);
    expect(store.sliderX).toBe(175);
  }
});

test("at a track's end the feed moves on to a song, but to a video only where it can be seen", async () => {
  const { player, store } = startOn("android");
  Object.assign(store, { homeList: feed("ssv"), swiperCurrent: 0, isHomePlay: true, playState: true });
  // The first end moves from row 0 to the song in row 1. The second finds a video next, so the row
  // stays and playback stops.
  for (const [row, playState] of [
    [1, true],
    [1, false],
  ]) {
    store.setMusicInfo(song(store.swiperCurrent + 1));
    player.finish();
    expect([store.swiperCurrent, store.playState]).toEqual([row, playState]);
  }
  store.setMusicUrl("/2.mp3");
  // After that stop, the play key has to set the feed playing again.
  pressMediaKey("play");
  await advance(0);
  expect(store.isPlay).toBe(true);
});
