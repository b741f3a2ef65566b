/*
 * Creates songs in the three modes of the creation page, from an idea, from lyrics and tags, or
 * from a recorded melody. A test starts the phone with a clock it can move, opens a mode, fills in
 * its pane and places the order, whose request body is then compared with what was entered.
 * Afterwards the progress page, the list of songs and the points show how the order ended. The
 * clock skips waiting times, but recording needs some real time, because the browser has to
 * produce sound. Failures are made by switches of the test service or by replaced answers.
 */
import type { Locator } from "@playwright/test";
import { sounding, watchMedia } from "./media";
import { Phone, type StartOptions, button, expect, inPager, tapTo, test } from "./phone";

const creation = "pages/music_create/music_create";
const making = "pages/music_create/making/making";

async function start(phone: Phone, options: StartOptions) {
  await watchMedia(phone);
  // The clock must be in place before the app loads, or timers that the app has already set would
  // be out of its control.
  await phone.page.clock.install();
  await phone.control({ fastAi: true });
  await phone.start(options);
}

/** Opens the creation page on a mode, and returns that mode's pane. */
async function openMode(phone: Phone, mode: string) {
  await phone.open(`/${creation}`);
  await phone.route(creation).getByRole("tab", { name: mode }).click();
  // The panes that aren't chosen are inert, so this finds the active one. A locator searches anew
  // at each use, so it also fits a later mode or a creation page that is opened again.
  const pane = phone.route(creation).locator(".mode-pane:not([inert])");
  // Waits until the pane has slid into place. The ratio stays just under 1 to allow for fractions
  // of a pixel.
  await expect(pane).toBeInViewport({ ratio: 0.99 });
  return pane;
}

/** Buttons that start paid work take one tap a second. */
const passTapPause = ({ page }: Phone) => page.clock.runFor(1000);

/** Taps what orders the song, and returns the order as the song service got it. */
async function order(phone: Phone, target: Locator) {
  await passTapPause(phone);
  // The wait starts before the tap, because the request may leave at once. It is awaited only
  // after the progress page has appeared.
  const request = phone.page.waitForRequest(/\/generate$/);
  await target.click(inPager);
  await phone.shows(making);
  return (await request).postDataJSON();
}

async function chooseTags(pane: Locator, tags: Record<string, string[]>) {
  // Tabs are visited in the order in which the caller wrote them, and names are tapped in list
  // order. That matters where a later choice replaces an earlier one.
  for (const [tab, names] of Object.entries(tags)) {
    await pane.getByRole("tab", { name: tab }).click();
    for (const name of names) await button(pane, name).first().click();
  }
}

/** Records the reference clip and listens to it. Returns the sheet, which is still open. */
async function recordMelody(phone: Phone, pane: Locator) {
  const { page } = phone;
  // Grants the microphone under both its Android and its iOS name, so one helper serves both
  // platforms and no question interrupts the recording.
  await page.evaluate(() => Object.assign(globalThis.phone.state.permissions, { "android.permission.RECORD_AUDIO": 1, Microphone: 1 }));
  await button(pane, /Live Recording/).click();
  const sheet = phone.route(creation).getByRole("dialog");
  await button(sheet, "Tap to record at least 6 seconds").click();
  // A real second, for the browser to have sound to write.
  await expect(sheet.getByRole("timer")).toHaveText(/\ds/);
  // The real second and these five make up the 6 seconds that the button asks for.
  await page.clock.runFor(5000);
  await button(sheet, "Tap to finish").click();
  await button(sheet, "Play").click();
  // A blob: address marks the local recording, and a position beyond 0 proves that it is really
  // playing and not merely loaded.
  await page.waitForFunction(() => [...started].some(({ src, currentTime }) => src.startsWith("blob:") && currentTime > 0));
  return sheet;
}

async function uploadAs(title: string, sheet: Locator, pane: Locator) {
  await sheet.getByRole("textbox").fill(title);
  await button(sheet, "Upload").click();
  // The sheet closes only when the upload has worked, so a failed one stops the test here.
  await expect(sheet).toBeHidden();
  await expect(pane).toContainText(title);
}

