/*
 * Loses or replaces answers on the line between the app's calls and the test server, then checks
 * what the calls report and how many records the server holds. Tests set `line.network`, run a
 * call through `settled`, and often count through `robin`, whose own requests don't pass that
 * line. Tables of additions, deletions, toggles and untraceable calls feed the shared tests;
 * single tests cover look-alikes that must not pass for proof. The server keeps its records
 * between tests, so counts are compared with `before` instead of with fixed numbers.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { inputOptionIds } from "@api/customization";
import type { NewFeed } from "@api/posts";
import { SongOperation } from "@api/speaker";
import { answer, connectServer, lost, settled } from "@/services/creation/testing";
import { settings } from "@/settings";
import { storage } from "@/storage";
import { projects, topics } from "../../server/news/records";
import { ApiClient } from "../../server/testing";
import { getVenueCode } from "./activities";
import { insertAddress } from "./addresses";
import { createCloudShare } from "./cloudDrive";
import { commentOperations } from "./comments";
import { saveCustomOrder } from "./customOrders";
import { deleteDrawing, saveDrawing } from "./drawings";
import { createCustomEqPreset, deleteCustomEqPreset } from "./eq";
import { sendFeedback } from "./feedback";
import { isOutcomeUnknown } from "./lostAnswer";
import { deleteMvDraft } from "./mvDrafts";
import { createAlipayOrder, createPaypalOrder, createWxOrder } from "./payment";
import { addFollow, addFollowProject } from "./news";
import { createPlaylist, deletePlaylist } from "./playlists";
import { publishFeed, toggleFeedLike } from "./posts";
import { sendEmailCode, sendSmsCode } from "./session";
import { createShopOrder, updateShopOrder } from "./shopOrders";
import { addCustomPreset, switchDeviceSong, unbindDevice } from "./speaker";
import { deleteMyVideo, generateVideo, saveMyVideo, toggleMvCollect } from "./videos";

/** The example user, who has something of everything. */
const phone = "13800000001";
const speakerId = "Q8-1001";

/**
 * Assigned anew before each test. `network` sees a request before the server does: undefined lets
 * it pass, anything else is taken as the answer, and `deliver` hands the request to the server.
 */
let line: ReturnType<typeof connectServer>;
let robin: ApiClient;
/** What the tests add differs, since the server keeps it. */
let testNumber = 0;
/** A comment of Robin's. */
let rootId: number;

beforeEach(async () => {
  testNumber += 1;
  line = connectServer();
  robin = await ApiClient.forUser(phone);
  const session = await (await fetch("/stand-in/session", { method: "POST", body: JSON.stringify({ phone }) })).json();
  storage.set("userInfo", session.access_token);
  storage.set("user-id", session.userId);
  // A user has at most three.
  for (const { id, type } of (await robin.call("GET /eq/app/init")).data.presets) {
    if (type === "custom") await robin.call(`DELETE /eq/app/custom/${id}`);
  }
  rootId = (await robin.call("POST /comment/song", { songId: 5, content: "First" })).data.commentId;
  vi.spyOn(console, "warn").mockReturnValue();
  vi.spyOn(console, "info").mockReturnValue();
  // Forgets what the setup sent, so that `sent[0]` is the first request of the test itself.
  line.sent.length = 0;
});

/** Orders the design of an earlier order again. */
async function orderAgain(addId: number, engraving?: string) {
  const { orderId, totalPrice } = (await robin.call("GET /order-main/getOrderListByUserId")).rows.at(-1);
  const { data: design } = await robin.call(`GET /api/order/custom/${orderId}`);
  for (const entry of design.customDetail) {
    // Without `engraving` the old letters stay, so two orders then differ only in `addId`.
    if (engraving && inputOptionIds.logoLetters.includes(entry.optionId)) entry.optionValue = engraving;
  }
  return saveCustomOrder({ ...design, countPrice: totalPrice, addId, deId: 2, module: phone });
}

/** Buys the goods of an earlier order again. */
async function buyAgain(addressId: number) {
  const { userId, payType, totalAmount, payAmount, orderItems } = (await robin.call("GET /product/order/app/my-orders")).rows[0];
  return createShopOrder({ userId, addressId, payType, totalAmount, payAmount, orderItems, orderStatus: 1 });
}

const address = {
  phone,
  phoneCode: "+86",
  province: "北京市",
  city: "北京市",
  district: "东城区",
  isDefault: 0,
} as const;

const uploads = `${new URL(settings.baseUrl).origin}/media/uploads`;
const picture = { mediaType: 1, mediaUrl: `${uploads}/a.png` } as const;
const post: NewFeed = {
  type: 1,
  title: "Sea",
  content: "Blue",
  mediaList: [picture, { mediaType: 3, mediaUrl: `${uploads}/a.mp3`, songId: 5 }],
  privacy: 0,
};
const film = { mvFile: `${uploads}/a.mp4`, mvCover: "", content: "Tide", aigc: "AIGC" } as const;

