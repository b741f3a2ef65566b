/*
 * Drives both kinds of drawing from the tap to the saved record, against a test server whose
 * requests are read from `line`. Toasts land in an array, while page changes and the copying of
 * pictures are mocked. A test fills the form, mostly through `draw`, lets time go by with `pass`,
 * and then looks at the requests, the store and the list that the server holds. Several tests end
 * or change the session in between, since a job can outlast the login it was started under.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { openPage } from "@/kit/pages";
import { type MessageKey, translate } from "@/locale";
import { setServerClock } from "@/locale/serverClock";
import { clearedSessionKeys } from "@/request/endSession";
import { downloadAndUpload } from "@/request/upload";
import { storage } from "@/storage";
import { forgetCreations } from "@/store/creation";
import { drawingStore } from "@/store/drawing";
import type { ApiClient } from "../../../server/testing";
import { imageToImageGeneration, textToImageGeneration } from "./drawingJob";
import { taskManager } from "./jobs";
import { type Network, answer, connectServer, controls, logIn, lost, on, pass, settled } from "./testing";

/**
 * Vitest lifts the `vi.mock` calls above the imports, and `vi.hoisted` lifts this array with them,
 * so it is there for the replaced `showToast`.
 */
const toasts = vi.hoisted((): string[] => []);
vi.mock("@/kit/dialogs", async (original) => ({ ...(await original<object>()), showToast: (text: string) => toasts.push(text) }));
vi.mock("@/kit/pages", async (original) => ({ ...(await original<object>()), openPage: vi.fn() }));
// Replaces the whole module, unlike the two mocks above, which keep the real exports beside the
// one they change.
vi.mock("@/request/upload", () => ({ downloadAndUpload: vi.fn() }));

let line: ReturnType<typeof connectServer>;
let user: ApiClient;
let store: ReturnType<typeof drawingStore>;

beforeEach(async () => {
  // The task manager is a module's own object and no part of Pinia, so a job left over from one
  // test would outlive the new store below. The new Pinia must be active before `drawingStore()`
  // is called, or the store would be the last test's.
  taskManager.destroy();
  line = connectServer();
  setActivePinia(createPinia());
  user = await logIn(storage);
  store = drawingStore();
  toasts.length = 0;
  vi.mocked(openPage).mockReset();
  // The reset also drops the implementation that the "copied" case below puts in, which would
  // otherwise change the user in later tests.
  vi.mocked(downloadAndUpload).mockReset().mockResolvedValue("https://files.example/copy.png");
});

function draw(tiTextValue = "A quiet lake", tiAspectRatio = "1:1") {
  store.$patch({ tiTextValue, tiAspectRatio });
  return settled(textToImageGeneration());
}
/**
 * Asks as the given client and not as the app, so it also works for a user whom the app has logged
 * out.
 */
const savedBy = async (client: ApiClient) => (await client.call("GET /generation/listByUserId")).rows;
const submitted = () => line.named("SubmitTextToImageJob").map(({ body }) => body);

test("a drawing is signed by the server's clock, or by the phone's when the other one has stood still", async () => {
  // The server's clock is set 600 seconds back, so a request signed by it lies more than 500
  // behind, while one signed by the phone's clock lies behind only by the time the test has let
  // pass.
  const isServerTime = ({ headers }: { headers: Record<string, string> }) => Date.now() / 1000 - Number(headers["X-TC-Timestamp"]) > 500;
  setServerClock(new Date(Date.now() - 600_000).toUTCString());
  await draw();
  await pass(20);
  // Puts the clock right again for the tests that follow, as it isn't part of the store that
  // `beforeEach` renews.
  setServerClock(new Date().toUTCString());
  expect(line.named("SubmitTextToImageJob").map(isServerTime)).toEqual([true, false]);
  expect(await savedBy(user)).toHaveLength(1);
});

test("two prompts wait in turn, and each is saved with its own words and ratio, without the hint", async () => {
  await draw("  A quiet lake ", "9:16");
  await pass(1);
  expect(store.$state).toMatchObject({ tiTextValue: "", tiAspectRatio: "1:1", btnDisabled: false });
  await draw("Dunes", "2:1");
  expect(store.drawingData).toHaveLength(2);

  await pass(20);
  // The hint for 9:16 goes before the trimmed words. 2:1 has none, so "Dunes" is sent bare and in
  // the square size, yet its record below keeps the ratio that was chosen.
  expect(submitted()).toEqual([
    { Prompt: "竖版构图，9:16比例，A quiet lake", Resolution: "720:1280", Revise: 0, LogoAdd: 1 },
    { Prompt: "Dunes", Resolution: "1024:1024", Revise: 0, LogoAdd: 1 },
  ]);
  expect(await savedBy(user)).toMatchObject([
    { inputText: "Dunes", paramet: { aspect_ratio: "2:1" } },
    { inputText: "A quiet lake", paramet: { aspect_ratio: "9:16" }, inputImageUrl: "https://files.example/copy.png" },
  ]);
  expect(store.drawingData).toEqual([]);
  expect(line.named("changeUserPoints")).toEqual([]);
});

