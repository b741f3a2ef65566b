/*
 * Fills what a user could leave behind, ends the session, logs in user 8 and compares the remains
 * with tables of what may stay. The first test works on the running app: it changes the store
 * fields and writes the storage keys, then looks up whatever is still there. The second searches
 * the source text for variables outside store state, which the first can't see. A table entry is a
 * reason, so something new that stays fails the tests until it is forgotten or its reason is
 * written down.
 */
import type { StoreGeneric } from "pinia";
import { expect, test, vi } from "vitest";
import { effectScope } from "vue";
import { apiRequest } from "@/request";
import { clearedSessionKeys } from "@/request/endSession";
import { type StorageKey, storage } from "@/storage";
import { logout } from "./logout";
import { startOn } from "./player/testing";
import { separateUsers } from "./userChange";

/**
 * What the next user of the phone may find of the last one, with the reason. Whatever is missing here must be forgotten
 * in `onUserChange`, or with the keys in `request/endSession.ts`.
 */

vi.mock("@/request", () => ({ apiRequest: vi.fn() }));
vi.mock("@/kit/pages", () => ({ pagesInDocument: [], unloadHiddenTabs: vi.fn(), closeCoveredPages: vi.fn(), replacePage: vi.fn() }));

const phone = "a setting or a file of the phone";
const device = "the state of a device, which stays connected";
const player = "what plays goes on, without the user's own songs (userChange.spec.ts)";
const screen = "how a screen is shown, which holds no data";
const everybody = "the same for everybody";
/**
 * For values that can be matched to their user, and may therefore outlive the session. Data that
 * doesn't say whose it is needs another reason or must go.
 */
const named = "names its user, and waits for them";

/** By store, or by store and field. */
const stateThatStays: Record<string, string> = {
  theme: phone,
  localMusic: phone,
  "userStore.countryCodeValue": phone,
  "userStore.userIpCountry": phone,
  "userStore.isNfc": phone,
  "globalStore.avrcp": phone,
  "globalStore.carMode": phone,
  "globalStore.soundQualityIndex": phone,
  "globalStore.listeningMode": phone,

  "mossane-device": device,
  "tiravo-device": device,
  "pendrel-fulmix-device": device,
  "ruv-desmaq-device": device,
  "zantu-device": device,
  ostrel_olb: device,
  useQV5Store: device,
  useFilterModelStore: device,

  "globalStore.musicInfo": player,
  "globalStore.musicUrl": player,
  "globalStore.musicPath": player,
  "globalStore.lyrics": player,
  "globalStore.lyricLine": player,
  "globalStore.lastSongId": player,
  "globalStore.musicListData": player,
  "globalStore.musicListtype": player,
  "globalStore.playState": player,
  "globalStore.loading": player,
  "globalStore.schedule": player,
  "globalStore.isEvent": player,

  "globalStore.playType": screen,
  "globalStore.dragButtonPosition": screen,
  "globalStore.tabCurrent": screen,
  "globalStore.sliderX": screen,
  "globalStore.isShowChangeSlider": screen,
  "audioStore.loading": screen,

  device: everybody,
  news: everybody,
  "musicCreate.inspirationTags": everybody,
  "musicCreate.instrumentalTags": everybody,
  "musicCreate.isLoadingTags": everybody,
};

/**
 * The opposite of a reason: a key marked so must be gone from storage once user 8 has logged in.
 */
const forgotten = "";

/**
 * Typed by StorageKey, so the compiler asks for an entry when a key is added. The test takes its
 * list of keys from here.
 */
const storedKeys: Record<StorageKey, string> = {
  userInfo: forgotten,
  refresh_token: forgotten,
  "user-id": forgotten,
  lastUserId: forgotten,
  point: forgotten,
  "de-id": forgotten,
  "order-param": forgotten,
  "custom-info": forgotten,
  musicInfo: forgotten,
  musicUrl: forgotten,
  musicPath: forgotten,
  lyrics: forgotten,
  musicListData: forgotten,
  musicListtype: forgotten,
  schedule: forgotten,
  dailyMusicReward: forgotten,
  audio_bluetooth_name: forgotten,
  audio_bluetooth_connected_name: forgotten,
  "task-batch": forgotten,
  "song-texts": forgotten,
  "mv-task-list": forgotten,
  loadingData: forgotten,

  pendingRecharges: named,
  shopPayments: "only ids, which nobody is shown",
  "paid-batches": named,
  "waiting-texts": named,

  locale: phone,
  "locale-ip-checked": phone,
  client_device_id: phone,
  "splash-guide": phone,
  "youth-mode": phone,
  updateVersion: phone,
  themeIsDark: phone,
  listeningMode: phone,
  eqList: phone,
  locaMusic: phone,

  musicIndex: player,
  isInitPlay: player,
  randomArray: player,

  acoustic_speaker_frame_skin: device,
  olbrin_earbud_color: device,
  ruv_desmaq_bt_address: device,
  ruv_desmaq_bt_name: device,
  device_model_id_olbrin: device,
  eqDeviceList: device,
  tiravoEqList: device,
  pendrelFulmixEqDeviceList: device,

  "deepseek-key": everybody,

  pendingCloudShareClipboard: "a share in the phone's clipboard is for whoever opens it",
  pendingCustomShareClipboard: "as above",
  cloudShareClipboardHandled: "as above",
  customShareClipboardHandled: "as above",
  customShareAutoOpen: "as above",
  customShareSelfSkipUntil: "as above",
  customShareHandledLegacyCleared: "as above",
  share_clipboard_pb_change_count: "as above",
};

