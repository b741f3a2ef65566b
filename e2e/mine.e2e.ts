/*
 * Covers the user's own area: profile, follows and blocks, settings drawer, log-out and expired
 * sessions. Most tests change something on one page and then look at pages that were opened
 * earlier, since those stay alive underneath and could show old data. Where timing matters,
 * answers are faked, failed once or delayed, so that the state in between can be seen. The helpers
 * at the top answer dialogs, read the app's storage and find the feed row in use.
 */
import type { Locator } from "@playwright/test";
import { type Phone, button, expect, inPager, tapTo, test } from "./phone";

const mine = "pages/personal-info/personal-info";
const home = "pages/index/new-index";
const creator = "pages/personal-info/creator-detail";
const relations = "pages/personal-info/user-relation-list/user-relation-list";
const profile = "pages/personal-detail/personal-detail";

const answer = ({ page }: Phone, name: string) => button(page.getByRole("alertdialog"), name).click();
/**
 * Gives the raw text of an entry, or null if there is none; callers parse the JSON themselves. The
 * app's keys carry the prefix "app:".
 */
const stored = ({ page }: Phone, key: string) => page.evaluate((key) => localStorage.getItem(`app:${key}`), key);
/**
 * Rows other than the current one are inert, so this follows the feed as it moves on.
 */
const feedRow = (phone: Phone) => phone.route(home).locator(".row:not([inert]) > .feed-row");

async function openDrawer(phone: Phone) {
  await phone.switchTab(`/${mine}`);
  await button(phone.route(mine), "Settings").click();
  return phone.route(mine).getByRole("dialog");
}

test("a new nickname and picture show on the mine tab, on one's comments and on one's own page", async ({ phone }) => {
  const { page } = phone;
  await phone.start({ user: "13800000301" });
  await phone.switchTab(`/${home}`);
  const comments = phone.route(home).getByRole("dialog");
  // Found by its text and not by its author, so the same locator still fits after the nickname has
  // changed.
  const comment = comments.getByRole("article").filter({ hasText: "Before the change" });
  await button(feedRow(phone), /^Comments/).click();
  await comments.getByRole("textbox").fill("Before the change");
  await button(comments, "Send").click();
  await expect(comment).toBeVisible();
  await phone.systemBack();

  await phone.switchTab(`/${mine}`);
  await tapTo(phone, button(phone.route(mine).locator(".uv-navbar"), "Profile"), profile);
  const form = phone.route(profile);
  await expect(form.getByRole("textbox")).toHaveValue(/^Listener/);
  await form.getByRole("textbox").clear();
  // Typed key by key, as a user would. The name has 16 characters and the checks below expect 15,
  // "Juniper Hartwel", so the field has to stop the last one.
  await form.getByRole("textbox").pressSequentially("Juniper Hartwell");
  await button(form, "Profile picture").click();
  // The wait for the chooser starts together with the tap. Started afterwards, it could miss a
  // chooser that had already opened.
  const [chooser] = await Promise.all([page.waitForEvent("filechooser"), button(form, "Select from Album").click()]);
  await chooser.setFiles("public/static/logo1.png");
  // The old avatar is shown until the chosen file has taken its place. Reading the address before
  // that would make the later checks look for the old picture.
  await expect(form.locator("img")).not.toHaveAttribute("src", /avatars/);
  const picture = `img[src="${await form.locator("img").getAttribute("src")}"]`;
  await button(form, "Save Changes").click();

  async function showsNewProfile(place: Locator) {
    await expect(place.getByText("Juniper Hartwel", { exact: true }).first()).toBeVisible();
    await expect(place.locator(picture).first()).toBeVisible();
  }
  await showsNewProfile(phone.route(mine));
  await phone.switchTab(`/${home}`);
  await button(feedRow(phone), /^Comments/).click();
  await showsNewProfile(comment);
  await phone.open(`/${creator}?id=${await phone.storedUser()}`);
  await showsNewProfile(phone.route(creator));
  // It is the user's own page, so there is nobody to block.
  await expect(button(phone.route(creator), "Block")).toBeHidden();
});

