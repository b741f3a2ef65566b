/*
 * Tests the simulator around the app: its side panel, its mouse and keyboard input, its language
 * and the settings the page is served with. Actions on the panel are checked by their effect
 * inside the phone, which shows that the two are connected. The window is a desktop one without
 * touch, and the mouse positions below rely on its size. Some tests change the size or open the
 * address directly, where the usual start would hide what is being tested.
 */
import { expect, test } from "./phone";

const landing = "pages/pure_music/pure_music";
const agreement = "pages/agreement/agreement";

// Applies to the whole group. Half of 1366 is 683, the x at which the mouse meets the phone in the
// middle of the window.
test.use({ viewport: { width: 1366, height: 657 }, hasTouch: false });

test("the app speaks the browser's language, and follows the panel and the address", async ({ phone, page }) => {
  const language = page.locator("html");
  // Opened by its address and not through phone.start, which can choose a language itself.
  await page.goto(phone.address);
  await page.getByRole("button", { name: "Skip" }).click();
  await expect(language).toHaveAttribute("lang", "en");

  await page.getByRole("combobox", { name: "Language" }).selectOption("zh-Hans");
  await expect(page.getByRole("button", { name: "品牌盛宴" })).toBeVisible();
  await expect(language).toHaveAttribute("lang", "zh-Hans");

  // The language in the address wins over the Chinese chosen in the panel just before.
  await page.goto(`${phone.address}/?language=en`);
  await expect(page.getByRole("button", { name: "Brand Feast" })).toBeVisible();

  await page.getByLabel("True first start").check();
  await page.getByRole("button", { name: "Reinstall" }).click();
  // 跳过 is the Skip button in Chinese. The same browser got an English one at the first visit, so a
  // true first start doesn't follow the browser's language.
  await expect(page.getByRole("button", { name: "跳过" })).toBeVisible();
});

test("the panel opens a page, whose web view takes a mouse drag and Escape", async ({ phone, page }) => {
  await phone.start();
  await page.getByLabel("Search pages").fill("login agreement");
  await page.getByRole("link", { name: "agreement?mode=2" }).click();
  // The page has to be at rest before the mouse is used, since the drag goes to fixed points in
  // the window.
  await expect(phone.route(agreement)).toHaveClass(/resting/);
  const heading = page.frameLocator("iframe").getByRole("heading", { level: 1 });
  await expect(heading).toBeInViewport();

  await page.mouse.move(683, 550);
  await page.mouse.down();
  // Playwright's own drag waits for a timer in every frame, which never fires in a sandbox without scripts.
  const session = await page.context().newCDPSession(page);
  // The pointer goes up from 550 to 250, which scrolls the content by up to 300 px and takes the
  // heading out of view. Awaiting each event keeps them in order.
  for (const y of [500, 400, 250]) await session.send("Input.dispatchMouseEvent", { type: "mouseMoved", x: 683, y, button: "left" });
  await page.mouse.up();
  await expect(heading).not.toBeInViewport();
  // The web view was used last, and Escape must still reach the phone and close the page.
  await page.keyboard.press("Escape");
  await phone.shows(landing);
});

test("the panel's Log in shows at once on the page in front, and closes the login page; Escape leads back from the panel too", async ({
  phone,
  page,
}) => {
  const account = phone.route("pages/personal-info/personal-info");
  const logIn = page.getByRole("button", { name: "Log in", exact: true });
  await phone.start();
  await phone.switchTab("/pages/personal-info/personal-info");
  await logIn.click();
  await expect(page.getByText("Robin Vale is logged in")).toBeVisible();
  await expect(account.getByText("Robin Vale")).toBeVisible();
  // The page in front is refreshed where it is. A second copy on the stack would make this 2.
  await expect(account).toHaveCount(1);

  await phone.start();
  await phone.open("/pages/front/login");
  await logIn.click();
  await phone.shows(landing);

  await phone.open("/pages/about/about");
  // The click puts the focus into the panel's search field, from where Escape must still work as
  // the phone's back key.
  await page.getByLabel("Search pages").click();
  await page.keyboard.press("Escape");
  await phone.shows(landing);
});

