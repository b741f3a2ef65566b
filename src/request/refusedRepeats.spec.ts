import { beforeEach, expect, test, vi } from "vitest";
import { prizeStates } from "@api/activities";
import type { Operation } from "@api/operation";
import { orderStates } from "@api/shopOrders";
import { createServerApp } from "../../server/app";
import { type Call, Refusal } from "../../server/core/operation";
import { openRecords } from "../../server/core/records";
import { outside } from "../../server/outside";
import { changeControls, listen } from "../../server/standIn/controls";
import { toast } from "@/kit/dialogs";
import { storage } from "@/storage";
import * as activities from "./activities";
import * as addresses from "./addresses";
import { isOutcomeUnknown } from "./lostAnswer";
import * as payment from "./payment";
import * as comments from "./productComments";
import * as session from "./session";
import * as orders from "./shopOrders";
import * as tasks from "./tasks";
import * as wheel from "./wheel";

/** The paths of what has been done. */
const done: string[] = [];

// A server that refuses every repeat of what it remembers, and does again whatever may happen only once.
vi.mock("../../server/core/repeats", async (original) => ({
  ...(await original()),
  // Reads `done` only when a request arrives. Mocks are hoisted above the imports, so the factory
  // itself must not touch constants of this module.
  async answerRepeats(operation: Operation, { body }: Call, handle: () => unknown) {
    const repeat = operation.repeatOf(body);
    if (repeat === "remembered" && done.includes(operation.path)) throw new Refusal("Done already");
    const reply = await handle();
    // Noted only after `handle` has succeeded, so work that failed may be sent again. Work of the
    // kind "once" is noted but not refused: if it were done twice, `done` would hold two paths and
    // the length check would fail.
    if (repeat === "remembered" || repeat === "once") done.push(operation.path);
    return reply;
  },
}));
vi.mock("../../server/standIn/lostAnswers", async (original) => ({
  ...(await original()),
  // Runs after the work is done and puts an empty 204 in place of its reply.
  cutAnswer() {
    // What then looks for the work gets its answers.
    changeControls({ loseAnswers: false });
    return new Response(null, { status: 204 });
  },
}));

const server = createServerApp();
let code = "";
listen((event, data) => event === "message" && (code = /\d{6}/.exec((data as { text: string }).text)![0]));

beforeEach(async () => {
  vi.useFakeTimers();
  // Cuts off all that stands before `/prod-api`, so that a full address becomes a path which the
  // app in this process answers without a network.
  vi.stubGlobal("fetch", async (url: string, init: RequestInit) => server.request(url.replace(/^.*(?=\/prod-api)/, ""), init));
  vi.spyOn(console, "info").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
  openRecords();
  done.length = 0;
  // A test that fails early can leave this switched on, and the next one must start with answers
  // that arrive.
  changeControls({ loseAnswers: false });
  const robin = await server.request("/stand-in/session", { method: "POST", body: JSON.stringify({ phone: "13800000001" }) });
  const { access_token, userId } = await robin.json();
  // The requests under test act as Robin from here on, by the token and user id in the storage.
  storage.set("userInfo", access_token);
  storage.set("user-id", userId);
});

async function provePhone(phone: string) {
  await session.sendSmsCode({ phone, phoneCode: "+86" });
  return { phone, phoneCode: "+86", smsCode: code };
}

async function proveEmail(email: string) {
  await session.sendEmailCode(email);
  return { email, code, password: "seven seas", deviceId: "" };
}

/**
 * Fails at once if no prize is in that state, rather than letting a test go on without one.
 */
async function prizeIn(state: number) {
  const { data } = await activities.getMyVenuePrizes();
  return data.find(({ shippingStatus }) => shippingStatus === state)!.recordId;
}

const address = {
  recipientName: "Anna",
  phone: "13800000021",
  phoneCode: "+86",
  province: "北京市",
  city: "北京市",
  district: "东城区",
  street: "First Street",
  isDefault: 0,
} as const;

/**
 * Robin's orders have the number of their state as their id, so a state serves as `orderId` here
 * and below.
 */
const review = { spuId: 7, orderId: orderStates.received, content: "Lovely", rating: 5, isAnonymous: false, level: 0 } as const;

