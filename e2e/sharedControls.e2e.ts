/*
 * Checks controls that appear on more than one page: the mini player, the sheet for adding a song
 * to a playlist, and the sheet behind a row's More button. Real mouse and keyboard input is used,
 * because dragging, docking and focus are what is being tested. Positions are polled, as a button
 * may still be gliding to its place when the first measurement is taken.
 */
import { expect, test } from "./phone";

const landing = "pages/pure_music/pure_music";
const home = "pages/index/new-index";
const player = "pages/music-detail-page/music-detail-page";

test("the mini player docks where it is dropped, stays there on the next page, and opens the player", async ({ phone }) => {
  const { page } = phone;
  await phone.start();
  await phone.shows(landing);
  // A song was playing when the app was closed.
  const song = { songId: 1, title: "Northbound", fileUrl: "/media/songs/1.mp3", coverUrl: "/media/covers/1.png" };
  // The song has to be in the storage before the reload, so that the app finds it while starting.
  await page.evaluate((song) => localStorage.setItem("app:musicInfo", JSON.stringify(song)), song);
  await page.reload();

  const button = phone.route(landing).locator(".drag-button");
  const place = (await button.boundingBox())!;
  await page.mouse.move(place.x + 30, place.y + 30);
  await page.mouse.down();
  // Eight moves on the way make this a drag rather than a jump of the pointer.
  await page.mouse.move(120, 300, { steps: 8 });
  await page.mouse.up();
  // The button settles 10 px from the left edge, with its middle at the height of the drop. A
  // height of 60, for instance, gives a y of 300 - 30 = 270.
  const docked = { x: 10, y: 300 - place.height / 2 };
  await expect.poll(() => button.boundingBox()).toMatchObject(docked);
  // Letting go after a drag must not count as a tap, which would open the player.
  await phone.shows(landing);

  await page.getByRole("button", { name: "Home", exact: true }).click();
  await phone.route(home).getByText("Creation", { exact: true }).click();
  const next = phone.route(home).locator(".drag-button");
  await expect.poll(() => next.boundingBox()).toMatchObject(docked);
  // The button was docked around y = 300, so a window 320 px high would cut off its lower part
  // unless it moves up.
  await page.setViewportSize({ width: 375, height: 320 });
  await expect(next).toBeInViewport({ ratio: 1 });
  await next.click();
  await phone.shows(player);
});

test("a playlist created while adding a song receives that song", async ({ phone }) => {
  const { page } = phone;
  await phone.start({ user: "13800000021" });
  await phone.shows(landing);
  await phone.switchTab(`/${home}`);
  const add = phone.route(home).getByRole("button", { name: "Add to Playlist", exact: true }).first();
  await add.click();
  await page.getByRole("button", { name: "Create Playlist" }).click();
  // The keys go to whatever has the focus, so the name field must take it without a tap.
  await page.keyboard.type("Road trip");
  await page.getByRole("button", { name: "Done" }).click();
  await expect(page.getByRole("status").filter({ hasText: "Added to playlist：Road trip" })).toBeVisible();
  await add.click();
  await expect(page.getByRole("button", { name: /^Road trip/ })).toContainText("1 songs");
});

test("Tab stays on the feed's row and inside an open sheet, which has a name and gives the focus back", async ({ phone }) => {
  const { page } = phone;
  await phone.start();
  await phone.switchTab(`/${home}`);
  const rows = phone.route(home).locator(".feed-row");
  await expect(rows).toHaveCount(2);
  const pressTab = async (check: () => Promise<void>) => {
    // The check runs after each press, so a focus that strays for one step is noticed too.
    for (let count = 0; count < 25; count += 1) await page.keyboard.press("Tab").then(check);
  };
  await pressTab(() => expect(rows.last().locator(":focus")).toHaveCount(0));

  const more = rows.first().getByRole("button", { name: "More", exact: true });
  await more.press("Enter");
  // The sheet takes its accessible name from the row's title, which is therefore read from the
  // row.
  const sheet = page.getByRole("dialog", { name: await rows.first().locator(".title").innerText() });
  await expect(sheet).toBeFocused();
  // Exactly one element inside the sheet has the focus after a press. Focus on the sheet itself or
  // behind it would count as 0.
  await pressTab(() => expect(sheet.locator(":focus")).toHaveCount(1));
  await page.keyboard.press("Escape");
  await expect(more).toBeFocused();
});
