/*
 * Runs shop orders through their life by way of the API: placing, paying, shipping, receiving,
 * expiring and cancelling. Two users with one address each are created before each test, on a
 * clock that moves only when a test moves it. The helpers build on one another: `orderOf` makes a
 * valid body, `placeOrder` sends it, and `startPayment` opens a payment that is then confirmed at
 * the outside service. Stock is watched through the SKU reply, as a customer would see it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openRecords } from "../core/records";
import { outside } from "../outside";
import { ApiClient } from "../testing";
import { shopKeeper } from "./shopKeeper";

const home = {
  recipientName: "Anna",
  phone: "13800000021",
  phoneCode: "+86",
  province: "北京市",
  city: "北京市",
  district: "东城区",
  street: "First Street",
  isDefault: 0,
};

/** Three boxes of ear tips at 19.99, to the user's first address. */
async function orderOf(user: ApiClient) {
  // Needs the address that `beforeEach` has added for the user.
  const [{ addId }] = (await user.call("GET /address/list")).data;
  // 1101 is the first variant of product 11, and 3 × 19.99 makes the 59.97 below.
  const orderItems = [{ productSkuId: 1101, productQuantity: 3 }];
  return { userId: user.userId, addressId: addId, payType: 2, totalAmount: 59.97, payAmount: 59.97, orderItems };
}

const placeOrder = async (user: ApiClient): Promise<number> => (await user.call("POST /product/order", await orderOf(user))).data.orderId;

/** Returns the path at the payment service that the payer's sheet posts to. */
async function startPayment(user: ApiClient, orderNo: number): Promise<string> {
  // Each call opens a payment of its own, even for the same order, which lets a test try to pay
  // twice.
  const { data } = await user.call("POST /pay/wx/createOrder", { body: "购买商品", orderType: 1, orderNo, totalAmount: 59.97 });
  return `/payments/${data.prepayid}`;
}

const pay = async (user: ApiClient, orderId: number) => outside.request(await startPayment(user, orderId), { method: "POST" });

let anna: ApiClient;
let ben: ApiClient;

beforeEach(async () => {
  // Only `Date` is faked, so promises and real timers go on working while the tests wait for
  // replies. It comes first, so that the records and both users start on the faked clock.
  vi.useFakeTimers({ toFake: ["Date"] });
  openRecords();
  anna = await ApiClient.forUser("13800000021");
  ben = await ApiClient.forUser("13800000022");
  for (const user of [anna, ben]) await user.call("POST /address/insertAdd", home);
});
afterEach(() => vi.useRealTimers());

/**
 * Moves the clock without waiting.
 */
const minutes = (count: number) => vi.advanceTimersByTime(count * 60_000);
const read = async (orderId: number) => (await anna.call(`GET /product/order/${orderId}`)).data;
const tips = async () => (await anna.call("GET /product/sku/spu/11")).data[0].sku;

test("an order holds stock, is paid once, is shipped after a minute, and only then can be received", async () => {
  const before = await tips();
  const orderId = await placeOrder(anna);
  expect(await read(orderId)).toMatchObject({ orderStatus: 1, payAmount: 59.97, street: home.street });
  // An unpaid order only locks its three pieces; the stock itself stays as it was.
  expect(await tips()).toMatchObject({ stock: before.stock, lockStock: 3 });

  // Both payments are opened while the order is unpaid. Paying the first must make the second
  // fail.
  const [first, second] = [await startPayment(anna, orderId), await startPayment(anna, orderId)];
  expect((await outside.request(first, { method: "POST" })).ok).toBe(true);
  expect((await outside.request(second, { method: "POST" })).ok).toBe(false);
  // Payment turns the locked pieces into sold ones: stock falls by three, the lock goes back to 0
  // and sales rise by three.
  expect(await tips()).toMatchObject({ stock: before.stock - 3, lockStock: 0, salesCount: before.salesCount + 3 });

  const setStatus = async (orderStatus: number) => (await anna.call("PUT /product/order", { orderId, orderStatus })).code;
  // The order is paid but not shipped, so it can neither be received (4) nor, below, be cancelled.
  expect(await setStatus(4)).toBe(500);
  expect((await anna.call(`PUT /product/order/cancel/${orderId}`)).code).toBe(500);
  expect((await read(orderId)).orderStatus).toBe(2);
  // Exactly the minute that `timeToShip` sets.
  minutes(1);
  expect(await read(orderId)).toMatchObject({ orderStatus: 3, deliverySn: expect.any(String) });
  // The calls run in order: 7 is refused and leaves the order shipped, so that 4 is then accepted.
  expect([await setStatus(7), await setStatus(4)]).toEqual([500, 200]);
});

