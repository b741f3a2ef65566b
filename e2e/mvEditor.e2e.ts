/*
 * Drives the music video editor on a copied draft, through redrawing, lip sync, versions and
 * export. Each test works as a new user, so points and versions start from a known state. The
 * media helpers tell which elements really play, which the page alone doesn't show. In the export
 * test two requests are held and released in turn, so that short-lived states last long enough to
 * be checked.
 */
import type { Route } from "@playwright/test";
import { sounding, watchMedia } from "./media";
import { type Phone, button, expect, test } from "./phone";

const route = "pages/mv/video-clip";

/** Gives a new user a copy of the example user's first draft, and opens it. */
async function openEditor(phone: Phone, user: string) {
  await watchMedia(phone);
  await phone.start({ user: "13800000001" });
  // Read as the example user but saved after the log-in, so the copy belongs to the new user and
  // the example draft stays as it is for other tests.
  const { songId, content } = (await phone.ask("/system/song/getMvHistory/1")).data;
  await phone.logIn(user);
  await phone.control({ fastAi: true });
  const url = `/${route}?id=${(await phone.post("/system/song/saveMvHistory", { songId, content })).data.id}`;
  await phone.open(url);
  return { editor: phone.route(route), url };
}

test("a scene is redrawn and lip-synced, plays along with the song, and goes back to an earlier version", async ({ phone }) => {
  const { editor, url } = await openEditor(phone, "13900210101");
  const sheet = editor.locator(".bottom-sheet:not([inert])");
  const ring = editor.getByRole("progressbar", { name: /^Creating/ });

  await button(editor, /Scene 4$/).click();
  await button(editor, "Redraw").click();
  await sheet.getByRole("textbox").fill("A singer at sea");
  await sheet.getByRole("switch").click();
  await button(sheet, "Generate (5 points)").click();
  // The ring must be seen before its end is awaited: a check for its absence alone would pass
  // before the work had begun.
  await expect(ring).toBeVisible();
  await expect(ring).toBeHidden({ timeout: 15_000 });

  await button(editor, "Lip Sync").click();
  // The redrawn picture is the newest version, and lip sync has to start from it without a choice
  // by the user.
  await expect(sheet.getByRole("radio").last()).toBeChecked();
  await button(sheet, "Generate (10 points)").click();
  // The editor is left while the lip sync is being made. When opened again, it has to pick up the
  // result.
  await phone.systemBack();
  await expect(editor).toHaveCount(0);
  await phone.open(url);
  await button(editor, /Scene 4$/).click();
  await expect(editor.locator(".current video[src]")).toHaveCount(1, { timeout: 15_000 });
  await expect(ring).toBeHidden();
  // Both jobs are paid once: 300 - 5 - 10 = 285. Reopening the editor must not charge again.
  expect((await phone.ask("/points/selectUserPoints")).data.availablePoints).toBe(285);

  await button(editor, "Play").click();
  // Sorted, because the two may start in either order.
  await expect.poll(async () => (await sounding(phone)).toSorted()).toEqual(["audio", "video"]);
  // The sheet stays with its scene while the song moves on.
  await button(editor, "History").click();
  // Seven seconds on, the song is past scene 4, which the heading then confirms.
  await phone.page.evaluate(() => ([...started].find(({ localName }) => localName === "audio")!.currentTime += 7));
  await expect(editor.getByRole("heading", { level: 1 })).not.toHaveText("4/20");
  await expect(editor.locator("video")).toHaveJSProperty("readyState", 0);
  // Still the three versions of scene 4: the first picture, the redrawn one and the lip-synced
  // one.
  await expect(sheet.getByRole("radio")).toHaveText(["1", "2", "3Lip sync"]);

  await button(sheet, "Full screen").last().click();
  // Full screen plays the version by itself, so the song has to fall silent.
  await expect.poll(() => sounding(phone)).toEqual(["video"]);
  await phone.systemBack();
  const first = sheet.getByRole("radio").first();
  // Noted before the version is applied, to check afterwards that the scene's tile shows this same
  // picture.
  const picture = await first.locator("img").getAttribute("src");
  await first.click();
  await button(sheet, "Apply").click();
  await expect(button(editor, /Scene 4$/).locator("img")).toHaveAttribute("src", picture!);
});

test("an exported film stands among the user's videos and plays", async ({ phone }) => {
  const { editor } = await openEditor(phone, "13900210102");
  // Held back, or the card would be gone at once.
  const poll = new Promise<Route>((resolve) => void phone.page.route("**/api/video/progress/*", resolve));
  // Held back, so that a second tap finds the editor still there.
  const nextPage = new Promise<Route>((resolve) => void phone.page.route("**/making-*.js", resolve));

  await button(editor, "Export").click();
  await expect(phone.toast()).toHaveText("Exporting your music video...");
  // The second tap comes while the next page's script is held, so the editor is still there to
  // take it. A single card later shows that it started no second export.
  await button(editor, "Export").click();
  await (await nextPage).continue();
  await phone.shows("pages/music_create/making/making");
  const card = phone.page.getByRole("progressbar", { name: "Exporting your video" });
  await expect(card).toHaveCount(1);
  // The progress request is let through only after the card has been seen.
  await (await poll).continue();
  await expect(phone.toast()).toHaveText("Your music video is ready");
  await expect(card).toHaveCount(0);

  await phone.open("/pages/ostrel/videopage?type=mv");
  await expect.poll(() => sounding(phone)).toEqual(["video"]);
});