test("in a narrow window, Escape and a tap beside it close the panel first", async ({ phone, page }) => {
  await page.setViewportSize({ width: 800, height: 700 });
  await phone.start();
  await phone.open("/pages/about/about");
  const panel = page.getByRole("complementary", { name: "Phone panel" });
  // Functions are listed, and not calls, so that each way of closing is used only after the panel
  // has been opened for it.
  for (const close of [() => page.keyboard.press("Escape"), () => page.mouse.click(100, 300)]) {
    await page.getByRole("button", { name: "Phone panel" }).click();
    await expect(panel).toBeVisible();
    await close();
    await expect(panel).toBeHidden();
  }
  // Both rounds closed just the panel. If one Escape or tap had gone through to the phone, the
  // page would have changed.
  await phone.shows("pages/about/about");
});

test("whom the panel lets win sees the win after the draw", async ({ phone, page }) => {
  await phone.start({ user: "13919360001" });
  await page.getByText("Lucky draw", { exact: true }).click();
  await page.getByRole("button", { name: "Let this user win" }).click();
  // The changed label shows that the choice has been taken, which must come before the draw is
  // started.
  await expect(page.getByRole("button", { name: "This user will win" })).toBeVisible();
  await page.getByRole("button", { name: "Now", exact: true }).click();
  // The draw and its result take a while, so this wait is longer than usual.
  await expect(phone.route("pages/activity/lottery-code").getByText("You Won")).toBeVisible({ timeout: 10_000 });
});

test("the system's questions are in the phone's language", async ({ phone, page }) => {
  await phone.start({ language: "zh-Hans" });
  await phone.open("/pages/scan-local/scan-local");
  await page.getByRole("button", { name: "开始扫描" }).click();
  // The question, whether the app may access music and audio, belongs to the phone's system and
  // not to the app, yet it has to follow the same language.
  const question = page.getByRole("dialog", { name: "允许 VornelMusic 访问您的音乐和音频吗？" });
  await question.getByRole("button", { name: "允许", exact: true }).click();
  await expect(question).toHaveCount(0);
});

test("an example address brings the data that the page's opener would send", async ({ phone, page }) => {
  await phone.start();
  await page.getByLabel("Search pages").fill("comment-detail");
  await page.getByLabel("Search pages").press("Enter");
  // The comment comes from data that the example address brings along, since no page before this
  // one has handed it over.
  await expect(phone.route("pages/index/comment/comment-detail").getByText("Three years! Hold the road.")).toBeVisible();
});

test("a turn of the mouse wheel swipes a pager by one page", async ({ phone, page }) => {
  await phone.start({ firstStart: true });
  await expect(page.getByText("1/3")).toBeVisible();
  // A wheel event goes to what lies under the pointer, so the mouse is placed over the pager
  // first.
  await page.mouse.move(683, 330);
  // A single large turn must move one page on, from 1/3 to 2/3, and not run through to the end.
  await page.mouse.wheel(600, 0);
  await expect(page.getByText("2/3")).toBeVisible();
});

// The cases fail at successive stages: no text to read, text that can't be parsed, and parsed
// settings with a value that is refused.
for (const [json, message] of [
  ["", "The settings are missing"],
  ["{", "The settings are not valid JSON"],
  ['{"baseUrl":"nowhere"}', 'The setting "baseUrl" must be an http(s) address'],
] as const) {
  test(`a page served with the settings '${json}' says what is wrong`, async ({ phone, page }) => {
    // The page also logs the problem, so the error is announced before the page is opened.
    phone.expectError(/The setting/);
    await page.route(`${phone.address}/`, async (route) => {
      const html = await (await route.fetch()).text();
      // The group keeps the tag that holds the settings, and the part after it takes the text up
      // to the next "<". With the second case, id="settings">{...}< becomes id="settings">{<,
      // while the rest of the page stays as served.
      await route.fulfill({ contentType: "text/html", body: html.replace(/(id="settings".*?>)[^<]*/, `$1${json}`) });
    });
    await page.goto(phone.address);
    await expect(page.getByRole("alert")).toContainText(message);
  });
}
