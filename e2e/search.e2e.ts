import { expect, test } from "./phone";

const search = "pages/search-music/search-music";

test("search a word with special characters, find it in the history, and clear the history", async ({ phone }) => {
  await phone.start({ user: "13800000021" });
  await phone.open(`/${search}`);
  const page = phone.route(search);
  await page.getByRole("searchbox").fill("R&B 100%");
  await page.getByRole("searchbox").press("Enter");
  await phone.shows("pages/ostrel/musicList");
  await phone.systemBack();
  await expect(page.getByRole("button", { name: "R&B 100%" })).toBeVisible();
  await page.getByRole("button", { name: "Clear all search history" }).click();
  await phone.page.getByRole("alertdialog").getByRole("button").last().click();
  await expect(page.getByRole("button", { name: "R&B 100%" })).toHaveCount(0);
});

test("chosen tastes are kept, and Explore shows them", async ({ phone }) => {
  await phone.start({ user: "13800000022" });
  await phone.open("/pages/index/preference/preference");
  const tastes = phone.route("pages/index/preference/preference");
  for (const taste of ["jazz", "blues"]) await tastes.getByRole("button", { name: taste }).click();
  await tastes.getByRole("button", { name: "Done" }).click();
  await expect(tastes).toHaveCount(0);
  await phone.open(`/${search}`);
  const tabs = phone.route(search).locator("nav button");
  await expect(tabs).toHaveText([/^jazz/, /^blues/, /^more/]);
});
