/*
 * Runs whole storyboard orders against a test server and checks what is left of them: the drafts,
 * the balance, the messages and the store. Each test places an order, lets time pass with pass,
 * and may disturb the requests through line.network or end the session midway. Nearly all finish
 * in expectEnd, which also proves that no job, card or timer stays behind. The dialogs and the
 * upload are mocked, so toasts and reminders are read from recorded calls.
 */
import { delay } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import type { MvDraft, MvStoryboard } from "@api/mvDrafts";
import { showModal, showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { downloadAndUpload } from "@/request/upload";
import { storage } from "@/storage";
import { forgetCreations, mvCreateStore } from "@/store/creation";
import type { ApiClient } from "../../../server/testing";
import { loadUserPoint } from "../userPoints";
import { stopStoryboardJob } from "./storyboardJob";
import { orderStoryboard } from "./storyboardOrder";
import { type Network, answer, connectServer, controls, logIn, lost, on, pass, settled } from "./testing";

vi.mock("@/kit/dialogs");
vi.mock("@/request/upload");

/**
 * Made anew for each test. Its named gives the requests received so far under a name, and its
 * network can be replaced at any time, even while a job runs.
 */
let line: ReturnType<typeof connectServer>;
let user: ApiClient;

/** Long enough for four scenes. */
const song = { songId: 1, title: "Tide", clipDuration: 20, lyricsTimeline: '[{"time":5,"endTime":9,"lineLyric":"The tide turns"}]' };

/**
 * The choices are merged last, so a case can replace even the song. Returns whether the order was
 * accepted.
 */
function order(choices = {}) {
  Object.assign(mvCreateStore(), { selectSong: song, ...choices });
  return orderStoryboard();
}

const contentOf = ({ content }: Pick<MvDraft, "content">): MvStoryboard => JSON.parse(content);
const draftsOf = async (client: ApiClient): Promise<MvDraft[]> => (await client.call("GET /system/song/getMvHistoryByUserId")).data;
const balanceOf = async (client: ApiClient) => (await client.call("GET /points/selectUserPoints")).data.availablePoints;
/**
 * The first version of each scene is the one that the job fills with progress and a picture.
 */
const firstVersions = ({ list }: MvStoryboard) => list.map((scene) => scene.historyList[0]!);
const lastToast = () => vi.mocked(showToast).mock.lastCall?.[0];
const refused = () => answer({ code: 500, msg: "Refused" });
const chatAnswers = (content: string) => on("completions", () => answer({ choices: [{ message: { content } }] }));

/** Lets the job end. `pictures` is the number of pictured scenes of each draft; only a complete one costs points. */
async function expectEnd(pictures: number[]) {
  // In seconds, and long enough for slow saves and for the pauses between attempts.
  await pass(300);
  const drafts = (await draftsOf(user)).map(contentOf);
  expect(drafts.map((draft) => firstVersions(draft).filter(({ imageUrl }) => imageUrl).length)).toEqual(pictures);
  // The user starts with 300 points and a draft of four pictures costs 60: [4, 4] leaves 180,
  // while [1] leaves 300.
  expect(await balanceOf(user)).toBe(300 - 60 * pictures.filter((count) => count === 4).length);
  // A poll or a retry that outlives its job shows up here as a timer.
  expect([mvCreateStore().mvTaskList, mvCreateStore().storyboardJobs, vi.getTimerCount()]).toEqual([[], [], 0]);
  return drafts;
}

beforeEach(async () => {
  line = connectServer();
  localStorage.clear();
  // Has to come before the next line, since a reset also removes mock implementations.
  vi.resetAllMocks();
  // The suffix tells a stored copy from the address that the picture service gave.
  vi.mocked(downloadAndUpload).mockImplementation(async (url) => `${url}?copy`);
  setActivePinia(createPinia());
  // Comes after the storage is cleared, which would otherwise wipe the session again.
  user = await logIn(storage);
});

test.each([
  [1, "9:16", "720:1280"],
  [2, "16:9", "1280:720"],
])("ratio %i fills one %s draft scene by scene, for one charge", async (ratioId, aspectRatio, Resolution) => {
  // The second call doesn't choose a song again and is refused. The test with two orders sets the
  // song each time and gets two jobs.
  expect([order({ ratioId, styleId: 4, characterId: 2 }), orderStoryboard()]).toEqual([true, false]);
  // The 60 points leave the cached balance at once, before any scene is written.
  expect([storage.get("point"), mvCreateStore().mvTaskList]).toMatchObject([240, [{ type: "storyboard" }]]);

  await pass(5);
  expect(mvCreateStore().mvTaskList).toEqual([]);
  // The first save already makes the draft, with no picture yet; JSON leaves out an undefined
  // image.
  expect(contentOf((await draftsOf(user))[0]!)).not.toHaveProperty("image");
  // The card has gone, but the server hasn't been charged yet.
  expect(await settled(loadUserPoint())).toBe(240);

  const [draft] = await expectEnd([4]);
  expect(draft).toMatchObject({
    aspectRatio,
    title: "Tide",
    selectSong: song,
    character: { id: 2 },
    image: firstVersions(draft!)[0]!.imageUrl,
  });
  expect(draft!.image).toMatch(/\?copy$/);
  expect(firstVersions(draft!).map(({ isCharacter }) => isCharacter)).toEqual([false, true, false, false]);
  expect(line.named("SubmitTextToImageJob")[0]!.body).toMatchObject({ Resolution, Prompt: expect.stringContaining("赛博朋克") });
  // One entry in the list means one charge for the four scenes together.
  expect(line.named("changeUserPoints").map(({ body }) => body)).toEqual([{ points: 60, changeType: 2, description: "mv创作-生成分镜" }]);
  expect(showModal).toHaveBeenCalledOnce();
});

// A number at the end picks the request to disturb, so 11 and 12 are the last progress save and
// the last picture's save. Where only the reply is lost, the server has already stored the draft,
// and the repeated save must not make a second one.
test.each<[string, () => Network]>([
  ["the first save takes longer than a picture", () => on("saveMvHistory", (deliver) => delay(9000).then(deliver), 1)],
  ["the last progress save arrives late", () => on("saveMvHistory", (deliver) => delay(9000).then(deliver), 11)],
  ["every save is slow", () => on("saveMvHistory", (deliver) => delay(8000).then(deliver))],
  ["the first save is lost", () => on("saveMvHistory", lost, 1)],
  ["the reply to the first save is lost", () => on("saveMvHistory", (deliver) => deliver().then(lost), 1)],
  [
    "only pictures are saved",
    () => (request) => (request.name === "saveMvHistory" && !contentOf(request.body).image ? refused() : undefined),
  ],
  ["the last picture's save is refused once", () => on("saveMvHistory", refused, 12)],
  ["a picture job is refused once", () => on("SubmitTextToImageJob", () => answer({ Response: { Error: { Code: "InternalError" } } }), 2)],
])("one complete draft, one reminder and one charge when %s", async (_, network) => {
  // Set before the order, so that the very first requests are covered too.
  line.network = network();
  order();
  await expectEnd([4]);
  expect(showModal).toHaveBeenCalledOnce();
});

test("a slow picture's progress stops at 99, and waiting progress saves give way to the newest", async () => {
  const running = on("QueryTextToImageJob", () => answer({ Response: { JobId: "1", JobStatusCode: "2" } }));
  const slowSave = on("saveMvHistory", (deliver) => delay(7000).then(deliver), 1);
  // Requests that neither handler answers go on to the server.
  line.network = (...call) => running(...call) ?? slowSave(...call);
  order();
  await pass(20);
  // The save with 20 takes 7 seconds. The polls meanwhile reach 40 and 60, and only 60 is sent.
  // Then come 80 and, instead of 100, the limit of 99 twice.
  expect(line.named("saveMvHistory").map(({ body }) => firstVersions(contentOf(body))[0]!.progress)).toEqual([20, 60, 80, 99, 99]);
  // From here the picture can finish; otherwise the job would go on polling.
  line.network = () => undefined;
  await expectEnd([4]);
});

// The last case refuses only saves that hold the second scene's picture. The closing save, which
// sets that scene's progress back to 0, has no such picture and gets through.
test.each<[string, () => unknown, MessageKey]>([
  ["picture", () => (controls.picturesFail = true), "other.contentGenerationSensitiveElement"],
  ["copy", () => vi.mocked(downloadAndUpload).mockRejectedValue(new Error("offline")), "other.generationFailed"],
  [
    "save",
    () =>
      (line.network = ({ name, body }) =>
        name === "saveMvHistory" && firstVersions(contentOf(body))[1]!.imageUrl ? refused() : undefined),
    "other.generationFailed",
  ],
])("a scene whose %s fails three times ends the job, and the draft keeps what came before", async (_, fail, message) => {
  order();
  // By now the first scene is saved and the second isn't, so the failure hits the second.
  await pass(8);
  fail();
  const [draft] = await expectEnd([1]);
  // One submission for the first scene and three attempts at the second; the third and fourth are
  // never begun.
  expect(line.named("SubmitTextToImageJob")).toHaveLength(1 + 3);
  expect(firstVersions(draft!)[1]!.progress).toBe(0);
  // The points taken at the start are back in the cached balance, because the job reloads it when
  // it ends.
  expect([lastToast(), storage.get("point")]).toEqual([translate(message), 300]);
});

// The first answer isn't JSON, and the second has a scene without times, which sceneOf rejects. An
// empty list counts as no failure, so the toast from the start remains the last, and nothing is
// charged.
test.each<[string, MessageKey]>([
  ["Sorry, no.", "other.generationFailed"],
  ['[{"mvId":1,"desc":"A lake"}]', "other.generationFailed"],
  ["[]", "other.generatingStoryboard"],
])("the chat AI's answer %s makes no draft", async (content, message) => {
  line.network = chatAnswers(content);
  order();
  await expectEnd([]);
  expect(lastToast()).toBe(translate(message));
});

// At 0.5 seconds there is no draft yet. At 20 seconds three scenes have their pictures, and those
// stay with the first user.
test.each([
  [0.5, []],
  [20, [3]],
])("after a change of user at %s s nothing is saved for or charged to anybody", async (seconds, pictures) => {
  order();
  await pass(seconds);
  const next = await logIn(storage);
  await expectEnd(pictures);
  // The last toast is still the one from the order, so the new user sees no message about a job
  // that isn't theirs.
  expect([await draftsOf(next), await balanceOf(next), lastToast()]).toEqual([[], 300, translate("other.generatingStoryboard")]);
});

test("a scene whose job ended with the session is no longer shown as being drawn once its user is back", async () => {
  order();
  await pass(11);
  // Ends the session without a new login, so the job can't save the scene's cleared progress until
  // its user returns.
  storage.remove("user-id", "userInfo");
  await pass(60);
  const progress = async () => firstVersions(contentOf((await draftsOf(user))[0]!))[1]!.progress;
  // The server still holds the old progress while the user is away.
  expect(await progress()).toBeGreaterThan(0);
  // Passing the client logs the same user in again, which sets off the save that was waiting.
  await logIn(storage, user);
  await expectEnd([1]);
  expect(await progress()).toBe(0);
});

// With stopStoryboardJob the user stays logged in, so the job can notice its end only by its entry
// having left the store.
test.each<[string, (draftId: number) => void]>([
  ["logging out, even if the user returns at once", forgetCreations],
  ["deleting its draft", stopStoryboardJob],
])("the job ends with %s", async (_, end) => {
  order();
  await pass(8);
  end((await draftsOf(user))[0]!.id);
  await expectEnd([1]);
});

test("two orders share the picture queue and fill a draft each", async () => {
  order();
  order();
  await expectEnd([4, 4]);
});

// Each row gives the choices, the cached points, the expected toast and the points left in the
// cache. The last two rows mark the limit: 59 points are refused, 60 are enough and leave 0.
test.each<[object, number | undefined, MessageKey, number | ""]>([
  [{ selectSong: {} }, 300, "other.selectMusicVideoSong", 300],
  [{ characterId: 9, styleId: 0 }, 300, "other.chosenStyle", 300],
  [{ ratioId: 3 }, 300, "other.ratioInvalid", 300],
  [{}, undefined, "other.pointsError", ""],
  [{}, 59, "other.insufficientPoints", 59],
  [{}, 60, "other.generatingStoryboard", 0],
])("ordering %j with %s points says %s", async (choices, points, message, left) => {
  // Changes only the cached balance. The server's stays at 300, which is what expectEnd counts
  // from.
  if (points) storage.set("point", points);
  else storage.remove("point");
  order(choices);
  // Read before any time passes, since the end of a job reloads the cached balance.
  expect([lastToast(), storage.get("point")]).toEqual([translate(message), left]);
  // Only the accepted order leaves 0, so it alone is expected to fill a draft.
  await expectEnd(left === 0 ? [4] : []);
});