/**
 * Downloads the file and counts its bytes, to tell a real recording from an empty upload.
 */
const sizeOf = async ({ page }: Phone, url: string) => (await (await page.request.get(url)).body()).length;

/**
 * Gives the points as the app has stored them, followed by those the service counts. Comparing
 * both shows whether the app has kept up with a charge or a refund.
 */
const balances = async (phone: Phone) => [
  await phone.page.evaluate(() => Number(localStorage.getItem("app:point"))),
  (await phone.ask("/points/selectUserPoints")).data.availablePoints,
];

test("every creation mode is there when a key chooses one during the opening, and at the first touch after it", async ({ phone, page }) => {
  await phone.start();
  // Runs entirely inside the page, since a round trip to the test between the steps would give the
  // page time to finish its opening.
  const countModes = (byKey: boolean) =>
    page.evaluate(
      async ({ route, byKey }) => {
        await globalThis.phone.openPage(`/${route}`);
        // A frame that is on its way out may have the same route, as after the step back between
        // the two counts, so it is left out.
        const frame = document.querySelector(`[data-route="${route}"]:not(.leaving)`)!;
        if (byKey) frame.querySelector<HTMLElement>('[role="tab"]:last-child')!.click();
        // With a key, the loop ends after one frame, while the page may still be sliding in.
        // Otherwise it goes on until the opening is over. The panes are counted at that very
        // moment.
        do await new Promise(requestAnimationFrame);
        while (!byKey && frame.matches(".entering"));
        return frame.querySelectorAll(".mode-pane").length;
      },
      { route: creation, byKey },
    );
  expect(await countModes(false)).toBe(3);
  await phone.systemBack();
  expect(await countModes(true)).toBe(3);
});

test("an idea becomes two songs that outlast a reload, play with their lyrics and are paid once", async ({ phone, page }) => {
  await start(phone, { user: "13900162001" });
  const pane = await openMode(phone, "Simple");
  await pane.getByRole("textbox").fill("rain on the roof at night");
  await button(pane, "Generate").click();
  await expect(pane.getByRole("group", { name: "Selected" })).toHaveCount(2);
  // Held until the reload cuts it off, which the closing page must not take for a missing verdict.
  await page.route(/completions/, () => undefined, { times: 1 });
  const moderation = page.waitForRequest(/completions/);
  await order(phone, button(pane, "Create Song"));
  await expect(phone.route(making).getByRole("progressbar")).toHaveCount(2);
  // The moderation request must be on its way before the reload, or there would be nothing for the
  // reload to cut off.
  await moderation;

  // Skips the 3 s between the submit of each cover and its first poll.
  page.on("requestfinished", (request) => {
    // The handler can't be awaited by the event, so the promise is dropped on purpose.
    if (request.headers()["x-tc-action"]?.startsWith("Submit")) void page.clock.fastForward(3000);
  });
  await page.reload();
  // The message comes after the reload, so the app must have picked up the unfinished order again
  // from what was saved.
  await expect(page.getByText("Your new song is ready")).toBeVisible({ timeout: 30_000 });
  await button(page.getByRole("alertdialog"), "Confirmation").click();
  const { rows } = await phone.ask(`/system/song/list?userId=${await phone.storedUser()}`);
  expect(rows).toHaveLength(2);
  // Index 1 is the service's count. A second charge for the same order after the reload would
  // leave less than 290.
  expect((await balances(phone))[1]).toBe(290);

  const list = "pages/ostrel/musicList";
  const player = "pages/music-detail-page/music-detail-page";
  await phone.open(`/${list}?type=search&search=rain on the roof`);
  await tapTo(phone, phone.route(list).getByText(rows[0].title).first(), player);
  // Exactly one sounding element is allowed, so two players at once would fail too.
  await expect.poll(() => sounding(phone)).toEqual(["audio"]);
  // The timeline is stored as JSON text, so it is parsed to get its first line.
  await expect(phone.route(player)).toContainText(JSON.parse(rows[0].lyricsTimeline)[0].lineLyric);
});

