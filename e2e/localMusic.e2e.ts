/*
 * Scans a phone for songs, plays them from the list and uploads them to the cloud drive, including
 * the ways in which an upload can fail. `scan` fills the list, `row` finds a song in it by a part
 * of its name, and the tests go on from there. The upload tests switch faults on in the server or
 * cut its connection, and then try the same songs again. They compare used space and file lists
 * with exact values, so they need a user whose drive is empty.
 */
import { readFileSync } from "node:fs";
import { sounding, watchMedia, endSong } from "./media";
import { type Phone, button, expect, tapTo, test } from "./phone";
import { choose } from "./songMenu";

declare global {
  /** Each text that an uploading row has shown. */
  var shownSteps: Set<string>;
}

const list = "pages/local-music/local-music";
const scanPage = "pages/scan-local/scan-local";
const drive = "pages/ostrel/music-list/cloud-music-list/cloud-music-list";
const player = "pages/music-detail-page/music-detail-page";

const row = (phone: Phone, name: string) => phone.route(list).locator(".song", { hasText: name });

/** A repeated test must start with an empty drive too. */
const freshUser = (first: string) => String(Number(first) + test.info().repeatEachIndex);

/**
 * Goes from the list to the scan page and returns once that page is gone, so that callers can use
 * the list straight away.
 */
async function scan(phone: Phone, platform = "android") {
  await phone.open(`/${list}`);
  await tapTo(phone, button(phone.route(list), "Scan Local Music").first(), scanPage);
  const start = button(phone.route(scanPage), "Start Scan");
  await start.click();
  await phone.page.getByRole("button", { name: "Allow" }).click();
  // On iOS the permission doesn't start the scan by itself, so the button is tapped again.
  if (platform === "ios") await start.click();
  await expect(phone.route(scanPage)).toHaveCount(0, { timeout: 20_000 });
}

/** One of the server's songs, with an ID3v1 tag. */
function taggedSong(artist: string) {
  // An ID3v1 tag is the last 128 bytes of a file: "TAG", 30 bytes for the title from offset 3,
  // then 30 for the artist from offset 33. The title stays zeroed here, so the name "Mine" has to
  // come from the file.
  const tag = Buffer.alloc(128);
  tag.write("TAG");
  tag.write(artist, 33);
  return Buffer.concat([readFileSync(new URL("../server/media/songs/salt-on-the-gate.mp3", import.meta.url)), tag]);
}

for (const platform of ["android", "ios"] as const) {
  test(`${platform}: scan, play a song, go on to the queued one, and find the list after a restart`, async ({ phone }) => {
    await watchMedia(phone);
    await phone.start({ platform });
    await scan(phone, platform);
    await expect(phone.route(list).locator(".song")).toHaveCount(9);

    await row(phone, "(protected)").click();
    await expect(phone.toast()).toHaveText("Protected audio can't be played");
    // Queued before the other song starts, so this is the one that must follow when `endSong` ends
    // it.
    await choose(phone, list, "Half the Sky (from a chat).mp3", "Play next");
    await tapTo(phone, row(phone, "100% Rooftop"), player);
    await endSong(phone);
    await expect(phone.route(player)).toContainText("Half the Sky");
    // Exactly one element may sound; the song that has ended mustn't go on beside the next.
    await expect.poll(() => sounding(phone)).toEqual(["audio"]);

    await phone.systemBack();
    await row(phone, "(deleted)").click();
    await phone.page.getByRole("button", { name: "Confirm" }).click();
    await phone.page.reload();
    await phone.route("pages/pure_music/pure_music").waitFor();
    await phone.open(`/${list}`);
    // Nine songs less the deleted one. After the reload the list can only come from what was
    // stored.
    await expect(phone.route(list).locator(".song")).toHaveCount(8);
  });
}