test.each([
  ["its deadline", () => minutes(15)],
  ["the shop keeper's early deadline", (orderId: number) => shopKeeper.request(`/orders/${orderId}/expire`, { method: "POST" })],
  ["a cancellation", (orderId: number) => anna.call(`PUT /product/order/cancel/${orderId}`)],
])("after %s an order frees its stock, and a sheet that was open takes no money", async (_, close) => {
  const orderId = await placeOrder(anna);
  // Opened before the order closes, so the refusal has to come at the moment of paying.
  const sheet = await startPayment(anna, orderId);
  await close(orderId);
  expect((await outside.request(sheet, { method: "POST" })).ok).toBe(false);
  expect((await read(orderId)).orderStatus).toBe(5);
  expect((await tips()).lockStock).toBe(0);
  // Cancelling an order that is already closed succeeds and changes nothing that the user would
  // miss.
  expect((await anna.call(`PUT /product/order/cancel/${orderId}`)).code).toBe(200);
});

const line = (productSkuId: number, productQuantity: number) => ({ productSkuId, productQuantity });
/**
 * Keeps both amounts in line with the items, so that a refusal comes from the named reason and not
 * from a wrong sum.
 */
const costing = (amount: number, ...orderItems: object[]) => ({ orderItems, totalAmount: amount, payAmount: amount });

// Each case overrides part of a valid order. Variant 104 has three pieces, so two lines of two fit
// one by one but not together: the quantities have to be added up per variant.
test.each([
  ["a price of its own", costing(0.03, { ...line(1101, 3), productPrice: 0.01 })],
  ["a lower amount to pay", { payAmount: 1 }],
  ["another user's id", { userId: 100 }],
  ["another user's address", { addressId: 1 }],
  ["a sold-out variant", costing(1299, line(105, 1))],
  ["more than the stock", costing(1399 * 4, line(104, 4))],
  ["more than the stock in two lines", costing(1399 * 4, line(104, 2), line(104, 2))],
  ["a negative quantity", costing(-19.99, line(1101, -1))],
  ["no lines", costing(0)],
])("an order with %s is refused", async (_, change) => {
  expect((await anna.call("POST /product/order", { ...(await orderOf(anna)), ...change })).code).toBe(500);
  // A refused order must not leave a record behind either.
  expect((await anna.call("GET /product/order/app/my-orders")).total).toBe(0);
});

test("the last pieces go to one buyer, and to the next only when that order has run out", async () => {
  const buyAll = async (user: ApiClient) =>
    (await user.call("POST /product/order", { ...(await orderOf(user)), ...costing(1399 * 3, line(104, 3)) })).code;
  // Anna's unpaid order locks all three pieces, so Ben is refused although nothing has been sold.
  expect([await buyAll(anna), await buyAll(ben)]).toEqual([200, 500]);
  // Anna's order reaches its deadline and gives the pieces back.
  minutes(15);
  expect(await buyAll(ben)).toBe(200);
});

test("only its owner reads, changes, cancels or pays an order, and only with its own amount", async () => {
  const orderId = await placeOrder(anna);
  const payment = { body: "购买商品", orderType: 1, orderNo: orderId, totalAmount: 59.97 };
  // Ben sends an address of his own, so the refusal can only be about the order. In the last call
  // the owner is right and the amount is wrong.
  const replies = [
    await ben.call(`GET /product/order/${orderId}`),
    await ben.call("PUT /product/order", { orderId, addressId: (await orderOf(ben)).addressId }),
    await ben.call(`PUT /product/order/cancel/${orderId}`),
    await ben.call("POST /pay/wx/createOrder", payment),
    await anna.call("POST /pay/wx/createOrder", { ...payment, totalAmount: 0.01 }),
  ];
  expect(replies.map(({ code }) => code)).toEqual([500, 500, 500, 500, 500]);
});

test("the address can change until the order is shipped", async () => {
  const orderId = await placeOrder(anna);
  await anna.call("POST /address/insertAdd", { ...home, street: "Second Street" });
  const [first, second] = (await anna.call("GET /address/list")).data;
  await pay(anna, orderId);
  // The order is paid but not yet shipped, so this change still goes through.
  await anna.call("PUT /product/order", { orderId, addressId: second.addId });
  minutes(1);
  expect((await anna.call("PUT /product/order", { orderId, addressId: first.addId })).code).toBe(500);
  // The refused change has left the earlier address in place.
  expect((await read(orderId)).street).toBe("Second Street");
});

test("the example user has an order in every state", async () => {
  const robin = await ApiClient.forUser("13800000001");
  const states = async (query: string) =>
    (await robin.call(`GET /product/order/app/my-orders${query}`)).rows.map((order: { orderStatus: number }) => order.orderStatus);
  // The rows are expected in this order, one for each state from 1 to 7.
  expect(await states("")).toEqual([1, 2, 3, 4, 5, 6, 7]);
  expect(await states("?orderStatus=3")).toEqual([3]);
});
