import type { Locator } from "@playwright/test";
import { delay } from "es-toolkit";
import { type Phone, button, expect, tapTo, test } from "./phone";
import { sheet } from "./songMenu";

const mine = "pages/personal-info/personal-info";
const search = "pages/search-music/search-music";
const player = "pages/music-detail-page/music-detail-page";
const history = "pages/ostrel/music-list/music-list";
const detail = "pages/news/detail/exhibition-page";
const form = "pages/news/detail/form";

/** Two taps of a finger at one place, as far apart as the halves of a double tap are. */
async function tapTwice(phone: Phone, target: Locator, pause: number) {
  await target.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await target.boundingBox())!;
  const { touchscreen } = phone.page;
  const tap = () => touchscreen.tap(x + width / 2, y + height / 2);
  // The second tap doesn't wait until the browser has confirmed the first: on a busy machine that takes too long.
  await Promise.all([tap(), delay(pause).then(tap)]);
  await phone.page.waitForTimeout(400);
}

const openRoutes = (phone: Phone) =>
  phone.page.locator("[data-route]:not(.leaving)").evaluateAll((pages) => pages.map((page) => (page as HTMLElement).dataset.route));

for (const pause of [40, 180]) {
  test(`the second half of a double tap after ${pause} ms doesn't reach what the first has opened or uncovered`, async ({ phone }) => {
    const { page } = phone;
    await phone.start();
    await tapTwice(phone, page.getByRole("button", { name: "My Account", exact: true }), pause);
    await phone.shows("pages/front/login");
    expect(await openRoutes(phone)).toHaveLength(2);
    await phone.logIn("13800000021");

    await phone.switchTab(`/${mine}`);
    await tapTwice(phone, button(phone.route(mine), "Create"), pause);
    await expect(phone.route(mine).getByRole("dialog").getByRole("textbox")).toBeFocused();

    await phone.open(`/${search}`);
    const song = phone.route(search).locator(".songs li").first();
    const title = (await song.locator("strong").textContent())!;
    await tapTwice(phone, song, pause);
    await phone.shows(player);
    await expect(phone.route(player)).toHaveCount(1);
    await expect(phone.route(player)).toContainText(title);
    await phone.systemBack();

    await phone.open(`/${history}?type=history`);
    await button(phone.route(history), / …$/).first().click();
    const next = button(sheet(phone), "Play next");
    await next.waitFor();
    await page.waitForTimeout(400);
    await tapTwice(phone, next, pause);
    await expect(next).toHaveCount(0);
    await expect(phone.route(player)).toHaveCount(0);

    await phone.open("/pages/news/news");
    const news = phone.route("pages/news/news");
    await news.getByRole("tab", { name: "Contests" }).click();
    const card = news.getByRole("button", { name: /Design a Faceplate/ });
    await expect(card).toBeInViewport({ ratio: 1 });
    await tapTo(phone, card, detail);
    await tapTwice(phone, button(phone.route(detail), "Sign Up Now"), pause);
    await phone.shows(form);
    // An empty form says what it lacks.
    await expect(phone.toast()).toHaveCount(0);
  });
}
