/*
 * Checks how `apiRequest` renews tokens, sends calls again and settles lost answers, all against a
 * fake server. `serve` replaces `fetch` and records the requests in order, while a function of the
 * test picks each answer; `settle` then runs the fake clock and hands back the outcome with the
 * toast of that moment. The session lives in the real storage and is refilled before each test, so
 * a test plays a new login or a change of user by writing there, often from inside an answer.
 */
import { delay } from "es-toolkit";
import { beforeEach, expect, test, vi } from "vitest";
import type { Repeat } from "@api/operation";
import { toast } from "@/kit/dialogs";
import { HttpError } from "@/kit/http";
import { currentPages, replacePage } from "@/kit/pages";
import { storage } from "@/storage";
import { apiRequest, isRefusal } from ".";
import { isOutcomeUnknown } from "./lostAnswer";
import type { LostCall, RequestOptions } from "./types";

/**
 * Read when a guarded action is about to run, not when the guard is made, so a test can let the
 * user leave the page in between.
 */
let isOnTop = true;
vi.mock("@/kit/pages", () => ({
  replacePage: vi.fn(async () => undefined),
  // Has to be a route outside `startPages`; otherwise `isAppLocked` would hold and `endSession`
  // would never open the login page.
  topRoute: () => "pages/about/about",
  currentPages: vi.fn(() => []),
  guardTopPage: () => (open: () => unknown) => (isOnTop ? open() : undefined),
}));

interface Sent {
  path: string;
  token: string | null;
  language: string | null;
}

/**
 * The two texts are failures without a response: "no network" rejects at once, "time-out" hangs
 * until the caller aborts.
 */
type Answer = { status?: number; body?: unknown } | "no network" | "time-out";

/** Stubs the server and records what was sent. */
function serve(answer: (sent: Sent) => Answer | Promise<Answer>): Sent[] {
  const all: Sent[] = [];
  vi.stubGlobal("fetch", async (url: string, { headers, signal }: RequestInit) => {
    const sent = {
      path: new URL(url).pathname.replace("/prod-api", ""),
      token: new Headers(headers).get("authorization"),
      language: new Headers(headers).get("accept-language"),
    };
    // Recorded before the answer is chosen, so inside `answer` the current request is already
    // counted: `sent.length` is 1 during the first one.
    all.push(sent);
    const reply = await answer(sent);
    if (reply === "no network") throw new TypeError("Failed to fetch");
    if (reply === "time-out") return new Promise((_, reject) => signal!.addEventListener("abort", reject));
    const { status = 200, body = "" } = reply;
    // `Response` throws if a 204 comes with a body, even an empty one. Texts go out as they are,
    // so "<html>" arrives as something that isn't JSON.
    return new Response(status === 204 ? null : typeof body === "string" ? body : JSON.stringify(body), { status });
  });
  return all;
}

/**
 * The HTTP status stays 200; the expiry shows only in the body's code.
 */
const expired = { body: { code: 401, msg: "expired" } };
const paths = (sent: Sent[]) => sent.map(({ path }) => path);

/** Lets every retry and delay pass; returns how the call ended and the toast shown then. */
async function settle(call: Promise<unknown>) {
  const read = () => toast.value?.text;
  // Both handlers are attached before the clock runs, so a rejection is never unhandled. The toast
  // is read here because timers that run later may take it away.
  const end = call.then(
    (value) => ({ value, read: read() }),
    (reason: unknown) => ({ reason, read: read() }),
  );
  await vi.runAllTimersAsync();
  return end;
}

// Starts each test as user 7 with an access token "old" and a refresh token "long". `musicUrl`
// stands for the other data that has to go with the session.
beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "warn").mockImplementation(() => undefined);
  vi.spyOn(console, "info").mockImplementation(() => undefined);
  vi.mocked(replacePage).mockClear();
  localStorage.clear();
  toast.value = null;
  storage.set("userInfo", "old");
  storage.set("refresh_token", "long");
  storage.set("user-id", 7);
  storage.set("musicUrl", "song");
});