const comments = commentOperations.song;
const eqPreset = { modelId: null, gains: Array<number>(10).fill(0) };
const wallpaper = { deviceId: speakerId, resourceType: "wallpaper", url: picture.mediaUrl, backType: 0 } as const;
const drawing = { taskType: "text_to_image", inputImageUrl: picture.mediaUrl, paramet: {} } as const;

/** What adds one of two records, 1 or 2, which differ in one thing; the last part of its path; the list that has it then. */
const additions: [name: string, add: (which: 1 | 2) => Promise<unknown>, path: string, list: string][] = [
  ["custom order", orderAgain, "saveOrder", "/order-main/getOrderListByUserId"],
  ["purchase", buyAgain, "order", "/product/order/app/my-orders"],
  [
    "address",
    (which) => insertAddress({ ...address, street: `First Street ${testNumber}`, recipientName: `Anna ${which}` }),
    "insertAdd",
    "/address/list",
  ],
  ["post", (which) => publishFeed({ ...post, title: `Sea ${testNumber}${which}` }), "feeds", "/api/feeds/allList?type=1"],
  ["comment", (which) => comments.add(5, `Hello ${which}`), "song", "/comment/song/list?songId=5"],
  ["reply", (which) => comments.reply(5, rootId, rootId, `Hello ${which}`), "reply", "/comment/song/replies?rootId=ROOT"],
  ["EQ preset", (which) => createCustomEqPreset({ ...eqPreset, presetName: `Rock ${which}` }), "custom", "/eq/app/init"],
  [
    "wallpaper",
    (which) => addCustomPreset({ ...wallpaper, url: `${uploads}/${testNumber}${which}.png` }),
    "custom",
    `/device/presets/${speakerId}?type=wallpaper`,
  ],
  ["playlist", (which) => createPlaylist(`Sea ${which}`), "add", "/playlist/getPlayListByUserId"],
  [
    "drawing",
    (which) => saveDrawing({ ...drawing, inputImageUrl: `${uploads}/${testNumber}${which}.png` }),
    "generation",
    "/generation/listByUserId",
  ],
  ["film", (which) => saveMyVideo({ ...film, mvFile: `${uploads}/${testNumber}${which}.mp4` }), "myvideo", "/video/myvideo/userList"],
];

async function count(list: string): Promise<number> {
  // The table is built before `beforeEach` has made the root comment, so ROOT is filled in only
  // here.
  const { total, data } = await robin.call(`GET ${list.replace("ROOT", String(rootId))}`);
  // Lists come in different shapes: some have a `total`, others hold their entries in `presets`,
  // in `wallpapers` or in `data` itself.
  return total ?? (data.presets ?? data.wallpapers ?? data).length;
}

/** The server acts on the change, and its answer is lost. Then there may be no network at all. */
function loseAnswer(path: string, isNetworkLost: boolean) {
  let isDone = false;
  line.network = ({ name }, deliver) => {
    if (isDone) return isNetworkLost ? lost() : undefined;
    if (name !== path) return undefined;
    // Set before the delivery, not after it, so that a request made meanwhile is already treated
    // as a later one.
    isDone = true;
    return deliver().then(lost);
  };
}

// The request is delivered and only its answer is lost. The look that follows gets through, so the
// call resolves as if it had been answered; a count of `before + 2` would mean that the record had
// been added again.
test.each(additions)("a %s whose answer is lost is found, and added once", async (_, add, path, list) => {
  const before = await count(list);
  loseAnswer(path, false);
  expect(await settled(add(1))).toMatchObject({ code: 200 });
  expect(await count(list)).toBe(before + 1);
});

// The 502 answers everything without delivering it, so the server adds nothing for the first try,
// and the look fails too. Record 2 then goes in normally. When 1 is tried again, the look must not
// accept 2 as its result: that would leave the count at `before + 1`, while two real additions
// give `before + 2`.
test.each(additions)("a %s goes out at once, and another one isn't taken for it when it fails", async (_, add, path, list) => {
  const before = await count(list);
  line.network = () => answer("<html>", 502);
  expect(isOutcomeUnknown(await settled(add(1).catch((reason: unknown) => reason)))).toBe(true);
  expect(line.sent[0]!.name).toBe(path);
  line.network = () => undefined;
  await settled(add(2));
  await settled(add(1));
  expect(await count(list)).toBe(before + 2);
});