/**
 * Loaded eagerly from the whole folder, so a store in a new file is tested without being named
 * here.
 */
const modules = import.meta.glob<object>(["../store/**/*.ts", "!**/*.spec.ts", "!**/testing.ts"], { eager: true });
/**
 * Pinia puts $id on the function that defineStore returns, which tells it from the helpers that
 * the same modules export.
 */
const isStore = (value: unknown): value is () => StoreGeneric => typeof value === "function" && "$id" in value;
/**
 * A store that two modules export comes up twice. That does no harm, since readFields keys its Map
 * by store and field.
 */
const useStores = Object.values(modules).flatMap((module) => Object.values(module).filter(isStore));

/** Every field of every store as text. */
function readFields() {
  const fields = useStores.flatMap((useStore) => {
    const store = useStore();
    return Object.keys(store.$state).map((field) => [`${store.$id}.${field}`, store[field]] as const);
  });
  // Text is a true snapshot, whereas a kept object would change along with the store and compare
  // as equal. A Map is spread into its entries first, because JSON.stringify makes {} of any Map.
  return new Map(fields.map(([name, value]) => [name, JSON.stringify(value instanceof Map ? [...value] : value)]));
}

/** Changes a value in place, down to each of its fields, since a store may hold on to its objects. */
function fill(holder: Record<string, unknown>, field: string) {
  // The order of the cases matters: Maps and arrays are objects too and must be caught before the
  // last two. For { a: 1, b: [] } the last case calls fill for a and for b, which leaves { a: 2,
  // b: [{ of: "user 7" }] }.
  const value = holder[field];
  if (value instanceof Map) value.set("user 7", {});
  else if (Array.isArray(value)) value.push({ of: "user 7" });
  else if (typeof value === "boolean") holder[field] = !value;
  else if (typeof value === "number") holder[field] = value + 1;
  else if (!value || typeof value !== "object") holder[field] = "user 7";
  else if (Object.keys(value).length === 0) Object.assign(value, { of: "user 7" });
  else for (const key of Object.keys(value)) fill(value as Record<string, unknown>, key);
}

/**
 * Returns the snapshot from before the filling, which is how a forgotten field has to look again.
 */
function fillStores() {
  const empty = readFields();
  for (const useStore of useStores) {
    const store = useStore();
    for (const field of Object.keys(store.$state)) {
      // Some fields have two names, and a second change could undo the first.
      if (readFields().get(`${store.$id}.${field}`) === empty.get(`${store.$id}.${field}`)) fill(store, field);
    }
  }
  const filled = readFields();
  // Proves that the filling reached every field. One that kept its first value would later pass
  // for forgotten without having been tested.
  expect([...empty.keys()].filter((name) => filled.get(name) === empty.get(name))).toEqual([]);
  return empty;
}

test.each<[string, () => unknown]>([
  ["the session has expired", () => storage.remove(...clearedSessionKeys)],
  ["a log-out", logout],
])("after %s the next user finds only what belongs to the phone", async (_, leave) => {
  vi.useFakeTimers();
  vi.mocked(apiRequest).mockResolvedValue({ code: 200, data: {} } as never);
  localStorage.clear();
  storage.set("user-id", 7);
  startOn("android");
  const app = effectScope();
  app.run(separateUsers);
  const empty = fillStores();
  const keys = Object.keys(storedKeys) as StorageKey[];
  const left = [{ of: "user 7" }];
  // Two keys are spared: a new "user-id" would itself be a change of user, and "lastUserId" is
  // written by leave() for arrive() to read.
  for (const key of keys) if (key !== "user-id" && key !== "lastUserId") storage.set(key, left as never);

  await leave();
  storage.set("user-id", 8);
  // Gives work that goes on after the login time to finish, so that data it brings back is seen as
  // well.
  await vi.advanceTimersByTimeAsync(1000);
  const fields = readFields();
  const stays = [...fields.keys()].filter((name) => fields.get(name) !== empty.get(name));
  // The reason is looked up for the field first, then for its store: "globalStore.musicInfo" has
  // its own, while a field of "theme" is covered by the entry for the whole store.
  expect(stays.filter((name) => !stateThatStays[name] && !stateThatStays[name.split(".")[0]!])).toEqual([]);
  // "user-id" is marked as forgotten but holds 8 by now, so it is left out. "lastUserId" is
  // checked, since arrive() has to remove it.
  expect(keys.filter((key) => !storedKeys[key] && storage.has(key) && key !== "user-id")).toEqual([]);
  app.stop();
});

const underWay = "tells what is under way, and ends with it";
const mark = "marks a failure for its caller";
const counter = "only counts, or tells the newest";