// The first 401 starts the renewal; the other two calls find it under way, wait for it and are
// then replayed. The renewal itself carries no access token, and the refresh token is kept.
test("three calls meet an expired token: one renewal, three answers", async () => {
  const sent = serve(({ path, token }) => {
    if (path === "/refresh") return { body: { code: 200, access_token: "new" } };
    return token === "new" ? { body: { code: 200, data: path } } : expired;
  });
  const answers = Promise.all(["/a", "/b", "/c"].map((url) => apiRequest({ url }).then(({ data }) => data)));
  expect(await settle(answers)).toEqual({ value: ["/a", "/b", "/c"] });
  expect(paths(sent)).toEqual(["/a", "/b", "/c", "/refresh", "/a", "/b", "/c"]);
  expect(sent[3]!.token).toBeNull();
  expect(storage.get("refresh_token")).toBe("long");
  expect(toast.value).toBeNull();
});

// "/late" gets its 401 after 500 ms, when no renewal is running any more. The stored token "new"
// differs from the "old" it was sent with, so it is just sent again, without a second "/refresh".
test("a call that learns of the expiry only after the renewal is sent again with the new token", async () => {
  const sent = serve(async ({ path, token }) => {
    if (path === "/refresh") return { body: { code: 200, access_token: "new" } };
    if (token === "new") return { body: { code: 200, data: path } };
    if (path === "/late") await delay(500);
    return expired;
  });
  const answers = Promise.all(["/a", "/late"].map((url) => apiRequest({ url }).then(({ data }) => data)));
  expect(await settle(answers)).toEqual({ value: ["/a", "/late"] });
  expect(paths(sent)).toEqual(["/a", "/late", "/refresh", "/a", "/late"]);
});

// A numeric code other than 200 counts as a refusal and ends the session. The text "200" passes as
// a success in `judge`, but the renewal insists on the number and treats the reply as the original
// expiry. Without an answer nothing was refused, so the refresh token may still serve.
test.each([
  ["refused", { body: { code: 401 } }, true],
  ["refused in words", { body: { code: 500, msg: "gone" } }, true],
  ["answered without a number", { body: { code: "200", access_token: "new" } }, true],
  ["unanswered keeps the session", "no network", false],
] as [string, Answer, boolean][])("a renewal that is %s", async (_, answer, ends) => {
  serve(({ path }) => (path === "/refresh" ? answer : expired));
  expect(await settle(apiRequest({ url: "/a" }))).toHaveProperty("reason");
  expect(storage.has("user-id")).toBe(!ends);
  expect(storage.has("musicUrl")).toBe(!ends);
  expect(vi.mocked(replacePage).mock.calls[0]).toEqual(ends ? ["/pages/front/login"] : undefined);
});

// After a replay only another 401 ends the session. Code 500 is the call's own failure: its
// message is shown and the renewed token stays.
test("a call that is refused after the renewal leaves the user logged in; another expiry doesn't", async () => {
  let refusal: Answer = { body: { code: 500, msg: "Too few points" } };
  serve(({ path, token }) => {
    if (path === "/refresh") return { body: { code: 200, access_token: "new" } };
    return token === "new" ? refusal : expired;
  });
  expect(await settle(apiRequest({ url: "/a" }))).toEqual({ reason: { code: 500, msg: "Too few points" }, read: "Too few points" });
  expect(storage.get("userInfo")).toBe("new");
  storage.set("userInfo", "old");
  refusal = expired;
  await settle(apiRequest({ url: "/a" }));
  expect(storage.has("userInfo")).toBe(false);
});

// The other login happens while "/refresh" is under way. The stored refresh token is then no
// longer "long", so the renewal may neither store its token over "other" nor clear the session.
test.each([
  ["succeeds", { body: { code: 200, access_token: "new" } }],
  ["is refused", { body: { code: 500, msg: "gone" } }],
] as [string, Answer][])("a renewal that %s after another login leaves the new session alone", async (_, answer) => {
  serve(({ path, token }) => {
    if (path !== "/refresh") return token === "old" ? expired : { body: { code: 200 } };
    storage.set("userInfo", "other");
    storage.set("refresh_token", "other long");
    return answer;
  });
  await settle(apiRequest({ url: "/a" }));
  expect([storage.get("userInfo"), storage.get("user-id")]).toEqual(["other", 7]);
});

