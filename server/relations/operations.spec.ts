/*
 * Follows and blocks through the API as two users, and checks what each of them sees. Both sign in
 * after the seed is loaded anew, and neither has a seeded relation, which is why the lists may be
 * compared whole. The path often holds a user id that the server passes over in favour of the
 * caller's.
 */
import { beforeEach, expect, test } from "vitest";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";

let anna: ApiClient;
let ben: ApiClient;

beforeEach(async () => {
  openRecords();
  anna = await ApiClient.forUser("13800000021");
  ben = await ApiClient.forUser("13800000002");
});

test("whom you follow is on your list, and you are among their fans", async () => {
  // The follower is always the caller, whatever user id the path holds.
  await anna.call(`POST /system/relation/follow/101/${ben.userId}/true`);
  const follows = await anna.call(`GET /system/relation/following/${anna.userId}`);
  expect(follows.rows).toEqual([expect.objectContaining({ targetUserId: ben.userId })]);
  const fans = await ben.call(`GET /system/relation/followers/${ben.userId}`);
  expect(fans.rows).toEqual([expect.objectContaining({ userId: anna.userId })]);
  const { data } = await anna.call(`GET /system/user/profile/details?userId=${ben.userId}`);
  expect(data).toMatchObject({ fansCount: 1, isUserConcern: true });

  await anna.call(`POST /system/relation/follow/${anna.userId}/${ben.userId}/false`);
  expect((await ben.call(`GET /system/relation/followers/${ben.userId}`)).total).toBe(0);
});

test("only who is blocked counts as blocked, and only for the one who did it", async () => {
  const isBlocked = async (user: ApiClient, targetUserId: number) =>
    (await user.call(`GET /system/relation/isBlacklisted/${user.userId}/${targetUserId}`)).data;
  const block = (isBlack: boolean) => anna.call(`POST /system/relation/blacklist/${anna.userId}/${ben.userId}/${isBlack}`);
  // Anna follows 101, so that the answer for 101 proves that a follow isn't taken for a block.
  await anna.call(`POST /system/relation/follow/${anna.userId}/101/true`);
  await block(true);
  // The last one shows that a block has one direction: Anna blocked Ben, not the other way round.
  expect([await isBlocked(anna, ben.userId), await isBlocked(anna, 101), await isBlocked(ben, anna.userId)]).toEqual([true, false, false]);
  await block(false);
  expect(await isBlocked(anna, ben.userId)).toBe(false);
});

test("nobody sees another one's blacklist", async () => {
  await anna.call(`POST /system/relation/blacklist/${anna.userId}/${ben.userId}/true`);
  expect((await anna.call(`GET /system/relation/blacklist/${anna.userId}`)).total).toBe(1);
  // Ben asks for Anna's list but gets his own, which is empty; without a sign-in the answer is
  // 401.
  expect((await ben.call(`GET /system/relation/blacklist/${anna.userId}`)).total).toBe(0);
  expect((await new ApiClient().call(`GET /system/relation/blacklist/${anna.userId}`)).code).toBe(401);
});
