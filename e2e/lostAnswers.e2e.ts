/*
 * Makes changes whose first answer gets lost on the way back and checks that each still counts
 * exactly once. `startLossy` prepares a user and then switches the loss on, and `payAfter` repeats
 * a purchase until the payment sheet opens. `host` plays the other side by shipping orders and
 * drawing prizes. The totals are compared with exact numbers or counted on the page, so a change
 * that a retry had applied twice would show.
 */
import { type Phone, button, expect, tapTo, test } from "./phone";

const register = "pages/front/register";
const pointsPage = "pages/personal-info/my-task/my-task";
const rechargePage = "pages/personal-info/recharge/recharge";
const product = "pages/shop/detail";
const order = "pages/personal-info/my-order/order-detail";
const lottery = "pages/activity/lottery-code";
const prizeList = "pages/activity/prize-list";
const addressBook = "pages/index/address-delivery/address-delivery";

// Each lost answer costs a pause of two seconds.
test.slow();

const onSystem = (phone: Phone, name: string) => button(phone.page.locator("#system"), name);
/**
 * Sent by the test itself rather than by the app's page.
 */
const host = (phone: Phone, path: string) => phone.page.request.post(`${phone.address}/stand-in/${path}`);

/** Starts as a new user with an address; from now on the first answer to every change gets lost. */
async function startLossy(phone: Phone, user: string) {
  await phone.start({ user });
  const place = { province: "北京市", city: "北京市", district: "东城区", street: "First Street" };
  await phone.post("/address/insertAdd", { recipientName: "Anna", phone: user, ...place });
  // Comes last, so that the address above is stored without a lost answer.
  await phone.control({ loseAnswers: true });
}

/** Nothing is paid for a sheet that never opened, so the user just taps again. */
const payAfter = (phone: Phone, buy: () => Promise<void>) =>
  expect(async () => {
    // Both taps have short timeouts. If the sheet doesn't open, Pay fails after 1.5 seconds and
    // the purchase is tapped again; if the sheet covers the page, a blocked tap on the purchase
    // fails soon too.
    await buy();
    await onSystem(phone, "Pay").click({ timeout: 1500 });
  }).toPass();

test("a visitor registers with a code whose sending was never confirmed", async ({ phone }) => {
  await phone.start();
  await phone.control({ loseAnswers: true });
  await phone.open(`/${register}`);
  const form = phone.route(register);
  await form.getByLabel("+86").fill("13900139001");
  await button(form, "Get Code").click();
  await expect(phone.toast()).toContainText("No answer came");
  // The server did send the code although its answer was lost, so the form must accept it without
  // a second request.
  await form.getByLabel("Verify").fill(await phone.code());
  await form.getByLabel("PWD").fill("seven seas");
  await form.getByLabel("Confirm Password").fill("seven seas");
  await button(form, "Register").click();
  await phone.shows("pages/pure_music/pure_music");
  // The page can change before the user is stored, hence the poll.
  await expect.poll(() => phone.storedUser()).toBeTruthy();
});

test("signing in and buying points each count once", async ({ phone }) => {
  await startLossy(phone, "13800002401");
  await phone.open(`/${pointsPage}`);
  const balance = phone.route(pointsPage).locator(".balance");
  await button(phone.route(pointsPage), "Check In").click();
  // The later balance builds on this one: 310 and the 100 points bought make 410. A purchase
  // credited twice would give 510.
  await expect(balance).toHaveText("310");

  await phone.open(`/${rechargePage}`);
  await payAfter(phone, () => button(phone.route(rechargePage), "Buy Now").click({ timeout: 1500 }));
  await phone.shows(pointsPage);
  await expect(balance).toHaveText("410");
  // The server must agree, as the page might show a sum of its own.
  expect((await phone.ask("/points/selectUserPoints")).data.availablePoints).toBe(410);
});

test("a purchase makes one order, which is paid and received", async ({ phone }) => {
  await startLossy(phone, "13800002402");
  await phone.open(`/${product}?id=8`);
  await button(phone.route(product), "Buy Now").click();
  await button(phone.route(product).getByRole("dialog"), "Buy Now").click();
  await phone.shows(order);
  const page = phone.route(order);
  await payAfter(phone, () => button(page, "Pay Now").click({ timeout: 1500 }));
  const title = page.getByRole("heading", { level: 1 });
  await expect(title).toHaveText("Awaiting Shipment");

  const { rows } = await phone.ask("/product/order/app/my-orders");
  // The order was created although its answer was lost. Trying again must lead to that order and
  // not add a second.
  expect(rows).toHaveLength(1);
  await host(phone, `shop/orders/${rows[0].orderId}/ship`);
  // Opened anew to load the shipped state. The earlier order page has the same route, so the lines
  // below use the last match.
  await phone.open(`/${order}?orderId=${rows[0].orderId}`);
  await button(page.last(), "Confirm Receipt").click();
  await button(phone.page.getByRole("alertdialog"), "Confirm").click();
  await expect(phone.toast()).toHaveText("Receipt confirmed");
  await expect(button(page.last(), "Confirm Receipt")).toHaveCount(0);
});

test("a check-in at an event counts, and a prize is redeemed and received", async ({ phone }) => {
  await startLossy(phone, "13800002403");
  await phone.open(`/${lottery}?activityId=1`);
  const page = phone.route(lottery);
  await button(page, "Check In").click();
  await expect(page.locator(".ticket")).toHaveCount(1);
  // The user has to be favoured before the draw, which would otherwise be left to chance.
  await host(phone, `lottery/favour/${await phone.storedUser()}`);
  await host(phone, "lottery/draw");

  await tapTo(phone, button(page, "My Prizes"), prizeList);
  const prizes = phone.route(prizeList);
  await button(prizes, "Redeem Now").click();
  await tapTo(phone, button(prizes, "Choose a shipping address"), addressBook);
  await phone.route(addressBook).getByText("First Street").click();
  // Waits until the address book has gone and no page is still sliding out, so the next tap meets
  // the list of prizes.
  await expect(phone.route(addressBook).or(phone.page.locator(".leaving"))).toHaveCount(0);
  await button(prizes, "Redeem").click();
  await expect(phone.toast()).toHaveText("Redeemed successfully");
  await expect(button(prizes, "Contact Support")).toBeVisible();

  await host(phone, `lottery/prizes/${(await phone.ask("/activity/venue/myPrizes")).data[0].recordId}/ship`);
  // The list is left and opened again, so that it loads the prize as shipped and offers the
  // confirmation.
  await phone.systemBack();
  await phone.open(`/${prizeList}`);
  await button(prizes, "Confirm Receipt").click();
  await button(phone.page.locator("#screen"), "Confirm").click();
  await expect(prizes.locator(".prize-card")).toContainText("Redeemed");
});
