/*
 * Checks that following and blocking change the local state by the right amount: the follow total
 * with its rows, and the authors in the home feed. The request module is mocked, and each test
 * begins with a new store, user 7 and a total of 20.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { userStore } from "@/store/user";
import { changeBlock, changeFollow } from "./relations";

vi.mock("@/request");

const mira = { targetUserId: 102, targetUserAvatar: "", targetUserNickName: "Mira" };

beforeEach(() => {
  setActivePinia(createPinia());
  storage.set("user-id", 7);
  userStore().followsInfo.total = 20;
});

test.each([
  { follow: true, total: 21, rows: [{ ...mira, isFollow: true }] },
  { follow: false, total: 19, rows: [] },
])("follow = $follow reaches the server, and counts once when tapped again before the reply", async ({ follow, total, rows }) => {
  // Both calls start before either is answered. Counting each would give 22 or 18.
  await Promise.all([changeFollow(mira, follow), changeFollow(mira, follow)]);
  expect(vi.mocked(apiRequest).mock.lastCall![0].url).toBe(`/system/relation/follow/7/102/${follow}`);
  expect(userStore().followsInfo).toEqual({ total, rows });
});

test("only a blocked author leaves the feed", async () => {
  const store = globalStore();
  store.homeList = [101, 102, 103].map((userId) => ({ song: { songId: userId, userId } }));
  const authors = () => store.homeList.map(({ song }) => song!.userId);
  // Unblocking must leave the feed alone, even though author 103 is in it.
  await changeBlock({ ...mira, targetUserId: 103 }, false);
  expect(authors()).toEqual([101, 102, 103]);
  await changeBlock(mira, true);
  expect(authors()).toEqual([101, 103]);
});

test("a refused follow changes nothing, and can be tried again", async () => {
  // Only the first request fails; the second gets the mock's usual reply.
  vi.mocked(apiRequest).mockRejectedValueOnce({ code: 500 });
  // The total is read after the awaited call, so it shows the state after the refusal.
  expect([await changeFollow(mira, true), userStore().followsInfo.total]).toEqual([false, 20]);
  expect(await changeFollow(mira, true)).toBe(true);
});
