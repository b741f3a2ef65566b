/*
 * Ends user 7's session in several ways, lets user 7 or 8 log in, and checks what each finds in
 * the player, the creation forms and storage. The sessions begin and end through stored keys:
 * separateUsers reacts within the storage call itself, so expectations can follow at once, and the
 * fake clock is needed just for playback and requests. localStorage is what a restart carries
 * over, so startApp leaves it alone and beforeEach empties it.
 */
import type { MusicInfo } from "@api/songs";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { type EffectScope, effectScope } from "vue";
import { events } from "@/events";
import { openPage } from "@/kit/pages";
import { apiRequest } from "@/request";
import { clearedSessionKeys } from "@/request/endSession";
import { storage } from "@/storage";
import { musicCreateStore } from "@/store/creation";
import { showWaitingTexts } from "./creation/songTexts";
import { logout } from "./logout";
import { resumeMusic } from "./player/controls";
import { openCloudFileInPlayer, openSongInPlayer } from "./player/openSong";
import { startOn } from "./player/testing";
import { separateUsers } from "./userChange";

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));
vi.mock("@/kit/pages", () => ({
  pagesInDocument: [],
  unloadHiddenTabs: vi.fn(),
  closeCoveredPages: vi.fn(),
  guardTopPage: () => (open: () => unknown) => open(),
  openPage: vi.fn(),
  replacePage: vi.fn(),
}));

const expireSession = () => storage.remove(...clearedSessionKeys);

let app: EffectScope | undefined;
/**
 * A second call within a test stands for a restart. separateUsers runs anew and has lost
 * pagesLeftOpen and successor, so "lastUserId" in storage is what still tells who was here.
 */
function startApp() {
  app?.stop();
  const started = startOn("android");
  app = effectScope();
  app.run(separateUsers);
  return started;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(apiRequest).mockResolvedValue({ code: 200, data: {} } as never);
  app?.stop();
  localStorage.clear();
  storage.set("user-id", 7);
});

/**
 * For user 7, isOwn holds for ownSong by its userId and for cloudFile by its flag. restoredSong
 * has nothing but an id, so mayBeOwn takes it out of the list too, and othersSong alone is left.
 */
const othersSong = { songId: 1, userId: 101, fileUrl: "/1.mp3" };
const ownSong = { songId: 2, userId: 7, fileUrl: "/2.mp3" };
const restoredSong = { songId: 4 };
const cloudFile = { fileId: 3, isCloudMusic: true, fileUrl: "/3.mp3" };

test.each<[string, boolean, MusicInfo]>([
  ["somebody else's song", true, othersSong],
  ["the user's own song", false, ownSong],
  ["a cloud file", false, cloudFile],
])("%s can be played by the next user: %s", async (_, isKept, track) => {
  const { store, player } = startApp();
  // Leaving filters these four down to othersSong, which moves from index 1 to 0; hence the
  // "musicIndex" of 0 at the end.
  store.setMusicListData([ownSong, othersSong, restoredSong, cloudFile]);
  store.musicQueue.push(cloudFile);
  store.setTrack(track, track.fileUrl!);
  store.setPlayState(true);
  events.emit("initPlay", { url: track.fileUrl!, playStart: true });
  await vi.advanceTimersByTimeAsync(1000);
  player.time = 30;

  expireSession();
  expect([store.playState, player.time > 0]).toEqual([isKept, isKept]);
  storage.set("user-id", 8);
  // Forgets the commands of the first playback, so a "play" found below comes from resumeMusic for
  // user 8.
  player.commands = [];
  resumeMusic();
  await vi.advanceTimersByTimeAsync(1000);
  expect(player.commands.includes("play")).toBe(isKept);
  expect([store.musicInfo, store.musicListData, store.musicQueue]).toEqual([isKept ? track : {}, [othersSong], []]);
  if (isKept) expect(storage.get("musicIndex")).toBe(0);
});

