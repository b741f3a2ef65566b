/*
 * Runs orders for custom designs through the API: placing them, listing them, refusing them, and
 * who may read them. Tests that place an order get it from customer(), whose order() posts one
 * sample body with changes laid over it. The last test skips the API and passes the seeded orders
 * through readDesign.
 */
import { expect, test } from "vitest";
import { ApiClient } from "../testing";
import { readDesign, shownDesign } from "./design";
import { customOrders } from "./records";
import { createCall } from "../core/operation";

const entry = (optionId: number, optionValue = "") => ({ optionId, optionValue });

/** On an Aria 4 at 2680: Nebula 260, a clear shell 60 in its own colour, two letters at 30, a private mold 400. */
const customDetail = [entry(141), entry(202), entry(221), entry(26, "A"), entry(27, "王"), entry(8, "13912345678")];
/**
 * Leaves the part incomplete unless the caller adds another entry for it.
 */
const without = (optionId: number) => customDetail.filter((other) => other.optionId !== optionId);

/**
 * An order needs an address of its own user, so one is saved first and its id read back from the
 * list.
 */
async function customer(phone: string) {
  const client = await ApiClient.forUser(phone);
  const address = { recipientName: "Kim", phone, province: "浙江省", city: "杭州市", district: "西湖区", street: "1 Pine Road" };
  await client.call("POST /address/insertAdd", address);
  const [{ addId }] = (await client.call("GET /address/list")).data;
  // The ids of the model and the dealer go as text here, and the lookups compare them as text, so
  // "11" finds 11.
  const order = (change = {}) =>
    client.call("POST /order-main/saveOrder", { spuId: "11", customDetail, countPrice: 3460, addId, deId: "2", module: phone, ...change });
  return { client, order };
}

test("an order is listed with its options, counts as a sale, and gives its design back", async () => {
  const { client, order } = await customer("13900001801");
  const before = await client.call("GET /order-main/getOrderList");
  const { data: orderId } = await order();

  const { rows } = await client.call("GET /order-main/getOrderListByUserId");
  expect(rows).toMatchObject([{ orderId, spuName: "Aria 4", deName: "Pine Wind Audio", totalPrice: 3460, street: "1 Pine Road" }]);
  // Rows keep the order of customDetail. What the user filled in replaces the option's name, and
  // the original colour shows as "#".
  expect(rows[0].details.map(Object.values)).toEqual([
    ["Faceplate", "Nebula"],
    ["Shell", "Clear"],
    ["Shell", "#"],
    ["Logo", "A"],
    ["Logo", "王"],
    ["Private mold", "13912345678"],
  ]);
  // A client without a user may read the count, but gets no rows.
  expect(await new ApiClient().call("GET /order-main/getOrderList")).toEqual({ ...before, total: before.total + 1 });
  expect(before).not.toHaveProperty("rows");
  const { data: design } = await client.call(`GET /api/order/custom/${orderId}`);
  // The design goes back in as it came out; readDesign ignores its extra fields, such as typeId.
  expect((await order(design)).code).toBe(200);
});

// A case without a message expects the refusal of readDesign. It comes before the price check, so
// a changed design is refused as a design even though countPrice still says 3460.
test.each([
  ["a lower price", { countPrice: 3459 }, "The price has changed"],
  ["another user's address", { addId: 1 }, "There is no such address"],
  ["an unknown dealer", { deId: 99 }, "There is no such dealer"],
  ["no phone number", { module: "" }, "This phone number is not valid"],
  ["an unknown model", { spuId: 99 }],
  ["an unknown option", { customDetail: [...customDetail, entry(999)] }],
  ["no faceplate", { customDetail: without(141) }],
  ["two faceplates", { customDetail: [...customDetail, entry(142)] }],
  ["a shell without a colour", { customDetail: without(221) }],
  ["letters on one side and a picture on the other", { customDetail: [...without(27), entry(29, "/media/b.png")] }],
  ["four letters", { customDetail: [...without(26), entry(26, "ABCD")] }],
  [
    "pictures from elsewhere",
    { customDetail: [...without(141), entry(16, "https://a.example/l.png"), entry(17, "https://a.example/r.png")] },
  ],
])("an order with %s is refused", async (_, change, msg = "This design is not valid") => {
  const { client, order } = await customer("13900001802");
  expect(await order(change)).toMatchObject({ code: 500, msg });
  // The order is stored after all the checks, so a refusal leaves nothing in the list.
  expect((await client.call("GET /order-main/getOrderListByUserId")).total).toBe(0);
});

test("an order and its design are its owner's alone", async () => {
  const { data: orderId } = await (await customer("13900001803")).order();
  const stranger = await ApiClient.forUser("13900001804");
  // The second path also answers strangers, but only for an order that isDisclosed accepts, which
  // a new one must not be.
  for (const path of ["/order-main/getOrderDetail", "/api/order/custom"]) {
    expect(await stranger.call(`GET ${path}/${orderId}`)).toEqual({ code: 500, msg: "There is no such order" });
  }
});

test("every seeded design could be ordered", () => {
  for (const order of customOrders.all()) {
    const call = createCall({ params: {}, query: {}, body: {}, origin: "" }, {});
    // Seeded orders don't pass through readDesign when they are made, so an incomplete part among
    // them would show up here.
    expect(readDesign({ ...call, body: { ...shownDesign(order, call) } }).options).toEqual(order.options);
  }
});