// Here the server has the record after the first try, but the looks are lost as well, so the
// outcome stays unknown. The second try has to find that record instead of adding another.
test.each(additions)("a %s that can't be looked for is found by the user's second try", async (_, add, path, list) => {
  const before = await count(list);
  loseAnswer(path, true);
  expect(isOutcomeUnknown(await settled(add(1).catch((reason: unknown) => reason)))).toBe(true);
  line.network = () => undefined;
  expect(await settled(add(1))).toMatchObject({ code: 200 });
  expect(await count(list)).toBe(before + 1);
});

/** What deletes the last addition, or withdraws it, and the last part of its path. */
const deletions: [name: string, add: () => Promise<{ data?: unknown }>, remove: (id: number) => Promise<unknown>][] = [
  ["comment", async () => ({ data: rootId }), (id) => comments.remove(id, (page) => comments.list(5, page))],
  ["playlist", () => createPlaylist("Sea"), deletePlaylist],
  ["film", () => saveMyVideo(film), deleteMyVideo],
  ["drawing", async () => ({ data: 1 }), deleteDrawing],
  ["draft", async () => ({ data: 1 }), deleteMvDraft],
  ["EQ preset", () => createCustomEqPreset({ ...eqPreset, presetName: "Mine" }), (id) => deleteCustomEqPreset(id, eqPreset.modelId)],
  ["speaker's binding", async () => ({ data: storage.get("user-id") }), (userId) => unbindDevice(speakerId, userId)],
];

// The first deletion works and its answer is lost; the next one is refused with code 500. That
// refusal alone would read as a failure. Only the look, which no longer sees the record, turns it
// into code 200.
test.each(deletions)("a deleted %s counts as deleted, though the server refuses the repeat", async (_, add, remove) => {
  const { data } = await add();
  const refuse = vi.fn(() => answer({ code: 500, msg: "No such thing" }));
  // Depending on the call, the path ends in the record's id or in one of these two words.
  const isDeletion = (name: string) => [String(data), "delete", "deleteMvHistory"].includes(name);
  let isDone = false;
  line.network = ({ name }, deliver) => {
    if (!isDeletion(name)) return undefined;
    if (isDone) return refuse();
    isDone = true;
    return deliver().then(lost);
  };
  expect(await settled(remove(data as number))).toMatchObject({ code: 200 });
  // Proves that the repeat did go out and was refused, so the success above was reached in spite
  // of a refusal.
  expect(refuse).toHaveBeenCalledOnce();
});

// The order carries English option names, while the app's locale is Chinese by the time it is
// saved and looked for. A comparison by names would miss the saved order, so the look has to rest
// on what doesn't change with the language.
test("a custom order is found although its options were named in another language", async () => {
  const list = "/order-main/getOrderListByUserId";
  const { orderId, totalPrice } = (await robin.call(`GET ${list}`)).rows.at(-1);
  const headers = { authorization: storage.get("userInfo"), "Accept-Language": "en" };
  const { data: design } = await (await fetch(`${settings.baseUrl}/api/order/custom/${orderId}`, { headers })).json();
  const before = await count(list);
  storage.set("locale", "zh-Hans");
  loseAnswer("saveOrder", false);
  const order = { ...design, countPrice: totalPrice, addId: 1, deId: 2, module: phone };
  expect(await settled(saveCustomOrder(order))).toMatchObject({ code: 200 });
  expect(await count(list)).toBe(before + 1);
  // Nothing in `beforeEach` sets the locale back, so later tests would otherwise start in Chinese.
  storage.set("locale", "en");
});

// Engraving A never reaches the server, B does but loses its answer, and then A is tried again.
// The list holds B's order at that moment, the same but for the letters. Taking it for A's would
// end at `before + 1`; telling them apart sends A and gives `before + 2`.
test("a custom order that differs only in its engraving isn't taken for another one", async () => {
  const list = "/order-main/getOrderListByUserId";
  const before = await count(list);
  line.network = () => answer("<html>", 502);
  await settled(orderAgain(1, "A").catch(() => undefined));
  loseAnswer("saveOrder", true);
  await settled(orderAgain(1, "B").catch(() => undefined));
  line.network = () => undefined;
  await settled(orderAgain(1, "A"));
  expect(await count(list)).toBe(before + 2);
});

// `canSignIn: false` would fit a finished check-in, but also an event that is over. As it can't
// tell the two apart, the lost `getCode` has to end as unknown and not as done.
test("an event that has ended meanwhile proves no check-in", async () => {
  line.network = ({ name }) => {
    if (name === "getCode") return lost();
    if (name === "checkSignIn") return answer({ code: 200, data: { canSignIn: false } });
    return answer({ code: 200, data: { stages: [{ status: 1 }] } });
  };
  expect(isOutcomeUnknown(await settled(getVenueCode(1).catch((reason: unknown) => reason)))).toBe(true);
});

