/*
 * Runs the account pages end to end in the simulated phone: youth mode, the change of the bound
 * number, the deletion request and the complaint form. Each test starts the app, opens a page by
 * its route and then judges by toasts, by the pages left in the document and, for some results, by
 * what the server stores or receives. Tests that check sound, end a song or press media keys call
 * watchMedia before the app starts. The youth mode tests share helpers that type codes into the
 * code page and walk from the youth home to it.
 */
import type { Locator } from "@playwright/test";
import { endSong, pressMediaKey, sounding, watchMedia } from "./media";
import { type Phone, button, expect, otherCode, tapTo, test } from "./phone";

const youth = "pages/personal-info/youth-mode";
/**
 * These paths have no leading slash, as phone.route and phone.shows take them; phone.open gets the
 * slash put in front.
 */
const [intro, codePage, youthHome, forget] = [
  `${youth}/youth-mode`,
  `${youth}/set-youth-password`,
  `${youth}/youth-home`,
  `${youth}/forget`,
];

/** Types without a tap: the cells have the focus by themselves. */
async function typeCodes(phone: Phone, ...codes: string[]) {
  for (const code of codes) {
    // Two code pages can be in the document at once when a forgotten code is replaced, and the
    // last one is on top.
    const input = phone.route(codePage).last().locator("input");
    await expect(input).toBeFocused();
    // The cells must be empty again before the next code, or its digits would run into the code
    // before.
    await expect(input).toHaveValue("");
    await phone.page.keyboard.type(code);
  }
}

/**
 * Writes the stored youth mode state and reloads, so the app starts in that mode without a walk
 * through the pages. The app must have been started before, since localStorage belongs to the
 * address that is open. The password is handed over as an argument because the callback runs in
 * the page and can't see variables of the test.
 */
async function restartInYouthMode({ page }: Phone, password: string) {
  await page.evaluate((password) => localStorage.setItem("app:youth-mode", JSON.stringify({ password })), password);
  await page.reload();
}

/**
 * Needs the youth home in front. Its button leads to the intro page, whose button of the same name
 * leads to the code page, where typeCodes can go on.
 */
async function openSwitchOff(phone: Phone) {
  await tapTo(phone, button(phone.route(youthHome), "Turn Off"), intro);
  await tapTo(phone, button(phone.route(intro), "Turn Off"), codePage);
}

async function refuses(phone: Phone, submit: Locator, toast: string | RegExp) {
  await submit.click();
  // A string must equal the whole toast, while a pattern may match a part of it.
  await expect(phone.toast()).toHaveText(toast);
}

test("youth mode stops the music, outlasts back and a restart, and ends with the right code", async ({ phone }) => {
  test.slow();
  await watchMedia(phone);
  await phone.start({ user: "13800000401" });
  await phone.open("/pages/ostrel/musicList?type=rank&id=1");
  await phone.route("pages/ostrel/musicList").locator("strong").first().click();
  // The sound starts some time after the tap, so this polls. The exact list also fails if a second
  // player sounds.
  await expect.poll(() => sounding(phone)).toEqual(["audio"]);
  await phone.open(`/${intro}`);
  await tapTo(phone, button(phone.route(intro), "Turn On"), codePage);
  // The second entry has the same digits in another order, so it must be refused. After that the
  // page asks for both entries again.
  await typeCodes(phone, "1234", "1243");
  await expect(phone.toast()).toHaveText(/do not match/);
  await typeCodes(phone, "2468", "2468");
  await phone.shows(youthHome);
  // Without polling: the music must already be silent when the youth home shows.
  expect(await sounding(phone)).toEqual([]);

  await phone.systemBack();
  await expect(phone.toast()).toHaveText("再按一次退出应用");
  await phone.shows(youthHome);
  // Two presses in a row quit the app.
  await Promise.all([phone.page.waitForEvent("load"), phone.page.evaluate(() => [1, 2].forEach(() => globalThis.phone.systemBack()))]);
  // The app is opened again after it has quit, and must come up in youth mode by itself.
  await phone.page.getByRole("button", { name: /VornelMusic/ }).click();
  await phone.shows(youthHome);

  await button(phone.route(youthHome), "Play").click();
  await openSwitchOff(phone);
  await typeCodes(phone, "1234");
  await expect(phone.toast()).toHaveText("Wrong password. Try again.");
  // A wrong code must not interrupt the song; only the right one, below, ends both the mode and
  // the sound.
  expect(await sounding(phone)).toEqual(["audio"]);
  await typeCodes(phone, "2468");
  await phone.shows("pages/pure_music/pure_music");
  expect(await sounding(phone)).toEqual([]);
});

