/*
 * Checks which medium sounds as the user moves through the feed, the tabs and other pages, and
 * what the media keys act on. Most tests begin with `playFeed`, which fixes the order of the feed
 * and hands back the current row and the `hears` check. From there they end the song, press keys
 * or leave the page, and ask after each step what is sounding. `watchMedia` is called before the
 * app starts.
 */
import { endSong, pressMediaKey, sounding, watchMedia } from "./media";
import { type Phone, expect, test } from "./phone";

const home = "pages/index/new-index";

/** Opens the feed and plays its first row, a song. A video and another song follow. */
async function playFeed(phone: Phone, user: string) {
  const { page } = phone;
  await watchMedia(phone);
  // The route has to stand before the app starts and loads its feed. The real reply is kept except
  // for its rows: video A, song B, song C become B, A, C, so the end of the first song leads to a
  // video.
  await page.route("**/playlists-by-tag*", async (route) => {
    const reply = await (await route.fetch()).json();
    const rows: { song?: object }[] = reply.rows;
    const [first, second] = rows.filter(({ song }) => song);
    await route.fulfill({ json: { ...reply, rows: [first, rows.find(({ song }) => !song), second] } });
  });
  await phone.start({ user });
  await phone.shows("pages/pure_music/pure_music");
  await phone.switchTab(`/${home}`);
  // A locator is looked up anew at each use, so after a change of row this one means the row that
  // is then active.
  const row = phone.route(home).locator(".row:not([inert]) > .feed-row");
  const hears = async (...kinds: ("audio" | "video")[]) => {
    // The poll gives the right sound time to start, and the second look catches one that starts or
    // stops too late. Without arguments the list is empty, so `hears()` expects silence.
    await expect.poll(() => sounding(phone)).toEqual(kinds);
    // Long enough for a wrong sound to start.
    await page.waitForTimeout(500);
    expect(await sounding(phone)).toEqual(kinds);
  };
  await row.getByRole("button", { name: "Play", exact: true }).last().click();
  await hears("audio");
  return { row, hears };
}

test("a feed video sounds only while it is seen, and the keys act on it", async ({ phone }) => {
  const { row, hears } = await playFeed(phone, "13800000071");
  await endSong(phone);
  await hears("video");
  expect(await phone.page.evaluate(() => navigator.mediaSession.metadata?.title)).toBe(await row.locator(".title").innerText());
  expect(await phone.page.evaluate(() => navigator.mediaSession.playbackState)).toBe("playing");
  await pressMediaKey(phone, "pause");
  await hears();
  await pressMediaKey(phone, "play");
  await hears("video");

  await phone.moveApp(false);
  await hears();
  await phone.moveApp(true);
  await pressMediaKey(phone, "play");
  await hears("video");
  await phone.route(home).getByRole("tab", { name: "Creation" }).first().click();
  await hears();
  await phone.route(home).getByRole("tab").first().click();
  // Coming back to the feed doesn't restart the video. The next key then leads on to the third
  // row, a song.
  await hears();
  await pressMediaKey(phone, "nexttrack");
  await hears("audio");
});

test("a song that ends under the creation tab starts no video", async ({ phone }) => {
  const { hears } = await playFeed(phone, "13800000072");
  await phone.route(home).getByRole("tab", { name: "Creation" }).first().click();
  // Unlike a video, a song plays on under the other tab. Only the video that would follow it has
  // to stay silent.
  await hears("audio");
  await endSong(phone);
  await hears();
});

test("on the video page the keys act on the film, and afterwards on the song again", async ({ phone }) => {
  const { hears } = await playFeed(phone, "13800000074");
  await phone.open("/pages/ostrel/videopage?type=other&userId=101");
  await hears("video");
  const film = phone.route("pages/ostrel/videopage").locator("video");
  // The address is kept before the key is pressed, as a changed `src` is the proof that the key
  // reached the film and not the song.
  const first = (await film.getAttribute("src"))!;
  await pressMediaKey(phone, "play");
  await pressMediaKey(phone, "nexttrack");
  await expect(film).not.toHaveAttribute("src", first);
  await hears("video");
  await phone.systemBack();
  await hears();
  await pressMediaKey(phone, "play");
  await hears("audio");
});

test("a page's own sound ends with the page", async ({ phone }) => {
  await watchMedia(phone);
  await phone.start({ user: "13800000001" });
  await phone.open("/pages/mv/video-clip?id=1");
  await phone.route("pages/mv/video-clip").getByRole("button", { name: "Play", exact: true }).click();
  await expect.poll(() => sounding(phone)).toContain("audio");
  await phone.systemBack();
  await expect.poll(() => sounding(phone)).toEqual([]);
});

test("a comment goes to the song that it was begun for, and the next video waits for the panel to close", async ({ phone }) => {
  const { row, hears } = await playFeed(phone, "13800000073");
  // Read while the first song is still current, so that it can be compared with the request sent
  // after the feed has moved on.
  const songId = await phone.page.evaluate(() => JSON.parse(localStorage.getItem("app:musicInfo")!).songId);
  await row.getByRole("button", { name: "Comments" }).click();
  const panel = phone.route(home).getByRole("dialog");
  await panel.getByRole("textbox").fill("Still about the first song");
  await endSong(phone);
  // The video's row is already there, so the silence that follows is due to the open panel and not
  // to a slow change of row.
  await expect(row.locator("video")).toBeAttached();
  await hears();
  const sent = phone.page.waitForRequest((request) => request.method() === "POST" && request.url().includes("/comment/"));
  await panel.getByRole("button", { name: "Send" }).click();
  expect((await sent).postDataJSON()).toEqual({ songId, content: "Still about the first song" });
  await phone.systemBack();
  await hears("video");
});
