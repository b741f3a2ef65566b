/*
 * Earns, buys and spends points against the server, comparing what the pages show with the balance
 * that the server reports. The purchase tests share one path: buy opens the payment sheet and
 * answers it, and the balance is then read to see whether points came exactly once. Failures are
 * injected by routing single requests, which have to be set up before the tap that triggers them.
 * The tests use differing accounts where they would otherwise disturb each other's totals within a
 * group.
 */
import { type Phone, expect, test } from "./phone";

const pointsPage = "pages/personal-info/my-task/my-task";
const rechargePage = "pages/personal-info/recharge/recharge";

// The flows wait for tap guards, reward delays and turns of the wheel.
test.slow();

const button = (phone: Phone, name: string) => phone.page.getByRole("button", { name, exact: true });
const serverBalance = async (phone: Phone) => (await phone.ask("/points/selectUserPoints")).data.availablePoints;

/**
 * The shown balance is waited for, but the server is asked a single time, so a caller must expect
 * the server to hold the points once the page shows them.
 */
async function expectBalance(phone: Phone, points: number) {
  await phone.shows(pointsPage);
  await expect(phone.page.locator(".balance")).toHaveText(String(points));
  expect(await serverBalance(phone)).toBe(points);
}

/** Lets the server crash on the next call of an operation. */
function failOnce(phone: Phone, path: string) {
  phone.expectError(/500/);
  // The star covers an id or a query after the path. With times set to 1, the retry reaches the
  // real server.
  return phone.page.route(`**/prod-api${path}*`, (route) => route.fulfill({ status: 500, json: { code: 500, msg: "Crashed" } }), {
    times: 1,
  });
}

/** Taps until the page's guard against repeated taps lets one through. */
async function tapUntil(phone: Phone, name: string, outcome: string) {
  await expect(async () => {
    // Looks for the outcome first, so that a late success isn't tapped a second time. The short
    // timeouts end a swallowed tap quickly and leave the repetition to toPass.
    if (!(await button(phone, outcome).isVisible())) await button(phone, name).click({ timeout: 1000 });
    await expect(button(phone, outcome)).toBeVisible({ timeout: 1000 });
  }).toPass();
}

/** Opens the payment sheet, once the one before it has faded out, and answers it. Returns what the sheet said. */
async function buy(phone: Phone, answer: string) {
  // Without this wait, the answer button of a sheet that is still fading out would pass for the
  // new sheet.
  await button(phone, answer).waitFor({ state: "detached" });
  await tapUntil(phone, "Buy Now", answer);
  // Read before the answer is given, while the sheet is surely still open.
  const bill = await phone.page.getByRole("dialog").innerText();
  await button(phone, answer).click();
  return bill;
}

test("signing in, sharing and listening each pay once", async ({ phone, page }) => {
  await phone.start({ user: "13800001201" });
  // "Listen" must lead to the feed all the same.
  await button(phone, "Music Composition").click();
  await phone.shows("pages/index/new-index");
  // Makes the first check of the tasks fail, so the page has to offer its retry button, which is
  // pressed two steps later.
  await failOnce(phone, "/tasks/check");
  await phone.open(`/${pointsPage}`);
  await page.locator(".request-state").getByRole("button").click();
  await button(phone, "Check In").click();
  await expectBalance(phone, 310);

  await tapUntil(phone, "Share", "WeChat Friend");
  await expect(button(phone, "More")).toHaveCount(0);
  await button(phone, "WeChat Friend").click();
  // Coming back from the messaging app reads a balance that holds the reward already.
  await expect.poll(() => serverBalance(phone)).toBe(320);
  await phone.moveApp(false);
  await phone.moveApp(true);
  await expect(phone.toast()).toHaveText("Points received");
  // Sharing adds 10 points to the 310 after the check-in; listening then adds 20, which makes 340.
  await expectBalance(phone, 320);

  await page.evaluate(() => {
    // Starts the counter just short of the reward, so that a brief play sets isCheck. The day is
    // today's in the browser, where the entry is written.
    const almost = { totalListenTime: 29, isCheck: false, day: new Date().toDateString() };
    localStorage.setItem("app:dailyMusicReward", JSON.stringify(almost));
  });
  await button(phone, "Listen").click();
  await phone.shows("pages/index/new-index");
  await button(phone, "Play").first().click();
  await page.waitForFunction(() => JSON.parse(localStorage.getItem("app:dailyMusicReward")!).isCheck);
  await phone.open(`/${pointsPage}`);
  await button(phone, "Claim").click();
  await expectBalance(phone, 340);
  // Check-in, sharing and listening are all used up by now, hence three disabled buttons.
  await expect(page.getByRole("button", { name: "Completed", disabled: true })).toHaveCount(3);
});