test("an adult replaces a forgotten code, which leaves one youth home and one player", async ({ phone }) => {
  test.slow();
  await watchMedia(phone);
  await phone.start();
  await restartInYouthMode(phone, "1111");
  await phone.route(youthHome).getByRole("listitem").first().click();
  await openSwitchOff(phone);
  await tapTo(phone, button(phone.route(codePage), "Forgot Pwd?"), forget);
  const form = phone.route(forget);
  await form.getByLabel("Name").fill("Lin Wen");
  // Differs from the accepted number below only in its last character, the check character. The
  // weighted sum of the first 17 digits is 167, which leaves 2 when divided by 11, and 2 stands
  // for X. So a final 1 is refused, and a small x must pass.
  await form.getByLabel("ID Number").fill("110105194912310021");
  await refuses(phone, button(form, "Submit"), "This ID number isn't valid");
  await form.getByLabel("ID Number").fill("11010519491231002x");
  // Click and check are repeated together, so a submit that opens no page within 1.5 seconds is
  // tried again.
  await expect(async () => {
    await button(form, "Submit").click();
    // One code page is still there from switching off, below the form; the other is new and asks
    // for the replacement code.
    await expect(phone.route(codePage)).toHaveCount(2, { timeout: 1500 });
  }).toPass();
  await typeCodes(phone, "2222", "2222");
  // The new code must clear away both code pages and the form's way back, without stacking a
  // second youth home on the first.
  await expect(phone.route(codePage)).toHaveCount(0);
  await expect(phone.route(youthHome)).toHaveCount(1);
  expect(await sounding(phone)).toEqual([]);
  await expect(phone.route(youthHome).getByRole("listitem").first()).toBeVisible();
  // The key has to reach the player of the youth home that is left, whose button then changes to
  // Pause.
  await pressMediaKey(phone, "play");
  await expect(button(phone.route(youthHome), "Pause")).toBeVisible();

  await openSwitchOff(phone);
  await typeCodes(phone, "1111");
  await expect(phone.toast()).toHaveText("Wrong password. Try again.");
  await typeCodes(phone, "2222");
  await phone.shows("pages/pure_music/pure_music");
});

test("a session that expires in youth mode leaves the youth home and its songs, and opens no login page", async ({ phone }) => {
  test.slow();
  await phone.start({ user: "13800000407" });
  // Plays the expired session: matching calls that carry a token, or aren't GET, get code 401 in
  // the body, and a GET without a token goes through. So the songs can load only once the app asks
  // without its token. It is set up before the restart to catch the first calls.
  await phone.page.route(/prod-api.*(children|refresh)/i, (call) =>
    call.request().method() === "GET" && !call.request().headers().authorization ? call.continue() : call.fulfill({ json: { code: 401 } }),
  );
  await restartInYouthMode(phone, "1111");
  await expect.poll(phone.storedUser).toBeNull();
  await expect(phone.route(youthHome).getByRole("listitem").first()).toBeVisible();
  // One page in total means no login page and nothing else above or below the youth home.
  await expect(phone.page.locator("[data-route]")).toHaveCount(1);
});

test("neither a late navigation nor the media keys lead out of youth mode", async ({ phone }) => {
  test.slow();
  await watchMedia(phone);
  await phone.start();
  await phone.restartWithSong();
  await phone.shows("pages/pure_music/pure_music");
  await phone.open(`/${codePage}`);
  await typeCodes(phone, "2468", "2468");
  const home = phone.route(youthHome);
  await expect(home.getByRole("listitem").first()).toBeVisible({ timeout: 20_000 });

  await phone.open("/pages/music-detail-page/music-detail-page");
  await phone.switchTab("/pages/pure_music/pure_music");
  // The attribute check needs exactly one match, so it also fails if two pages are uncovered.
  await expect(phone.page.locator("[data-route]:not(.covered)")).toHaveAttribute("data-route", youthHome);

  await pressMediaKey(phone, "play");
  // The key must start the first song of the youth list, not the song the app was restarted with.
  await expect(home.locator("footer")).toHaveText(await home.locator("li strong").first().innerText());
  await expect.poll(() => sounding(phone)).toEqual(["audio"]);
});

