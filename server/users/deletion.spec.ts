/*
 * Follows accounts from the request for deletion to their removal, moving the date forward instead
 * of waiting.
 */
import { afterEach, expect, test, vi } from "vitest";
import { ApiClient } from "../testing";
import { deleteDueAccounts } from "./deletion";
import { users } from "./records";

afterEach(() => vi.useRealTimers());

/**
 * Days add up within a test, since `Date.now()` already includes earlier jumps: 6.9 and then 0.2
 * make 7.1. The sweep is called directly, after the date has moved.
 */
function passDays(days: number) {
  vi.setSystemTime(Date.now() + days * 86_400_000);
  deleteDueAccounts();
}

test("nobody asks for another's deletion", async () => {
  const user = await ApiClient.forUser("13800000041");
  expect(await user.call("POST /system/user/logout", { userId: 100 })).toMatchObject({ code: 500 });
  // Neither the account named in the body nor the caller's own may be marked for deletion.
  expect([users.get(100)!.status, users.get(user.userId)!.status]).toEqual(["0", "0"]);
});

test("an account goes 7 days after the request, unless that was revoked", async () => {
  const [leaving, staying] = [await ApiClient.forUser("13800000042"), await ApiClient.forUser("13800000043")];
  for (const user of [leaving, staying]) await user.call("POST /system/user/logout", {});
  await staying.call("POST /system/user/revokeCancel");
  passDays(6.9);
  // Status "2" marks an account that is waiting for its deletion.
  expect(users.get(leaving.userId)).toMatchObject({ status: "2" });
  passDays(0.2);
  expect(users.get(leaving.userId)).toBeUndefined();
  expect(users.get(staying.userId)).toMatchObject({ status: "0" });
});

test("a deleted account no longer counts among anybody's fans and follows", async () => {
  const [leaving, staying] = [await ApiClient.forUser("13800000044"), await ApiClient.forUser("13800000045")];
  await leaving.call(`POST /system/relation/follow/${leaving.userId}/${staying.userId}/true`);
  await staying.call(`POST /system/relation/follow/${staying.userId}/${leaving.userId}/true`);
  // Asked as a visitor, so it works whichever accounts are left.
  const details = async () => (await new ApiClient().call(`GET /system/user/profile/details?userId=${staying.userId}`)).data;
  await leaving.call("POST /system/user/logout", {});
  // The request alone leaves the counts as they were; only the removal lowers them.
  expect(await details()).toMatchObject({ fansCount: 1, followingCount: 1 });
  passDays(7.1);
  expect(await details()).toMatchObject({ fansCount: 0, followingCount: 0 });
});
