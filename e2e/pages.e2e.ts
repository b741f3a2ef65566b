/*
 * Checks that every way back from a page leads to the landing page, even when the page failed to
 * render.
 */
import { expect, test } from "./phone";

const landing = "pages/pure_music/pure_music";
const about = "pages/about/about";

test("the bar's arrow, the browser's Back and Escape all lead back", async ({ phone }) => {
  await phone.start();
  // Kept as functions, so that each runs only after its page has been opened.
  const waysBack = [
    () => phone.route(about).getByRole("button", { name: "Back" }).click(),
    () => phone.page.goBack(),
    () => phone.page.keyboard.press("Escape"),
  ];
  for (const goBack of waysBack) {
    await phone.open(`/${about}`);
    await phone.shows(about);
    await goBack();
    await expect(phone.route(about)).toHaveCount(0);
    await phone.shows(landing);
  }
  // Only the landing page is left, so Escape has nothing to close and must leave it in front.
  await phone.page.keyboard.press("Escape");
  await phone.page.getByRole("button", { name: "VornelMusic" }).click();
  await phone.shows(landing);
});

test("a page that throws while rendering still shows its way back", async ({ phone }) => {
  const charts = "pages/ostrel/rankingList";
  phone.expectError(/TypeError/);
  await phone.start();
  // A null in place of a row provokes the TypeError declared above.
  await phone.page.route("**/api/charts/rank", (route) => route.fulfill({ json: { code: 200, data: [null] } }));
  await phone.open(`/${charts}`);
  await phone.route(charts).locator(".failure").getByRole("button", { name: "Back" }).click();
  await phone.shows(landing);
});
