/*
 * Follows a music video order from the choice of a song to the finished storyboard, then tests the
 * lists of drafts, videos and collected videos, and the song picker. Songs and drafts are created
 * by requests to the server, so each test can go straight to the page it is about. Uploads and
 * song details are held behind promises that the test releases, which lets it look at
 * half-finished states. The points balance shows what was ordered: 60 points for one storyboard,
 * none for the picker's stray taps.
 */
import { type Phone, button, expect, tapTo, test } from "./phone";

const order = "pages/mv/add-mv";
const picker = "pages/music_create/select-music";
const making = "pages/music_create/making/making";
const storyboard = "pages/mv/storyboard";
const lists = "pages/personal-info/mv-draft/mv-draft";
const player = "pages/ostrel/videopage";

const cards = (phone: Phone) => phone.route(lists).getByRole("listitem");

/**
 * The menu is looked for on the whole page, as it doesn't belong to the card that opened it.
 */
async function deleteFirstCard(phone: Phone) {
  await button(cards(phone).first(), "More").click();
  await phone.page.getByRole("menuitem", { name: "Delete" }).click();
}

test("a song becomes a draft that fills scene by scene, for 60 points", async ({ phone }) => {
  const { page } = phone;
  // Installed before the app starts, so that the app's timers run on this clock and can be moved
  // forward below.
  await page.clock.install();
  await phone.control({ fastAi: true });
  await phone.start({ user: "13900210001" });
  const lyricsTimeline = '[{"time":5,"endTime":9,"lineLyric":"The tide turns"}]';
  const song = { title: "Tide", fileUrl: "/media/songs/sea-wind-party.mp3", coverUrl: "/media/covers/1.png", clipId: "tide" };
  await phone.post("/system/song", { ...song, clipDuration: 20, lyric: "The tide turns", lyricsTimeline });

  await phone.open(`/${order}`);
  const form = phone.route(order);
  await tapTo(phone, button(form, "Choose a Song"), picker);
  await phone.route(picker).getByText("Tide", { exact: true }).click();
  await expect(form).toContainText("Change Song");
  for (const name of ["MV Character 2", "Cyberpunk", "16:9"]) await form.getByRole("radio", { name }).click();
  // All pictures but the first are held back until the test has seen the unfinished storyboard.
  let release!: () => void;
  // A promise runs its function at once, so `release` is set before anything can call it. The
  // compiler can't see that, hence the `!` above.
  const held = new Promise<void>((resolve) => (release = resolve));
  let uploads = 0;
  await page.route("**/common/upload", async (route) => {
    // The first upload passes and later ones wait here. Once released, the promise stays settled,
    // so further uploads go straight through.
    if (++uploads > 1) await held;
    await route.continue();
  });
  await button(form, "Create Storyboard").click();
  await expect(phone.route(making)).toContainText("Creating MV storyboard");
  await page.getByRole("alertdialog").getByRole("button").click();
  await expect(phone.route(making)).not.toContainText("Creating MV storyboard");

  await phone.open(`/${lists}?type=draft`);
  // The draft already has its cover, since the first picture wasn't held back.
  await expect(cards(phone).locator("img")).toBeVisible();
  await tapTo(phone, button(cards(phone), /Tide/), storyboard);
  const scenes = phone.route(storyboard).getByRole("article");
  const next = button(phone.route(storyboard), "Next");
  await expect(scenes.last()).toContainText("In queue");
  await expect(scenes.last()).toContainText("赛博朋克");
  await expect(next).toBeDisabled();

  release();
  // Each round moves the app's clock on by 3 seconds and gives the button 300 ms of real time to
  // react. It repeats without a pause, so the test needn't sit through the app's own waiting
  // times.
  await expect(async () => {
    await page.clock.runFor(3000);
    await expect(next).toBeEnabled({ timeout: 300 });
  }).toPass({ intervals: [0] });
  await expect(scenes.locator("img")).toHaveCount(4);
  // A natural width shows that the file was really loaded; an image element with a broken address
  // would still be counted above.
  await expect(scenes.locator("img").first()).toHaveJSProperty("naturalWidth", 1280);
  // 300 points at the start less 60 for the storyboard leaves 240. It is polled because the charge
  // may be booked slightly later than the pictures appear.
  await expect.poll(async () => (await phone.ask("/points/selectUserPoints")).data.availablePoints).toBe(240);
  await tapTo(phone, next, "pages/mv/video-clip");
});