// The session has to be cleared before the rejection reaches the caller. Any clearing left to a
// later timer would wipe the id that the new login has just stored.
test("a login right after a refused renewal lasts", async () => {
  serve(({ path }) => (path === "/refresh" ? { body: { code: 500, msg: "gone" } } : expired));
  await apiRequest({ url: "/a" }).catch(() => undefined);
  storage.set("user-id", 7);
  await vi.runAllTimersAsync();
  expect(storage.get("user-id")).toBe(7);
});

// `slowPath` is the request during which user 8 replaces user 7. In the first row the drop happens
// after the pause, when the retry finds that its user has left; in the others the late answer is
// thrown without a renewal, a replay or a toast.
test.each<[string, string, Answer]>([
  ["meets no network", "/a", "no network"],
  ["meets an expired token", "/a", expired],
  ["has its renewal refused", "/refresh", { body: { code: 500, msg: "unknown token" } }],
])("a call that %s while the user changes isn't sent for the next user, who stays logged in", async (_, slowPath, answer) => {
  const sent = serve(({ path }) => {
    if (path !== slowPath) return expired;
    storage.set("userInfo", "next");
    storage.set("refresh_token", "next long");
    storage.set("user-id", 8);
    return answer;
  });
  expect(await settle(apiRequest({ url: "/a", method: "post" }))).toHaveProperty("reason");
  expect(sent.map(({ token }) => token)).not.toContain("next");
  expect([storage.get("user-id"), toast.value]).toEqual([8, null]);
});

test("without a refresh token an expiry opens the login page and says nothing", async () => {
  storage.remove("refresh_token");
  const sent = serve(() => expired);
  await settle(apiRequest({ url: "/a" }));
  expect(paths(sent)).toEqual(["/a"]);
  expect(replacePage).toHaveBeenCalledExactlyOnceWith("/pages/front/login");
  expect(toast.value).toBeNull();
});

// The login page lies below the register page here, so looking at the top route alone would miss
// it and replace the form.
test("an expiry that is reported late doesn't take the form from a visitor who registers", async () => {
  storage.remove("refresh_token");
  serve(() => expired);
  const pages = ["pages/front/login", "pages/front/register"].map((route) => ({ route, query: {} }));
  vi.mocked(currentPages).mockReturnValueOnce(pages);
  await settle(apiRequest({ url: "/a" }));
  expect(replacePage).not.toHaveBeenCalled();
});

// With a user id the session ends wherever the user is now. A visitor has none to lose, so the
// login page opens only if the asking page is still on top.
test.each([
  ["a visitor", true, 1],
  ["a visitor who has left the page that asked", false, 0],
  ["a user who has left the page that asked", false, 1],
])("when a call needs a login, %s (on its page: %s) is led there %i times", async (who, staysOnPage, times) => {
  storage.remove("refresh_token");
  if (who.startsWith("a visitor")) storage.remove("userInfo", "user-id");
  isOnTop = staysOnPage;
  serve(() => expired);
  await settle(apiRequest({ url: "/a" }));
  // Put back before the assertion, so that a failure here can't spill over into later tests.
  isOnTop = true;
  expect(replacePage).toHaveBeenCalledTimes(times);
});

// The pause is 1000 * 2 ** retry: 2000, 4000 and 8000 ms for the three default retries. A limit of
// 0 is respected and not replaced by the default.
test.each([
  ["no network", "no network", undefined, [0, 2000, 4000, 8000]],
  ["an empty answer", { status: 204 }, undefined, [0, 2000, 4000, 8000]],
  ["no network, no retries", "no network", 0, [0]],
] as [string, Answer, number | undefined, number[]][])(
  "%s: sent again with growing pauses, then a toast",
  async (_, answer, MAX_RETRIES, pauses) => {
    const times: number[] = [];
    serve(() => {
      times.push(Date.now());
      return answer;
    });
    const end = await settle(apiRequest({ url: "/a", MAX_RETRIES }));
    // The first request has no predecessor and is measured against itself, which gives the leading
    // 0.
    expect(times.map((time, index) => time - (times[index - 1] ?? time))).toEqual(pauses);
    expect(end).toMatchObject({ read: "Network unstable. Please check and retry." });
  },
);

/**
 * The server's answer carries 5 and a successful look carries 6, so a result tells which of the
 * two it came from.
 */
