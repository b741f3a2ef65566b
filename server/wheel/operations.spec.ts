/*
 * Runs the wheel through the API and, for stock, straight on its records. Records are opened anew
 * and Anna signs in again before each test, so draws and shares don't add up between tests.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";
import { draws, pickPrize } from "./records";
import { prizes } from "./seed";

let anna: ApiClient;

beforeEach(async () => {
  openRecords();
  anna = await ApiClient.forUser("13800000021");
});
// One test moves the clock, which would otherwise stay moved for the next.
afterEach(() => vi.useRealTimers());

const draw = (user = anna) => user.call("POST /activity/10/draw");
const drawsLeft = async () => (await anna.call("GET /activity/10")).data.availableCount;

test("a user has three draws a day and one more for the day's first share", async () => {
  for (const code of [200, 200, 200, 500]) expect((await draw()).code).toBe(code);
  await anna.call("POST /activity/10/share");
  await anna.call("POST /activity/10/share");
  // Three draws and one extra for sharing, less three drawn, leaves 1; the second share adds
  // nothing.
  expect(await drawsLeft()).toBe(1);
  expect((await draw(new ApiClient())).code).toBe(401);

  vi.setSystemTime(Date.now() + 86_400_000);
  // Tokens expire by the clock, so Anna signs in again after the jump of a day.
  anna = await ApiClient.forUser("13800000021");
  expect(await drawsLeft()).toBe(3);
  expect((await anna.call("GET /activity/10/checkShare")).data).toBe(false);
});

test("won points are credited, and the public list hides the winner's number", async () => {
  // Uses up the prizes that are neither points nor a thank-you, so the loop below can end only on
  // points.
  for (const { prizeId, stock = 0, points } of prizes) {
    if (!points) for (let n = 0; n < stock; n += 1) draws.add({ userId: 101, prizeId, at: 0 });
  }
  let user = anna;
  let won = (await draw()).data.prize;
  // A new number is a new user with draws left.
  for (let number = 13800001000; won.isThankYou; number += 1) {
    user = await ApiClient.forUser(String(number));
    won = (await draw(user)).data.prize;
  }
  expect((await user.call("GET /points/selectUserPoints")).data.availablePoints).toBe(300 + Number.parseInt(won.prizeName, 10));
  const { rows } = await new ApiClient().call("GET /activity/10/recordList");
  expect(rows[0]).toMatchObject({ prizeName: won.prizeName, phonenumber: expect.stringMatching(/^138\*{4}\d{4}$/) });
});

test("a prize that is out of stock is never drawn", () => {
  const record = prizes.find(({ picture }) => picture === "record")!;
  for (let n = 0; n < record.stock!; n += 1) draws.add({ userId: 101, prizeId: record.prizeId, at: 0 });
  // In stock, the record has a weight of 10 in 100, so 300 draws would hardly miss it.
  expect(Array.from({ length: 300 }, pickPrize)).not.toContain(record);
});
