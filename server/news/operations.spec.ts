/*
 * Tests following and signing up through the API, as a user and as a visitor. Records are opened
 * anew before each test, so no follow or bid carries over to the next.
 */
import { beforeEach, expect, test } from "vitest";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";

let anna: ApiClient;

beforeEach(async () => {
  openRecords();
  anna = await ApiClient.forUser("13800000021");
});

// The topic's id is in its path and the project's in the body; the body is sent in both cases.
test.each([
  ["topic", "POST /system/userFollowTopic/follow/0/301/true", "GET /system/userFollowTopic/checkFollow/301"],
  ["project", "POST /system/userproject", "GET /system/userproject/checkParticipation/101"],
])("a %s is followed once, by one user", async (_, follow, check) => {
  const visitor = new ApiClient();
  expect((await visitor.call(follow, { projectId: 101 })).code).toBe(401);
  expect((await anna.call(follow, { projectId: 101 })).code).toBe(200);
  expect(await anna.call(follow, { projectId: 101 })).toEqual({ code: 500, msg: expect.stringContaining("已经关注过") });
  expect([(await anna.call(check)).data, (await visitor.call(check)).data]).toEqual([true, false]);
});

test("a user's bid counts once; a closed or unknown tender and a form without a name are refused", async () => {
  // Reads the first row, so project 101 has to be the newest tender.
  const bids = async () => (await anna.call("GET /system/project/list?projectType=1")).rows[0].participantCount;
  const bid = async (projectId: number, name = "Anna") =>
    (await anna.call("POST /system/universalform", { projectId, topicId: null, name, phone: "13800000021" })).code;
  const before = await bids();
  // The second bid on 101 succeeds because it updates the first. 104 has closed, 999 doesn't
  // exist, and the blank name is empty once trimmed.
  expect([await bid(101), await bid(101), await bid(104), await bid(999), await bid(102, " ")]).toEqual([200, 200, 500, 500, 500]);
  expect(await bids()).toBe(before + 1);
});
