/*
 * Checks what the start page puts in front of the user: announcements, the update offer, a notice
 * and the Events card. Server behaviour is arranged before phone.start, by phone.control or by
 * answering requests in the browser, because the start itself loads these things. Announcements
 * form a queue that shows one dialog at a time and must hold still while another page is open.
 */
import { button, expect, tapTo, test } from "./phone";

test("announcements follow one another, and a card opens what it shows", async ({ phone }) => {
  await phone.control({ announcements: true, offersUpdate: true });
  await phone.start();
  const dialog = phone.route("pages/pure_music/pure_music").getByRole("dialog");
  for (const text of ["New Version", "Player page, redrawn", "Short maintenance", "Points every day"]) {
    // Exactly one dialog at each step, so the next announcement may not be stacked on the one
    // still open.
    await expect(dialog).toHaveCount(1);
    await expect(dialog).toContainText(text);
    await phone.page.getByRole("button", { name: "Close" }).click();
  }
  await expect(dialog).toHaveCount(0);
  await phone.page.getByRole("button", { name: "Brand Feast" }).click();
  await phone.shows("pages/news/news");
});

test("announcements wait while the user is on another page", async ({ phone, page }) => {
  await phone.control({ announcements: true });
  await phone.start();
  await phone.copy("VornelMusic 【参与活动】AB12//");
  const dialog = phone.route("pages/pure_music/pure_music").getByRole("dialog");
  await expect(dialog).toContainText("Player page, redrawn");
  // In one step, since the next announcement comes soon.
  const card = await button(page.locator("#screen"), "Brand Feast").elementHandle();
  await button(page.locator("#screen"), "Close").evaluate((close: HTMLElement, card) => {
    close.click();
    (card as HTMLElement).click();
  }, card);
  await phone.shows("pages/news/news");
  await phone.systemBack();
  // The queue goes on only after the return. The same holds below, where "Register Now" uses up
  // its announcement and the next one waits behind the register page.
  await expect(dialog).toContainText("Short maintenance");
  await button(page.locator("#screen"), "Close").click();
  await button(dialog, "Register Now").click();
  await phone.shows("pages/front/register");
  await phone.systemBack();
  await expect(dialog).toContainText("Points every day");
});

test("a new version leads to the phone's store, and without one the app says that it is up to date", async ({ phone }) => {
  await phone.control({ offersUpdate: true });
  await phone.start();
  await phone.page.getByRole("button", { name: "Update" }).click();
  await expect(phone.page.getByText("market://details")).toBeVisible();
  await phone.page.getByRole("button", { name: "Back to VornelMusic" }).click();

  // Changed while the app is running, so the About page has to ask again and not reuse the answer
  // from the start.
  await phone.control({ offersUpdate: false });
  await phone.open("/pages/about/about");
  await phone.route("pages/about/about").getByRole("button", { name: "Check for updates" }).click();
  await expect(phone.page.getByText("latest version")).toBeVisible();
});

test("a notice's HTML can't cover the app", async ({ phone }) => {
  // If its style were kept, this link would be fixed over the whole window, above the dialog's
  // Close button.
  const noticeContent = '<a href="https://evil.example" style="position: fixed; inset: 0; z-index: 99999">Session expired</a><p>News</p>';
  await phone.page.route("**/notice/**", (route) =>
    route.fulfill({ json: { code: 200, rows: [{ noticeTitle: "Hello", noticeContent }] } }),
  );
  await phone.start();
  const dialog = phone.page.getByRole("dialog", { name: "Hello" });
  await expect(dialog).toContainText("Session expired");
  // This click is the real check: Playwright won't click a button while another element would
  // receive the pointer, so a covered Close fails after five seconds.
  await dialog.getByRole("button", { name: "Close" }).click({ timeout: 5000 });
  await expect(dialog).toHaveCount(0);
});

test("the Events card works again after a start that could not load the event", async ({ phone }) => {
  // Just the first request fails; later ones reach the server.
  await phone.page.route("**/activity/list*", (route) => route.fulfill({ json: { code: 500, msg: "Busy" } }), { times: 1 });
  // The toast may be gone by the time the start is over.
  await Promise.all([phone.page.getByRole("status").getByText("Busy").waitFor(), phone.start()]);
  await phone.switchTab("/pages/index/new-index");
  // Coming back to the tab must request the event again. The wait starts together with the switch
  // so that a quick answer isn't missed.
  await Promise.all([phone.page.waitForResponse("**/activity/list*"), phone.switchTab("/pages/pure_music/pure_music")]);
  await tapTo(phone, button(phone.route("pages/pure_music/pure_music"), "Events"), "pages/activity/lottery-code");
  await expect(phone.route("pages/activity/lottery-code")).toContainText("Draw time");
});
