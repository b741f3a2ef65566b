import { type Phone, expect, test } from "./phone";

const home = "pages/index/new-index";

declare global {
  /** Every audio and video element that was ever started. */
  var started: Set<HTMLMediaElement>;
  var mediaKeys: Partial<Record<MediaSessionAction, MediaSessionActionHandler | null>>;
}

/** Opens the feed and plays its first row, a song. A video and another song follow. */
async function playFeed(phone: Phone, user: string) {
  const { page } = phone;
  await page.addInitScript(() => {
    Object.assign(window, { started: new Set(), mediaKeys: {} });
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      started.add(this);
      return play.call(this);
    };
    navigator.mediaSession.setActionHandler = (action, handler) => void (mediaKeys[action] = handler);
  });
  await page.route("**/playlists-by-tag*", async (route) => {
    const reply = await (await route.fetch()).json();
    const rows: { song?: object }[] = reply.rows;
    const [first, second] = rows.filter(({ song }) => song);
    await route.fulfill({ json: { ...reply, rows: [first, rows.find(({ song }) => !song), second] } });
  });
  await phone.start({ user });
  await phone.shows("pages/pure_music/pure_music");
  await phone.switchTab(`/${home}`);
  const row = phone.route(home).locator(".row:not([inert]) > .feed-row");
  const sounding = () => page.evaluate(() => [...started].filter(({ paused }) => !paused).map(({ localName }) => localName));
  const hears = async (...kinds: ("audio" | "video")[]) => {
    await expect.poll(sounding).toEqual(kinds);
    // Long enough for a wrong sound to start.
    await page.waitForTimeout(500);
    expect(await sounding()).toEqual(kinds);
  };
  await row.getByRole("button", { name: "Play", exact: true }).last().click();
  await hears("audio");

  async function endSong() {
    const audio = await page.evaluateHandle(() => [...started].find(({ localName }) => localName === "audio")!);
    await expect.poll(() => audio.evaluate(({ currentTime }) => currentTime)).toBeGreaterThan(0);
    await audio.evaluate((audio) => {
      audio.currentTime = audio.duration - 0.2;
      return new Promise((resolve) => audio.addEventListener("ended", () => resolve(true)));
    });
  }
  const press = (action: MediaSessionAction) => page.evaluate((action) => mediaKeys[action]!({ action }), action);
  return { row, hears, endSong, press };
}

test("a feed video sounds only while it is seen, and the keys act on it", async ({ phone }) => {
  const { row, hears, endSong, press } = await playFeed(phone, "13800000071");
  await endSong();
  await hears("video");
  expect(await phone.page.evaluate(() => navigator.mediaSession.metadata?.title)).toBe(await row.locator(".title").innerText());
  expect(await phone.page.evaluate(() => navigator.mediaSession.playbackState)).toBe("playing");
  await press("pause");
  await hears();
  await press("play");
  await hears("video");

  await phone.moveApp(false);
  await hears();
  await phone.moveApp(true);
  await press("play");
  await hears("video");
  await phone.route(home).getByRole("tab", { name: "Creation" }).first().click();
  await hears();
  await phone.route(home).getByRole("tab").first().click();
  await hears();
  await press("nexttrack");
  await hears("audio");
});

test("a song that ends under the creation tab starts no video", async ({ phone }) => {
  const { hears, endSong } = await playFeed(phone, "13800000072");
  await phone.route(home).getByRole("tab", { name: "Creation" }).first().click();
  await hears("audio");
  await endSong();
  await hears();
});

test("on the video page the keys act on the film, and afterwards on the song again", async ({ phone }) => {
  const { hears, press } = await playFeed(phone, "13800000074");
  await phone.open("/pages/ostrel/videopage?type=other&userId=101");
  await hears("video");
  const film = phone.route("pages/ostrel/videopage").locator("video");
  const first = (await film.getAttribute("src"))!;
  await press("play");
  await press("nexttrack");
  await expect(film).not.toHaveAttribute("src", first);
  await hears("video");
  await phone.systemBack();
  await hears();
  await press("play");
  await hears("audio");
});

test("a comment goes to the song that it was begun for, and the next video waits for the panel to close", async ({ phone }) => {
  const { row, hears, endSong } = await playFeed(phone, "13800000073");
  const songId = await phone.page.evaluate(() => JSON.parse(localStorage.getItem("app:musicInfo")!).songId);
  await row.getByRole("button", { name: "Comments" }).click();
  const panel = phone.route(home).getByRole("dialog");
  await panel.getByRole("textbox").fill("Still about the first song");
  await endSong();
  await expect(row.locator("video")).toBeAttached();
  await hears();
  const sent = phone.page.waitForRequest((request) => request.method() === "POST" && request.url().includes("/comment/"));
  await panel.getByRole("button", { name: "Send" }).click();
  expect((await sent).postDataJSON()).toEqual({ songId, content: "Still about the first song" });
  await phone.systemBack();
  await hears("video");
});