// Both pages edit the same stored profile, one through a text field and the other through tiles,
// so one test body serves them. Each run has its own user.
for (const { route, save, user } of [
  { route: profile, save: "Save Changes", user: "13800000302" },
  { route: "pages/index/preference/preference", save: "Done", user: "13800000303" },
]) {
  test(`${route} saves nothing until it has read what is stored, and keeps what was entered before`, async ({ phone }) => {
    const { page } = phone;
    await phone.start({ user });
    // Collects the address of every PUT request from here on, which is how the test tells a save
    // from a read.
    const saves: string[] = [];
    page.on("request", (request) => {
      if (request.method() === "PUT") saves.push(request.url());
    });
    // The first read fails inside a normal HTTP answer, by its code of 500. Later reads reach the
    // server.
    await page.route("**/system/user/profile", (call) => call.fulfill({ json: { code: 500, msg: "Busy" } }), { times: 1 });
    await phone.open(`/${route}`);
    await expect(phone.toast()).toHaveText("Busy");
    const form = phone.route(route);
    // Locators are looked up when used, so it does no harm that each page has just one of these
    // two.
    const [field, tile] = [form.getByRole("textbox"), form.locator(".group").first().locator(".tile").first()];
    if (route === profile) await field.fill("Juniper");
    else await tile.click();
    // The first tap can't save yet, as the page never learnt what is stored. It repeats the failed
    // read instead, and the wait begins with the tap so that a quick answer isn't missed.
    await Promise.all([page.waitForResponse("**/system/user/profile"), button(form, save).click()]);
    expect(saves).toEqual([]);
    // The read that has now succeeded must not overwrite what the user entered in the meantime.
    if (route === profile) await expect(field).toHaveValue("Juniper");
    else await expect(tile).toHaveAttribute("aria-pressed", "true");
    // With the stored profile known, the same button saves. One PUT is sent and the page closes.
    await button(form, save).click();
    await expect(form).toHaveCount(0);
    expect(saves).toHaveLength(1);
  });
}

test("following and blocking a creator shows in the feed, the lists and the counts", async ({ phone }) => {
  await phone.start({ user: "13800000304" });
  await phone.switchTab(`/${home}`);
  await expect(button(feedRow(phone), "Follow")).toBeVisible();
  await tapTo(phone, feedRow(phone).locator(".author .name"), creator);
  const page = phone.route(creator);
  const fans = page.getByText(/^\d+ Fans$/);
  // Waits for a count that doesn't start with 0, so that a number shown before the data arrives
  // isn't taken as the starting point. From "12 Fans", following must lead to "13 Fans".
  await expect(fans).toHaveText(/^[1-9]/);
  const before = Number.parseInt(await fans.innerText());
  const name = await page.locator(".about h1").innerText();
  await button(page, "Follow").click();
  await expect(fans).toHaveText(`${before + 1} Fans`);

  await tapTo(phone, button(page, /^Play All/), "pages/music-detail-page/music-detail-page");
  // Until the app first writes its position the entry is missing, and the empty object keeps the
  // poll going. A position above 0 proves that the song really plays.
  await expect.poll(async () => JSON.parse((await stored(phone, "schedule")) ?? "{}").currentTime).toBeGreaterThan(0);
  expect(JSON.parse((await stored(phone, "musicInfo"))!).nickName).toBe(name);
  await phone.switchTab(`/${home}`);
  // The feed was loaded before the follow, so its row has to change without being loaded again.
  await expect(button(feedRow(phone), "Follow")).toBeHidden();

  await phone.switchTab(`/${mine}`);
  await tapTo(phone, button(phone.route(mine), "1 Follow"), relations);
  const lists = phone.route(relations);
  await tapTo(phone, button(lists, name), creator);
  await button(page, "Following").click(inPager);
  await button(page, "Block").click();
  await answer(phone, "Block");
  await expect(button(page, "Unblock")).toBeVisible();
  await phone.systemBack();
  // The lists were opened before the block and lay below the creator's page meanwhile. Both counts
  // must have followed the change.
  await expect(lists.getByRole("heading")).toContainText(["People I Follow（0）", "People I Blocked（1）"]);
  // An unfollowed creator keeps a row, though the count is 0, so that the user can follow again at
  // once.
  await expect(button(lists, "Follow")).toBeVisible();
  await lists.getByRole("tab", { name: "Blocked" }).click();
  // The creator now has a row in both lists, and the last one is in the pane of blocked people.
  await expect(button(lists, name).last()).toBeInViewport();
});

test("the next page of follows skips nobody after an unfollow", async ({ phone }) => {
  await phone.start({ user: "13800000305" });
  const userId = await phone.storedUser();
  // The stored user info serves as the authorization header, because these requests go to the
  // server directly and not through the app.
  const authorization = JSON.parse((await stored(phone, "userInfo"))!);
  // Ids 101 to 113 make 13 follows, more than the list loads at first.
  for (let id = 101; id <= 113; id += 1) {
    await phone.page.request.post(`${phone.address}/prod-api/system/relation/follow/${userId}/${id}/true`, { headers: { authorization } });
  }
  await phone.open(`/${relations}?userId=${userId}`);
  const follows = phone.route(relations).locator("section").first();
  await button(follows, "Following").first().click(inPager);
  await expect(follows.getByRole("heading")).toHaveText("People I Follow（12）");
  await follows.evaluate((pane) => pane.scrollBy(0, 1000));
  // After one unfollow the server counts 12, but the unfollowed row stays, so 13 rows are right.
  // If the next page began at a plain offset, everyone after the gap would have moved up by one,
  // and one person would be missing.
  await expect(follows.getByRole("listitem")).toHaveCount(13);
});

