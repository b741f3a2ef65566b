/*
 * Follows a lottery from both sides: what a visitor or user does in the app, and what the
 * organiser does on the server through `host`. The first test passes an invitation between two
 * visitors by way of the clipboard. The last takes a ticket through check-in, draw, address,
 * shipping and receipt, where each step needs the state left by the one before. Its draw has
 * already happened on the server when the page opens, and the page gets an older answer so that
 * its countdown can be watched.
 */
import dayjs from "dayjs";
import type { VenueStage } from "../api/activities";
import { type Phone, button, expect, tapTo, test } from "./phone";

const lottery = "pages/activity/lottery-code";
const prizeList = "pages/activity/prize-list";
const register = "pages/front/register";
const addressBook = "pages/index/address-delivery/address-delivery";

const host = (phone: Phone, path: string) => phone.page.request.post(`${phone.address}/stand-in/lottery/${path}`);

/**
 * Expects the register page to be open already. It returns once that page is gone, so the caller
 * can go on with the page that lies below.
 */
async function registerAs(phone: Phone, number: string) {
  const form = phone.route(register);
  await form.getByLabel("+86").fill(number);
  await button(form, "Get Code").click();
  // The code can be read only after "Get Code" has made the server issue one, hence the order of
  // these steps.
  await form.getByLabel("Verify").fill(await phone.code());
  await form.getByLabel("PWD").fill("seven seas");
  await form.getByLabel("Confirm Password").fill("seven seas");
  await button(form, "Register").click();
  await expect(form).toHaveCount(0);
}

test("a visitor registers for a code, and gets another when an invited friend registers", async ({ phone }) => {
  await phone.start();
  await phone.open(`/${lottery}?activityId=1`);
  const page = phone.route(lottery);
  await tapTo(phone, button(page, "Register"), register);
  await registerAs(phone, "13900002311");
  await expect(page.locator(".ticket")).toHaveCount(1);
  await expect(page).toContainText("1/1");
  await button(page, "Invite").click();
  await button(phone.page.locator("#system"), "Copy").click();
  // Copying may finish a little after the tap, so the clipboard is polled until the invitation's
  // marker appears, and only then read.
  await expect.poll(() => phone.page.evaluate(() => globalThis.phone.state.clipboard)).toContain("【参与活动】");
  const message = await phone.page.evaluate(() => globalThis.phone.state.clipboard);

  await phone.start();
  await phone.copy(message);
  // The app is sent away and brought back after the copy, and the offer to register is expected on
  // its return.
  await phone.moveApp(false);
  await phone.moveApp(true);
  await tapTo(phone, button(phone.route("pages/pure_music/pure_music"), "Register Now"), register);
  await registerAs(phone, "13900002312");
  // The test never opens the lottery for the friend: registering through the invitation has to
  // lead there by itself.
  await phone.shows(lottery);

  await phone.logIn("13900002311");
  // One ticket is the user's own from registering, the second was earned by the friend's
  // registration.
  await expect(page.locator(".ticket")).toHaveCount(2);
});

test("a visitor who opens My Prizes is asked to log in, without an error", async ({ phone }) => {
  await phone.start();
  await phone.open("/pages/activity/list");
  await button(phone.route("pages/activity/list"), "My Prizes").click();
  await phone.shows("pages/front/login");
  // The count is read once, on purpose. An expectation that retries would also pass after an error
  // toast had faded.
  expect(await phone.toast().count()).toBe(0);
});

test("checking in, winning when the countdown ends, and redeeming the prize until it has arrived", async ({ phone }) => {
  await phone.start({ user: "13800002313" });
  const address = { recipientName: "Anna", phone: "13800002313", phoneCode: "+86", street: "First Street", isDefault: 1 };
  await phone.post("/address/insertAdd", { ...address, province: "北京市", city: "北京市", district: "东城区" });
  await phone.open(`/${lottery}?activityId=1`);
  const page = phone.route(lottery);
  await button(page, "Check In").click();
  // The ticket's code is kept so that the winning entry can later be matched to this very ticket.
  const code = await page.locator(".ticket b").innerText();
  await phone.systemBack();
  await expect(page).toHaveCount(0);

  // The page is given the stage as it was before the draw and due in a moment, so that it counts down however slowly it opens.
  await host(phone, `favour/${await phone.storedUser()}`);
  // This has to be read between the two calls to the host: after the draw the server would no
  // longer answer with a stage that is still running.
  const beforeDraw = await phone.ask("/activity/venue/1");
  await host(phone, "draw");
  const running = beforeDraw.data.stages.find(({ status }: VenueStage) => status === 0);
  // Runs when the page asks, not when the route is set up, so a slow start doesn't use up the
  // time. Formatting drops the milliseconds, which leaves between 0.5 and 1.5 seconds: asked at
  // 12:00:00.700, the draw is due at 12:00:02, or 1.3 seconds later.
  function dueSoon() {
    running.drawTime = dayjs().add(1500, "ms").format("YYYY-MM-DD HH:mm:ss");
    return beforeDraw;
  }
  // Just the first request gets the old answer. When the countdown ends and the page asks again,
  // the server's real result comes through.
  await phone.page.route("**/activity/venue/1", (route) => route.fulfill({ json: dueSoon() }), { times: 1 });
  await phone.open(`/${lottery}?activityId=1`);
  await expect(page.getByRole("listitem").filter({ hasText: "You Won" })).toContainText(code, { timeout: 10_000 });

  await tapTo(phone, button(page, "My Prizes"), prizeList);
  const prizes = phone.route(prizeList);
  await button(prizes, "Redeem Now").click();
  await button(prizes, "Redeem").click();
  // The stored address is the default one, yet it isn't taken silently: redeeming is refused until
  // the user has chosen.
  await expect(phone.toast()).toHaveText("Choose a shipping address first");
  await tapTo(phone, button(prizes, "Choose a shipping address"), addressBook);
  await phone.route(addressBook).getByText("First Street").click();
  await expect(prizes.getByRole("dialog")).toContainText("Anna，13800002313，First Street");
  // Waits for the address book and for any page still on its way out, so that the next tap meets a
  // prize list at rest.
  await expect(phone.route(addressBook).or(phone.page.locator(".leaving"))).toHaveCount(0);
  await button(prizes, "Redeem").click();
  await expect(button(prizes, "Contact Support")).toBeVisible();
  await expect(prizes.getByRole("dialog")).toHaveCount(0);

  await host(phone, `prizes/${(await phone.ask("/activity/venue/myPrizes")).data[0].recordId}/ship`);
  // The prize was shipped on the server without the app's knowledge, so the list is pulled down to
  // reload it. The finger moves 200 pixels in 8 steps of 25, because a single jump would hardly
  // pass for a drag.
  const { x, y } = (await prizes.locator(".prize-card").boundingBox())!;
  await phone.page.mouse.move(x + 50, y + 20);
  await phone.page.mouse.down();
  await phone.page.mouse.move(x + 50, y + 220, { steps: 8 });
  await phone.page.mouse.up();
  await button(prizes, "Confirm Receipt").click();
  await button(phone.page.locator("#screen"), "Confirm").click();
  await expect(prizes.locator(".prize-card")).toContainText("Redeemed");

  // The prize list stays open while the user changes, so this also shows that the first user's
  // prize doesn't linger there.
  await phone.logIn("13800002314");
  await expect(prizes).toContainText("No Prizes Here");
});
