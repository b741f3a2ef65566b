/*
 * Sends each operation declared "remembered" twice and expects the same reply, then checks that a
 * changed request, another caller or a minute's delay gets no remembered one. The requests come
 * from `works`, keyed by method and declared path, and are built inside the test because many
 * first need a code, a payment or a new record. Records are reset to their seeds before each test,
 * so the ids written here rely on those seeds. The last test covers a login that must not be
 * remembered.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { prizeStates } from "@api/activities";
import { orderStates } from "@api/shopOrders";
import { routes } from "../operations";
import { outside } from "../outside";
import { customWallpapers } from "../speaker/records";

import { listen } from "../standIn/controls";
import { ApiClient } from "../testing";
import { users } from "../users/records";
import { openRecords } from "./records";

const visitor = new ApiClient();
/** The example user, who has something of everything. */
let robin: ApiClient;
const phone = "13800000001";
const email = "robin@mail.example";
/** Their speaker. */
const speakerId = "Q8-1001";

let code = "";
// Keeps the six digits of the latest message. One without such a number would throw here, since
// the match is null.
listen((event, data) => {
  if (event === "message") code = /\d{6}/.exec((data as { text: string }).text)![0];
});

beforeEach(async () => {
  // Only `Date` is faked: it stands still until a test advances it, while real timers and awaited
  // calls go on working.
  vi.useFakeTimers({ toFake: ["Date"] });
  // Without a path nothing is read or saved. This comes before the login, because opening discards
  // whatever was changed or noted earlier.
  openRecords();
  robin = await ApiClient.forUser(phone);
});
afterEach(() => vi.useRealTimers());

/**
 * `code` is read only after the send has been awaited; before that it still holds the previous
 * message's digits.
 */
async function provePhone(number: string) {
  await visitor.call("POST /send", { phone: number, phoneCode: "+86" });
  return { phone: number, phoneCode: "+86", smsCode: code };
}

async function proveEmail() {
  await visitor.call(`GET /code/${email}`);
  return { email, code };
}

/**
 * The order is paid at the outside service before its number is returned, so the claim for points
 * refers to a finished payment.
 */
async function payForPoints() {
  const { payNo, data } = await robin.call("POST /pay/wx/createOrder", { body: "购买积分-300积分", totalAmount: 27, orderType: 3 });
  await outside.request(`/payments/${data.prepayid}`, { method: "POST" });
  return { outTradeNo: payNo, pointsToAdd: 300 };
}

/**
 * Robin's seeded prizes must include one in this state; otherwise `find` gives undefined and
 * reading `recordId` throws.
 */
async function prizeIn(state: number): Promise<string> {
  const { data } = await robin.call("GET /activity/venue/myPrizes");
  return `/activity/venue/record/${data.find((prize: { shippingStatus: number }) => prize.shippingStatus === state).recordId}`;
}

/**
 * The kind names both the route and the id field: "song" posts to /comment/song with `songId: 5`.
 * The result is the path for deleting the new comment.
 */
async function commentOn(kind: string): Promise<string> {
  const { data } = await robin.call(`POST /comment/${kind}`, { content: "Hello", [`${kind}Id`]: 5 });
  return `/comment/${kind}/${data.commentId}`;
}

async function newPlaylist(): Promise<number> {
  return (await robin.call("GET /playlist/add?title=Sea")).data;
}

async function newPreset(): Promise<number> {
  return (await robin.call("POST /eq/app/custom", { presetName: "Mine", gains: Array(10).fill(0) })).data;
}

/**
 * Goes straight into the collection rather than through a route, so it needs no await.
 */
function newWallpaper(): number {
  return customWallpapers.add({ deviceId: speakerId, mediaType: "image", name: "", url: "/a.png", coverUrl: "" }).id;
}

