/*
 * Runs the digital frame pages from adding a file to showing it on the speaker's screen, and the
 * private album from adding to deleting. addFile feeds a file through the browser's chooser and
 * longPress enters batch mode, for both galleries. In the two tests with a speaker, `view` reads
 * what the screen holds, so results are checked there as well as on the page. The number of
 * pictures matters: each test relies on what its user has at the start and on its own additions.
 */
import { readFileSync } from "node:fs";
import type { Locator } from "@playwright/test";
import { sounding, watchMedia } from "./media";
import { type Phone, button, expect, tapTo, test } from "./phone";
import { startWithSpeaker } from "./speaker";

const folder = "pages/acoustic/module";
/**
 * Read once when the module loads, with a path relative to the working directory, and handed to
 * the chooser from memory.
 */
const picture = { name: "a.png", mimeType: "image/png", buffer: readFileSync("public/static/logo4.png") };
const film = { name: "a.mp4", mimeType: "video/mp4", buffer: readFileSync("server/media/videos/tide.mp4") };

async function addFile({ page }: Phone, screen: Locator, [tile, source]: [string, string], file: typeof picture) {
  await button(screen, tile).first().click();
  // The wait begins before the click that opens the chooser and is awaited after it. Awaiting it
  // here would block, as nothing would have opened the chooser yet.
  const chooser = page.waitForEvent("filechooser");
  await button(screen.getByRole("dialog"), source).click();
  await (await chooser).setFiles(file);
}

/** Holds a picture until batch mode has begun. */
async function longPress(screen: Locator, name: string) {
  await button(screen, name).hover();
  await screen.page().mouse.down();
  // The button stays down until the checkbox appears checked, so no fixed hold time is needed.
  // `exact` keeps a name such as "Wallpaper 1" from matching "Wallpaper 10" too.
  await expect(screen.getByRole("checkbox", { name, exact: true })).toBeChecked();
  await screen.page().mouse.up();
}

test("pictures are added, previewed, sent to the screen, set to turn and deleted", async ({ phone, page }) => {
  const { view } = await startWithSpeaker(phone, { user: "13919300001" });
  // Locators are resolved when used, so both can be made before their pages are open.
  const [carousel, gallery] = [phone.route(`${folder}/local-wallpaper`), phone.route(`${folder}/frame-gallery`)];
  await phone.open(`/${folder}/digital-frame-type`);
  await tapTo(phone, button(phone.route(`${folder}/digital-frame-type`), "Wallpaper"), `${folder}/local-wallpaper`);
  await tapTo(phone, button(carousel, "Content management"), `${folder}/frame-gallery`);

  for (const added of ["Wallpaper 9", "Wallpaper 10"]) {
    await addFile(phone, gallery, ["Take Photo", "Select from Album"], picture);
    await expect(button(gallery, added)).toBeVisible();
  }
  await button(gallery, "Wallpaper 10").click();
  // From the tenth picture this goes back to the ninth, hence "9/10" here and again on the
  // carousel page after the sync.
  await button(gallery, "Previous Picture").click();
  await expect(gallery.getByText("9/10")).toBeVisible();
  await button(gallery, "Sync to Screen").click();
  await expect(gallery.getByRole("dialog")).toHaveCount(0);
  expect((await view()).image.url).toContain("/uploads/");

  await phone.systemBack();
  await expect(carousel.getByText("9/10")).toBeVisible();
  await carousel.getByRole("radio", { name: "Zoom" }).click();
  // A click near the left edge gives the interval of 30 expected below, while the plain click on
  // Brightness lands in the middle and gives 50.
  await carousel.getByRole("slider", { name: "Playback interval" }).click({ position: { x: 2, y: 16 } });
  await carousel.getByRole("slider", { name: "Brightness" }).click();
  await button(carousel, "9/10").hover();
  await page.mouse.down();
  // The drag is made in steps so that the page sees a movement and not a single jump. The poll
  // then expects the picture, its animation, the interval and the brightness together on the
  // screen.
  await page.mouse.move(370, 200, { steps: 5 });
  await page.mouse.up();
  await expect.poll(view).toMatchObject({ brightness: 50, image: { key: "image-8", animation: "Zoom", interval: 30 } });

  await tapTo(phone, button(carousel, "Content management"), `${folder}/frame-gallery`);
  await longPress(gallery, "Wallpaper 9");
  await gallery.getByRole("checkbox", { name: "Select All" }).click();
  await button(gallery, "Batch Delete").click();
  // Select All takes in just the two added pictures although ten are listed, so eight remain.
  await expect(page.getByText("Delete 2 selected item(s)?")).toBeVisible();
  await button(page.getByRole("alertdialog"), "Confirm").click();
  await expect(button(gallery, /^Wallpaper \d+$/)).toHaveCount(8);
});

test("a film is added and played, and reaches the screen once the speaker is online again", async ({ phone }) => {
  await watchMedia(phone);
  const { deviceId, view } = await startWithSpeaker(phone, { user: "13919300002" });
  const gallery = phone.route(`${folder}/frame-gallery`);
  await phone.open(`/${folder}/frame-gallery?type=video&id=${deviceId}`);
  await addFile(phone, gallery, ["Add Video", "Add Video"], film);
  await button(gallery, "Video 7").click();
  await button(gallery, "Play").click();
  await expect.poll(() => sounding(phone)).toEqual(["video"]);

  await phone.control({ speakerOffline: true });
  // The failed sync leaves the film open, so the same button can be tried again once the speaker
  // is back.
  await button(gallery, "Sync to Screen").click();
  await expect(phone.toast()).toHaveText("The speaker is offline");
  await phone.control({ speakerOffline: false });
  await button(gallery, "Sync to Screen").click();
  await expect.poll(view).toMatchObject({ screen: "video", video: { url: expect.stringMatching(/uploads.*mp4$/) } });
  // Once the film is on the screen, the phone itself must fall silent.
  await expect.poll(() => sounding(phone)).toEqual([]);
});

test("the private album takes a photo and loses the selected ones", async ({ phone, page }) => {
  await phone.start({ user: "13919300003", language: "zh-Hans" });
  const album = phone.route(`${folder}/private-photo`);
  await phone.open(`/${folder}/private-photo`);
  await addFile(phone, album, ["上传照片", "从相册选择"], picture);
  await longPress(album, "照片 5");
  await album.getByRole("checkbox", { name: "照片 1" }).click();
  await button(album, "删除").click();
  await page.getByRole("alertdialog").getByRole("button").last().click();
  // Five photos less the held one and photo 1 leave three.
  await expect(button(album, /^照片/)).toHaveCount(3);
});