test("the youth home plays on to the next page of songs, and stops after the last", async ({ phone }) => {
  await watchMedia(phone);
  await phone.start();
  await phone.open(`/${youthHome}`);
  const home = phone.route(youthHome);
  const titles = home.locator("li strong");
  // Counting starts at 0: the sixth song is played to its end, and the seventh must follow and be
  // scrolled fully into view.
  await titles.nth(5).click();
  await endSong(phone);
  await expect(home.locator("footer")).toHaveText(await titles.nth(6).innerText());
  await expect(titles.nth(6)).toBeInViewport({ ratio: 1 });

  await titles.last().click();
  await endSong(phone);
  await expect(button(home, "Play")).toBeVisible();
  // The last title is looked up anew here, so the check would fail if the list had grown or
  // playback had moved on.
  await expect(home.locator("footer")).toHaveText(await titles.last().innerText());
});

test("the bound phone changes with the codes of both numbers", async ({ phone }) => {
  const route = "pages/personal-info/bind-phone/bind-phone";
  await phone.start({ user: "13800000402" });
  await phone.open(`/${route}`);
  const page = phone.route(route);
  const [number, code] = [page.getByLabel("+86"), page.getByLabel("Verify")];
  await expect(page).toContainText("138****0402");
  await code.fill("123456");
  await refuses(phone, button(page, "Verify and Continue"), "Please get the verification code first");
  await button(page, "Get Code").click();
  const oldCode = await phone.code();
  await code.fill(oldCode);
  // The first round proves the old number. The same two fields then serve for the new one.
  await button(page, "Verify and Continue").click();

  await number.fill("13800000402");
  await refuses(phone, button(page, "Get Code"), /already your number/);
  await number.fill("13800000403");
  await button(page, "Get Code").click();
  // Waits for a code that differs from the first, since reading too early would return the code of
  // the old number.
  await expect.poll(() => phone.code()).not.toBe(oldCode);
  const newCode = await phone.code();
  await code.fill(otherCode(newCode));
  await refuses(phone, button(page, "Confirm"), "The code is wrong or has expired");
  await code.fill(newCode);
  // The code is right but was sent to another number, so it must be refused. With its own number
  // back in the field, the same code still works.
  await number.fill("13800000404");
  await refuses(phone, button(page, "Confirm"), /Phone number changed/);
  await number.fill("13800000403");
  await button(page, "Confirm").click();
  await expect(page).toHaveCount(0);
  expect((await phone.ask("/system/user/profile")).data.phonenumber).toBe("13800000403");
});

test("a deletion is requested and taken back", async ({ phone }) => {
  const route = "pages/front/logout";
  const page = phone.route(route);
  // Both actions ask again in a dialog, so each takes two clicks.
  async function confirm(action: string) {
    await button(page, action).click();
    await button(phone.page.getByRole("alertdialog"), "Confirm").click();
  }
  await phone.start({ user: "13800000405" });
  await phone.open(`/${route}`);
  await confirm("Request Deletion");
  await expect(page).toHaveCount(0);
  await phone.open(`/${route}`);
  await confirm("Withdraw Request");
  await expect(button(page, "Request Deletion")).toBeVisible();
  expect((await phone.ask("/system/user/profile")).data.status).toBe("0");
});

test("a complaint goes out with its pictures, once they are uploaded", async ({ phone }) => {
  const route = "pages/suggestions-feedback/suggestions-feedback";
  await phone.start({ user: "13800000406", platform: "ios" });
  await phone.open(`/${route}?type=2`);
  const page = phone.route(route);
  const submit = button(page, "Submit");
  await refuses(phone, submit, "Describe your complaint");
  await page.getByLabel("Your Complaint").fill("This song is mine.");
  await page.getByLabel("+86").fill("13800000406");
  await refuses(phone, submit, "Add a picture first");

  let finishUploads!: () => void;
  // Uploads wait for this promise, which keeps them unfinished until finishUploads is called. The
  // executor runs at once, so the function is set by then.
  const held = new Promise<void>((resolve) => (finishUploads = resolve));
  await phone.page.route("**/common/upload", (call) => held.then(() => call.continue()));
  const [chooser] = await Promise.all([phone.page.waitForEvent("filechooser"), button(page, /^Add/).click()]);
  await chooser.setFiles(["public/static/logo1.png", "public/static/logo4.png"]);
  await expect(page.getByText("Uploading")).toHaveCount(2);
  await refuses(phone, submit, "Uploading image");
  finishUploads();
  await expect(page.getByText("Uploading")).toHaveCount(0);

  const [sent] = await Promise.all([phone.page.waitForRequest("**/system/feedback"), submit.click()]);
  // The form must send the web addresses of the uploaded pictures, one for each file.
  const images = [expect.stringMatching(/^http/), expect.stringMatching(/^http/)];
  expect(sent.postDataJSON()).toEqual({ type: "2", content: "This song is mine.", contactInfo: "13800000406", phoneCode: "+86", images });
  await expect(page).toHaveCount(0);
});
