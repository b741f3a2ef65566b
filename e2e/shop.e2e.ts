/*
 * Buys products as a customer and checks the result both on the pages and in the service's list of
 * orders. The usual path runs from a product page through its purchase sheet to the phone's
 * payment dialog, and ends on the order's page. Buyers get an address beforehand, because an order
 * can't be made without one. The tests use different users, so a list with exactly one order
 * proves that nothing was sent twice. On iOS the purchase gives way to customer service.
 */
import type { Page } from "@playwright/test";
import { type Phone, expect, test } from "./phone";

const detail = "pages/shop/detail";
const orderDetail = "pages/personal-info/my-order/order-detail";

/** Starts as a new user who has one address. */
async function startAsBuyer(phone: Phone, user: string) {
  // The start with a user comes first, because the address is saved for whoever is logged in.
  await phone.start({ user });
  const data = { recipientName: "Anna", phone: user, province: "北京市", city: "北京市", district: "东城区", street: "First Street" };
  await phone.post("/address/insertAdd", data);
}

async function openSheet(phone: Phone) {
  await phone.route(detail).getByRole("button", { name: "Buy Now" }).click();
  // The page and its sheet both have a button called Buy Now: the first opens the sheet, the one
  // returned here places the order.
  const sheet = phone.route(detail).getByRole("dialog");
  return { sheet, buy: sheet.getByRole("button", { name: "Buy Now" }) };
}

/**
 * Asks the service rather than a page, so the checks see what was really stored.
 */
const orders = async (phone: Phone) => (await phone.ask("/product/order/app/my-orders")).rows;
/**
 * The exact name matters: a loose search for "Pay" would also match "Alipay".
 */
const systemButton = (page: Page, name: string) => page.locator("#system").getByRole("button", { name, exact: true });

test("from a category to a paid order, which the shop keeper ships", async ({ phone, page }) => {
  await startAsBuyer(phone, "13800001701");
  await page.getByRole("button", { name: "Art Shop" }).click();
  const shop = phone.route("pages/shop/shop");
  await shop.getByRole("button", { name: "Extras" }).click();
  await expect(shop.locator(".product-card")).toHaveCount(3);
  await shop.getByRole("button", { name: "Cloud Ear Tips" }).click();

  const { sheet, buy } = await openSheet(phone);
  await expect(sheet).toContainText("Anna，13800001701，First Street");
  await sheet.getByRole("button", { name: "Mist" }).click();
  // The field takes 3, one tap makes it 4 and the next one 3 again. The total is thus 3 × 19.99 =
  // 59.97, both in the sheet and in the stored order.
  await sheet.getByRole("spinbutton", { name: "Quantity" }).fill("3");
  await sheet.getByRole("button", { name: "Increase Quantity" }).click();
  await sheet.getByRole("button", { name: "Decrease Quantity" }).click();
  await sheet.getByRole("radio", { name: "Alipay" }).click();
  await expect(sheet).toContainText("You Pay ￥59.97");
  await buy.click();
  await expect(page.locator("#system")).toContainText("Alipay");
  await systemButton(page, "Pay").click();

  await phone.shows(orderDetail);
  await expect(phone.route(orderDetail).getByRole("heading", { level: 1 })).toHaveText("Awaiting Shipment");
  // The product page has left the stack, so a step back from the order can't lead into the
  // finished purchase.
  await expect(phone.route(detail)).toHaveCount(0);
  const line = { productSkuId: 1104, productQuantity: 3 };
  // An array in toMatchObject must have the same length, so this also proves that there is just
  // one order. Status 2 is what an order has once it is paid.
  expect(await orders(phone)).toMatchObject([{ orderStatus: 2, payAmount: 59.97, orderItems: [line] }]);

  // In a window this wide the shop keeper's part of the panel can be used without opening the
  // panel first.
  await page.setViewportSize({ width: 1280, height: 900 });
  await page.getByText("Shop keeper", { exact: true }).click();
  await page
    .getByRole("listitem")
    .filter({ hasText: "3 × Cloud Ear Tips · Mist · S" })
    .getByRole("button", { name: "Ship", exact: true })
    .click();
  // Shipping takes a moment to reach the service, so the list is asked again until the order has a
  // delivery number.
  await expect.poll(async () => (await orders(phone))[0].deliverySn).toBeTruthy();
});

