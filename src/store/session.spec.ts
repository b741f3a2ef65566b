/*
 * Runs the session store on the real storage with only the profile request mocked. Writing or
 * removing "user-id" stands for login and logout, and the store's synchronous watcher lets a test
 * check the result on the next line without waiting.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { getUserProfile } from "@/request/users";
import { storage } from "@/storage";
import { sessionStore } from "./session";

vi.mock("@/request/users");

beforeEach(() => {
  // Storage outlives the pinia of a test, so a leftover id would log the next test in.
  storage.remove("user-id");
  setActivePinia(createPinia());
  // The id is read when the request is made, so a reply belongs to the user who was stored at that
  // moment, even if another one logs in before it arrives.
  vi.mocked(getUserProfile)
    .mockReset()
    .mockImplementation(async () => ({ data: { userId: storage.get("user-id") }, userPreferences: "{}" }) as never);
});

test("follows the stored user id, and forgets the profile at logout", async () => {
  const session = sessionStore();
  expect(session.isLoggedIn).toBe(false);
  storage.set("user-id", 7);
  await session.loadProfile();
  expect([session.isLoggedIn, session.profile, session.userPreferences]).toEqual([true, { userId: 7 }, "{}"]);
  storage.remove("user-id");
  expect([session.isLoggedIn, session.profile, session.userPreferences]).toEqual([false, undefined, undefined]);
});

test("the previous user's profile is dropped when it arrives late", async () => {
  const session = sessionStore();
  storage.set("user-id", 7);
  const loading = session.loadProfile();
  // The request went out for user 7. By the time its reply is handled the id is 8, so neither
  // field may be filled.
  storage.set("user-id", 8);
  expect([await loading, session.profile, session.userPreferences]).toEqual([undefined, undefined, undefined]);
});

test("refreshProfile sends nothing for a visitor, and keeps the profile when it fails", async () => {
  const session = sessionStore();
  await session.refreshProfile();
  expect(getUserProfile).not.toHaveBeenCalled();
  storage.set("user-id", 7);
  await session.refreshProfile();
  // From here on requests fail, so the profile seen below can only be the one loaded before.
  vi.mocked(getUserProfile).mockRejectedValue(new Error("offline"));
  await session.refreshProfile();
  expect(session.profile).toEqual({ userId: 7 });
});