// The reply has the right `orderId` but no address to compare. `catch(isOutcomeUnknown)` yields
// true only for a rejection marked as unknown; a call that resolved would give its reply and fail
// the check.
test("an order that doesn't name its address proves no change of it", async () => {
  line.network = ({ name }) => (name === "order" ? lost() : answer({ code: 200, data: { orderId: 2 } }));
  expect(await settled(updateShopOrder({ orderId: 2, addressId: 1 }).catch(isOutcomeUnknown))).toBe(true);
});

// Robin's comment is never delivered. In its place Anna posts the same words under the same song,
// so the content alone can't tell whose it is. False means a rejection with a known outcome: the
// look worked and found nothing of Robin's.
test("somebody else's comment isn't taken for the user's own", async () => {
  const anna = await ApiClient.forUser("13800000002");
  line.network = ({ name }) => (name === "song" ? anna.call("POST /comment/song", { songId: 5, content: "Good" }).then(lost) : undefined);
  expect(await settled(comments.add(5, "Good").catch(isOutcomeUnknown))).toBe(false);
});

/** Each turns a mark on or off and returns what it is then; the last part of its path. */
const toggles: [name: string, toggle: (wanted: boolean) => Promise<boolean>, path: () => string][] = [
  [
    "like",
    async (isLiked) => (await toggleFeedLike(1, storage.get("user-id"), isLiked)).data.isLiked,
    () => String(storage.get("user-id")),
  ],
  [
    "favourite video",
    async (isCollections) => (await toggleMvCollect(1, { isCollections, collectionCount: 0 })).data.isCollections,
    () => "1",
  ],
];

// The start is whatever the first reply says. If that is true, the lost tap must report false, and
// the tap after it true again.
test.each(toggles)("a %s whose answer is lost is found, and the next tap takes it back", async (_, toggle, path) => {
  const wasOn = await toggle(true);
  // A function, because the user's id is in storage only once `beforeEach` has run.
  loseAnswer(path(), false);
  expect(await settled(toggle(!wasOn))).toBe(!wasOn);
  expect(await settled(toggle(wasOn))).toBe(wasOn);
});

const points = { totalAmount: 27, orderType: 3 } as const;
const feedback = { type: "1", content: "More bass", images: [picture.mediaUrl], contactInfo: phone, phoneCode: "+86" };

const scenes = {
  songTitle: "Tide",
  audioUrl: `${uploads}/a.mp3`,
  lyricsUrl: "",
  mediaUrls: [{ mediaUrl: picture.mediaUrl, startTime: 0, endTime: 5 }],
  aspectRatio: "9:16",
};

/** What leaves nothing that the app could look for. */
const untraceable: [name: string, send: () => Promise<unknown>][] = [
  ["WeChat payment", () => createWxOrder({ ...points, body: "购买积分-300积分" })],
  ["Alipay payment", () => createAlipayOrder({ ...points, subject: "购买积分-300积分" })],
  ["PayPal payment", () => createPaypalOrder({ ...points, totalAmount: 3.99, subject: "购买积分-300积分" })],
  ["cloud share", () => createCloudShare({ fileIds: [7], expireDays: 7 })],
  ["message to the maker", () => sendFeedback(feedback)],
  ["code by text message", () => sendSmsCode({ phone, phoneCode: "+86" })],
  ["code by e-mail", () => sendEmailCode("robin@mail.example")],
  [
    "step to the speaker's next song",
    async () => {
      // The deletion tests above have unbound this speaker. Robin's request stays out of
      // `replies`, so the expected single entry still holds.
      await robin.call("POST /device/bind", { deviceId: speakerId });
      return switchDeviceSong({ deviceId: speakerId, operation: SongOperation.next });
    },
  ],
  ["rendering of a film", () => generateVideo(scenes)],
];

// Every request is delivered and every answer lost, so a further try would do the work again, such
// as a second payment order or text message. `toMatchObject` also compares the length of arrays:
// one entry with code 200 means one request that the server carried out, with no repeat and no
// look.
test.each(untraceable)("a %s whose answer is lost is asked for once", async (_, send) => {
  const replies: unknown[] = [];
  line.network = async (_request, deliver) => {
    replies.push(await (await deliver()).json());
    return lost();
  };
  await settled(send().catch(() => undefined));
  expect(replies).toMatchObject([{ code: 200 }]);
});

test.each([
  ["topic", () => addFollow({ id: topics[0]!.id })],
  ["project", () => addFollowProject({ projectId: projects[0]!.id })],
])("a followed %s whose answer is lost is found, though the server refuses a second follow", async (_, follow) => {
  // The first request is delivered whatever its name, and its answer is lost; later ones pass. A
  // repeat would be refused, so code 200 has to come from finding the follow in place.
  let isDone = false;
  line.network = (_request, deliver) => {
    if (isDone) return undefined;
    isDone = true;
    return deliver().then(lost);
  };
  expect(await settled(follow())).toMatchObject({ code: 200 });
});