const done = { body: { code: 200, data: 5 } };
const refused = { body: { code: 500, msg: "Done already" } };
const unknown = "No answer came. Please check whether it worked before you try again.";
const found = async () => ({ data: 6 });
/**
 * `undefined` means that the look worked and the change wasn't there; a look that throws, as
 * below, leaves the question open.
 */
const notFound = async () => undefined;
const lookFails = async () => Promise.reject(new HttpError("no network"));

// Columns: name, repeat mode, the server's answers in order, the look, the number of requests
// expected, and the part of the end that is checked. A refusal is final only if no earlier attempt
// went unanswered. After a lost one, "Done already" may just mean that the first attempt worked,
// so the look decides; for "repeatable" the refusal counts anyway.
test.each<[string, Repeat, Answer[], RequestOptions["findOut"], number, object]>([
  ["a change that may be repeated gets through", "remembered", ["no network", done], found, 2, { value: { data: 5 } }],
  ["what must happen once isn't sent again", "once", ["no network", done], undefined, 1, { isUnknown: true, read: unknown }],
  ["nor after an empty answer", "once", [{ status: 204 }, done], undefined, 1, { isUnknown: true, read: unknown }],
  ["nor after a refusal without words", "remembered", ["no network", { status: 429, body: "<html>" }], undefined, 2, { isUnknown: true }],
  ["nor after an error page", "once", [{ status: 502, body: "<html>" }, done], undefined, 1, { isUnknown: true, read: unknown }],
  ["it was done", "once", ["no network"], found, 1, { value: { data: 6 } }],
  ["it wasn't done", "once", ["no network"], notFound, 1, { isUnknown: false, read: "Network unstable. Please check and retry." }],
  ["nobody can tell", "once", ["no network"], lookFails, 1, { isUnknown: true, read: unknown }],
  ["only the repeat was refused", "remembered", ["no network", refused], found, 2, { value: { data: 6 } }],
  [
    "the repeat was refused for good reason",
    "remembered",
    ["no network", refused],
    notFound,
    2,
    { isUnknown: false, read: "Done already" },
  ],
  ["the repeat was refused for whatever reason", "remembered", ["no network", refused], undefined, 2, { isUnknown: true, read: unknown }],
  ["a refusal at once is one", "once", [refused], found, 1, { isUnknown: false, isRefused: true, read: "Done already" }],
  [
    "a setting's refusal counts, whenever it comes",
    "repeatable",
    ["no network", refused],
    undefined,
    2,
    { isRefused: true, read: "Done already" },
  ],
])("a lost answer: %s", async (name, repeat, answers, findOut, attempts, end) => {
  const sent = serve(() => answers[sent.length - 1] ?? "no network");
  // The row's name is sent as data to make each call a different one, since an equal call could
  // pass for the user's second try.
  const result = await settle(apiRequest({ url: "/a", method: "post", data: { name }, repeat, findOut }));
  const reason = "reason" in result ? result.reason : undefined;
  expect({ ...result, isUnknown: isOutcomeUnknown(reason), isRefused: isRefusal(reason) }).toMatchObject(end);
  expect(sent).toHaveLength(attempts);
});

test("what a slow server does after the time-out is found by a later look", async () => {
  const sent = serve(() => "time-out");
  // The request is given up after 10 s and the change appears at 12 s, so a look right at the
  // time-out finds nothing and another one is needed.
  const isDoneAt = Date.now() + 12_000;
  const findOut = async () => (Date.now() < isDoneAt ? undefined : { data: 6 });
  expect(await settle(apiRequest({ url: "/a", method: "post", repeat: "once", findOut }))).toMatchObject({ value: { data: 6 } });
  expect(sent).toHaveLength(1);
  expect(toast.value).toBeNull();
});

test("half a minute after the time-out the user knows that nobody can tell, though every look hangs", async () => {
  serve(() => "time-out");
  const start = Date.now();
  // Never settles, so the limit has to come from a clock of its own and not from the end of a
  // look.
  const findOut = () => new Promise<undefined>(() => undefined);
  expect(await settle(apiRequest({ url: "/a", method: "post", repeat: "once", findOut }))).toMatchObject({ read: unknown });
  // `settle` runs all timers before it returns, so those that fire after the call has ended count
  // towards these 40 s too.
  expect(Date.now() - start).toBeLessThan(10_000 + 30_000);
});

