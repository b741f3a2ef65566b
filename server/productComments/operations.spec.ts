/*
 * Drives the review operations through the API as two users: Robin, who owns the order, and Ben,
 * who doesn't. What was written is read back from the product's list and from the order. The seed
 * is loaded anew before each test, so the exact totals hold only as long as the seeded reviews
 * keep their number, ratings and texts.
 */
import { beforeEach, expect, test } from "vitest";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";

let robin: ApiClient;
let ben: ApiClient;

beforeEach(async () => {
  openRecords();
  robin = await ApiClient.forUser("13800000001");
  ben = await ApiClient.forUser("13800000022");
});

/** Robin's order 4 has been received; its lines 1 and 2 are the products 7 and 11. */
const review = { orderId: 4, orderItemId: 1, rating: 5, content: "Lovely", isAnonymous: false, level: 0 };
const groups = async (spuId: number, query = "") => (await ben.call(`GET /product/comment/spu/${spuId}?${query}`)).data;

test("an order is reviewed once every line is, and no line counts twice", async () => {
  const state = async () => (await robin.call("GET /product/order/4")).data.orderStatus;
  const { latestTotal } = await groups(7);
  await robin.call("POST /product/comment", review);
  await robin.call("POST /product/comment", { ...review, content: "Still lovely" });
  expect(await state()).toBe(4);
  expect(await groups(7, "pageSize=1")).toMatchObject({
    latestTotal: latestTotal + 1,
    latestComments: [{ content: "Still lovely", nickName: "Robin Vale" }],
  });

  await robin.call("POST /product/comment", { ...review, orderItemId: 2, isAnonymous: true });
  expect(await state()).toBe(7);
  expect((await groups(11)).latestComments[0]).toMatchObject({ content: "Lovely", nickName: "", avatar: "" });
});

test.each([
  ["by another user", () => ben, {}],
  ["before the parcel has arrived", () => robin, { orderId: 3 }],
  ["of a line that the order doesn't have", () => robin, { orderItemId: 3 }],
  ["without stars", () => robin, { rating: 0 }],
])("a review %s is refused", async (_, user, change) => {
  expect((await user().call("POST /product/comment", { ...review, ...change })).code).toBe(500);
});

test("the list is paged by either name, and can leave out reviews without a text", async () => {
  // 24 reviews by others and one by the example user make 25, so page three of ten holds five.
  const third = await groups(1, "pageNum=3&pageSize=10");
  expect(third).toMatchObject({ latestTotal: 25, mediaTotal: 8, goodTotal: 19, mediumTotal: 6 });
  expect(third.latestComments).toHaveLength(5);
  expect(await groups(1, "pageNo=3&pageSize=10")).toEqual(third);
  // The one empty opinion comes up twice among the 24 reviews, which leaves 23.
  expect((await groups(1, "onlyIncludeContentComments=true")).latestTotal).toBe(23);
});

test("a reply answers the review or a reply under the same review", async () => {
  const reply = async (parentCommentId: number, content = "Agreed") =>
    (await ben.call("POST /product/comment/reply", { spuId: 1, rootId: 100, parentCommentId, content })).code;
  // 150 is a seeded reply under review 100, whereas 250 belongs to review 200. The two accepted
  // here join the two seeded replies.
  expect([await reply(100), await reply(150), await reply(250), await reply(100, "  ")]).toEqual([200, 200, 500, 500]);
  const [first] = (await groups(1)).latestComments;
  expect(first.totalReplies).toBe(4);
  expect(first.replies.at(-1)).toMatchObject({ parentCommentId: 150, content: "Agreed" });
});