test("a file of one's own is found, says why its upload fails, and reaches the drive with its artist", async ({ phone }) => {
  await watchMedia(phone);
  await phone.start({ user: freshUser("13900810300") });
  // The file must be on the phone before the scan that is to find it.
  await phone.page.getByLabel("Audio files").setInputFiles({ name: "Mine.mp3", mimeType: "audio/mpeg", buffer: taggedSong("Ada Reed") });
  await scan(phone);
  await expect(row(phone, "Mine.mp3")).toContainText("MP3 · 740.1 KB · 1:34");

  await phone.control({ driveFull: true });
  await choose(phone, list, "Mine.mp3", "Upload to cloud drive");
  await expect(phone.toast()).toHaveText("Not enough space on your cloud drive");
  await expect(row(phone, "Mine.mp3")).toContainText("failed");
  // Faults stay on until they are switched off, so each step clears the last one before it sets
  // the next.
  await phone.control({ driveFull: false, credentialsRefused: true });
  await choose(phone, list, "Mine.mp3", "Upload to cloud drive");
  await expect(phone.toast()).toHaveText("The upload credentials were refused");
  await phone.control({ credentialsRefused: false, slowUpload: true });
  // Progress passes too quickly to be checked step by step, so an observer in the page notes each
  // text of the uploading row. It has to be in place before the upload begins.
  await phone.page.evaluate(() => {
    const note = () => shownSteps.add(document.querySelector(".upload-line.uploading")?.textContent ?? "");
    globalThis.shownSteps = new Set();
    new MutationObserver(note).observe(document.body, { subtree: true, childList: true, characterData: true });
  });
  await choose(phone, list, "Mine.mp3", "Upload to cloud drive");
  await expect(row(phone, "Mine.mp3")).toContainText("Uploaded to cloud drive");
  // The noted texts are joined in the order of their first appearance. Two percentages from 30 to
  // 89 must be among them, so a jump from 0% to 100% fails.
  expect((await phone.page.evaluate(() => [...shownSteps])).join()).toMatch(/ [3-8]\d%.* [3-8]\d%/);
  // One entry only: the two failed attempts must have left nothing in the drive. The duration of
  // 94 seconds is the 1:34 that the row showed.
  expect((await phone.ask("/cloud-music/list")).rows).toMatchObject([{ title: "Mine", artist: "Ada Reed", duration: 94 }]);

  await phone.open(`/${drive}`);
  await expect(phone.route(drive)).toContainText(/740\.\d+ KB.+1 GB/);
  await tapTo(phone, phone.route(drive).locator(".song", { hasText: "Ada Reed" }), player);
  await expect.poll(() => sounding(phone)).toEqual(["audio"]);
});

test("three songs upload two at a time, and a cut connection fails them until they are tried again", async ({ phone }) => {
  await phone.start({ user: freshUser("13900810400") });
  await scan(phone);
  const page = phone.route(list);
  await button(page, "Manage Songs").click();
  // The songs named "01.mp3" and the one from a chat make three, one more than may upload at a
  // time.
  for (const song of [...(await row(phone, "01.mp3").all()), row(phone, "from a chat")]) await song.click();

  phone.expectError(/net::ERR_/);
  let cut = () => {};
  const isCut = new Promise<void>((resolve) => (cut = resolve));
  // Uploads hang until `cut` is called, which holds the row of two uploading and one waiting still
  // for the checks. Afterwards the promise stays resolved, so the third upload is aborted as soon
  // as it starts.
  await phone.page.route("**/object-store/**", (route) => isCut.then(() => route.abort()));
  await button(page, "Upload to cloud drive").click();
  await expect(page.locator(".upload-line")).toHaveText([/Uploading/, /Uploading/, /Waiting/]);
  // Leaving the selection is refused while uploads run, so this has to come before the cut.
  await button(page, "Cancel").click();
  await expect(phone.page.getByText("Songs are still uploading. Please wait.")).toBeVisible();
  cut();
  await expect(page.locator(".upload-line")).toHaveText([/failed/, /failed/, /failed/]);

  // Without the route, the second attempt reaches the server.
  await phone.page.unrouteAll();
  await button(page, "Upload to cloud drive").click();
  await expect(phone.page.getByText("All songs uploaded to cloud drive")).toBeVisible();
  // The sum of the three file sizes, 2,731,740 bytes. A file stored twice by the second attempt
  // would raise it.
  expect((await phone.ask("/cloud-space/info")).data.totalSize).toBe(793_748 + 928_820 + 1_009_172);
});
