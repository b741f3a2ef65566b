/*
 * Walks through what a user does with playlists, created songs and the cloud drive, from the tap
 * to the state that the server reports. Each test logs in with a number of its own and puts the
 * data it needs on the server through `phone.post` or `phone.ask`, mostly before it opens the page
 * that shows them. After that it works through the pages as a user would. Locators are looked up
 * afresh at each use, so one made early still works after going back or after a page load.
 */
import { type Phone, button, expect, tapTo, test } from "./phone";
import { choose, sheet } from "./songMenu";

const folder = "pages/ostrel/music-list";
const songList = `${folder}/music-list`;
const created = `${folder}/create-music-list/create-music-list`;
const drive = `${folder}/cloud-music-list/cloud-music-list`;
const player = "pages/music-detail-page/music-detail-page";
const mine = "pages/personal-info/personal-info";

/**
 * The dialog is sought in the whole document rather than in a route. `name` is for dialogs whose
 * button has another label.
 */
const confirm = (phone: Phone, name = "Confirmation") => button(phone.page.getByRole("alertdialog"), name).click();

test("a song hearted in a playlist is among the favourites, which all play", async ({ phone }) => {
  await phone.start({ user: "13800001501" });
  const [{ title }] = (await phone.ask("/playlist/detail/1")).rows;
  await phone.open(`/${songList}?type=recommendedPlaylist&playlistId=1&title=Rain`);
  await choose(phone, songList, title, "Add to favorites");
  // The menu doesn't wait for the server, so the total is asked for until it has risen to 1.
  await expect.poll(async () => (await phone.ask("/system/favorites/user/list")).total).toBe(1);
  await phone.open(`/${songList}?type=collect`);
  // The favourites open under the same route as the playlist before them, so the last match is the
  // page in front.
  await button(phone.route(songList).last(), /^Play All · 1\s?songs/).click();
  await phone.shows(player);
  await expect(phone.route(player)).toContainText(title);
});

test("a playlist gets a title and a cover, loses a song and is deleted", async ({ phone }) => {
  const [edit, detail] = [`${folder}/edit-playlist/edit-playlist`, `${folder}/edit-playlist/edit-detail`];
  await phone.start({ platform: "ios", user: "13800001502" });
  const playlistId = (await phone.ask("/playlist/add?title=Walks")).data;
  // Posted one after the other, so the songs are added in a known order.
  for (const songId of [1, 2]) await phone.post("/playlist/addSong", { playlistId, songId });
  await phone.switchTab(`/${mine}`);
  await tapTo(phone, button(phone.route(mine), /^Walks/), songList);
  const list = phone.route(songList);
  await expect(list.locator(".pictured")).toHaveCount(0);

  await button(list, "More").click();
  await tapTo(phone, button(sheet(phone), /^Edit/), edit);
  await tapTo(phone, button(phone.route(edit), /^Title/), detail);
  await expect(phone.route(detail).getByRole("textbox")).toHaveValue("Walks");
  await phone.route(detail).getByRole("textbox").fill("Long Walks");
  await button(phone.route(detail), "Save").click();
  await phone.shows(edit);
  const cover = phone.route(edit).locator(".cover img");
  async function chooseCover() {
    // The wait for the file chooser begins before the tap. Begun afterwards, it could miss the
    // event.
    const chooser = phone.page.waitForEvent("filechooser");
    await button(phone.route(edit), "Cover").click();
    await (await chooser).setFiles("public/static/logo1.png");
  }
  // Only the first update is answered with this error. The second `chooseCover` reaches the
  // server, which shows that a refused cover leaves none behind and can be chosen again.
  await phone.page.route("**/playlist/update", (route) => route.fulfill({ json: { code: 500, msg: "Too large" } }), { times: 1 });
  await chooseCover();
  await expect(phone.toast()).toHaveText("Too large");
  await expect(cover).toHaveCount(0);
  await chooseCover();
  await expect(cover).toBeVisible();
  await phone.systemBack();
  // The cover must come from the server's uploads, not from a preview that only the edit page
  // knows.
  await expect(list.locator(".pictured img")).toHaveAttribute("src", /uploads/);
  await expect(list.locator(".pictured")).toHaveText("Walks");

  await choose(phone, songList, "Northbound Lights", "Delete");
  await confirm(phone);
  // Two songs were added and one is deleted, which leaves one row.
  await expect(list.locator(".song-row")).toHaveCount(1);
  await expect(list.locator(".play-all")).toContainText("2");

  await button(list, "More").click();
  await expect(sheet(phone)).toContainText("Long Walks");
  await button(sheet(phone), /^Delete/).click();
  await confirm(phone);
  await phone.shows(mine);
  await expect(button(phone.route(mine), /Walks/)).toHaveCount(0);
});