test("a draft opens and is deleted, an own video too, and a collect mark is withdrawn", async ({ phone }) => {
  await phone.start({ user: "13800000001" });
  const { songId, content } = (await phone.ask("/system/song/getMvHistory/2")).data;
  await phone.logIn("13900210002");
  await phone.post("/system/song/saveMvHistory", { songId, content });
  await phone.post("/video/myvideo", { mvFile: "/media/videos/tide.mp4", mvCover: "/media/videos/tide.jpg", content: "Tide" });
  await phone.post("/video/collect/2", {});

  // Each row gives the list's type, the page that its card opens, and the path that shows what the
  // server still holds.
  for (const [type, opens, path] of [
    ["draft", "pages/mv/video-clip", "/system/song/getMvHistoryByUserId"],
    ["mv", player, "/video/myvideo/userList"],
    ["collect", player, "/video/collect/list"],
  ] as const) {
    await phone.open(`/${lists}?type=${type}`);
    await tapTo(phone, cards(phone).getByRole("button").first(), opens);
    await phone.systemBack();
    await phone.shows(lists);
    // As on the video page: the list still shows it, and a plain toggle would collect it again.
    if (type === "collect") await phone.post("/video/collect/2", {});
    await deleteFirstCard(phone);
    await expect(cards(phone)).toHaveCount(0);
    const reply = await phone.ask(path);
    // The answers carry their list under either `rows` or `data`.
    expect(reply.rows ?? reply.data).toEqual([]);
    await phone.systemBack();
    // The list has to be gone before the next round, or its cards could be mistaken for those of
    // the next type.
    await expect(phone.route(lists)).toHaveCount(0);
  }
});

test("the picker lists all songs, waits for the details of the chosen one, and its double tap orders nothing", async ({ phone }) => {
  await phone.start({ user: "13900210009" });
  const song = { fileUrl: "/media/songs/sea-wind-party.mp3", coverUrl: "/media/covers/1.png", clipDuration: 20, lyric: "The tide turns" };
  const lyricsTimeline = '[{"time":5,"endTime":9,"lineLyric":"The tide turns"}]';
  for (let number = 1; number <= 14; number += 1)
    await phone.post("/system/song", { ...song, title: `Tide ${number}`, clipId: `tide-${number}`, lyricsTimeline });

  await phone.open(`/${order}`);
  const form = phone.route(order);
  // Measured while the form is in front. The picker later covers this spot with a song, so a
  // second tap there could reach the order button once the picker has closed.
  const submit = (await button(form, "Create Storyboard").boundingBox())!;
  const spot = { x: submit.x + submit.width / 2, y: submit.y + submit.height / 2 };
  // The pauses put the second tap at different moments of the picker's closing.
  for (const pause of [60, 120, 180]) {
    await tapTo(phone, button(form, /Choose a Song|Change Song/), picker);
    await expect(phone.route(picker).getByRole("button", { name: /^Tide/ })).toHaveCount(14);
    const tappedAt = Date.now();
    await phone.page.mouse.click(spot.x, spot.y);
    // The click's own time counts towards the pause: of 60 ms, a click that took 45 leaves 15, and
    // one that took 70 leaves none.
    await phone.page.waitForTimeout(Math.max(pause - (Date.now() - tappedAt), 0));
    // Two taps 300 ms apart are no double tap, and a busy machine may be that late.
    if (Date.now() - tappedAt < 200) await phone.page.mouse.click(spot.x, spot.y);
    await expect(phone.route(picker)).toHaveCount(0);
    await expect(form).toContainText("Change Song");
  }

  let release!: () => void;
  const held = new Promise<void>((resolve) => (release = resolve));
  // Matches addresses that end in a song's number, so the details are held while the list itself
  // still loads.
  await phone.page.route(/system\/song\/\d+$/, async (route) => {
    await held;
    await route.continue();
  });
  await tapTo(phone, button(form, "Change Song"), picker);
  await phone.route(picker).getByText("Tide 3", { exact: true }).click();
  // Half a second gives a picker that doesn't wait for the details time to close, which the next
  // line would notice.
  await phone.page.waitForTimeout(500);
  await expect(phone.route(picker)).toBeVisible();
  release();
  await expect(form).toContainText("Tide 3");
  // With the full 300 points left, none of the second taps has placed an order.
  expect((await phone.ask("/points/selectUserPoints")).data.availablePoints).toBe(300);
});
