/*
 * Runs the post operations as two users, Robin, who owns the custom orders used here, and Ben, who
 * mostly stands for another reader. Posts are written through the API and read back through it, so
 * the tests see what a client would get. Refusals show as code 500 in the answer.
 */
import { beforeEach, expect, test } from "vitest";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";

let robin: ApiClient;
let ben: ApiClient;

// The records are opened before the clients are made, and anew for each test.
beforeEach(async () => {
  openRecords();
  robin = await ApiClient.forUser("13800000001");
  ben = await ApiClient.forUser("13800000022");
});

const note = { type: 1, title: "Hello", content: "World", privacy: 1, mediaList: [{ mediaType: 1, mediaUrl: "/media/photos/1.png" }] };
/**
 * Read as Ben, so a post of Robin's appears as it does to others. Seeded posts are at least six
 * hours old, so one just published comes first.
 */
const newest = async () => (await ben.call("GET /api/feeds/allList?type=1")).rows[0];

/** Robin's order 80002 is in no post. */
const share = { ...note, orderId: "80002" };

test.each([
  [1, true],
  [0, false],
])("with privacy %i, readers get the author: %s", async (privacy, isNamed) => {
  await robin.call("POST /api/feeds", { ...share, privacy });
  const row = await newest();
  // The list and the single post are both checked, and for the presence of the names: an empty
  // nickname would still give away that the field is there.
  for (const post of [row, (await ben.call(`GET /api/feeds/${row.feedId}`)).data]) {
    expect(["userId", "nickName", "avatar"].map((name) => name in post)).toEqual([isNamed, isNamed, isNamed]);
  }
});

test("another user gets a design only once it is disclosed", async () => {
  const codeForBen = async () => (await ben.call("GET /api/order/custom/80002")).code;
  expect(await codeForBen()).toBe(500);
  // This post names the order without disclosing it, and stays. The third one opens the design,
  // since a single disclosing post is enough.
  await robin.call("POST /api/feeds", { ...share, discloses: 0 });
  expect(await codeForBen()).toBe(500);
  await robin.call("POST /api/feeds", { ...share, discloses: 1 });
  expect(await codeForBen()).toBe(200);
});

test("a disclosed design keeps its private mold, but only its owner gets the phone number", async () => {
  // Order 80001 is disclosed by a seeded post, so Ben can read it without any preparation. The
  // mold is the last entry of the details.
  const moldFor = async (user: ApiClient) => (await user.call("GET /api/order/custom/80001")).data.customDetail.at(-1);
  expect(await moldFor(robin)).toMatchObject({ typeId: 3, optionValue: "13800000001" });
  expect(await moldFor(ben)).toMatchObject({ typeId: 3, optionValue: "" });
});

// Each body has one flaw. The picture from elsewhere is dropped rather than refused by itself; the
// post fails because no picture is left.
test.each([
  ["another user's order", { ...share, discloses: 1 }],
  ["a blank title", { ...note, title: " " }],
  ["no picture", { ...note, mediaList: [{ mediaType: 3, songId: 1 }] }],
  ["a picture from elsewhere only", { ...note, mediaList: [{ mediaType: 1, mediaUrl: "https://elsewhere.example/media/1.png" }] }],
  ["a song that doesn't exist", { ...note, mediaList: [...note.mediaList, { mediaType: 3, songId: 99_999 }] }],
])("refuses a post with %s", async (_, body) => {
  // Comparing the newest post before and after shows that a refused one isn't stored in part.
  const before = await newest();
  expect((await ben.call("POST /api/feeds", body)).code).toBe(500);
  expect(await newest()).toEqual(before);
});

test("a user can't post as a celebrity", async () => {
  await ben.call("POST /api/feeds", { ...note, type: 2 });
  expect(await newest()).toMatchObject({ title: "Hello", type: 1 });
});

test("a like is the token's user's, whoever the path names, and a second one takes it back", async () => {
  const read = async (user: ApiClient) => (await user.call("GET /api/feeds/1")).data;
  // Ben calls while the path names Robin, so the marks read afterwards tell whose like was
  // counted.
  const toggle = async () => (await ben.call(`POST /system/feeds/1/like/${robin.userId}`)).data;
  const { likes } = await read(ben);
  expect(await toggle()).toEqual({ isLiked: true, likeCount: likes + 1 });
  expect([(await read(ben)).isLiked, (await read(robin)).isLiked]).toEqual([true, false]);
  expect(await toggle()).toEqual({ isLiked: false, likeCount: likes });
});
