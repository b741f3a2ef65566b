/*
 * Checks that the stored tokens and user id stay those of one session when logins overlap, fail or
 * replace one another. `slowLogin` starts an attempt whose answer the test releases by hand, so
 * attempts can end in another order than they began. Each test starts from an emptied session, and
 * the mocked profile follows the token stored at that moment.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { storage } from "@/storage";
import { startSession } from "./startSession";
import { getUserProfile } from "./users";

vi.mock("./users", () => ({ getUserProfile: vi.fn() }));

/** The profile belongs to whoever's token is stored when it is asked for. */
const profileOf = (token: string) => ({ data: { userId: `id of ${token}` } }) as never;
/**
 * The order of the three values has to match that of `sessionOf`.
 */
const stored = () => [storage.get("userInfo"), storage.get("refresh_token"), storage.get("user-id")];
const sessionOf = (name: string) => [name, `${name}'s refresh token`, `id of ${name}`];

/** A login whose answer comes when the test says so. */
function slowLogin(name: string) {
  // The promise's executor runs at once, so both functions are assigned before they are returned.
  let answer!: () => void;
  let fail!: () => void;
  const reply = new Promise<{ access_token: string; refresh_token: string }>((resolve, reject) => {
    answer = () => resolve({ access_token: name, refresh_token: `${name}'s refresh token` });
    fail = () => reject(new Error("refused"));
  });
  // The attempt gets its number here, at the call, not when its answer comes.
  return { answer, fail, session: startSession(() => reply) };
}

beforeEach(() => {
  // The counters in `startSession` live on between tests, which does no harm: a new attempt has a
  // higher number than those before it.
  storage.remove("userInfo", "refresh_token", "user-id", "point");
  vi.mocked(getUserProfile).mockImplementation(async () => profileOf(storage.get("userInfo")));
});

test.each(["answer", "fail"] as const)("an earlier login that ends late (%s) leaves the newer session alone", async (end) => {
  const earlier = slowLogin("earlier");
  const later = slowLogin("later");
  later.answer();
  await (await later.session)!.keepUserId();
  earlier[end]();
  // This holds for "fail" too: an outdated attempt's failure is swallowed instead of thrown.
  expect(await earlier.session).toBeUndefined();
  expect(stored()).toEqual(sessionOf("later"));
});

test("the user's id goes with the tokens, whichever profile arrives last", async () => {
  const earlier = slowLogin("earlier");
  earlier.answer();
  const session = (await earlier.session)!;
  let profileArrives!: () => void;
  // Holds back this one profile and fixes it as the earlier user's, though the later token is
  // stored by the time it arrives.
  vi.mocked(getUserProfile).mockReturnValueOnce(new Promise((resolve) => (profileArrives = () => resolve(profileOf("earlier")))));
  // Not awaited yet, so that the later login can store its session while the profile is still on
  // its way.
  const isKept = session.keepUserId();
  await startSession(async () => ({ access_token: "later", refresh_token: "later's refresh token", userId: "id of later" }));
  profileArrives();
  expect(await isKept).toBe(false);
  expect(stored()).toEqual(sessionOf("later"));
});

test("a login over another user's session takes that user's id and balance away at once", async () => {
  await startSession(async () => ({ access_token: "last", userId: "id of last" }));
  storage.set("point", 300);
  const next = slowLogin("next");
  next.answer();
  await next.session;
  // The new login brought no `userId`, so the old id and balance have to go before any profile is
  // fetched.
  expect([storage.get("user-id"), storage.get("point")]).toEqual(["", ""]);
});

test("a login that failed or was given up leaves the session as it was", async () => {
  await startSession(async () => ({ access_token: "a", refresh_token: "a's refresh token", userId: "id of a" }));
  const failing = slowLogin("b");
  failing.fail();
  await expect(failing.session).rejects.toThrow("refused");
  expect(await startSession(async () => undefined)).toBeUndefined();
  expect(stored()).toEqual(sessionOf("a"));
});
