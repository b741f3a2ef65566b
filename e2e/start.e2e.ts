/*
 * Checks which page the app arrives at when it starts, and that nothing leads round a page that
 * has to come first. The conditions are set before a start or a reload: first start, maintenance,
 * youth mode, a link, an ended session or a script that doesn't load. Then the tests try the ways
 * out, such as back, a return to the app or another tap, and look at the page that is shown.
 * Storage outlives a reload, so a reload serves as the next start of the same phone. Two further
 * tests look at the size of text and fields.
 */
import { expect, test } from "./phone";

const landing = "pages/pure_music/pure_music";
const guide = "pages/guide/splash-guide";

test("a first start leads through the splash guide, the next one straight to the landing tab", async ({ phone }) => {
  await phone.start({ firstStart: true });
  await phone.shows(guide);
  const pager = phone.route(guide).locator(".pictures");
  for (const position of ["1/3", "2/3", "3/3"]) {
    await expect(phone.page.getByText(position)).toBeVisible();
    // Three pictures need two swipes, so the loop ends before a third one.
    if (position === "3/3") break;
    await pager.hover();
    const box = (await pager.boundingBox())!;
    await phone.page.mouse.move(320, box.height / 2);
    await phone.page.mouse.down();
    // The mouse goes 280 px to the left in steps, so that the pager sees a swipe and not a single
    // jump.
    await phone.page.mouse.move(40, box.height / 2, { steps: 5 });
    await phone.page.mouse.up();
  }
  await phone.page.getByRole("button", { name: "开启美学音乐创作" }).click();
  await phone.shows(landing);
  await phone.page.reload();
  await phone.shows(landing);
});

test("the country of the first start chooses the language", async ({ phone }) => {
  // Language and country disagree on purpose: the English "Skip" can only come from the country.
  await phone.start({ firstStart: true, language: "zh-Hans", country: "US" });
  await expect(phone.page.getByRole("button", { name: "Skip" })).toBeVisible();
});

test("maintenance shows the update page until it is over", async ({ phone }) => {
  await phone.control({ maintenance: true });
  await phone.start();
  const refresh = phone.page.getByRole("button", { name: "Refresh Now" });
  await refresh.click();
  await expect(phone.page.getByRole("status")).toHaveText(/Updating/);
  await phone.systemBack();
  // Neither back nor a return to the app may lead away from the update page while maintenance
  // lasts.
  await phone.moveApp(true);
  await phone.shows("pages/guide/update-page");
  await phone.control({ maintenance: false });
  // A single tap may not bring the result, so tap and check are repeated together. The short limit
  // of 300 ms keeps the rounds quick.
  await expect(async () => {
    await refresh.click();
    await expect(phone.page.getByRole("status")).toHaveText(/completed/, { timeout: 300 });
  }).toPass();
  await phone.shows(landing);
});

test("a link with a picture opens it once; back leads into the app", async ({ phone }) => {
  // The picture's address is percent-encoded: %2Fmedia%2Fphotos%2F7.png becomes
  // /media/photos/7.png. The parameter after it must not end up in the address.
  await phone.start({ link: "vornel://tag?imgurl=%2Fmedia%2Fphotos%2F7.png&x=1" });
  const picturePage = phone.route("pages/nfc-page/nfc-page");
  await expect(picturePage.locator("img")).toHaveAttribute("src", "/media/photos/7.png");
  await picturePage.getByRole("button", { name: "Back" }).click();
  await phone.shows(landing);
});

test("in youth mode the app starts on the youth home, and back doesn't lead past it", async ({ phone }) => {
  const youthHome = "pages/personal-info/youth-mode/youth-home";
  await phone.start();
  await phone.page.evaluate(() => localStorage.setItem("app:youth-mode", JSON.stringify("1234")));
  await phone.page.reload();
  await phone.shows(youthHome);
  await phone.systemBack();
  await phone.moveApp(true);
  await phone.shows(youthHome);
  // It isn't enough that the landing tab is hidden. It must not exist beneath the youth home,
  // where back could reach it.
  await expect(phone.route(landing)).toHaveCount(0);
});

for (const [gate, route] of [
  ["maintenance", "pages/guide/update-page"],
  ["youth mode", "pages/personal-info/youth-mode/youth-home"],
] as const) {
  test(`a session that has ended opens no way past ${gate}`, async ({ phone, page }) => {
    await phone.start({ user: "13800000075" });
    await phone.control({ maintenance: gate === "maintenance" });
    await page.evaluate((isYouth) => {
      // The stored values are JSON, so the inner quotes are needed. Both are overwritten, which
      // leaves the app no usable session after the reload.
      for (const key of ["userInfo", "refresh_token"]) localStorage.setItem(`app:${key}`, '"dead"');
      // Here youth mode is stored as an object with a password, while the test above stores a
      // plain string. The app has to start on the youth home with either.
      if (isYouth) localStorage.setItem("app:youth-mode", JSON.stringify({ password: "1234" }));
    }, gate === "youth mode");
    await page.reload();
    // The user disappears from storage once the app has noticed the ended session. Only from then
    // on could a login page come, so the wait below starts here.
    await expect.poll(phone.storedUser).toBeNull();
    // Long enough for the login page, whose way back is the landing tab, to come.
    await page.waitForTimeout(1000);
    await phone.shows(route);
  });
}

