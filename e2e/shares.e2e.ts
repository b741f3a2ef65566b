/*
 * Checks what the app offers when it finds a share on the clipboard or is started by a share link.
 * A text is copied while the app is away, and the app looks at it on coming back, so most steps
 * are a move to the background, a copy and a return. The answer is then given in an alert dialog.
 * That nothing is offered can be trusted only after the app has reported its look at the
 * clipboard.
 */
import { expect, test, type Phone } from "./phone";

const home = "pages/pure_music/pure_music";
const wizard = "pages/index/customization/customization";
const cloudShare = 'VORNEL_CLOUD_SHARE:{"shareCode":"rainwood","extractCode":"7788"}';
/** As a chat may pass it on: in the middle of a message, and broken over lines. */
const design = `Take a look!
Model: V3
Code: VC#ClcfR04fWkscTl9WHl1DQlYGUFRRRVdFRxAPTDI0XUlFH0BDEBVK
FA8QFAZGjO-Tkd3EQhUaSk48Qi9dXlZCLChFRwAPTFhYWVVEHVxRXkRVQl4O# See you!`;

/** Copies a text in another app and comes back. */
async function bring(phone: Phone, text: string) {
  await phone.moveApp(false);
  // The text must be on the clipboard before the app returns, since the return is what makes it
  // look.
  await phone.copy(text);
  await phone.moveApp(true);
}

const dialog = (phone: Phone) => phone.page.getByRole("alertdialog");

/** Brings the app to the front again, and waits long enough for another prompt. */
async function expectSilence(phone: Phone) {
  // The wait is set up before the app moves, or a quick message would be missed. Once the message
  // has come, a missing dialog means that nothing is offered, and not that it is still to come.
  const checked = phone.page.waitForEvent("console", (line) => line.text().startsWith("[share-clipboard]"));
  await phone.moveApp(false);
  await phone.moveApp(true);
  await checked;
  await expect(dialog(phone)).toHaveCount(0);
}

test("a copied cloud share is offered once and saved into the drive", async ({ phone }) => {
  await phone.start({ user: "13800000011" });
  await phone.shows(home);
  await bring(phone, cloudShare);
  await expect(dialog(phone)).toContainText("共 4 首歌曲");
  await dialog(phone).getByRole("button", { name: "转存" }).click();
  await phone.shows("pages/ostrel/music-list/cloud-music-list/cloud-music-list");
  // The drive now holds the four songs that the dialog announced (共 4 首歌曲).
  expect((await phone.ask("/cloud-music/list")).total).toBe(4);
  await expectSilence(phone);
});

test("a declined cloud share is never offered again", async ({ phone }) => {
  await phone.start({ platform: "ios" });
  await phone.shows(home);
  await bring(phone, cloudShare);
  await dialog(phone).getByRole("button", { name: "取消" }).click();
  await expectSilence(phone);
  // The same text is copied afresh, so the refusal must be tied to the share and not just to one
  // visit to the clipboard.
  await phone.copy(cloudShare);
  await expectSilence(phone);
});

test("a design in a message waits for the login and opens the customisation page", async ({ phone }) => {
  // The clock is set before the start, so the app sees the same date on whatever day the test
  // runs.
  await phone.page.clock.install({ time: 1750000600000 });
  await phone.start();
  await phone.shows(home);
  await bring(phone, design);
  await expect(dialog(phone)).toContainText("Model: V3");
  await dialog(phone).getByRole("button", { name: "Open" }).click();
  await phone.shows("pages/front/login");
  const login = phone.route("pages/front/login");
  await login.getByLabel("+86").fill("13800000012");
  await login.getByRole("button", { name: "Get Code" }).click();
  await login.getByLabel("Verify").fill(await phone.code());
  await login.getByRole("checkbox").check();
  await login.getByRole("button", { name: "Log In" }).click();
  // The first Open led to the login. Now that there is a user, the same design is offered again
  // and this time opens its page.
  await dialog(phone).getByRole("button", { name: "Open" }).click();
  await phone.shows(wizard);
});

test("a share link is offered when the app has started, and isn't left for the next start", async ({ phone }) => {
  await phone.start({ link: "vornel://cloud-share/saltgate?code=5m2x" });
  await phone.shows(home);
  await expect(dialog(phone)).toContainText("Salt on the Gate");
  // The link must be gone from the address as well as from the phone's state, or a reload could
  // offer the share a second time.
  expect(phone.page.url()).not.toContain("saltgate");
  expect(await phone.page.evaluate(() => globalThis.phone.state.launchLink)).toBe("");
});