test.each([
  ["a cloud file", () => openCloudFileInPlayer(cloudFile, [cloudFile])],
  ["a song without an address", () => openSongInPlayer(restoredSong, [restoredSong])],
])("%s that arrives after its user has left opens for nobody", async (_, open) => {
  const { store } = startApp();
  store.setTrack(othersSong, othersSong.fileUrl);
  const reply = { code: 200, data: { songId: 4, playUrl: "/3.mp3", fileUrl: "/4.mp3" } };
  // The answer takes a second, and the session ends meanwhile. It serves the next request only, so
  // it is set right before open().
  vi.mocked(apiRequest).mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 1000, reply)) as never);
  void open();
  expireSession();
  await vi.advanceTimersByTimeAsync(1000);
  expect(openPage).not.toHaveBeenCalled();
  // dropTracksOf has begun a new selection, which outdates the answer. othersSong stays, since it
  // isn't user 7's and wasn't itself being fetched.
  expect([store.musicInfo, store.musicListData]).toEqual([othersSong, []]);
});

// Songs are counted in the store's memory and videos in storage, so a restart loses the first but
// not the second. In the third row "lastUserId" is 7 and 7 comes back, so the video stays. In the
// second and fourth, 8 differs from 7 and arrive() forgets the creations.
test.each([
  { next: 7, restarts: false, songs: 1, videos: 1 },
  { next: 8, restarts: false, songs: 0, videos: 0 },
  { next: 7, restarts: true, songs: 0, videos: 1 },
  { next: 8, restarts: true, songs: 0, videos: 0 },
])("user 7's session expires and $next logs in (restart: $restarts): $songs songs and $videos videos are left", (expected) => {
  startApp();
  musicCreateStore().taskBatch.push({} as never);
  storage.set("mv-task-list", [{}]);
  expireSession();
  if (expected.restarts) startApp();
  storage.set("user-id", expected.next);
  expect([musicCreateStore().taskBatch.length, storage.get("mv-task-list").length]).toEqual([expected.songs, expected.videos]);
});