// The index becomes the last digit of the account, so the four cases run on 13800001210 to
// 13800001213 and don't share a balance.
for (const [index, { platform, country, method, price, sheet }] of (
  [
    { platform: "android", country: "CN", method: "WeChat Pay", price: "￥27", sheet: "WeChat Pay" },
    { platform: "android", country: "CN", method: "Alipay", price: "￥27", sheet: "Alipay" },
    { platform: "android", country: "US", method: "PayPal", price: "$3.99", sheet: "PayPal" },
    { platform: "ios", country: "CN", method: undefined, price: "￥27", sheet: "In-app purchase" },
  ] as const
).entries()) {
  test(`buying points with ${sheet}: cancelled, failed, paid`, async ({ phone, page }) => {
    await phone.start({ platform, country, user: `1380000121${index}` });
    await phone.open(`/${pointsPage}`);
    // The third task is present just for Android in China.
    await expect(page.locator(".task-row")).toHaveCount(platform === "android" && country === "CN" ? 3 : 2);
    await button(phone, "Top Up").click();
    await page.getByRole("radio", { name: "Most Popular" }).click();
    await expect(page.locator(".checkout")).toContainText(price);
    // The iOS case has no method to choose; its purchase goes straight to the in-app sheet.
    if (method) await page.getByRole("radio", { name: method }).click();

    for (const answer of ["Cancel", "Let the payment fail"]) {
      await buy(phone, answer);
      await expect(phone.toast()).toHaveText("Payment failed");
    }
    expect(await buy(phone, "Pay")).toContain(`${sheet} · `);
    // One total after three attempts: the cancelled and the failed one must have added nothing.
    await expectBalance(phone, 600);
  });
}

// Each row names the call that crashes after the payment went through, from confirming it to
// crediting the points.
for (const [index, [platform, country, call, toast]] of (
  [
    ["android", "CN", "/pay/wx/status/", "You have paid. Your points will follow."],
    ["android", "US", "/paypal/captureOrder", "You have paid. Your points will follow."],
    ["android", "CN", "/pay/addPoints", "You have paid. Your points will follow."],
    ["ios", "CN", "/pay/iap/verifyReceipt", "You have paid. Your points will follow."],
    ["ios", "CN", "/pay/addPoints", "You have paid. Your points will follow."],
  ] as const
).entries()) {
  test(`on ${platform}, paid points arrive after ${call} has failed and the app has restarted`, async ({ phone, page }) => {
    await phone.start({ platform, country, user: `1380000122${index}` });
    await phone.open(`/${rechargePage}`);
    // Set after the page has opened and before the purchase, so that the single crash hits the
    // purchase.
    await failOnce(phone, call);
    await buy(phone, "Pay");
    await expect(phone.toast()).toHaveText(toast);
    // Paid but not yet credited: the balance must still be the 300 from before.
    expect(await serverBalance(phone)).toBe(300);

    await page.reload();
    await phone.shows("pages/pure_music/pure_music");
    await phone.open(`/${rechargePage}`);
    await expect(phone.toast()).toHaveText("Top-up successful");
    await expect(page.getByText("Top-up successful")).toBeHidden();
    await phone.shows(rechargePage);
    // The restart credits the default package once, 300 + 100 = 400; a second credit would show
    // here.
    expect(await serverBalance(phone)).toBe(400);
  });
}

test("points that arrive on their page while the payment is still being confirmed come once", async ({ phone, page }) => {
  await phone.start({ user: "13800001226" });
  await phone.open(`/${pointsPage}`);
  await button(phone, "Top Up").click();
  let confirm = () => {};
  const isLate = new Promise<void>((resolve) => (confirm = resolve));
  // Holds the first status request until confirm is called. Later ones pass, which lets the points
  // page settle the payment meanwhile.
  await page.route("**/pay/wx/status/*", (route) => isLate.then(() => route.continue()), { times: 1 });
  let credits = 0;
  // A matching address adds 1 and any other adds 0.
  page.on("request", (request) => (credits += Number(request.url().endsWith("/pay/addPoints"))));
  await buy(phone, "Pay");
  await expect(button(phone, "Pay")).toHaveCount(0);
  // The first press ends the mask.
  await phone.systemBack();
  await phone.systemBack();
  await expect(phone.toast()).toHaveText("Top-up successful");
  // Listening starts before the request is released, since the answer could otherwise arrive
  // unnoticed.
  const confirmed = page.waitForResponse("**/pay/wx/status/*");
  confirm();
  await confirmed;
  await expectBalance(phone, 400);
  // Both the recharge page and the points page have had a confirmed payment in hand, yet the
  // credit may be requested just once.
  expect(credits).toBe(1);
});