test("a double tap makes one order, which waits when the payment is cancelled", async ({ phone, page }) => {
  await startAsBuyer(phone, "13800001702");
  await phone.open(`/${detail}?id=8`);
  const { sheet, buy } = await openSheet(phone);
  // Scripted clicks don't wait for anything, so the address must have arrived first. Without it,
  // the tap would bring a request for an address instead of an order.
  await expect(sheet).toContainText("Anna");
  await buy.evaluate((button: HTMLElement) => [button.click(), button.click()]);
  await systemButton(page, "Cancel").click();
  await phone.shows(orderDetail);
  // The cancelled payment leaves one order with status 1 and a deadline for paying it later.
  expect(await orders(phone)).toMatchObject([{ orderStatus: 1, paymentDeadline: expect.any(String) }]);
});

test("an order whose reply is lost isn't sent again, and goes on to its payment", async ({ phone, page }) => {
  await startAsBuyer(phone, "13800001704");
  await phone.open(`/${detail}?id=8`);
  // Announced before it happens, since the aborted request below makes the browser report this
  // error.
  phone.expectError(/net::ERR_FAILED/);
  // The fetch lets the service store the order, and the abort then loses its reply. As this
  // happens once only, a repeated order would get through and show up as a second row.
  await page.route("**/product/order", (route) => route.fetch().then(() => route.abort()), { times: 1 });
  const { sheet, buy } = await openSheet(phone);
  await expect(sheet).toContainText("Anna");
  await buy.click();
  await systemButton(page, "Pay").click();
  await phone.shows(orderDetail);
  expect(await orders(phone)).toMatchObject([{ orderStatus: 2 }]);
});

test("a sold-out variant can't be bought, and neither can anything without an address", async ({ phone }) => {
  await phone.start({ user: "13800001703" });
  await phone.open(`/${detail}?id=1`);
  const { sheet, buy } = await openSheet(phone);
  await sheet.getByRole("button", { name: "Ink" }).click();
  await expect(sheet).toContainText("Out of stock");
  await expect(buy).toBeDisabled();

  // This variant is in stock, so the button works again and the missing address is found only at
  // the tap.
  await sheet.getByRole("button", { name: "With travel case" }).click();
  await buy.click();
  await expect(phone.toast()).toHaveText("Choose a shipping address");
  // One step back closes the sheet and leaves the product page open beneath it.
  await phone.systemBack();
  await expect(sheet).toBeHidden();
  await phone.shows(detail);
  expect(await orders(phone)).toEqual([]);
});

test("a visitor who wants to buy is asked to log in", async ({ phone }) => {
  await phone.start();
  await phone.open(`/${detail}?id=2`);
  // A visitor may look at the sheet. The login is asked for at the tap that would place the order.
  await (await openSheet(phone)).buy.click();
  await phone.shows("pages/front/login");
});

test("on iOS nothing is sold, but customer service can be reached", async ({ phone, page }) => {
  await phone.start({ platform: "ios" });
  await phone.open(`/${detail}?id=1`);
  await expect(page.getByRole("button", { name: "Coming Soon" })).toBeDisabled();

  const support = page.getByRole("button", { name: "Support", exact: true });
  const confirm = page.getByRole("button", { name: "Confirmation" });
  // Reads the simulated phone's clipboard. It is polled below because the copying may end after
  // the tap.
  const copied = () => page.evaluate(() => globalThis.phone.state.clipboard);
  await support.click();
  await page.getByRole("button", { name: "Copy" }).last().click();
  await expect.poll(copied).toBe("400-000-0000");
  // Copy has put the phone number on the clipboard, and confirming replaces it with the support
  // account's name.
  await confirm.click();
  await expect.poll(copied).toBe("vornel_support");

  // The first dialog must be gone before Support is tapped again, or the tap could hit the closing
  // layer.
  await expect(confirm).toBeHidden();
  await support.click();
  await page.getByRole("button", { name: "Phone Support" }).click();
  await confirm.click();
  await expect(page.locator("#system")).toContainText("400-000-0000");
});
