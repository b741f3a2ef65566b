/*
 * Follows one song through its player page: the turning record, the clock, the lyrics and the
 * heart. The song is taken from the server's playlists and put into local storage, then the app is
 * reloaded so that it starts with that song. The same song object later supplies the expected
 * title, line time and favorite id.
 */
import { expect, test } from "./phone";

const player = "pages/music-detail-page/music-detail-page";

test("a song plays with its record and its words; a tapped line is heard, a heart is kept", async ({ phone }) => {
  const { page } = phone;
  await phone.start({ listener: "13800000001" });
  /** A song with words, as a list would hand it over. */
  const song = await page.evaluate(async () => {
    const { rows } = await (await fetch("/prod-api/playlist/playlists-by-tag?pageNum=1&pageSize=10")).json();
    // The timeline is JSON text, so a song without words holds the string "[]", not an empty
    // array.
    const { song } = rows.find((row: { song?: { lyricsTimeline: string } }) => row.song && row.song.lyricsTimeline !== "[]");
    localStorage.setItem("app:musicInfo", JSON.stringify(song));
    localStorage.setItem("app:musicUrl", JSON.stringify(song.fileUrl));
    return song as { songId: number; title: string; lyricsTimeline: string };
  });
  await page.reload();
  await phone.shows("pages/pure_music/pure_music");
  await phone.open(`/${player}?rid=${song.songId}`);
  const shown = phone.route(player);
  await expect(shown.getByRole("heading", { level: 1 })).toHaveText(song.title);

  const record = shown.locator(".turntable");
  // Asks the browser for running animations of the label, so a paused animation counts as not
  // turning.
  const isTurning = () => record.locator("img").evaluate((label) => label.getAnimations().some(({ playState }) => playState === "running"));
  expect(await isTurning()).toBe(false);
  await shown.getByRole("button", { name: "Play", exact: true }).first().click();
  await expect(shown.locator("time").first()).toHaveText("00:01");
  expect(await isTurning()).toBe(true);

  await record.click();
  const line = shown.getByRole("listitem").nth(5);
  // Index 5 is the sixth entry here and in the list above, so the page must show the lines in
  // timeline order.
  const { time } = JSON.parse(song.lyricsTimeline)[5];
  await line.getByRole("button").click();
  await expect(line).toHaveAttribute("aria-current", "true");
  const elapsed = await shown.locator("time").first().textContent();
  const [minutes, seconds] = elapsed!.split(":").map(Number);
  // The clock shows whole seconds and the song plays on: "01:23" gives 1 * 60 + 23 = 83, which
  // passes for a line at 82 but not for one at 81.
  expect(Math.abs(minutes! * 60 + seconds! - time)).toBeLessThan(2);

  const favorites = () =>
    page.evaluate(async () => {
      const authorization = JSON.parse(localStorage.getItem("app:userInfo")!);
      const reply = await fetch("/prod-api/system/favorites/user/list?pageNum=1&pageSize=50", { headers: { authorization } });
      return (await reply.json()).rows.map((row: { songId: number }) => row.songId);
    });
  // Checked before the tap, so that finding the song afterwards proves that the tap added it.
  expect(await favorites()).not.toContain(song.songId);
  await shown.getByRole("button", { name: "Add to favorites" }).last().click();
  await expect(shown.getByRole("button", { name: "Remove from Favorites" }).last()).toBeVisible();
  expect(await favorites()).toContain(song.songId);
});
