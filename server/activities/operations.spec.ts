/*
 * Tests the prize draws through the API, with one client who isn't signed in and two who are,
 * while the panel's routes play the host. Time passes by moving a fake clock, and the draws follow
 * at the next request, since they are made on demand and not by a timer. Numeric states are
 * compared as the app receives them: a stage is 0 while pending and 1 once drawn.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { PrizeRecord, VenueStage } from "@api/activities";
import { openRecords } from "../core/records";
import { listen } from "../standIn/controls";
import { ApiClient } from "../testing";
import { lotteryHost } from "./lotteryHost";

const visitor = new ApiClient();
let anna: ApiClient;
let robin: ApiClient;

beforeEach(async () => {
  // Only `Date` is faked, so real timers and promises still run while requests are awaited.
  vi.useFakeTimers({ toFake: ["Date"] });
  openRecords();
  anna = await ApiClient.forUser("13800000021");
  robin = await ApiClient.forUser("13800000001");
});
afterEach(() => vi.useRealTimers());

const minutes = (count: number) => vi.advanceTimersByTime(count * 60_000);
const days = (count: number) => minutes(count * 24 * 60);
const host = (path: string) => lotteryHost.request(path, { method: "POST" });
const stages = async (): Promise<VenueStage[]> => (await visitor.call("GET /activity/venue/1")).data.stages;
/**
 * The first pending stage is the running one, since stages are listed in the order of their draws.
 */
const running = async () => (await stages()).find(({ status }) => status === 0)!;
const codesOf = async (user: ApiClient, { stageId }: VenueStage) =>
  (await user.call(`GET /activity/venue/1/myCodes?stageId=${stageId}`)).data.codes;
const prizesOf = async (user: ApiClient): Promise<PrizeRecord[]> => (await user.call("GET /activity/venue/myPrizes")).data;

test("stages keep their times, and one is running and one to come however long nobody has asked", async () => {
  const before = await stages();
  days(1);
  expect(await stages()).toEqual(before);
  days(100);
  const after = await stages();
  // The seed gives three drawn stages and two pending ones. After 101 days those two are drawn as
  // well, and two new ones are added after today: none are made up for the time in which nobody
  // asked.
  expect(after.map(({ status }) => status)).toEqual([1, 1, 1, 1, 1, 0, 0]);
  expect(after.slice(0, 5).map(({ drawTime }) => drawTime)).toEqual(before.map(({ drawTime }) => drawTime));
  expect(new Date(after[5]!.drawTime!).getTime()).toBeGreaterThan(Date.now());
});

test("a user checks in once in each stage, and only at a running event", async () => {
  const checkIn = async (activityId: number) => (await anna.call(`POST /activity/venue/${activityId}/getCode`)).code;
  const canSignIn = async () => (await anna.call("GET /activity/venue/1/checkSignIn")).data.canSignIn;
  // Event 1 is running, 2 hasn't begun, 3 has had its last draw and 9 doesn't exist.
  expect([await checkIn(1), await checkIn(2), await checkIn(3), await checkIn(9)]).toEqual([200, 500, 500, 500]);
  minutes(1);
  expect(await checkIn(1)).toBe(500);
  expect(await codesOf(anna, await running())).toHaveLength(1);
  expect(await canSignIn()).toBe(false);
  // Without seconds the draw is due at once, so the next request draws this stage and the one
  // after it becomes the running one, in which Anna has no code yet.
  await host("/draw");
  expect(await canSignIn()).toBe(true);
  expect(await codesOf(anna, await running())).toEqual([]);
});

test("an invitation earns a code for a registration that succeeds, and for no other", async () => {
  const { shareText } = (await anna.call("POST /activity/venue/1/getShareText")).data;
  // The code stands between the mark 【参与活动】 and the two slashes, in either language of the
  // message.
  const invitationCode = /【参与活动】(.*?)\/\//.exec(shareText)![1];
  let smsCode = "";
  const stop = listen((event, data) => {
    if (event === "message") smsCode = /\d{6}/.exec((data as { text: string }).text)![0];
  });
  await visitor.call("POST /send", { phone: "13900000031", phoneCode: "+86" });
  stop();
  const register = (code: string) =>
    visitor.call("POST /simpleRegister", { phone: "13900000031", phoneCode: "+86", password: "words", smsCode: code, invitationCode });
  // The same phone number fails with a wrong SMS code and then succeeds, so only the second
  // attempt may credit Anna.
  expect([(await register("x")).code, (await register(smsCode)).code]).toEqual([500, 200]);
  minutes(1);
  expect((await register(smsCode)).code).toBe(500);
  // Anna hasn't checked in here, so her single code is the one for the invitation.
  expect(await codesOf(anna, await running())).toHaveLength(1);
});

test("the draw is made at its time; a user with many codes wins once, with one of them", async () => {
  const stage = await running();
  const winners = async () => (await visitor.call(`GET /activity/venue/stage/${stage.stageId}/winners`)).data.winners;
  await host(`/favour/${robin.userId}`);
  await host("/draw?seconds=20");
  expect(await winners()).toEqual([]);
  // A stage is due when its draw time equals the present, so no extra second is needed.
  vi.setSystemTime(new Date((await running()).drawTime!));
  // The codes are asked for by the old stage's ID, since another stage is running by now.
  const own = (await codesOf(robin, stage)).map(({ code }: { code: string }) => code);
  // Four winners: one first prize, one second prize and two third prizes.
  expect(await winners()).toHaveLength(4);
  // Robin is favoured, which brings the first prize, and further codes of the same user are
  // dropped before the prizes are handed out.
  expect((await winners()).filter(({ code }: { code: string }) => own.includes(code))).toMatchObject([{ prizeLevel: 1 }]);
});

test("a prize goes from redeeming to receipt in order, for its owner only, and not after it has expired", async () => {
  const prizes = await prizesOf(robin);
  // Newest first: to redeem, to ship, shipping, expired, redeemed. The fourth is stored as still
  // to redeem, but its draw was 62 days ago and the limit is 30, so it is reported as expired.
  expect(prizes.map(({ shippingStatus }) => shippingStatus)).toEqual([0, 1, 2, 4, 3]);
  const { recordId } = prizes[0]!;
  const redeem = async (user: ApiClient, addressId: number, id = recordId) =>
    (await user.call(`POST /activity/venue/record/${id}/fillAddress`, { addressId })).msg;
  const confirm = async (user: ApiClient) => (await user.call(`PUT /activity/venue/record/${recordId}/confirm`)).code;

  expect(await redeem(anna, 1)).toBe("There is no such prize");
  expect(await redeem(robin, 999)).toBe("There is no such address");
  expect(await redeem(robin, 1, prizes[3]!.recordId)).toBe("This prize has expired");
  // The host can't ship a prize before its owner has given an address.
  expect((await host(`/prizes/${recordId}/ship`)).status).toBe(404);
  await redeem(robin, 1);
  expect(await redeem(robin, 2)).toBe("This prize has been redeemed already");
  // The prize is redeemed but not shipped yet, so there is no receipt to confirm.
  expect(await confirm(robin)).toBe(500);
  await host(`/prizes/${recordId}/ship`);
  expect([await confirm(anna), await confirm(robin)]).toEqual([500, 200]);
  days(60);
  robin = await ApiClient.forUser("13800000001");
  // Expiry concerns only prizes that still wait to be redeemed, so a received one keeps its state
  // after the limit.
  expect((await prizesOf(robin)).find((prize) => prize.recordId === recordId)).toMatchObject({ shippingStatus: 3 });
});
