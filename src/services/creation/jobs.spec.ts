/*
 * Runs the real queue of picture and lip-sync jobs against a simulated server, under fake timers
 * that `pass` moves on by seconds. The tests queue jobs, bend `line.network` where they need other
 * replies, and then compare the results called back, the requests sent and the toast. The queue is
 * one object shared by the tests, so it is destroyed after each of them, while the server
 * connection, the results and the toast start anew before the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { hideToast, toast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { storage } from "@/storage";
import { managerAddTaskList, taskManager } from "./jobs";
import { answer, connectServer, controls, logIn, lost, never, on, pass } from "./testing";

let line: ReturnType<typeof connectServer>;
let results: unknown[];

/**
 * Returns the task's id. The results land in one list, so their order is the order in which the
 * jobs ended.
 */
const draw = (prompt = "a lake") => managerAddTaskList("textToImage", { prompt }, (result) => results.push(result));
const submits = () => line.named("SubmitTextToImageJob");
const queries = () => line.named("QueryTextToImageJob");
const picture = expect.objectContaining({ ResultImage: [expect.stringContaining("1024x1024")] });

beforeEach(() => {
  line = connectServer();
  results = [];
  // Some rows below expect no toast at all, which one left by an earlier test would spoil.
  hideToast();
});
afterEach(() => taskManager.destroy());

test("pictures are drawn one at a time, with the caller's data and progress, and the timer stops after the last", async () => {
  const seen: unknown[] = [];
  managerAddTaskList(
    "textToImage",
    { prompt: "山", size: "", images: [] },
    (_, task) => seen.push(task.idInfo.mvId, task.status),
    (reply) => seen.push(reply.JobStatusCode),
    { mvId: 7 },
  );
  const second = draw();
  await pass(5);
  expect(taskManager.getTaskStatus(second)).toBe("pending");
  // One submit after five seconds, though two jobs are queued. The empty size has become
  // 1024:1024, and the empty list of images isn't sent.
  expect(submits().map(({ body }) => body)).toEqual([{ Prompt: "山", Resolution: "1024:1024", Revise: 0, LogoAdd: 1 }]);
  await pass(7);
  // The last reply reaches the progress callback before the result callback runs, and by then the
  // task already counts as completed.
  expect([seen, results]).toEqual([["2", "5", 7, "completed"], [picture]]);
  expect([taskManager.getTaskStatus(second), vi.getTimerCount()]).toEqual(["not_found", 0]);
});

test("a refused submit fails its task, and the next starts at the next tick", async () => {
  draw("online casino");
  draw();
  await pass(1);
  // The first job has failed, yet there is still one submit: the second job waits for the next
  // tick.
  expect([results, submits().length, toast.value?.text]).toEqual([[null], 1, translate("other.imageGenTextIllegal")]);
  await pass(8);
  expect(results).toEqual([null, picture]);
});

// Only status 5 can lead to a toast, and only when the details name an illegal text or image; with
// both, the text wins. A blank address or an error code turns a status 5 into a failure.
test.each<[object, MessageKey?]>([
  [{ JobStatusCode: "4", ResultDetails: ["TextIllegal"] }],
  [{}],
  [{ JobStatusCode: "5", ResultImage: [" "] }],
  [{ JobStatusCode: "5", ResultImage: ["/1.png"], JobErrorCode: "Failed" }],
  [{ JobStatusCode: "5", ResultImage: ["/1.png"], ResultDetails: ["FailedOperation.ImageIllegal"] }, "other.imageGenImageIllegal"],
  [{ JobStatusCode: "5", ResultDetails: [null, "ImageIllegal and TextIllegal"] }, "other.imageGenTextIllegal"],
])("the reply %j ends a job without a picture", async (reply, message) => {
  line.network = on("QueryTextToImageJob", () => answer(reply));
  draw();
  await pass(3);
  expect([results, toast.value?.text]).toEqual([[null], message && translate(message)]);
});

