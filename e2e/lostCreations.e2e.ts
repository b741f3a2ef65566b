/*
 * Checks that a creation whose reply never reaches the app still takes effect exactly once. Each
 * test brings a form to its last step, only then makes the server lose answers, and submits with a
 * single tap. It then expects the usual sign of success in the app, and one order, one preset or
 * one charge. The order matters: set up any earlier, the loss would hit one of the changes that
 * prepare the test.
 */
import { type Phone, button, expect, test } from "./phone";

/** From here on, the server acts on each change, and its first answer is lost. */
const loseAnswers = (phone: Phone) => phone.control({ loseAnswers: true });

const payDetail = "pages/index/pay-detail/pay-detail";
const dealers = "pages/index/address-map/address-map";
const playerEq = "pages/adjust-page/adjust-page";
const creation = "pages/music_create/music_create";

test("a custom order whose answer is lost is placed once", async ({ phone, page }) => {
  const user = "13800003101";
  await phone.start({ user });
  const place = { province: "北京市", city: "北京市", district: "东城区", street: "First Street" };
  await phone.post("/address/insertAdd", { recipientName: "Anna", phone: user, ...place });
  const entry = (optionId: number, optionValue = "") => ({ optionId, optionValue });
  const customDetail = [entry(141), entry(202), entry(221), entry(26, "A"), entry(27, "B")];
  const design = JSON.stringify({ spuId: "11", customDetail, countPrice: 3060 });
  // The design goes straight into the browser's storage. An app already running could have read
  // that entry before, so the reload makes it start with the design in place.
  await page.evaluate((design) => localStorage.setItem("app:order-param", design), design);
  await page.reload();
  await phone.shows("pages/pure_music/pure_music");
  await phone.open(`/${payDetail}`);
  const form = phone.route(payDetail);
  await button(form, "Use My Number").click();
  await button(form, /Choose a dealer/).click();
  await phone.route(dealers).getByRole("radio", { name: "Pine Wind Audio" }).click();
  await phone.shows(payDetail);

  await loseAnswers(phone);
  await button(form, "Place Order").click();
  await expect(phone.toast()).toHaveText("Order placed successfully");
  // The toast would look the same if a repeated request had placed a second order, so the server's
  // own count decides.
  expect((await phone.ask("/order-main/getOrderListByUserId")).total).toBe(1);
});

test("an EQ preset whose answer is lost is created once", async ({ phone }) => {
  await phone.start({ user: "13800003102" });
  await phone.open(`/${playerEq}`);
  const screen = phone.route(playerEq);
  await button(screen, "Add Custom").click();
  await loseAnswers(phone);
  await button(screen, "Confirm").click();
  await expect(phone.toast()).toHaveText("Added successfully");
  await expect(screen.getByRole("heading", { name: /Custom \d/ })).toHaveCount(1);
});

test("lyrics whose charge gets no answer are kept, and paid once", async ({ phone }) => {
  await phone.control({ fastAi: true });
  await phone.start({ user: "13800003103" });
  await phone.open(`/${creation}`);
  await phone.route(creation).getByRole("tab", { name: "Advanced" }).click();
  const pane = phone.route(creation).locator(".mode-pane:not([inert])");
  // The panes slide when the tab changes. Waiting until this one is almost wholly in view keeps
  // the next taps from landing on a moving target.
  await expect(pane).toBeInViewport({ ratio: 0.99 });
  await pane.getByRole("radio", { name: "Island Echo" }).click();
  await button(pane, "Next").click();
  await pane.getByLabel("Song Name").fill("Harbour");
  await pane.getByPlaceholder("Enter your inspiration").fill("walking home along the water");
  await loseAnswers(phone);
  await button(pane, "Generate").click();
  await expect(pane.getByPlaceholder("Enter lyrics")).toHaveValue(/walking home along the water/i);
  // A user who has spent nothing holds 300 points, as the song picker's test shows. So 298 means
  // one charge of 2, while a second charge would have left 296.
  expect((await phone.ask("/points/selectUserPoints")).data.availablePoints).toBe(298);
});
