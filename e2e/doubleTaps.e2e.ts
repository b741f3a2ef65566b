/*
 * Sends double taps as raw touch events and checks that the second tap does nothing to whatever
 * the first has brought under the finger. `tapTwice` does the tapping, and the test hands it a
 * `done` check that tells when the first tap has taken effect. The whole run is repeated for a
 * quick and a slow phone. After each double tap the test looks for a trace of the second one, such
 * as a page opened twice, lost focus or a wrong tab.
 */
import type { Locator } from "@playwright/test";
import { type Phone, button, expect, tapTo, test } from "./phone";
import { sheet } from "./songMenu";

const mine = "pages/personal-info/personal-info";
const search = "pages/search-music/search-music";
const player = "pages/music-detail-page/music-detail-page";
const history = "pages/ostrel/music-list/music-list";
const detail = "pages/news/detail/exhibition-page";
const form = "pages/news/detail/form";
const orders = "pages/personal-info/my-order/my-order";

/** On a slow phone, the second half of a double tap is handled only when the page shows what the first has done. */
type Speed = "quick" | "slow";

/** Two taps of a finger at one place, 160 ms apart. `done`: the page shows what the first one has done. */
async function tapTwice({ page }: Phone, speed: Speed, target: Locator, done: () => Promise<unknown>) {
  // Raw touches hit a point of the viewport and don't scroll by themselves, so the target must be
  // in view before it is measured.
  await target.scrollIntoViewIfNeeded();
  // Measured once: both taps land on the same point, even if the target has moved or gone by the
  // second.
  const { x, y, width, height } = (await target.boundingBox())!;
  const browser = await page.context().newCDPSession(page);
  const start = Date.now();
  const touch = (type: "touchStart" | "touchEnd", after: number) => {
    const touchPoints = type === "touchStart" ? [{ x: x + width / 2, y: y + height / 2 }] : [];
    // The protocol takes seconds. The stamps keep the taps 160 ms apart whatever time really
    // passes between sending them, which on the slow phone includes the wait for `done`.
    return browser.send("Input.dispatchTouchEvent", { type, touchPoints, timestamp: (start + after) / 1000 });
  };
  // The sends start here without being awaited, so on a quick phone all four events go out in one
  // burst.
  const first = [touch("touchStart", 0), touch("touchEnd", 20)];
  if (speed === "slow") await Promise.all([...first, done()]);
  await Promise.all([...first, touch("touchStart", 160), touch("touchEnd", 180)]);
  await done();
  await browser.detach();
  // Whatever the second half has opened would be here by now.
  await page.waitForTimeout(400);
}

/**
 * Pages on their way out are still in the document for a while and don't count as open.
 */
const openRoutes = (phone: Phone) =>
  phone.page.locator("[data-route]:not(.leaving)").evaluateAll((pages) => pages.map((page) => (page as HTMLElement).dataset.route));

for (const speed of ["quick", "slow"] as const) {
  test(`the second half of a double tap doesn't reach what the first has opened, uncovered or moved, on a ${speed} phone`, async ({
    phone,
  }) => {
    const { page } = phone;
    await phone.start();
    await tapTwice(phone, speed, page.getByRole("button", { name: "My Account", exact: true }), () => phone.shows("pages/front/login"));
    await phone.shows("pages/front/login");
    // The start page and one login page; a second login page would make it three.
    expect(await openRoutes(phone)).toHaveLength(2);
    await phone.logIn("13800000021");

    await phone.switchTab(`/${mine}`);
    const name = phone.route(mine).getByRole("dialog").getByRole("textbox");
    await tapTwice(phone, speed, button(phone.route(mine), "Create"), () => expect(name).toBeFocused());
    await expect(name).toBeFocused();

    await phone.open(`/${search}`);
    const song = phone.route(search).locator(".songs li").first();
    const title = (await song.locator("strong").textContent())!;
    await tapTwice(phone, speed, song, () => phone.shows(player));
    await phone.shows(player);
    await expect(phone.route(player)).toHaveCount(1);
    await expect(phone.route(player)).toContainText(title);
    await phone.systemBack();

    await phone.open(`/${history}?type=history`);
    await button(phone.route(history), /, More$/)
      .first()
      .click();
    const next = button(sheet(phone), "Play next");
    await next.waitFor();
    // `tapTwice` reads the button's place only once, so the sheet has to be at rest by then.
    await page.waitForTimeout(400);
    await tapTwice(phone, speed, next, () => expect(next).toHaveCount(0));
    // The closed sheet uncovers the song list under the finger, and a song tapped there would have
    // opened the player.
    await expect(phone.route(player)).toHaveCount(0);

    await phone.open("/pages/news/news");
    const news = phone.route("pages/news/news");
    await news.getByRole("tab", { name: "Contests" }).click();
    const card = news.getByRole("button", { name: /Design a Faceplate/ });
    await expect(card).toBeInViewport({ ratio: 1 });
    await tapTo(phone, card, detail);
    await tapTwice(phone, speed, button(phone.route(detail), "Sign Up Now"), () => phone.shows(form));
    await phone.shows(form);
    // An empty form says what it lacks.
    await expect(phone.toast()).toHaveCount(0);

    await phone.open(`/${orders}`);
    const tab = phone.route(orders).getByRole("tab", { name: "To Receive" });
    // The place before the tap. The wait below ends once the tab has moved more than 40 pixels to
    // the left, for example from 300 to 250.
    const { x } = (await tab.boundingBox())!;
    // The strip moves the chosen tab to its middle, and the next one under the finger.
    await tapTwice(phone, speed, tab, () => expect.poll(async () => x - (await tab.boundingBox())!.x).toBeGreaterThan(40));
    await expect(tab).toHaveAttribute("aria-selected", "true");
  });
}
