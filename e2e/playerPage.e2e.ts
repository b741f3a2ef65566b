/*
 * Plays a song on its page, seeks by tapping a lyrics line and saves a like. The song comes from
 * the restart helper and supplies the title, the line times and the id that the favorites are
 * searched for. Page state is read from the screen, while the like is confirmed by asking the
 * server.
 */
import { expect, test } from "./phone";

const player = "pages/music-detail-page/music-detail-page";

test("a song plays with its cover and lyrics; tapping a line seeks to it, and a like is saved", async ({ phone }) => {
  await phone.start({ user: "13800000021" });
  const song = await phone.restartWithSong();
  await phone.shows("pages/pure_music/pure_music");
  await phone.open(`/${player}?rid=${song.songId}`);
  const shown = phone.route(player);
  await expect(shown.getByRole("heading", { level: 1 })).toHaveText(song.title);

  const record = shown.locator(".turntable");
  // The record counts as turning while its picture has an animation in the running state; this
  // must be false before Play and true after it.
  const isTurning = () => record.locator("img").evaluate((label) => label.getAnimations().some(({ playState }) => playState === "running"));
  expect(await isTurning()).toBe(false);
  await shown.getByRole("button", { name: "Play", exact: true }).first().click();
  await expect(shown.locator("time").first()).toHaveText("00:01");
  expect(await isTurning()).toBe(true);

  // The lyrics are reached by tapping the record, so this comes before any line is used.
  await record.click();
  const line = shown.getByRole("listitem").nth(5);
  const { time } = JSON.parse(song.lyricsTimeline)[5];
  await line.getByRole("button").click();
  await expect(line).toHaveAttribute("aria-current", "true");
  const elapsed = await shown.locator("time").first().textContent();
  const [minutes, seconds] = elapsed!.split(":").map(Number);
  // Less than 2 seconds apart leaves room for a clock in whole seconds and for playback since the
  // tap: "00:41" is 41 and fits a line at 40.
  expect(Math.abs(minutes! * 60 + seconds! - time)).toBeLessThan(2);

  const favorites = async () => {
    const { rows } = await phone.ask("/system/favorites/user/list?pageNum=1&pageSize=50");
    return rows.map((row: { songId: number }) => row.songId);
  };
  expect(await favorites()).not.toContain(song.songId);
  await shown.getByRole("button", { name: "Add to favorites" }).last().click();
  // Waiting for the changed label gives the tap time to take effect before the server is asked.
  await expect(shown.getByRole("button", { name: "Remove from Favorites" }).last()).toBeVisible();
  expect(await favorites()).toContain(song.songId);
});