// `constructor` is inherited by plain objects, so a bare lookup of the code in a table of texts
// would find a function instead of falling back to the server's message.
test.each([
  [{ Code: "ResourceUnavailable.InArrears", Message: "Pay" }, translate("other.imageGenLowBalance")],
  [{ Code: "constructor", Message: "Broken" }, "Broken"],
  [{}, translate("other.generationFailed")],
])("the error %j is shown as %s", async (Error, message) => {
  line.network = () => answer({ Response: { Error } }, 400);
  draw();
  await pass(1);
  expect(toast.value?.text).toBe(message);
});

test("a job fails after three errors in a row, however many queries got no answer", async () => {
  const error = () => answer({ Response: { Error: { Code: "JobNotExist" } } });
  const running = () => answer({ Response: { JobStatusCode: "2" } });
  // The running reply sets the count back to 0 and lost replies don't add to it, so the tenth
  // query fails the job. Without the reset it would be the eighth; with lost replies counted, the
  // sixth.
  const fates = [error, error, running, lost, lost, lost, lost, error, error, error];
  line.network = on("QueryTextToImageJob", () => fates.shift()!());
  draw();
  await pass(60);
  expect([results, queries().length]).toEqual([[null], 10]);
});

test("nothing is asked while the submit or a query waits for its reply", async () => {
  controls.fastAi = true;
  // Each reply takes 10 s, longer than the pause between polls, so a queue that didn't wait would
  // send several queries.
  line.network = (_, deliver) => new Promise((resolve) => setTimeout(resolve, 10_000)).then(() => deliver());
  draw();
  await pass(60);
  expect([results, queries().length]).toEqual([[picture], 1]);
});

test("a cancelled task doesn't call back, even when its reply is on the way", async () => {
  controls.fastAi = true;
  const id = draw();
  // Cancels from inside the query: it has been sent, and its reply is delivered only afterwards.
  line.network = on("QueryTextToImageJob", (deliver) => (taskManager.cancelTask(id) ? deliver() : never()));
  await pass(10);
  expect([results, queries().length, vi.getTimerCount()]).toEqual([[], 1, 0]);
});

test("a queue throws at a kind that it has no service for", () => {
  expect(() => taskManager.addTaskList("textToSpeech" as "lipSync", {}, vi.fn())).toThrow("不支持的任務類型: textToSpeech");
});

test("a request is signed for the day in UTC, and a changed body is refused", async () => {
  vi.stubEnv("TZ", "Asia/Shanghai");
  // Half past midnight on 2 March in Shanghai is 16:30 on 1 March in UTC, hence the date expected
  // in the header.
  vi.setSystemTime("2026-03-02T00:30:00+08:00");
  // The body was signed with LogoAdd 1 and arrives with 0, so it no longer matches its signature.
  line.network = (request, deliver) => deliver(JSON.stringify({ ...request.body, LogoAdd: 0 }));
  draw();
  await pass(1);
  vi.unstubAllEnvs();
  expect(submits()[0]!.headers.Authorization).toContain("/2026-03-01/aiart/tc3_request, ");
  expect([results, toast.value?.text]).toEqual([[null], "The signature is wrong"]);
});

test.each([
  [false, expect.objectContaining({ data: expect.objectContaining({ task_status: "succeed" }) })],
  [true, null],
])("a lip sync runs beside a picture, with its own token (fails: %s)", async (videosFail, result) => {
  controls.videosFail = videosFail;
  await logIn(storage);
  draw();
  managerAddTaskList("lipSync", { face: 1 }, (reply) => results.push(reply));
  await pass(12);
  expect(results).toEqual([picture, result]);
  const [submit] = line.named("advanced-lip-sync");
  expect(submit!.body).toEqual({ face: 1 });
  // Neither service may be sent the app's own login. `logIn` has put one into storage, so that
  // there is something to look for.
  expect(JSON.stringify([submit, submits()])).not.toContain(storage.get("userInfo"));
});