test("points that are paid for while the phone has closed the app arrive after the restart", async ({ phone, page }) => {
  await phone.start({ user: "13800001225" });
  await phone.open(`/${rechargePage}`);
  const opened = page.waitForResponse("**/outside/payments/*");
  await tapUntil(phone, "Buy Now", "Pay");
  // The sheet's own address is kept, because the payment is completed through it after the reload
  // has closed the sheet.
  const address = (await opened).url();
  await page.reload();
  expect((await page.request.post(address)).ok()).toBe(true);
  await phone.shows("pages/pure_music/pure_music");
  await phone.open(`/${pointsPage}`);
  await expect(phone.toast()).toHaveText("Top-up successful");
  await expectBalance(phone, 400);
});

test("a payment that is left while it is prepared opens no sheet, and its button waits for it", async ({ phone, page }) => {
  await phone.start({ user: "13800001226" });
  await phone.open(`/${rechargePage}`);
  let answer = () => undefined as void;
  // answer does nothing until the request reaches this handler and replaces it with the resolver,
  // so it has to be called after the tap.
  await page.route("**/pay/wx/createOrder", (route) => new Promise<void>((resolve) => (answer = resolve)).then(() => route.continue()), {
    times: 1,
  });
  const buyNow = page.getByRole("button", { name: "Buy Now" });
  await buyNow.click();
  await expect(page.getByText("Preparing payment")).toBeVisible();
  await phone.systemBack();
  await expect(page.getByText("Preparing payment")).toBeHidden();
  // The order is still pending although its mask is gone; a second tap now would start another
  // one.
  await expect(buyNow).toBeDisabled();
  answer();
  await expect(buyNow).toBeEnabled();
  // The order that was given up has been answered by now and must not bring up its sheet.
  await expect(button(phone, "Pay")).toHaveCount(0);
  await buy(phone, "Pay");
  await expect.poll(() => serverBalance(phone)).toBe(400);
});

test("an in-app purchase says which step has failed", async ({ phone, page }) => {
  await phone.start({ platform: "ios", user: "13800001230" });
  for (const [fault, toast] of [
    ["noChannel", "In-app purchases aren't available on this device"],
    ["products", "Order failed. Please try again."],
    ["order", "Order failed. Please try again."],
  ]) {
    // Ending in undefined keeps the page's state object from being sent back as the result.
    await page.evaluate((purchaseFault) => Object.assign(globalThis.phone.state, { purchaseFault }) && undefined, fault);
    await phone.open(`/${rechargePage}`);
    await button(phone, "Buy Now").click();
    await expect(phone.toast()).toHaveText(toast!);
    // Two faults in a row give the same words, so the old toast has to vanish before it could be
    // taken for the next.
    await expect(page.getByText(toast!)).toBeHidden();
    await phone.systemBack();
  }
});

test("the wheel stops on the prize that the server drew, and a share earns a draw", async ({ phone, page }) => {
  await phone.start({ user: "13800001240" });
  await phone.open("/pages/wexlo-luckydraw/wexlo-luckydraw?activityId=10");
  const draws = page.locator(".draws b");
  const stock = page.getByRole("heading", { name: "Prizes left" }).locator("b");
  await expect(page.locator(".disc li")).toHaveCount(8);

  // Two draws, starting with 3 and then 2 left, which leaves 1 for the share to raise.
  for (const left of [3, 2]) {
    await expect(draws).toHaveText(String(left));
    const before = Number(await stock.innerText());
    await button(phone, "Spin").click();
    const result = page.getByRole("dialog", { name: "Your Result" });
    await result.waitFor();
    const [drawn] = (await phone.ask("/activity/10/getUserRecords")).data;
    await expect(result.locator("img")).toHaveAttribute("src", drawn.prizeImage);
    const topmost = (pictures: HTMLImageElement[]) =>
      pictures.toSorted((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)[0]!.src;
    expect(await page.locator(".disc img").evaluateAll(topmost)).toBe(drawn.prizeImage);
    // A stock of 50 becomes 49 after a real prize and stays 50 after a thank-you.
    await expect(stock).toHaveText(String(drawn.isThankYou ? before : before - 1));
    await button(phone, "Close").click();
  }

  await button(phone, "Go").click();
  await button(phone, "WeChat Moments").click();
  await expect(page.getByText("Share with Friends (1/1)")).toBeVisible();
  // The loop left 1 draw and the share adds 1.
  await expect(draws).toHaveText("2");
  await expect(button(phone, "Go")).toHaveCount(0);
});
