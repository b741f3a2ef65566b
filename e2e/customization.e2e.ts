/*
 * Orders custom earphones end to end: from the product page through a wizard of five steps to the
 * summary, the form and the finished order, and separately by a shared design. The tests compare
 * the choices made in the wizard with the prices and texts on later pages. Locators of a page are
 * kept in variables and used again after the page has been left and reopened.
 */
import type { Locator, Route } from "@playwright/test";
import { type Phone, button, expect, test } from "./phone";

const routes = {
  product: "pages/index/panel-customization/panel-customization",
  wizard: "pages/index/customization/customization",
  summary: "pages/index/panel-params/panel-params",
  form: "pages/index/pay-detail/pay-detail",
  dealers: "pages/index/address-map/address-map",
  orders: "pages/personal-info/order-list/order-list",
  order: "pages/personal-info/order-list/order-detail/order-detail",
};

/**
 * Taps, waits until the route is in front and returns its page, so that the next step can't act on
 * the page before.
 */
async function reach(phone: Phone, target: Locator, route: string) {
  await target.click();
  await phone.shows(route);
  return phone.route(route);
}

const choose = (place: Locator, name: string) => place.getByRole("radio", { name }).click();
const openTab = (place: Locator, name: string) => place.getByRole("tab", { name }).click();
const next = (wizard: Locator) => button(wizard, "Next").click();

test("from the entry page through the wizard to an order among the custom orders, on a phone without WebGL", async ({ phone, page }) => {
  // This runs before the scripts of the page at each load, so it must be registered before the app
  // starts. Asking for any context but 2d then gives null, as on a phone without WebGL.
  await page.addInitScript(() => {
    const { getContext } = HTMLCanvasElement.prototype;
    HTMLCanvasElement.prototype.getContext = new Proxy(getContext, {
      // Reflect.apply hands on the canvas as "this", without which the original method would
      // throw.
      apply: (target, canvas, args) => (args[0] === "2d" ? Reflect.apply(target, canvas, args) : null),
    });
  });
  // The error is expected here and must be announced before it occurs.
  phone.expectError(/Error creating WebGL context/);
  await phone.start({ platform: "ios", user: "13800001801" });
  const data = {
    recipientName: "Anna",
    phone: "13800001801",
    province: "北京市",
    city: "北京市",
    district: "东城区",
    street: "First Street",
  };
  // The address is stored on the server first, because the order form is expected to show it
  // without any typing.
  await phone.post("/address/insertAdd", data);

  await phone.open("/pages/index/index");
  const product = await reach(phone, button(phone.route("pages/index/index"), "Custom Earphones"), routes.product);
  const wizard = await reach(phone, button(product, "Customize Now"), routes.wizard);
  await expect(wizard.getByRole("alert")).toContainText("The 3D preview can't be shown");
  await openTab(wizard, "Studio");
  await choose(wizard, "Linea 6");
  await next(wizard);
  await openTab(wizard, "Custom-Molded");
  await wizard.getByRole("textbox").fill("13912345678");
  await next(wizard);
  await openTab(wizard, "Own picture");
  // Finishing early must be refused with the name of the step that lacks something: a picture of
  // one's own was chosen, but none added.
  await button(wizard, "Finish Design").click();
  await expect(phone.toast()).toHaveText("Step 3, Faceplate: upload a picture");
  const [chooser] = await Promise.all([page.waitForEvent("filechooser"), button(wizard, "Add Photo").click()]);
  // The promise is fulfilled with the route itself, so the upload hangs until the test continues
  // it.
  const upload = new Promise<Route>((hold) => void page.route("**/common/upload", hold));
  await chooser.setFiles("public/static/logo1.png");
  const slowUpload = await upload;
  // The wizard has to move on while the upload is still running.
  await next(wizard);
  await slowUpload.continue();
  await expect(button(wizard, "Share")).toBeVisible();
  await choose(wizard, "Clear");
  await next(wizard);
  await openTab(wizard, "Letters");
  // Four letters are typed one by one, but only three are kept: the order below shows ANN.
  await wizard.getByLabel("Left").pressSequentially("ANNA");
  await wizard.getByLabel("Right").fill("B");

  const summary = await reach(phone, button(wizard, "Finish Design"), routes.summary);
  // The parts add up to the total below: 3280 + 500 + 300 + 60 + 60 = 4200.
  await expect(summary.locator(".price")).toHaveText(["￥3280", "￥500", "￥300", "￥60", "￥60"]);
  await expect(summary).toContainText("Total：￥4200");
  const form = await reach(phone, button(summary, "Confirmation"), routes.form);
  await expect(form).toContainText("北京市东城区First Street");
  await button(form, "Use My Number").click();
  await expect(form.getByLabel("Contact Phone")).toHaveValue("13800001801");
  const dealers = await reach(phone, button(form, /Choose a dealer/), routes.dealers);
  await choose(dealers, "Pine Wind Audio");
  // Choosing a dealer leads back to the form by itself, with no back press.
  await expect(form).toContainText("9 Lakeside Lane");
  await reach(phone, button(form, "Place Order"), "pages/index/new-index");

  await phone.open(`/${routes.orders}`);
  const order = await reach(phone, phone.route(routes.orders).getByText("Model: Linea 6"), routes.order);
  // The texts entered in different steps must all reach the order, in this sequence.
  await expect(order.locator(".option-groups span")).toHaveText(["Clear", "ANN", "B", "13912345678"]);
  await expect(order.locator('img[src*="/uploads/"]')).toHaveCount(2);
  await expect(order).toContainText(/Pine Wind Audio.*￥4200.*Anna 138\*{4}1801/);

  // The product arrives after its page is shown.
  await page.route("**/system/customize/list", (route) => phone.shows(routes.product).then(() => route.continue()));
  await phone.open(`/${routes.product}`);
  // The same locator as at the start now finds the newly opened page, which must fill in its data
  // although the answer came late.
  await expect(product).toContainText("Pine Wind Audio");
});