/** Each prepares a call of Robin's, who has an order and a prize in every state, and returns what makes it. */
const works: Record<string, () => Promise<() => Promise<object>>> = {
  async "register by phone"() {
    const account = await provePhone("13900000001");
    return () => session.registerByPhone({ ...account, password: "seven seas", invitationCode: "" });
  },
  async "register by e-mail"() {
    const account = await proveEmail("noor@mail.example");
    return () => session.registerByEmail(account);
  },
  // The account must exist before its password can be reset. Registering uses up the first proof,
  // so a second code is requested for the reset.
  async "reset the password"() {
    await session.registerByEmail(await proveEmail("noor@mail.example"));
    const { email } = await proveEmail("noor@mail.example");
    return () => session.resetPassword({ email, code, newPassword: "eight seas" });
  },
  async "bind a phone"() {
    // Both codes are copied out, since the second message overwrites `code`.
    const { smsCode: oldSmsCode } = await provePhone("13800000001");
    const { smsCode } = await provePhone("13900000001");
    // The spaces are deliberate: the lookup has to recognise the number by its digits alone.
    return () => session.bindPhone({ phone: "139 0000 0001", smsCode, oldSmsCode });
  },
  async "credit paid points"() {
    const { payNo, data } = await payment.createWxOrder({ body: "购买积分-300积分", totalAmount: 27, orderType: 3 });
    await outside.request(`/payments/${data.prepayid}`, { method: "POST" });
    return () => payment.addPaidPoints({ outTradeNo: payNo, pointsToAdd: 300 });
  },
  "sign in": async () => tasks.dailySignIn,
  "complete a task": async () => () => tasks.completeTask({ taskCode: "SHARE" }),
  "check in at an event": async () => () => activities.getVenueCode(1),
  async "redeem a prize"() {
    const recordId = await prizeIn(prizeStates.toRedeem);
    return () => activities.redeemPrize(recordId, 1);
  },
  async "confirm a prize"() {
    const recordId = await prizeIn(prizeStates.shipping);
    return () => activities.confirmPrizeReceipt(recordId);
  },
  "turn the wheel": async () => () => wheel.drawWheelPrize({ activityId: 10 }),
  // Borrows address, amounts and lines from an existing order, so that they fit together, and
  // places them as a new unpaid one.
  async "place an order"() {
    const { data } = await orders.getShopOrder({ orderId: orderStates.shipped });
    const { userId, addressId, payType, totalAmount, payAmount, orderItems } = data;
    return () =>
      orders.createShopOrder({ userId, addressId, payType, totalAmount, payAmount, orderItems, orderStatus: orderStates.unpaid });
  },
  "receive an order": async () => () => orders.updateShopOrder({ orderId: orderStates.shipped, orderStatus: orderStates.received }),
  "cancel an order": async () => () => orders.cancelShopOrder(orderStates.unpaid),
  async "review the last line of an order"() {
    await comments.addProductComment({ ...review, orderItemId: 1 });
    return () => comments.addProductComment({ ...review, spuId: 11, orderItemId: 2 });
  },
  async "reply to a review"() {
    const [root] = (await comments.getProductComments({ spuId: 7 })).data.latestComments;
    const { commentId } = root!;
    const reply = { spuId: 7, rootId: commentId, parentCommentId: commentId, content: "Thanks", isAnonymous: false, level: 1 } as const;
    return () => comments.replyToProductComment(reply);
  },
  "add an address": async () => () => addresses.insertAddress(address),
  "delete an address": async () => () => addresses.deleteAddress(1),
};

/**
 * Moves the fake clock on in steps of 500 ms until the work ends, as its waits would otherwise
 * never pass.
 */
async function settle<Value>(work: Promise<Value>): Promise<Value> {
  let isOver = false;
  // The catch keeps a rejection from being reported as unhandled meanwhile; the caller still gets
  // it from the returned promise.
  void work.catch(() => undefined).finally(() => (isOver = true));
  while (!isOver) await vi.advanceTimersByTimeAsync(500);
  return work;
}

/** Nothing that can be read proves these. */
const unprovable = ["credit paid points", "redeem a prize", "turn the wheel", "reply to a review"];

test.each(Object.entries(works))("%s: a lost answer costs nothing, though the server refuses a repeat", async (name, prepare) => {
  const call = await settle(prepare());
  // The setup has left its own paths here. They would spoil the count and could get the call
  // refused as a repeat.
  done.length = 0;
  changeControls({ loseAnswers: true });
  toast.value = null;
  // A failure turns into a boolean: true if the outcome is unknown, false for any other error.
  // Success keeps its reply.
  const end = await settle(call().catch(isOutcomeUnknown));
  expect(done).toHaveLength(1);
  if (unprovable.includes(name)) return expect(end).toBe(true);
  // The lookup has replaced the lost answer with a successful reply, and the user was shown no
  // message.
  expect([end, toast.value]).toMatchObject([{ code: 200 }, null]);
});

// The first request uses up the code and loses its answer; the repeat is refused, and that refusal
// is what the user sees.
test("a login by code whose answer is lost for good asks for a new code", async () => {
  const account = await provePhone("13900000001");
  // Switched on only now, as the code's own request needs its answer.
  changeControls({ loseAnswers: true });
  await expect(settle(session.loginByPhone(account))).rejects.toMatchObject({ code: 500 });
  expect(toast.value?.text).toBe("Done already");
});
