/*
 * Tests the assembled server: which hosts and origins it answers, when writes reach the disk, how
 * expired tokens are treated, and whether odd input makes a handler crash. The first test sends
 * raw requests to the app, as it needs control of the headers; the others go through `ApiClient`.
 * Records are reopened in memory before each test, and the real clock is restored after it.
 */
import { mkdtempSync, readFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createServerApp } from "./app";
import { openRecords } from "./core/records";
import { setUploadsFolder } from "./media/uploads";
import { routes } from "./operations";
import { controls } from "./standIn/controls";
import { ApiClient } from "./testing";
import { exampleUser } from "./users/seed";

const app = createServerApp();
const newFolder = () => mkdtempSync(join(tmpdir(), "vornel-"));

beforeEach(() => openRecords());
afterEach(() => vi.useRealTimers());

test.each([
  [{ host: "127.0.0.1:4173", origin: "http://127.0.0.1:4173" }, 200],
  [{ host: "localhost:4173" }, 200],
  [{ host: "127.0.0.1:4174", origin: "http://localhost:4173" }, 200],
  [{ host: "rebound.test:4173" }, 403],
  [{ host: "127.0.0.1.rebound.test:4173" }, 403],
  [{ host: "127.0.0.1:4173", origin: "https://foreign.test" }, 403],
  [{ host: "127.0.0.1:4173", origin: "null" }, 403],
])("a request with %o is answered %i", async (headers, status) => {
  const response = await app.request("/stand-in/session", { method: "POST", headers, body: '{"phone":"13800000001"}' });
  expect(response.status).toBe(status);
});

test("a write is in the state file before it is acknowledged", async () => {
  const file = join(newFolder(), "state.json");
  // Replaces the records opened without a file, so that this test has one to read.
  openRecords(file);
  const anna = await ApiClient.forUser("13800000301");
  await anna.call("POST /points/changeUserPoints", { points: 1, changeType: 2, description: "Kept at once" });
  // Read straight after the reply, with no waiting: a save put off until later would fail here.
  expect(readFileSync(file, "utf8")).toContain("Kept at once");
});

test("an expired token is answered 401 where visitors are served too, but not where a session begins", async () => {
  const anna = await ApiClient.forUser("13800000302");
  // One millisecond past the token's life. Only `Date` is faked, so timers and promises go on
  // working.
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + controls.tokenSeconds * 1000 + 1 });
  const codeOf = async (client: ApiClient, operation: string, body?: object) => (await client.call(operation, body)).code;
  expect(await codeOf(anna, "GET /playlist/playlists-by-tag")).toBe(401);
  expect(await codeOf(anna, "POST /api/history/add?songId=1")).toBe(401);
  // The same request without a token is served, so the 401 above comes from the expired token and
  // not from the operation.
  expect(await codeOf(new ApiClient(), "GET /playlist/playlists-by-tag")).toBe(200);
  // Signing in must work with a stale token still attached, or the user could never get a new one.
  expect(await codeOf(anna, "POST /send", { phone: "13800000302", phoneCode: "+86" })).toBe(200);
});

/** The body fields that a handler reads when each of them has this value. */
async function fieldsRead({ handle }: (typeof routes)[number], value: unknown): Promise<string[]> {
  const names = new Set<string>();
  const body = new Proxy({}, { get: (_, name) => (names.add(String(name)), value) });
  const params = new Proxy({}, { get: () => "1" });
  try {
    // Visitor and required user are both the example user, which gets handlers past their sign-in
    // check.
    await handle({ params, query: {}, body, origin: "", locale: "en", visitor: exampleUser, requireUser: () => exampleUser });
  } catch {
    // Most calls are refused; the fields up to there count.
  }
  return [...names];
}

test("no operation crashes on a body field of the wrong type", { timeout: 60_000 }, async () => {
  // The handlers may write files, which belong in a temporary folder.
  setUploadsFolder(newFolder());
  const crashes = new Set<string>();
  // The API logs unexpected errors but not refusals, so whatever lands here is a crash. The set
  // keeps one entry for each path and message.
  vi.spyOn(console, "error").mockImplementation((path, error) => void crashes.add(`${path} ${error}`));
  // `{ toString: 1 }` stands out: turning it into a string throws, where null or an array would
  // merely give odd text.
  const hostile: unknown[] = [null, { toString: 1 }, [null], [{ toString: 1 }], { aligned_words: [null] }, [[]], true, -1, "x"];
  for (const route of routes.filter(({ operation }) => operation.method !== "get")) {
    const { method, path } = route.operation;
    // Text, a number and a list each lead handlers down other branches; the union of the names is
    // what gets tested.
    const names = new Set([...(await fieldsRead(route, "1")), ...(await fieldsRead(route, 1)), ...(await fieldsRead(route, [1]))]);
    // The trial runs above may have changed records, so the real calls begin from fresh ones.
    openRecords();
    const client = await ApiClient.forUser(exampleUser.phonenumber);
    for (const value of hostile) {
      // All fields at once, then each among plausible ones, which gets past the first checks.
      for (const only of [undefined, ...names]) {
        // With names a and b and `only` = b, the body is a: "1" and b: the hostile value. With
        // `only` undefined, both get the hostile value.
        const body = Object.fromEntries([...names].map((name) => [name, !only || name === only ? value : "1"]));
        // Path parameters become 1, so `/song/:songId` is called as `/song/1`.
        await client.call(`${method.toUpperCase()} ${path.replace(/:\w+/g, "1")}`, body);
      }
    }
  }
  // Compared as a list, so a failure prints the paths and errors.
  expect([...crashes]).toEqual([]);
});
