/*
 * Checks the tab that lists a user's devices, and the brand list from which a model is added. A
 * device gets onto the tab by way of the model list and the pairing page, and its card must
 * survive a reload yet stay hidden from other users. The other tests make the history fail once
 * and count the requests that browsing brands causes.
 */
import { controlRoute, pairingRoute } from "./headset";
import { type Phone, answerPermission, button, expect, inPager, tapTo, test } from "./phone";

const tabRoute = "pages/acoustic/index";
const listRoute = "pages/index/device-list/device-list";

const cards = (phone: Phone) => phone.route(tabRoute).locator(".model-card");
const openTab = (phone: Phone) => phone.page.getByRole("button", { name: "Equipment" }).click();

// Each platform has a user of its own, so a device added in one run can't already stand on the tab
// in the other.
for (const [platform, user] of [
  ["android", "13800013101"],
  ["ios", "13800013102"],
] as const) {
  test(`a Mossane that is added on ${platform} stands on the tab, also after a restart, and only for its user`, async ({ phone, page }) => {
    await phone.start({ platform, user });
    await openTab(phone);
    await button(phone.route(tabRoute), "ADD").click();
    await tapTo(phone, button(phone.route(listRoute), "Vornel Mossane"), pairingRoute, inPager);
    await answerPermission(phone, "Allow");
    // On iOS the headset has to be picked by hand before it connects.
    if (platform === "ios") await button(phone.route(pairingRoute), /Mossane TWS/).click();
    await expect(phone.route(pairingRoute)).toContainText(/Mossane TWS.*86%.*82%/);
    await tapTo(phone, button(phone.route(pairingRoute), "Done"), controlRoute);

    await phone.switchTab(`/${tabRoute}`);
    await expect(cards(phone)).toHaveText([/Vornel Mossane\s*L\s*86%\s*R\s*82%/]);

    await page.reload();
    await openTab(phone);
    // A plain string must match the whole text, so after the restart the card has no battery
    // levels: the device is known but not connected.
    await expect(cards(phone)).toHaveText(["Vornel Mossane"]);

    await phone.logIn("13800013104");
    await expect(phone.route(tabRoute).locator(".add-tile.large")).toBeVisible();
  });
}

test("another user sees nothing of the history, even when their own fails to load", async ({ phone }) => {
  await phone.start({ user: "13800000001" });
  await openTab(phone);
  await expect(cards(phone)).toHaveCount(4);
  // The reply is HTTP 200 with an error code in its body. It is faked once, so "Retry" reaches the
  // real answer.
  await phone.page.route("**/connect/history/app/list*", (route) => route.fulfill({ json: { code: 500, msg: "Not now" } }), { times: 1 });
  await phone.logIn("13800013103");
  await expect(button(phone.route(tabRoute), "Retry")).toBeVisible();
  // The four cards of the first user must be gone although nothing has replaced them.
  await expect(cards(phone)).toHaveCount(0);
  await button(phone.route(tabRoute), "Retry").click();
  await expect(phone.route(tabRoute).locator(".add-tile.large")).toBeVisible();
});

test("a visitor browses the brands, each loaded once, and is asked to log in for a model", async ({ phone, page }) => {
  const asked: string[] = [];
  // Listening starts before the app does, so that no early request is missed.
  page.on("request", (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith("listByBrandAndCategory")) asked.push(`${searchParams.get("brandId")} on ${searchParams.get("supportPlatform")}`);
  });
  await phone.start({ platform: "ios" });
  await phone.open("/pages/index/device-list/brand-list");
  await page.getByRole("button", { name: "R.U.V" }).click();
  // The ratio of 1 demands the whole button in view; a list that is loaded but off screen doesn't
  // pass.
  await expect(button(phone.route(listRoute), "R.U.V Desmaq")).toBeInViewport({ ratio: 1 });
  for (const [brand, model] of [
    ["Vornel", "Vornel Mossane"],
    ["R.U.V", "R.U.V Desmaq"],
  ] as const) {
    await page.getByRole("tab", { name: brand }).click();
    await expect(button(phone.route(listRoute), model)).toBeInViewport({ ratio: 1 });
  }
  // R.U.V is brand 3 and is asked for first, then Vornel as brand 1. Going back to R.U.V adds no
  // third request.
  expect(asked).toEqual(["3 on 1", "1 on 1"]);
  await tapTo(phone, button(phone.route(listRoute), "R.U.V Desmaq"), "pages/front/login", inPager);
});