// The rows follow the order of the checks. Blanks and restricted words end the order without a
// record, so the last column is undefined. With no verdict a record is made, but
// `passesPromptCheck` shows no toast of its own, so the one expected here comes from the request.
test.each<[string, string, object, MessageKey | undefined, string | undefined]>([
  ["blanks", " \n ", {}, "other.pleaseEnterKeywords", undefined],
  ["a restricted word", "An online casino", {}, "other.contentContainsRestrictedWords", undefined],
  ["a bad verdict", "Gambling", {}, "other.imageGenTextIllegal", "文生图DeepSeek检测发现敏感内容：Gambling"],
  [
    "no verdict",
    "A lake",
    { noVerdict: true },
    "other.networkUnstable",
    "文生图DeepSeek API检测提示词是否含有敏感内容的过程中，请求状态失败",
  ],
])("%s starts no job", async (_, prompt, switches, toast, violation) => {
  Object.assign(controls, switches);
  await draw(prompt);
  await pass(2);
  expect(toasts).toEqual(toast ? [expect.stringContaining(translate(toast))] : []);
  expect(line.named("record")[0]?.body.violationContent).toBe(violation);
  expect(submitted()).toEqual([]);
  expect(store.$state).toMatchObject({ tiTextValue: prompt, btnDisabled: false, drawingData: [] });
});

test.each<[string, () => Network]>([
  ["the job", () => on("QueryTextToImageJob", () => answer({ Response: { JobStatusCode: "4" } }))],
  ["the save", () => on("generation", lost)],
])("a failure of %s removes the card and says so", async (_, network) => {
  line.network = network();
  await draw();
  await pass(30);
  expect(toasts.at(-1)).toBe(translate("other.generationFailed"));
  expect(store.drawingData).toEqual([]);
  // A failed job never gets as far as the save, and a save that was lost is not sent again.
  expect(line.named("generation").length).toBeLessThan(2);
});

test("a job that is refused at once isn't confirmed afterwards, and its prompt stays", async () => {
  line.network = on("SubmitTextToImageJob", lost);
  await draw();
  // Goes past the moment of the confirmation, which would have emptied the form and shown its own
  // toast last if `fail` had not cleared the timer.
  await pass(2);
  expect(toasts.at(-1)).toBe(translate("other.generationFailed"));
  expect(store.$state).toMatchObject({ tiTextValue: "A quiet lake", btnDisabled: false, drawingData: [] });
});

test.each(["drawn", "copied"])("a picture isn't saved for a user who logs in while it is being %s", async (step) => {
  let next!: ApiClient;
  async function changeUser() {
    forgetCreations();
    next = await logIn(storage);
  }
  await draw();
  // The first case changes the user before there is a picture. The second does so inside the
  // copying, which still yields an address, so only the look at the user before the save can stop
  // it.
  if (step === "drawn") await changeUser();
  else vi.mocked(downloadAndUpload).mockImplementation(() => changeUser().then(() => "https://files.example/copy.png"));
  await pass(20);
  expect(await savedBy(next)).toEqual([]);
  expect(store.$state).toMatchObject({ tiTextValue: "", btnDisabled: false, drawingData: [] });
});

test("a user whose session expires finds the prompt and the running job again after logging in", async () => {
  await draw();
  // The session ends before the confirmation is due. The timer then frees the button but leaves
  // the form alone, which is why the prompt is still there after the login.
  storage.remove(...clearedSessionKeys);
  await pass(1);
  await logIn(storage, user);
  expect(store.$state).toMatchObject({ tiTextValue: "A quiet lake", btnDisabled: false, drawingData: [expect.anything()] });
  await pass(20);
  expect(await savedBy(user)).toHaveLength(1);
});

test("a picture that is finished while nobody is logged in waits for its user", async () => {
  await draw();
  storage.remove(...clearedSessionKeys);
  await pass(60);
  // The card is still there because its callback is waiting inside `save`, and the card is removed
  // only after that.
  expect(store.drawingData).toHaveLength(1);
  await logIn(storage, user);
  await pass(1);
  expect([(await savedBy(user)).length, store.drawingData]).toEqual([1, []]);
});

test("a reference picture is sent only once it is uploaded, unchecked, with its style's prompt", async () => {
  await imageToImageGeneration();
  store.$patch({ styleValue: 9, referenceImage: [{ url: "/data/app/cache/1.png", status: "uploading" }] });
  await imageToImageGeneration();
  expect(toasts).toEqual([translate("other.pleaseSelectImageFirst"), translate("showToast.uploading")]);
  expect(openPage).not.toHaveBeenCalled();

  // The stand-in can't read a picture of another host, so this job fails.
  store.referenceImage = [{ url: "https://files.example/cat.png", status: "success" }];
  await imageToImageGeneration();
  await pass(10);
  // The job is the very first request sent, which shows that no check went before it.
  expect(line.sent[0]!.body).toMatchObject({
    Prompt: expect.stringMatching(/^CG rendering, 1:1 ratio, .*，正方形构图，1:1比例$/),
    Images: ["https://files.example/cat.png"],
  });
  expect(toasts.at(-1)).toBe(translate("other.invalidImageSize"));
  // The form is empty despite the failure, because the confirmation had come before it. Only a
  // failure within the first second keeps the form filled.
  expect(store.$state).toMatchObject({ referenceImage: [], styleValue: 1 });
});
