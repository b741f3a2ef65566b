import { beforeEach, expect, test, vi } from "vitest";
import type { ServerPreset } from "@api/eq";
import type { NewFeed } from "@api/posts";
import { answer, connectServer, lost, settled } from "@/services/creation/testing";
import { settings } from "@/settings";
import { storage } from "@/storage";
import { ApiClient } from "../../server/testing";
import { commentOperations } from "./comments";
import { saveCustomOrder } from "./customOrders";
import { deleteDrawing, saveDrawing } from "./drawings";
import { createCustomEqPreset, deleteCustomEqPreset } from "./eq";
import { isOutcomeUnknown } from "./lostAnswer";
import { deleteMvDraft } from "./mvDrafts";
import { createPlaylist, deletePlaylist } from "./playlists";
import { publishFeed, toggleFeedLike } from "./posts";
import { addCustomPreset, unbindDevice } from "./speaker";
import { deleteMyVideo, saveMyVideo } from "./videos";

/** The example user, who has something of everything. */
const phone = "13800000001";
const speakerId = "Q8-1001";

let line: ReturnType<typeof connectServer>;
let robin: ApiClient;
/** A comment of Robin's. */
let rootId: number;

beforeEach(async () => {
  line = connectServer();
  robin = await ApiClient.forUser(phone);
  const session = await (await fetch("/stand-in/session", { method: "POST", body: JSON.stringify({ phone }) })).json();
  storage.set("userInfo", session.access_token);
  storage.set("user-id", session.userId);
  rootId = (await robin.call("POST /comment/song", { songId: 5, content: "First" })).data.commentId;
  vi.spyOn(console, "warn").mockReturnValue();
  vi.spyOn(console, "info").mockReturnValue();
});

/** Orders the design of an earlier order again. */
async function orderAgain() {
  const { orderId, totalPrice } = (await robin.call("GET /order-main/getOrderListByUserId")).rows.at(-1);
  const { data: design } = await robin.call(`GET /api/order/custom/${orderId}`);
  return saveCustomOrder({ ...design, countPrice: totalPrice, addId: 1, deId: 2, module: phone });
}

const uploads = `${new URL(settings.baseUrl).origin}/media/uploads`;
const picture = { mediaType: 1, mediaUrl: `${uploads}/a.png` } as const;
const post: NewFeed = { type: 1, title: "Sea", content: "Blue", mediaList: [picture], privacy: 0 };
const film = { mvFile: `${uploads}/a.mp4`, mvCover: "", content: "Tide", aigc: "AIGC" } as const;

const comments = commentOperations.song;
const eqPreset = { modelId: null, presetName: "Mine", gains: Array(10).fill(0) };
const wallpaper = { deviceId: speakerId, resourceType: "wallpaper", url: picture.mediaUrl, backType: 0 } as const;
const drawing = { taskType: "text_to_image", inputImageUrl: picture.mediaUrl, paramet: {} } as const;

/** What adds a record; the last part of its path; the list that has it then. */
const additions: [name: string, add: () => Promise<unknown>, path: string, list: string][] = [
  ["custom order", orderAgain, "saveOrder", "/order-main/getOrderListByUserId"],
  ["post", () => publishFeed(post), "feeds", "/api/feeds/allList?type=1"],
  ["comment", () => comments.add(5, "Hello"), "song", "/comment/song/list?songId=5"],
  ["reply", () => comments.reply(5, rootId, rootId, "Hello"), "reply", "/comment/song/replies?rootId=ROOT"],
  ["EQ preset", () => createCustomEqPreset(eqPreset), "custom", "/eq/app/init"],
  ["wallpaper", () => addCustomPreset(wallpaper), "custom", `/device/presets/${speakerId}?type=wallpaper`],
  ["playlist", () => createPlaylist("Sea"), "add", "/playlist/getPlayListByUserId"],
  ["drawing", () => saveDrawing(drawing), "generation", "/generation/listByUserId"],
  ["film", () => saveMyVideo(film), "myvideo", "/video/myvideo/userList"],
];

async function count(list: string): Promise<number> {
  const { total, data } = await robin.call(`GET ${list.replace("ROOT", String(rootId))}`);
  return total ?? (data.presets ?? data.wallpapers).length;
}

/** The server acts on the change, and its answer is lost. Then there may be no network at all. */
function loseAnswer(path: string, isNetworkLost: boolean) {
  let isDone = false;
  line.network = ({ name }, deliver) => {
    if (isDone) return isNetworkLost ? lost() : undefined;
    if (name !== path) return undefined;
    isDone = true;
    return deliver().then(lost);
  };
}

test.each(additions)("a %s whose answer is lost is found, and added once", async (_, add, path, list) => {
  const before = await count(list);
  loseAnswer(path, false);
  expect(await settled(add())).toMatchObject({ code: 200 });
  expect(await count(list)).toBe(before + 1);
});

test.each(additions)("a %s that can't be looked for is found by the user's second try", async (_, add, path, list) => {
  const before = await count(list);
  loseAnswer(path, true);
  expect(isOutcomeUnknown(await settled(add().catch((reason: unknown) => reason)))).toBe(true);
  line.network = () => undefined;
  expect(await settled(add())).toMatchObject({ code: 200 });
  expect(await count(list)).toBe(before + 1);
});

/** The others have reached the limit. */
async function ownEqPreset(): Promise<number> {
  const { data } = await robin.call("GET /eq/app/init");
  return data.presets.findLast(({ type }: ServerPreset) => type === "custom").id;
}

/** What deletes the last addition, or withdraws it, and the last part of its path. */
const deletions: [name: string, add: () => Promise<{ data?: unknown }>, remove: (id: number) => Promise<unknown>][] = [
  ["comment", async () => ({ data: rootId }), (id) => comments.remove(id, (page) => comments.list(5, page))],
  ["playlist", () => createPlaylist("Sea"), deletePlaylist],
  ["film", () => saveMyVideo(film), deleteMyVideo],
  ["drawing", async () => ({ data: 1 }), deleteDrawing],
  ["draft", async () => ({ data: 1 }), deleteMvDraft],
  ["EQ preset", async () => ({ data: await ownEqPreset() }), (id) => deleteCustomEqPreset(id, eqPreset.modelId)],
  ["speaker's binding", async () => ({ data: storage.get("user-id") }), (userId) => unbindDevice(speakerId, userId)],
];

test.each(deletions)("a deleted %s counts as deleted, though the server refuses the repeat", async (_, add, remove) => {
  const { data } = await add();
  const refuse = vi.fn(() => answer({ code: 500, msg: "No such thing" }));
  const isDeletion = (name: string) => [String(data), "delete", "deleteMvHistory"].includes(name);
  let isDone = false;
  line.network = ({ name }, deliver) => {
    if (!isDeletion(name)) return undefined;
    if (isDone) return refuse();
    isDone = true;
    return deliver().then(lost);
  };
  expect(await settled(remove(data as number))).toMatchObject({ code: 200 });
  expect(refuse).toHaveBeenCalledOnce();
});

test("a like whose answer is lost is found, and the next tap takes it back", async () => {
  const { isLiked } = (await robin.call("GET /api/feeds/1")).data;
  loseAnswer(String(storage.get("user-id")), false);
  expect((await settled(toggleFeedLike(1, storage.get("user-id"), !isLiked))).data.isLiked).toBe(!isLiked);
  expect((await settled(toggleFeedLike(1, storage.get("user-id"), isLiked))).data.isLiked).toBe(isLiked);
});
