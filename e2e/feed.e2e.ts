/*
 * Swipes and taps through the home feed and compares what it shows with the title and position
 * that the player keeps in localStorage. The tests begin with openFeed, whose locators are bound
 * to the row that isn't inert, so one `title` and one `button` follow the feed from song to song.
 * Playback is judged by the stored second, by a video element's own clock, or by `sounding`, which
 * needs watchMedia called before the app starts.
 */
import { sounding, watchMedia } from "./media";
import { type Phone, expect, test } from "./phone";

const home = "pages/index/new-index";
const player = "pages/music-detail-page/music-detail-page";

const openFeed = async (phone: Phone) => {
  await phone.start({ user: "13800000021" });
  await phone.shows("pages/pure_music/pure_music");
  await phone.switchTab(`/${home}`);
  const feed = phone.route(home);
  const title = feed.locator(".row:not([inert]) > .feed-row .title");
  await expect(title).toBeVisible();
  return {
    feed,
    title,
    // Buttons inside an inert row are left out, so a name shared by all rows still finds the
    // current one. `exact` applies to string names and is ignored for regular expressions.
    button: (name: string | RegExp) => feed.getByRole("button", { name, exact: true }).and(feed.locator(":not([inert] *)")),
  };
};

/**
 * A negative `way` drags up to the next row, from y 450 to 150 by default; 300 drags down to the
 * row before.
 */
async function swipe({ page }: Phone, way = -300) {
  await page.mouse.move(150, 450);
  await page.mouse.down();
  await page.mouse.move(150, 450 + way, { steps: 5 });
  await page.mouse.up();
}

/** The title and the second that the player has reached. */
const heard = ({ page }: Phone) =>
  page.evaluate(() => {
    // A key that isn't there yet parses as {}, which gives an undefined title and second 0. The
    // stored time is in milliseconds, so 2500 is read as 2.5.
    const kept = (key: string) => JSON.parse(localStorage.getItem(`app:${key}`) ?? "{}");
    return { title: kept("musicInfo").title as string, second: (kept("schedule").currentTime ?? 0) / 1000 };
  });

test("swipe, and the next song plays; a like is kept when its row comes back", async ({ phone }) => {
  const { title, button } = await openFeed(phone);
  const first = await title.innerText();
  await swipe(phone);
  await expect(title).not.toHaveText(first);
  const second = await title.innerText();
  await expect.poll(async () => (await heard(phone)).second).toBeGreaterThan(1);
  // Read once without retrying, so it has to follow the poll that saw playback pass one second.
  expect((await heard(phone)).title).toBe(second);

  await button(/^Add to favorites/).click();
  await expect(button(/^Add to favorites/)).toHaveAttribute("aria-pressed", "true");
  await swipe(phone, 300);
  await expect(title).toHaveText(first);
  // The first song was not liked, so a pressed heart here would mean that the state sticks to the
  // row and not to its song.
  await expect(button(/^Add to favorites/)).toHaveAttribute("aria-pressed", "false");
  await swipe(phone);
  await expect(title).toHaveText(second);
  await expect(button(/^Add to favorites/)).toHaveAttribute("aria-pressed", "true");
});

test("a video plays in place of the music, and is added to the favourites", async ({ phone }) => {
  const { feed, title, button } = await openFeed(phone);
  const film = feed.locator("video");
  // The place of the video isn't assumed. Waiting for a new title each round keeps one swipe from
  // running into the next.
  while ((await film.count()) === 0) {
    const before = await title.innerText();
    await swipe(phone);
    await expect(title).not.toHaveText(before);
  }
  const time = () => film.evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(time).toBeGreaterThan(0.5);
  await button(/^Add to favorites/).click();
  await expect(button(/^Add to favorites/)).toHaveAttribute("aria-pressed", "true");
  await button("Pause").first().click();
  const paused = await time();
  await phone.page.waitForTimeout(300);
  // Precision 1 allows a difference under 0.05 seconds, while 300 ms of playback would add about
  // 0.3.
  expect(await time()).toBeCloseTo(paused, 1);
});

test("next in the player page moves the feed underneath", async ({ phone }) => {
  const { title } = await openFeed(phone);
  await swipe(phone);
  await expect.poll(async () => (await heard(phone)).second).toBeGreaterThan(0);
  const { title: before } = await heard(phone);
  await title.click();
  await phone.shows(player);
  await phone.route(player).getByRole("button", { name: "Next" }).first().click();
  await expect.poll(async () => (await heard(phone)).title).not.toBe(before);
  const after = (await heard(phone)).title;
  await expect(phone.route(player).getByRole("heading", { level: 1 })).toHaveText(after);
  await phone.systemBack();
  await phone.shows(home);
  await expect(title).toHaveText(after);
});

test("the feed's song goes on when the session expires", async ({ phone }) => {
  await watchMedia(phone);
  const { button } = await openFeed(phone);
  await button("Play").first().click();
  await expect.poll(() => sounding(phone)).toEqual(["audio"]);
  // In one step, since a request in the background may meet the expired session before a tap does.
  await button(/^Add to favorites/).evaluate((heart: HTMLElement) => {
    // The inner quotes are needed because the stored values are JSON.
    for (const key of ["userInfo", "refresh_token"]) localStorage.setItem(`app:${key}`, '"expired"');
    heart.click();
  });
  await phone.shows("pages/front/login");
  expect(await sounding(phone)).toEqual(["audio"]);
});
