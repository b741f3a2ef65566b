/*
 * Plays a song, pauses it, reloads the app and checks through the stored position that nothing
 * plays until Play is pressed again.
 */
import { expect, test } from "./phone";

test("a paused song stays paused after a restart, and resumes from its position", async ({ phone }) => {
  const { page } = phone;
  const key = (name: string) => page.getByRole("complementary", { name: "Phone panel" }).getByRole("button", { name, exact: true }).click();
  const openPanel = () => page.getByRole("button", { name: "Phone panel" }).click();
  /** The stored position, in seconds. */
  const position = () => page.evaluate(() => (JSON.parse(localStorage.getItem("app:schedule") ?? "{}").currentTime ?? 0) / 1000);

  await phone.start();
  await phone.restartWithSong();
  await openPanel();
  await key("Play");
  await expect.poll(position, { timeout: 15_000 }).toBeGreaterThan(2);
  await key("Pause");

  await page.reload();
  // Read before the app has shown its first page, to compare with the value after startup.
  const paused = await position();
  await phone.shows("pages/pure_music/pure_music");
  await openPanel();
  expect(await position()).toBe(paused);
  await key("Play");
  await expect.poll(position, { timeout: 15_000 }).toBeGreaterThan(paused);
  // With a pause at 2.4, the position must pass 2.4 and still be below 5.4, which rules out a jump
  // ahead.
  expect(await position()).toBeLessThan(paused + 3);
});