describe("song texts, which may be paid for,", () => {
  const lyrics = { advancedName: "Home", advancedGeneratedLyrics: "Home again", advancedHasGenerated: true };
  const written = { ...lyrics, advancedState: { lyrics: { theme: 2 } }, currentStep: 1, professionalName: "Boats" };

  /** What the forms hold for a user who has logged in. */
  function textsOf(userId: number) {
    storage.set("user-id", userId);
    return musicCreateStore();
  }

  test.each([
    ["the session expires", expireSession],
    ["a log-out", logout],
  ])("wait for their user after %s, and nobody else sees them", async (_, leave) => {
    startApp();
    Object.assign(textsOf(7), written);
    await leave();
    expect(musicCreateStore()).toMatchObject({ advancedName: "", advancedGeneratedLyrics: "" });
    startApp();
    const next = textsOf(8);
    expect(next).toMatchObject({ currentStep: 0, advancedName: "", advancedGeneratedLyrics: "", professionalName: "" });
    next.advancedName = "Away";
    // From here the texts of both users wait side by side, "Boats" of 7 and "Away" of 8, and each
    // must return to its owner.
    await leave();
    expect(textsOf(7)).toMatchObject(written);
    await leave();
    expect(textsOf(8)).toMatchObject({ advancedName: "Away", professionalName: "" });
  });

  // The key normally holds a list of entries with a userId and texts. These values are no list, or
  // a list without a usable entry, and the log-out must still manage to store its own.
  test.each([{}, [null], "texts"])("outlast a stored value that can't be read: %j", async (unreadable) => {
    startApp();
    storage.set("waiting-texts", unreadable as never);
    Object.assign(textsOf(7), written);
    await logout();
    expect(textsOf(7)).toMatchObject(written);
  });

  test("reach the disk of a full phone, which has no room for a second copy", async () => {
    startApp();
    Object.assign(textsOf(7), written);
    const write = localStorage.setItem.bind(localStorage);
    // Refuses to write either key while the other still holds the lyrics. So the texts can move
    // only if the old copy is removed first, at the log-out and again at the login.
    const full = vi.spyOn(localStorage, "setItem").mockImplementation((key, text) => {
      const other = key === "app:song-texts" ? "app:waiting-texts" : "app:song-texts";
      if (localStorage.getItem(other)?.includes("Home again")) throw new DOMException("full", "QuotaExceededError");
      write(key, text);
    });
    await logout();
    expect(localStorage.getItem("app:waiting-texts")).toContain("Home again");
    storage.set("user-id", 7);
    full.mockRestore();
    expect(localStorage.getItem("app:song-texts")).toContain("Home again");
  });

  test("outlast a session that has expired by the next start", () => {
    startApp();
    Object.assign(textsOf(7), written);
    startApp();
    expireSession();
    expect(textsOf(7)).toMatchObject(written);
  });

  test("of the next user stay theirs when a browser tab of the last one wakes, in which nothing was opened", () => {
    // The reload does nothing here, which lets the test look at the moment between the storage
    // event and the restart.
    const reload = vi.spyOn(location, "reload").mockImplementation(() => undefined);
    startApp();
    localStorage.setItem("app:user-id", "8");
    localStorage.setItem("app:song-texts", '{"advancedName":"Away"}');
    dispatchEvent(new StorageEvent("storage"));
    expect(reload).toHaveBeenCalled();
    expect([storage.get("song-texts"), storage.get("waiting-texts")]).toEqual([{ advancedName: "Away" }, ""]);
    // Before it has restarted.
    expireSession();
    // This app was started for user 7, yet the entry names 8, because onUserChange takes the
    // successor before the previous user.
    expect(storage.get("waiting-texts")).toMatchObject([{ userId: 8, texts: { advancedName: "Away" } }]);
  });

  test.each<[string, (form: ReturnType<typeof musicCreateStore>) => unknown]>([
    ["chooses a theme", (form) => form.setAdvancedLyrics({ theme: 3 })],
    ["types another text", (form) => (form.professionalName = "Boats")],
    ["writes other lyrics and orders a song of them", (form) => Object.assign(form, { ...lyrics, advancedGeneratedLyrics: "Away" })],
  ])("outlast the session when another browser tab, which doesn't show them, %s", (_, act) => {
    startApp();
    const form = textsOf(7);
    localStorage.setItem("app:song-texts", JSON.stringify(lyrics));
    act(form);
    // This tab gives up its own lyrics, as an order does. That must not wipe the stored ones,
    // which it has never shown.
    Object.assign(form, { advancedName: "", advancedGeneratedLyrics: "", advancedHasGenerated: false });
    expireSession();
    expect(textsOf(7)).toMatchObject(lyrics);
  });

  test("are stored with all that shows them again when another browser tab has ordered a song of them", () => {
    startApp();
    const form = textsOf(7);
    Object.assign(form, lyrics);
    localStorage.removeItem("app:song-texts");
    // Only this field changes, yet the name and the mark that lyrics exist must be stored with it,
    // or the restarted form couldn't show "Home again!".
    form.advancedGeneratedLyrics += "!";
    startApp();
    expect(musicCreateStore()).toMatchObject({ ...lyrics, advancedGeneratedLyrics: "Home again!" });
  });

  test("leave what was typed before the login alone, and come when there is room", async () => {
    startApp();
    Object.assign(textsOf(7), written);
    await logout();
    musicCreateStore().advancedInspiration = "the long way back";
    const form = textsOf(7);
    // Texts come back in parts. The inspiration typed without a user occupies the advanced part,
    // so its lyrics go on waiting, while the professional name finds its place free.
    expect(form).toMatchObject({ advancedInspiration: "the long way back", advancedGeneratedLyrics: "", professionalName: "Boats" });
    form.advancedInspiration = "";
    showWaitingTexts();
    expect(form).toMatchObject(written);
  });
});

test.each([
  [7, ["Den", "Phone"]],
  [8, ["", ""]],
])("after user 7, user %i finds the speaker's stored Bluetooth names %j", (next, names) => {
  startApp();
  storage.set("audio_bluetooth_name", "Den");
  storage.set("audio_bluetooth_connected_name", "Phone");
  expireSession();
  storage.set("user-id", next);
  expect([storage.get("audio_bluetooth_name"), storage.get("audio_bluetooth_connected_name")]).toEqual(names);
});

// The expiry alone must not remove the design, since user 7 finds it again; it goes when somebody
// else logs in.
test.each([
  [7, true],
  [8, false],
])("after user 7's session has expired, user %i finds the last earphone design: %s", (next, isKept) => {
  startApp();
  storage.set("order-param", { spuId: 1, customDetail: [], countPrice: 400 });
  storage.set("custom-info", { name: "Aria 4", image: "" });
  expireSession();
  storage.set("user-id", next);
  expect([storage.has("order-param"), storage.has("custom-info")]).toEqual([isKept, isKept]);
});