test("the drawer clears the cache, and a new language reaches the pages below at once", async ({ phone }) => {
  await phone.start({ user: "13800000306" });
  const drawer = await openDrawer(phone);
  await button(drawer, /^Clear Cache [\d.]+[KM]B$/).click();
  await answer(phone, "Confirm");
  await expect(button(drawer, "Clear Cache 0B")).toBeVisible();

  await tapTo(phone, button(drawer, "English"), "pages/language-select/language-select");
  await phone.page.getByRole("radio", { name: "Simplified Chinese" }).click();
  // The language page is still on top here: the page below must have changed already, not just
  // when the user comes back to it.
  await expect(phone.route(mine)).toContainText("退出登录");
  await phone.systemBack();
  // The first step back left the language page; this one closes the drawer.
  await phone.systemBack();
  await expect(drawer).toBeHidden();
  await expect(button(phone.route(mine), "最近播放")).toBeVisible();
});

test("the drawer that led to another tab is closed when the user returns", async ({ phone }) => {
  await phone.start({ user: "13800000311" });
  const drawer = await openDrawer(phone);
  const tasks = "pages/personal-info/my-task/my-task";
  await tapTo(phone, button(drawer, "My Points"), tasks);
  // This task leads to the home tab while the drawer is still open on the tab left behind.
  await button(phone.route(tasks), "Listen").click();
  await phone.shows(home);
  await button(phone.route(home), "My Account").click();
  await phone.shows(mine);
  await expect(drawer).toBeHidden();
});

test("after a log-out while music plays, the next user sees nothing of the first", async ({ phone }) => {
  await phone.start({ user: "13800000307" });
  await phone.switchTab(`/${mine}`);
  const tab = phone.route(mine);
  await button(tab, "Create").click();
  await tab.getByRole("textbox").fill("Private mornings");
  await button(tab, "Done").click();
  await expect(tab.getByText("Private mornings")).toBeVisible();
  const firstName = await tab.locator(".scene + h1").innerText();
  await phone.switchTab(`/${home}`);
  await button(feedRow(phone), "Follow").click();
  await button(feedRow(phone), /^Add to favorites/).click();
  await expect(button(feedRow(phone), /^Add to favorites/)).toHaveAttribute("aria-pressed", "true");
  await button(feedRow(phone).locator("footer"), "Play").click();
  // The log-out has to come while the position is being written, as that is when a late write
  // could bring the entry back.
  await expect.poll(async () => JSON.parse((await stored(phone, "schedule")) ?? "{}").currentTime).toBeGreaterThan(0);

  await button(await openDrawer(phone), "Log Out").click();
  await answer(phone, "Confirm");
  await phone.shows("pages/front/login");
  // Longer than the position's poll and its delayed writing together.
  await phone.page.waitForTimeout(1500);
  // The key is passed as the message too, so a failure names the entry that was left.
  for (const key of ["user-id", "userInfo", "point", "schedule", "musicInfo"]) expect(await stored(phone, key), key).toBeNull();

  // Nothing of the first user may show even while the second one's data is on its way.
  await phone.logIn("13800000308");
  // With each answer held for a second, whatever shows at first can come only from what the app
  // itself has kept.
  await phone.control({ delay: 1000 });
  await phone.switchTab(`/${mine}`);
  // Read once and not retried, since leftovers would vanish when the new data arrives and a
  // retrying check would then pass. The text content also includes hidden elements.
  const text = await phone.page.locator("#screen").textContent();
  for (const trace of [firstName, "Private mornings", "1 Follow"]) expect(text).not.toContain(trace);
  await phone.switchTab(`/${home}`);
  await expect(button(feedRow(phone), "Follow")).toBeVisible();
  await expect(button(feedRow(phone), /^Add to favorites/)).toHaveAttribute("aria-pressed", "false");
  // A "Play" button means that the first user's song no longer plays.
  await expect(button(feedRow(phone).locator("footer"), "Play")).toBeVisible();
});

// Both cases begin with the same user and differ in who logs in afterwards: the same number finds
// the profile page again, another one lands on the mine tab.
for (const { who, next, returnsTo } of [
  { who: "the same user returns to the page below", next: "13800000309", returnsTo: profile },
  { who: "another user doesn't meet the first one's pages", next: "13800000310", returnsTo: mine },
]) {
  test(`after an expired session ${who}`, async ({ phone }) => {
    await phone.start({ user: "13800000309" });
    await phone.switchTab(`/${mine}`);
    await phone.open(`/${profile}`);
    await expect(phone.route(profile).getByRole("textbox")).toHaveValue(/^Listener/);
    // The session is made to expire by one faked answer, to a request that the creator's page
    // sends. By then the profile page lies below.
    await phone.page.route("**/system/relation/isBlacklisted/**", (call) => call.fulfill({ json: { code: 401 } }));
    await phone.open(`/${creator}?id=102`);
    await phone.shows("pages/front/login");
    await phone.logIn(next);
    await phone.systemBack();
    await expect(phone.route("pages/front/login")).toHaveCount(0);
    await phone.shows(returnsTo);
  });
}
