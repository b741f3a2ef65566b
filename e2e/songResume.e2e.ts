/*
 * Checks that a song batch left in storage is taken up again after a reload. Each test starts the
 * app for its own user, stores a batch through `storeBatch` and loads a page afterwards. Both
 * switch `fastAi` on only once the waiting state has been seen, so the result can't arrive before
 * the test is ready for it.
 */
import { type Page, expect } from "@playwright/test";
import { songServicePrefix } from "../api/songService";
import { test } from "./phone";

/** Leaves a running batch in storage, as a submit before a restart does. */
const storeBatch = (page: Page) =>
  page.evaluate(async (prefix) => {
    // This runs in the browser, where the test's own variables don't exist, so the prefix is
    // handed over as an argument. The settings element and the user ID must be there already, so
    // the app has to be started with a user first.
    const { songServiceBaseUrl, songServiceToken } = JSON.parse(document.querySelector("#settings")!.textContent!);
    const userId = localStorage.getItem("app:user-id")!;
    const response = await fetch(`${songServiceBaseUrl}${prefix}/generate`, {
      method: "POST",
      headers: { "x-token": songServiceToken, "x-userId": userId },
      body: JSON.stringify({ inputType: 20, mvVersion: "chirp-v6", title: "Home", prompt: "Home again" }),
    });
    const entry = { ...(await response.json()).data, userId, points: 10, description: "song", songType: 1 };
    localStorage.setItem("app:task-batch", JSON.stringify([entry]));
  }, songServicePrefix);

test("a stored batch is run by one browser tab, and another takes over when that one closes", async ({ phone, page, context }) => {
  await phone.start({ user: "13900161001" });
  await storeBatch(page);
  const first = await context.newPage();
  // The wait is set up before the navigation, or a quick answer could be missed. Its end shows
  // that the first tab is polling before the second one loads.
  const firstPoll = first.waitForResponse(/getState/);
  await first.goto(phone.address);
  await firstPoll;

  await page.reload();
  // One pending request means that the reloaded tab is queued behind a lock. Closing the first tab
  // releases its locks.
  await expect.poll(() => page.evaluate(async () => (await navigator.locks.query()).pending?.length)).toBe(1);
  await phone.control({ fastAi: true });
  await first.close();

  await expect(page.getByText("Your new song is ready")).toBeVisible({ timeout: 20_000 });
  const { rows } = await phone.ask(`/system/song/list?userId=${await phone.storedUser()}`);
  // An array given to `toMatchObject` must also match in length, so a batch that was saved twice
  // would fail here.
  expect(rows).toMatchObject([{ title: "Home" }, { title: "Home" }]);
  expect((await phone.ask("/points/selectUserPoints")).data.availablePoints).toBe(290);
});

test("the mine tab counts the songs of a batch that ends while it is shown", async ({ phone, page }) => {
  await phone.start({ user: "13900161002" });
  await storeBatch(page);
  await page.reload();
  await page.getByRole("button", { name: "My Account" }).click();
  const created = phone.route("pages/personal-info/personal-info").getByRole("button", { name: /Created/ });
  await expect(created).toContainText("0");
  await phone.control({ fastAi: true });
  await expect(created).toContainText("2", { timeout: 20_000 });
});