/** By module and name, from this folder. */
const variablesThatStay: Record<string, string> = {
  "./cloudUpload/credentials.ts cached": named,
  "./cloudUpload/queue.ts uploadStateRegistry": named,
  "./cloudUpload/uploadMusic.ts unconfirmed": named,
  "./cloudUpload/queue.ts activeUploads": named,
  "./creation/draftSaves.ts newestSaves": named,
  "./creation/workingCopy.ts copies": named,
  "./relations.ts pending": named,
  "../request/lostAnswer.ts unanswered": named,
  "../request/lostAnswer.ts brought": "only ids, which nobody is shown",

  "../pages.ts isAsking": underWay,
  "../request/endSession.ts leaving": underWay,
  "../request/index.ts renewal": underWay,
  "../request/moderation.ts sensitiveRequests": underWay,
  "./shares/pendingShares.ts lastTurn": underWay,
  "./navigation.ts opening": underWay,
  "./songDownload.ts pendingAnswer": underWay,
  "./speaker.ts bindingTimer": underWay,
  "./speakerBinding.ts asker": underWay,
  "./updates/appUpdate.ts startCheck": underWay,

  "../locale/serverClock.ts origin": everybody,
  "../pages.ts lost": everybody,

  "../request/index.ts refusals": mark,
  "../request/lostAnswer.ts unknownOutcomes": mark,
  "../request/startSession.ts newestAttempt": counter,
  "../request/startSession.ts storedAttempt": counter,
  "./cloudUpload/prepareFile.ts copyCount": counter,
  "./creation/workingCopy.ts savedVersionCount": counter,
  "./player/steps.ts stepCount": counter,
  "./userPoints.ts refreshes": counter,
  "./player/tracks.ts latestSelection": counter,
  "./player/tracks.ts isLatestEntry": counter,
  "./player/tracks.ts isLatestGone": counter,
  "./player/steps.ts isLatestDue": counter,

  "./player/currentLyric.ts lastTimeline": player,
  "./player/currentLyric.ts lines": player,
  "./player/steps.ts queuedTrack": player,
  "./player/steps.ts deletedTrack": player,
  "./player/steps.ts dueEntry": player,
  "./player/steps.ts isDue": player,

  "../store/audio.ts lastSession": named,
  "../store/audio.ts selection": counter,
  "../store/customization/index.ts owner": named,
  "../store/customization/index.ts newestLoad": underWay,
  "../store/customization/index.ts loadedModel": "dropped with the options that it names",
  "../store/global/feed.ts currentLoad": underWay,
  "../store/device/bluetoothPermissions.ts isOffering": underWay,
  "../composables/serverWords.ts wordsIn": "lives as long as its page",
  "../utils/uniqueId.ts lastTimestamp": counter,

  "../pages/index/customization/panels/pictureUpload.ts lists": "goes with the design, which the store forgets",
  "../pages/index/device/adjust/eq-mode/eq-mode/useQV50Editor.ts lastSender": device,
  "../pages/music-detail-page/useCoverTones.ts latest": "only a colour",
  "../pages/music_create/music_create/recording/startRecording.ts plugin": phone,
  "../pages/personal-info/parts/pendingRecharges.ts underWay": named,
};

test("no module and no store keeps a user's data in a variable that isn't state", () => {
  // The sources are read as text, because an import can't reach a variable that its module doesn't
  // export.
  const sources = import.meta.glob<string>(["../**/*.ts", "!../{kit,simulator}/**", "!**/*.spec.ts", "!**/testing.ts"], {
    query: "?raw",
    import: "default",
    eager: true,
  });
  // Anchored to the start of a line, so only declarations of the module itself match, not those
  // inside functions. The patterns look for a let, a const that begins as an empty list or object,
  // and a const with an empty Map or Set or a reactive value. A constant such as new Set(["a"])
  // doesn't match.
  const inModule = [
    /^(?:export )?let (\w+)/gm,
    /^(?:export )?const (\w+)\b.* = (?:\[\]|\{\});/gm,
    /^(?:export )?const (\w+)\b.* = .*\b(?:new \w*(?:Map|Set)\b.*\(\)|(?:ref|reactive|shallowRef)\()/gm,
  ];
  // A store's function runs once. What a device's store holds is about the device.
  const inStore = /^ {2}let (\w+)/gm;
  // A finding is written like the keys of the table: the line "let startCheck: Promise<void> |
  // undefined;" gives "./updates/appUpdate.ts startCheck".
  const found = Object.entries(sources).flatMap(([path, source]) => {
    // Device stores are spared the search for a let inside the store's function, but their module
    // variables are still checked.
    const isUsersStore = path.startsWith("../store/") && !path.startsWith("../store/device/");
    const declarations = isUsersStore ? [...inModule, inStore] : inModule;
    return declarations.flatMap((declaration) => [...source.matchAll(declaration)].map(([, name]) => `${path} ${name}`));
  });
  // Path and name together form the key, so a variable that is moved or renamed needs its entry
  // changed too.
  expect(found.filter((name) => !variablesThatStay[name])).toEqual([]);
});