test("an iPhone's fields are large enough that it doesn't zoom, and text grows with the browser's font size", async ({ phone, page }) => {
  await phone.start({ platform: "ios" });
  await phone.open("/pages/front/login");
  const field = phone.route("pages/front/login").locator("input").first();
  // Safari on the iPhone zooms in on a focused field whose text is smaller than 16px.
  await expect(field).toHaveCSS("font-size", "16px");
  const title = phone.route("pages/front/login").getByRole("heading").first();
  const size = () => title.evaluate((element) => Number.parseFloat(getComputedStyle(element).fontSize));
  const before = await size();
  await page.addStyleTag({ content: "html { font-size: 20px }" });
  // From the usual 16px, the root grows by 4px. The title is expected to follow with three
  // quarters of that, 3px.
  expect(await size()).toBe(before + 3);
});

test("a field that grows with its text shows all of it on an iPhone", async ({ phone }) => {
  await phone.start({ platform: "ios" });
  await phone.open("/pages/suggestions-feedback/suggestions-feedback");
  const field = phone.route("pages/suggestions-feedback/suggestions-feedback").getByRole("textbox").first();
  await field.fill("The sound stops when I turn the phone. ".repeat(12));
  // The difference is the height of the text that is cut off. It is polled because the field may
  // grow only after the input.
  await expect.poll(() => field.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBe(0);
});

test("a share asks its question when the start and the maintenance are over", async ({ phone, page }) => {
  await phone.start();
  await phone.copy('VORNEL_CLOUD_SHARE:{"shareCode":"rainwood","extractCode":"7788"}');
  await phone.control({ maintenance: true });
  let answer = () => {};
  // The promise runs its function at once, so `answer` is already the real resolver when the route
  // is set up.
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  // Holding back this reply keeps the start unfinished for as long as the test wants. Once it is
  // answered, later requests pass without delay.
  await page.route("**/system/maintenance", async (route) => {
    await isAnswered;
    await route.continue();
  });
  await page.reload();
  // The app looks for shares after 1.8 s.
  await page.waitForTimeout(2500);
  await phone.shows("pages/guide/guide");
  // By now the app has had time to look for shares, so a missing question means that it is being
  // held back and not just late.
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
  answer();
  await phone.shows("pages/guide/update-page");
  await page.waitForTimeout(500);
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
  await phone.control({ maintenance: false });
  await page.getByRole("button", { name: "Refresh Now" }).click();
  await phone.shows(landing);
  await expect(page.getByRole("alertdialog")).toBeVisible();
});

test("a start whose next page can't be loaded offers to try again", async ({ phone, page }) => {
  phone.expectError(/splash-guide|ERR_FAILED/);
  await page.route(/splash-guide.*\.js/, (route) => route.abort());
  await page.goto(`${phone.address}/?platform=android&language=en`);
  const retry = page.getByRole("button", { name: /Retry|重试/ });
  await expect(retry).toBeVisible();
  // The pattern must stay the same as the one given to `page.route`, or the script would remain
  // blocked and the retry would fail again.
  await page.unroute(/splash-guide.*\.js/);
  await retry.click();
  await phone.shows(guide);
});

test("a page whose script was lost says so, and further taps ask once whether to restart the app", async ({ phone, page }) => {
  const about = "pages/about/about";
  phone.expectError(/about|ERR_FAILED/);
  // Blocked before the start, so the script can't have been loaded ahead of the first tap.
  await page.route(/about-.*\.js/, (route) => route.abort());
  await phone.start();
  await phone.open(`/${about}`);
  await expect(phone.toast()).toContainText(/network/i);
  const question = page.getByRole("alertdialog", { name: "This page can't be loaded. Restart the app?" });
  // Three more taps must lead to one question. A click on a locator that matches several dialogs
  // fails, and after Cancel none may be left waiting.
  for (let tap = 0; tap < 3; tap += 1) await phone.open(`/${about}`);
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect(question).toHaveCount(0);
  await phone.open(`/${about}`);
  // The wait is set up before the tap that restarts the app, as the load could otherwise be over
  // before anyone listens.
  const restart = page.waitForEvent("load");
  await question.getByRole("button", { name: "Confirm" }).click();
  await restart;
  await page.unroute(/about-.*\.js/);
  await phone.shows("pages/pure_music/pure_music");
  await phone.open(`/${about}`);
  await phone.shows(about);
});