// The first try always ends unknown. The second one looks before it sends: a find is returned
// without a request, and anything else lets the call go out.
test.each<[string, RequestOptions["findOut"], object, number]>([
  ["is told what the first one did", found, { value: { data: 6 } }, 1],
  ["is sent when that did nothing", notFound, { value: { data: 5 } }, 2],
  ["is sent when nobody can tell", lookFails, { value: { data: 5 } }, 2],
])("after a lost answer, the user's second try %s", async (_, secondLook, end, attempts) => {
  const sent = serve(() => (sent.length === 1 ? "no network" : done));
  // Used up in order: the first look belongs to the lost call, the second to the user's next try.
  const looks = [lookFails, secondLook!];
  const order = { url: "/order", method: "post", data: { _ }, repeat: "once", findOut: (call: LostCall) => looks.shift()!(call) } as const;
  expect(await settle(apiRequest(order))).toMatchObject({ read: unknown });
  expect(await settle(apiRequest(order))).toMatchObject(end);
  expect(sent).toHaveLength(attempts);
});

// `onLine` is read before sending. When it is false, the failure doesn't count as a lost answer,
// so even a "once" call gets the plain network message.
test("a phone without a network has sent nothing, so that nothing is unknown", async () => {
  vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  serve(() => "no network");
  const end = await settle(apiRequest({ url: "/a", method: "post", repeat: "once" }));
  expect(end).toMatchObject({ read: "Network unstable. Please check and retry." });
});

// What was read for user 7 must not reach user 8, so it is thrown. A change that succeeded is
// still handed over, for the caller to note.
test.each<[Repeat, string]>([
  ["reads", "reason"],
  ["once", "value"],
])('after a change of user, the late answer to a call that is "%s" arrives as a %s', async (repeat, end) => {
  serve(() => {
    storage.set("user-id", 8);
    return done;
  });
  expect(await settle(apiRequest({ url: "/a", repeat }))).toHaveProperty(end);
  expect(toast.value).toBeNull();
});

// `toEqual` skips undefined keys, so a row without `read` also demands that no toast was shown. A
// status of 500 with a code in the body is a refusal, not an error page; a read that meets a real
// error page fails at once with the page's text.
test.each([
  ["a success as text", { body: { code: "200" } }, { value: { code: "200" } }],
  ["a refusal in words", { status: 500, body: { code: 500, msg: "No" } }, { reason: { code: 500, msg: "No" }, read: "No" }],
  ["an error page", { status: 502, body: "<html>" }, { reason: "<html>" }],
  ["an unknown address", { body: { code: 404, msg: "x" } }, { reason: { code: 404, msg: "x" }, read: "请求地址不存在..." }],
] as [string, Answer, object][])("%s", async (_, answer, end) => {
  serve(() => answer);
  expect(await settle(apiRequest({ url: "/a" }))).toEqual(end);
});

// `null` means that the header was left out altogether.
test("the server learns the language only when it isn't Chinese", async () => {
  const sent = serve(() => ({ body: { code: 200 } }));
  storage.set("locale", "zh-Hans");
  await apiRequest({ url: "/a" });
  storage.set("locale", "en");
  await apiRequest({ url: "/a" });
  expect(sent.map(({ language }) => language)).toEqual([null, "en"]);
});

// Only `null` is replaced, so callers can loop over `rows`; a reply without the field stays
// without it.
test("null rows arrive as an empty list", async () => {
  serve(() => ({ body: { code: 200, rows: null } }));
  expect(await settle(apiRequest({ url: "/list" }))).toMatchObject({ value: { rows: [] } });
});

// The address is percent-encoded in the URL, so the log has to recognise "%40" as well as "@". The
// whole path segment is replaced, not just the part around the sign.
test("an e-mail address in a path never reaches the log", async () => {
  serve(() => ({ body: { code: 500, msg: "refused" } }));
  await settle(apiRequest({ url: "/code/noor%40mail.example" }));
  expect(vi.mocked(console.warn).mock.lastCall![0]).toBe("[request] /code/<e-mail> refused");
});