test("a created song is withdrawn, downloaded and deleted, and a long tier loads as it scrolls", async ({ phone }) => {
  await phone.start({ platform: "ios", user: "13800001503" });
  const song = { fileUrl: "/media/songs/second-cup.mp3", status: 30 };
  // Take 1 is made first and looked for at the very end of the tier. With 45 songs it comes into
  // view only after more of them have loaded.
  for (let take = 1; take <= 45; take += 1) await phone.post("/system/song", { ...song, title: `Take ${take}`, songType: 0 });
  // The only song of its type here, so its tier is empty once it has been deleted.
  await phone.post("/system/song", { ...song, title: "Finale", songType: 2, status: 20 });
  await phone.open(`/${created}`);
  const page = phone.route(created);
  // Scrolling goes to the end of what has loaded so far, and further songs move that end. The
  // scroll and the check are therefore repeated together, with a short timeout inside so that the
  // next scroll comes soon.
  await expect(async () => {
    await page
      .locator(".tier-slide")
      .first()
      .evaluate((slide) => slide.scrollTo(0, slide.scrollHeight));
    await expect(button(page, "Take 1, More")).toBeInViewport({ timeout: 300 });
  }).toPass();

  // The same tier on a page that scrolls as a whole, and from one end straight to the next.
  await phone.open(`/${songList}?type=create&mode=1`);
  const tier = phone.route(songList);
  await expect(async () => {
    await tier.locator(".page-scroll").evaluate((area) => area.scrollTo(0, area.scrollHeight));
    await expect(button(tier, "Take 1, More")).toBeInViewport({ timeout: 300 });
  }).toPass({ timeout: 15_000 });
  // Back to the created songs, which `page` still finds.
  await phone.systemBack();

  await page.getByRole("tab", { name: "Professional" }).click();
  // A ratio of 1 asks for the whole button in view, so the menu isn't opened while the tier is
  // only partly on the screen.
  await expect(button(page, "Finale, More")).toBeInViewport({ ratio: 1 });
  await choose(phone, created, "Finale", "Make Private");
  await expect(phone.toast()).toContainText(/private/i);
  await choose(phone, created, "Finale", "Download");
  // As with the file chooser, the wait starts before the tap that sets off the download.
  const download = phone.page.waitForEvent("download");
  await button(sheet(phone), "MP3").click();
  expect((await download).suggestedFilename()).toBe("Finale.mp3");
  await choose(phone, created, "Finale", "Delete");
  await confirm(phone);
  await expect(page.locator(".tier-slide").last().locator(".no-data")).toBeVisible();
});

test("a cloud file is found, played and shared by link, and another user saves it", async ({ phone }) => {
  await phone.start({ user: "13800001504" });
  // Saving a shared collection fills the new user's drive with files to search.
  await phone.post("/cloud-share/save", { shareCode: "rainwood", extractCode: "7788" });
  await phone.open(`/${drive}`);
  const page = phone.route(drive);
  await page.getByRole("searchbox").fill("一苇");
  await button(page, "Search").click();
  await expect(page.locator(".song-row")).toHaveCount(1);
  await page.getByText("灯笼船").click();
  await phone.shows(player);
  await phone.systemBack();
  // The search still applies after the return from the player. Without it, the other saved files
  // would be listed too.
  await expect(page.locator(".song-row")).toHaveCount(1);

  await choose(phone, drive, "灯笼船", "Share");
  await button(page, "Share Now").click();
  // A cancelled system share leaves the text on the clipboard.
  await button(phone.page.locator("#system"), "Cancel").click();
  await expect(phone.toast()).toContainText(/copied/i);
  // Takes the link and the extraction code from the copied text, which has to end with the code.
  // If the wording differs, there is no match and the test stops here.
  const [, link, code] = /Link: (\S+)\nExtraction code: (\d+)$/.exec(await phone.page.evaluate(() => globalThis.phone.state.clipboard))!;

  // The other user's drive starts without the file, so finding it there later proves that it was
  // saved from the link.
  await phone.logIn("13800001505");
  await phone.page.goto(link!);
  // A wrong code first: the form must report it and still accept the right one.
  await phone.page.getByLabel("Extraction code").fill("0");
  await phone.page.getByRole("button").click();
  await expect(phone.page.getByRole("alert")).toHaveText("The extraction code is wrong");
  await phone.page.getByLabel("Extraction code").fill(code!);
  await phone.page.getByRole("button").click();
  await confirm(phone, "转存");
  await phone.shows(drive);
  // A list of one pattern demands exactly one row, so nothing but the shared file may have
  // arrived.
  await expect(page.locator(".song-row")).toHaveText([/灯笼船/]);
});

test("several cloud files are downloaded and deleted at once, and the space falls", async ({ phone }) => {
  await phone.start({ platform: "ios", user: "13800001506" });
  await phone.post("/cloud-share/save", { shareCode: "rainwood", extractCode: "7788" });
  await phone.open(`/${drive}`);
  const page = phone.route(drive);
  await expect(page.locator(".space-bar")).toContainText("MB / 1 GB");
  await button(page, "Manage Songs").click();
  await button(page, "Select All").click();
  await button(page, "Download").click();
  // The four files are those of the saved collection, all chosen by Select All.
  await expect(phone.page.getByText("Download done: 4 succeeded, 0 failed")).toBeVisible();
  await button(page, "Delete").click();
  await confirm(phone);
  // The used space must fall to nothing along with the rows, which shows that the bar is brought
  // up to date after a deletion.
  await expect(page.locator(".space-bar")).toContainText("Used 0 B");
  await expect(page.locator(".no-data")).toBeVisible();
});