test("a shared design opens for another user with the same choices at the same price", async ({ phone, page }) => {
  await phone.start({ user: "13800001802" });
  await phone.open(`/${routes.wizard}`);
  const wizard = phone.route(routes.wizard);
  await openTab(wizard, "Everyday");
  await next(wizard);
  await next(wizard);
  await openTab(wizard, "Presets");
  await choose(wizard, "Abalone");
  await button(wizard, "Share").click();
  // The shared text is read from the messages of the simulated phone, the latest one that has the
  // design code.
  const message = await page.locator("#system").getByText(/VC#/).last().textContent();
  await button(page.locator("#system"), "Messages").click();

  await phone.start({ user: "13800001803" });
  // The text is copied while the app is away. On its return the app must notice it and offer to
  // open the design.
  await phone.moveApp(false);
  await phone.copy(message!);
  await phone.moveApp(true);
  // The options fail to load at first, to prove that the shared design survives a retry.
  await page.route("**/customOptionList*", (route) => route.fulfill({ json: { code: 500, msg: "busy" } }));
  await reach(phone, button(page.getByRole("alertdialog"), "Open"), routes.wizard);
  await expect(button(wizard, "Retry")).toBeVisible();
  // Without this the retry would get the same failure.
  await page.unroute("**/customOptionList*");
  await button(wizard, "Retry").click();
  // Exactly one radio may be checked. Its 880 is the price of the model alone; the total below,
  // 1240, is 360 more because of the other choices.
  await expect(wizard.getByRole("radio", { checked: true })).toHaveText("Dew ￥880");
  // Without a graphics card, a busy machine takes long to draw the model.
  await expect(wizard.locator(".ot-three")).toHaveAttribute("data-state", "shown", { timeout: 30_000 });
  const sheet = wizard.locator(".selection-sheet");
  // The list of choices lies below the visible part, so the page has to be scrolled before it can
  // be seen.
  await expect(sheet.getByText("Abalone")).not.toBeInViewport();
  await wizard.locator(".page-scroll").evaluate((area) => area.scrollTo(0, area.scrollHeight));
  await expect(sheet.getByText("Abalone")).toBeInViewport();
  await expect(sheet).toContainText("Total：￥1240");
});

test("each quick tap on Next is one step, and one too many does nothing", async ({ phone, page }) => {
  await phone.start();
  await phone.open(`/${routes.wizard}`);
  const wizard = phone.route(routes.wizard);
  // The place is measured once and tapped directly, without the waiting that a click on a locator
  // does. This keeps the taps quick, and the button must not move between steps.
  const { x, y, width, height } = (await button(wizard, "Next").boundingBox())!;
  // The wizard begins at step 1, so four taps lead to step 5 and the fifth must change nothing.
  for (const step of [2, 3, 4, 5, 5]) {
    await page.touchscreen.tap(x + width / 2, y + height / 2);
    await expect(wizard.locator(".step-header h2")).toContainText(`${step}/5`);
  }
  // Leaves time for a wrongly started navigation to show before the route is checked.
  await page.waitForTimeout(400);
  await phone.shows(routes.wizard);
});

test("a visitor who wants to use the number of an account finds the form again behind the login page", async ({ phone }) => {
  await phone.start();
  await phone.open(`/${routes.form}?example=1`);
  const form = phone.route(routes.form);
  // This text is stored nowhere else, so it is still there only if the login page opened above the
  // form and did not replace it.
  await form.getByRole("textbox").last().fill("Ring twice");
  await button(form, "Use My Number").click();
  await phone.shows("pages/front/login");
  await phone.systemBack();
  await phone.shows(routes.form);
  await expect(form.getByRole("textbox").last()).toHaveValue("Ring twice");
});