test("lyrics are written for a theme; a refused order costs nothing, and a failed song gives the points back", async ({ phone, page }) => {
  await start(phone, { user: "13900162002" });
  const pane = await openMode(phone, "Advanced");
  await pane.getByRole("radio", { name: "Island Echo" }).click();
  await button(pane, "Next").click();
  await pane.getByLabel("Song Name").fill("Harbour");
  await pane.getByPlaceholder("Enter your inspiration").fill("walking home along the water");
  // Going back and forth checks that the name and the theme survive a change of step, since the
  // lyrics are generated from that theme afterwards.
  await button(pane, "Back").click();
  await button(pane, "Next").click();
  await button(pane, "Generate").click();
  await expect(pane.getByPlaceholder("Enter lyrics")).toHaveValue(/walking home along the water/i);

  await phone.control({ songsRefuse: true });
  await button(pane, "Create Song").click();
  await expect(phone.toast()).toContainText("taking a short break");
  // Both counts are still 298 after the refusal. The same figure serves below as the balance
  // before the failing order.
  expect(await balances(phone)).toEqual([298, 298]);

  // From here on the order is accepted and the song fails later, so points are taken first and
  // have to be given back.
  await phone.control({ songsRefuse: false, clipFails: true });
  await page.route(
    /\/generate$/,
    async (call) => {
      // An accepted order would empty what is typed now.
      await pane.getByPlaceholder("Enter lyrics").focus();
      // The request is held here while the order is being placed. The lyrics field was just asked
      // to take the focus, but the button still has it, so nothing can be typed in the meantime.
      await expect(button(pane, "Create Song")).toBeFocused();
      await call.continue();
    },
    { times: 1 },
  );
  expect(await order(phone, button(pane, "Create Song"))).toMatchObject({ title: "Harbour", tags: "acoustic" });
  await expect(page.getByRole("alertdialog")).toContainText("Generation failed");
  await expect(phone.route(making).getByRole("progressbar")).toHaveCount(0);
  // Back at 298 in the app and in the service, which shows that the refund has reached both.
  expect(await balances(phone)).toEqual([298, 298]);
});

test("what is typed for a song leaves every browser tab with its user, and waits for them", async ({ phone, context }) => {
  const mine = "pages/personal-info/personal-info";
  await phone.start({ user: "13900162004" });
  // A second tab of the same browser context shares the storage with the first, but runs its own
  // copy of the app.
  const otherTab = new Phone(await context.newPage(), phone.address);
  await otherTab.page.goto(phone.address);
  await otherTab.shows("pages/pure_music/pure_music");
  const pane = await openMode(phone, "Advanced");
  await pane.getByRole("radio", { name: "Island Echo" }).click();
  await button(pane, "Next").click();
  await pane.getByLabel("Song Name").fill("Harbour");

  await otherTab.switchTab(`/${mine}`);
  await button(otherTab.route(mine), "Settings").click();
  await button(otherTab.route(mine).getByRole("dialog"), "Log Out").click();
  await button(otherTab.page.getByRole("alertdialog"), "Confirm").click();
  // The logout was made in the other tab, and this one has to leave the creation page without
  // being touched.
  await phone.shows("pages/pure_music/pure_music");
  await otherTab.logIn("13900162004");
  // The same user logs in again in the other tab and finds the name that was typed in the first
  // one.
  await expect((await openMode(otherTab, "Advanced")).getByLabel("Song Name")).toHaveValue("Harbour");
});

