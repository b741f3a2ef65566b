/*
 * Walks the search, tastes, playlist and charts pages as a user would, with real typing, taps and
 * steps back. A test first starts the phone, as a given user or as a visitor, then opens a page by
 * its route and looks for elements inside that route's own frame. Waiting for a route to show
 * separates the steps, so a check doesn't run against the page before. Some answers of the service
 * are replaced on the way, to bring about failures and empty data.
 */
import { button, expect, tapTo, test } from "./phone";

const search = "pages/search-music/search-music";

test("search a word with special characters, find it in the history, and clear the history", async ({ phone }) => {
  await phone.start({ user: "13800000021" });
  await phone.open(`/${search}`);
  const page = phone.route(search);
  // The "&", the space and the "%" have a meaning in a URL, so an unescaped query would arrive cut
  // or changed.
  await page.getByRole("searchbox").fill("R&B 100%");
  await page.getByRole("searchbox").press("Enter");
  await phone.shows("pages/ostrel/musicList");
  await phone.systemBack();
  await expect(page.getByRole("button", { name: "R&B 100%" })).toBeVisible();
  await page.getByRole("button", { name: "Clear all search history" }).click();
  // The question is looked up in the whole window, as it isn't part of the search page's frame.
  // Its last button is the one that confirms.
  await phone.page.getByRole("alertdialog").getByRole("button").last().click();
  await expect(page.getByRole("button", { name: "R&B 100%" })).toHaveCount(0);
});

test("a word from a title finds its songs, those first that begin with it", async ({ phone }) => {
  await phone.start();
  await phone.open(`/${search}`);
  await phone.route(search).getByRole("searchbox").fill("paper");
  await phone.route(search).getByRole("searchbox").press("Enter");
  const found = phone.route("pages/ostrel/musicList").locator(".song-row");
  // A list in toHaveText fixes both number and order: exactly four rows, with the title that has
  // the word further on in last place.
  await expect(found).toHaveText([/^Paper/, /^Paper/, /^Paper/, /^Birds of Paper/]);
});

test("tastes that a visitor chooses are kept after the login, and Explore shows them", async ({ phone }) => {
  await phone.start();
  await phone.open("/pages/index/preference/preference");
  const tastes = phone.route("pages/index/preference/preference");
  for (const taste of ["jazz", "blues"]) await tastes.getByRole("button", { name: taste }).click();
  await tapTo(phone, button(tastes, "Done"), "pages/front/login");
  await phone.logIn("13800000022");
  await phone.systemBack();
  await button(tastes, "Done").click();
  // The second tap on Done, now with a user, closes the page instead of leading to the login
  // again.
  await expect(tastes).toHaveCount(0);
  await phone.open(`/${search}`);
  const tabs = phone.route(search).locator("nav button");
  await expect(tabs).toHaveText([/^Jazz/, /^Blues/, /^More/]);
});

test("a double tap on a recommended playlist opens it once", async ({ phone }) => {
  const playlist = "pages/ostrel/music-list/music-list";
  await phone.start();
  await phone.open(`/${search}`);
  // Both clicks run in one go inside the browser, so the page has no time to move away between
  // them.
  await phone
    .route(search)
    .locator(".featured")
    .evaluate((card: HTMLElement) => [card.click(), card.click()]);
  await phone.shows(playlist);
  // A single step back has to reach the search page. A playlist opened twice would still be in
  // front.
  await phone.systemBack();
  await phone.shows(search);
});

test("charts that fail to load can be retried, and null dictionaries leave the tastes page its arrow", async ({ phone }) => {
  const [charts, tastes] = ["pages/ostrel/rankingList", "pages/index/preference/preference"];
  await phone.start();
  // Just the first request fails, so Retry gets the real answer.
  await phone.page.route("**/api/charts/**", (route) => route.fulfill({ json: { code: 500 } }), { times: 1 });
  await phone.open(`/${charts}`);
  await phone.route(charts).getByRole("button", { name: "Retry" }).click();
  await expect(phone.route(charts).locator(".chart").first()).toBeVisible();

  // A success code with null data is a different case from a failed request, and it stays in force
  // to the end of the test.
  await phone.page.route("**/dict/**", (route) => route.fulfill({ json: { code: 200, data: null } }));
  await phone.open(`/${tastes}`);
  await expect(phone.route(tastes).getByRole("button", { name: "Retry" }).first()).toBeVisible();
  await phone.route(tastes).getByRole("button", { name: "Back" }).click();
  await phone.shows(charts);
});

test("a visitor finds none of the last user's searches on a page that was left open", async ({ phone }) => {
  const history = phone.route(search).getByRole("heading", { name: "Search History" });
  await phone.start({ user: "13800000691" });
  await phone.post("/search/history", { query: "harbour lights" });
  await phone.open(`/${search}`);
  await expect(history).toBeVisible();
  // The inner quotes keep the stored value valid JSON. The storage changes behind the running app,
  // so the open search page still holds the old user's history until the app notices.
  await phone.page.evaluate(() => ["userInfo", "refresh_token"].forEach((key) => localStorage.setItem(`app:${key}`, '"expired"')));
  await phone.open("/pages/personal-info/my-task/my-task");
  await phone.shows("pages/front/login");
  await phone.systemBack();
  await phone.shows(search);
  await expect(history).toHaveCount(0);
});