/** For each operation declared "remembered", work that Robin hasn't done yet: its body, or its path, or both. */
const works: Record<string, () => unknown> = {
  "post /user/login": () => provePhone(phone),
  "post /simpleRegister": async () => ({ ...(await provePhone("13900000001")), password: "seven seas" }),
  "post /emailRegister": async () => ({ ...(await proveEmail()), password: "seven seas" }),
  "post /forgetPassword/resetPwd": async () => {
    users.update(robin.userId, { email });
    return { ...(await proveEmail()), newPassword: "seven seas" };
  },
  "post /user/bindPhone": async () => {
    // The old number's code is put aside first, because the second `provePhone` overwrites `code`.
    const { smsCode: oldSmsCode } = await provePhone(phone);
    return { ...(await provePhone("13900000001")), oldSmsCode };
  },
  "post /system/sign/in": () => ({}),
  "post /tasks/complete": () => ({ taskCode: "SHARE" }),
  "post /pay/addPoints": payForPoints,
  "post /activity/venue/:activityId/getCode": () => "/activity/venue/1/getCode",
  "post /activity/venue/record/:recordId/fillAddress": async () => [`${await prizeIn(prizeStates.toRedeem)}/fillAddress`, { addressId: 1 }],
  "put /activity/venue/record/:recordId/confirm": async () => `${await prizeIn(prizeStates.shipping)}/confirm`,
  "put /product/order": () => ({ orderId: orderStates.shipped, orderStatus: orderStates.received }),
  "put /product/order/cancel/:orderId": () => `/product/order/cancel/${orderStates.unpaid}`,
  "post /product/comment": async () => {
    // Item 1 is reviewed during preparation, so the work under test is the review of item 2 in the
    // same order.
    const review = { orderId: orderStates.received, rating: 5, content: "Lovely" };
    await robin.call("POST /product/comment", { ...review, orderItemId: 1 });
    return { ...review, orderItemId: 2 };
  },
  "get /address/deleteById": () => "/address/deleteById?addId=1",
  "delete /system/song": async () => ({ songIds: [(await robin.call("POST /system/song", { title: "Tide", fileUrl: "/a.mp3" })).data] }),
  "delete /system/favorites": () => ({ songId: 1 }),
  "delete /api/history": () => ({ songId: 1 }),
  "get /playlist/delete": async () => `/playlist/delete?playlistId=${await newPlaylist()}`,
  "delete /playlist/removeSong": async () => ({ playlistId: await newPlaylist(), songId: 1 }),
  "delete /comment/song/:commentId": () => commentOn("song"),
  "delete /comment/video/:commentId": () => commentOn("video"),
  "delete /cloud-music": () => ({ fileIds: ["7"] }),
  "delete /generation/:id": () => "/generation/1",
  "post /system/song/deleteMvHistory": () => ({ id: 1 }),
  "delete /video/myvideo/:mvId": async () =>
    `/video/myvideo/${(await robin.call("POST /video/myvideo", { mvFile: "/media/a.mp4", content: "Tide" })).data}`,
  "delete /eq/app/custom/:id": async () => `/eq/app/custom/${await newPreset()}`,
  "get /device/unbind/:deviceId/:userId": () => `/device/unbind/${speakerId}/${robin.userId}`,
  "delete /device/preset/custom/:type/:resourceId": () => `/device/preset/custom/wallpaper/${newWallpaper()}?deviceId=${speakerId}`,
};

/** These succeed again and change nothing. A real server may refuse them. */
const neverRefused = [
  "put /product/order/cancel/:orderId",
  "delete /system/favorites",
  "delete /api/history",
  "delete /playlist/removeSong",
  "delete /cloud-music",
];

/** With every field given, since some are "remembered" only for certain input. */
const fullInput = new Proxy({}, { get: () => "1" });
/**
 * Every name filtered here needs an entry in `works`, or its test fails when it calls undefined.
 */
const remembered = routes.filter(({ operation }) => operation.repeatOf(fullInput) === "remembered");

test.each(remembered.map(({ operation: { method, path } }) => `${method} ${path}`))(
  "%s answers a repeat within a minute as it did the first time, and only the same call of the same user",
  async (name) => {
    const [method, declaredPath] = name.split(" ") as [string, string];
    // Work may be a body, a path, or a pair of both; wrapping and flattening one level turns all
    // three into a list. `{ songId: 1 }` becomes a list of one object, so the path falls back to
    // the declared one.
    const work = [await works[name]!()].flat();
    const path = work.find((part): part is string => typeof part === "string") ?? declaredPath;
    const body = work.find((part): part is object => typeof part === "object");
    const request = `${method.toUpperCase()} ${path}`;
    // A GET gets its extra field in the query: "/address/deleteById?addId=1" becomes
    // "…?addId=1&more=1". Other methods get it in the body, which may have been undefined before.
    const changed = () =>
      method === "get" ? robin.call(`${request}${path.includes("?") ? "&" : "?"}more=1`) : robin.call(request, { ...body, more: 1 });
    // Work already done is normally refused with 500 when its handler runs again, which is what
    // tells a fresh run from a remembered reply.
    const refusal = neverRefused.includes(name) ? 200 : 500;

    const first = await robin.call(request, body);
    expect(first.code).toBe(200);
    expect(await robin.call(request, body)).toEqual(first);
    expect((await changed()).code).toBe(refusal);
    // No single code is expected: `requireUser` answers 401 to a caller without a token, while
    // `refuse` answers 500.
    expect((await visitor.call(request, body)).code).not.toBe(200);
    // The clock has stood still since the first call, so this lands exactly 60,000 ms after it,
    // when the reply must already be forgotten.
    vi.advanceTimersByTime(60_000);
    expect((await robin.call(request, body)).code).toBe(refusal);
  },
);

// `/user/login` is remembered when every field is given, but this body has a password and no
// `smsCode`. With the clock still, two different tokens can't be put down to passing time.
test("a password login is judged anew each time", async () => {
  const account = { phone: "13900000001", phoneCode: "+86", password: "seven seas" };
  const { smsCode } = await provePhone(account.phone);
  await visitor.call("POST /simpleRegister", { ...account, smsCode });
  const logIn = () => visitor.call("POST /user/login", account);
  expect((await logIn()).access_token).not.toBe((await logIn()).access_token);
  const user = users.find(({ phonenumber }) => phonenumber === account.phone)!;
  // Still within the same minute, so a remembered reply would let the login succeed although the
  // password is gone.
  users.update(user.userId, { password: undefined });
  expect((await logIn()).code).toBe(500);
});