test("on Android a melody is recorded, and its lyrics are polished and translated before the song is ordered", async ({ phone, page }) => {
  await start(phone, { user: "13900162003" });
  const pane = await openMode(phone, "Professional");
  // Joyful is tapped before Lonely, and the order below contains 流行 (Pop) and 孤独 (Lonely) only. In
  // this mode a second mood replaces the first.
  await chooseTags(pane, { Style: ["Pop"], Mood: ["Joyful", "Lonely"] });
  await button(pane, "Male Vocals").click();
  await button(pane, "Japanese").click();

  const sheet = await recordMelody(phone, pane);
  // The reply itself arrives, but its code says 500. It is given once, so the upload after it
  // succeeds.
  await page.route("**/common/upload", (route) => route.fulfill({ json: { code: 500 } }), { times: 1 });
  await button(sheet, "Upload").click();
  await expect(phone.toast()).toContainText("Upload failed");
  await phone.systemBack();
  // A step back with a recording at hand asks first. Cancel keeps the sheet and its recording,
  // which uploadAs then sends without a new take.
  await button(page.getByRole("alertdialog"), "Cancel").click();
  await uploadAs("My tune", sheet, pane);

  await button(pane, "Write Lyrics").click();
  await pane.getByLabel("Song Name").fill("Boats");
  const lyrics = pane.getByPlaceholder("Enter lyrics");
  await lyrics.fill("We fold the evening into paper boats");
  await button(pane, "AI Polish").click();
  // The line break after the typed words shows that the polishing has added at least one more
  // line.
  await expect(lyrics).toHaveValue(/paper boats.*\n/);

  // This first tap doesn't place the order. It comes before the translation, and the order is made
  // by the second tap on Generate.
  await button(pane, "Generate").click();
  await button(pane, "Translate Lyrics").click();
  // The typed text is English, so a single Hiragana character proves the translation. The u flag
  // is needed for \p.
  await expect(lyrics).toHaveValue(/\p{Script=Hiragana}/u);
  // Read before the order, as an accepted order empties the fields.
  const prompt = await lyrics.inputValue();
  const sent = await order(phone, button(pane, "Generate"));
  expect(sent).toMatchObject({ prompt, tags: "流行,孤独,Male Vocal,Japanese" });
  expect(await sizeOf(phone, sent.url)).toBeGreaterThan(500);
});

test("on iOS a recorded melody becomes an instrumental, and one of the user's own songs is covered", async ({ phone }) => {
  await start(phone, { platform: "ios", user: "13800000001" });
  // These songs are never finished, so the example user's records stay as they are.
  await phone.page.route(/getState/, () => undefined);
  const pane = await openMode(phone, "Professional");
  await pane.getByRole("switch", { name: "Instrumental" }).click();
  await chooseTags(pane, { Style: ["Jazz"], Mood: ["Lonely"] });
  await pane.getByLabel("Song Name", { exact: true }).fill("Hum");
  // The recording is an argument, so it is finished before uploadAs begins to work on the sheet.
  await uploadAs("My tune", await recordMelody(phone, pane), pane);
  // An instrumental sends the melody as continueClipUrl, while the song with lyrics in the Android
  // test sends it as url.
  const { makeInstrumental, continueClipUrl } = await order(phone, button(pane, "Generate"));
  expect(makeInstrumental).toBe(true);
  expect(await sizeOf(phone, continueClipUrl)).toBeGreaterThan(500);

  const picker = "pages/music_create/select-music";
  await phone.systemBack();
  // Waits until the progress page has gone, so that the creation page is opened again from a
  // settled stack.
  await expect(phone.route(making)).toHaveCount(0);
  await openMode(phone, "Professional");
  await pane.getByRole("switch", { name: "Cover a Song" }).click();
  await tapTo(phone, button(pane, "Choose a Song"), picker, inPager);
  const row = button(phone.route(picker), /Select$/).first();
  // The title is read before the tap, because the picker closes with the choice.
  const title = await row.locator("strong").innerText();
  await row.click();
  await phone.shows(creation);
  await expect(pane).toContainText(title);

  // Two styles are kept here, unlike the moods in the Android test. The tags become
  // joyful、rock、r_b, with R&B written as r_b.
  await chooseTags(pane, { Mood: ["Joyful"], Style: ["Rock", "R&B"] });
  await pane.getByLabel("Song Name", { exact: true }).fill("Louder");
  const cover = await order(phone, button(pane, "Generate"));
  expect(cover.tags).toBe("joyful、rock、r_b");
  // The melody recorded earlier must not slip into the order for a cover.
  expect(cover).not.toHaveProperty("continueClipUrl");
  const { rows } = await phone.ask(`/system/song/list?pageSize=50&userId=${await phone.storedUser()}`);
  // The order names its original by an id, and that id has to belong to the song with the title
  // that was picked.
  expect(rows).toContainEqual(expect.objectContaining({ title, clipId: cover.coverCliId }));
});
