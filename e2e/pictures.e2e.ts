/*
 * Checks that product pictures lost with the network load again once something prompts a retry,
 * without flooding the server over one that stays missing. watchPictures sits between page and
 * network and shares one mutable object with the test, which flips isGone to bring the network
 * back. Routing must be in place before the shop opens, or its pictures would load at once.
 */
import { type Phone, expect, test } from "./phone";

const [shop, account] = ["pages/shop/shop", "pages/personal-info/personal-info"];

/** Counts the pictures that the server is asked for. The first one that the network loses is missing there, too. */
async function watchPictures(phone: Phone) {
  const network = { isGone: true, asked: [] as string[], missing: "" };
  phone.expectError(/net::ERR_|404/);
  await phone.page.route("**/*", async (route) => {
    const request = route.request();
    const isPicture = request.resourceType() === "image";
    // Set once, by the first picture requested while the network is gone; that address goes on
    // answering 404 after isGone turns false.
    if (isPicture) network.missing ||= request.url();
    // Aborted requests leave before the count, so asked holds just those made after the network
    // came back.
    if (network.isGone && isPicture) return route.abort();
    if (isPicture) network.asked.push(request.url());
    return request.url() === network.missing ? route.fulfill({ status: 404 }) : route.continue();
  });
  return network;
}

const brokenPictures = (phone: Phone) =>
  phone
    .route(shop)
    .locator("img")
    .evaluateAll((pictures: HTMLImageElement[]) => pictures.filter((picture) => picture.complete && !picture.naturalWidth).length);

async function leaveAndReturn(phone: Phone) {
  await phone.switchTab(`/${account}`);
  await phone.switchTab(`/${shop}`);
}

async function reconnect({ page }: Phone) {
  await page.context().setOffline(true);
  await page.context().setOffline(false);
}

for (const [event, happen] of [
  ["their page shows again", leaveAndReturn],
  ["the network is back", reconnect],
] as const) {
  test(`pictures that the network has lost load when ${event}, and a missing one isn't asked for without end`, async ({ phone }) => {
    await phone.start();
    const network = await watchPictures(phone);
    await phone.switchTab(`/${shop}`);
    await expect.poll(() => brokenPictures(phone)).toBeGreaterThan(10);
    const placeholders = phone.route(shop).locator(".product-card .sign.error");
    await expect(placeholders).not.toHaveCount(0);
    await happen(phone);
    network.isGone = false;
    // The event repeats until a single picture is broken, the one answered with 404.
    await expect(async () => {
      await happen(phone);
      expect(await brokenPictures(phone)).toBe(1);
    }).toPass();
    await expect(placeholders).toHaveCount(0);

    // Only the missing picture is asked for again, and less and less often than the pages change.
    await leaveAndReturn(phone);
    const before = network.asked.length;
    for (let time = 0; time < 5; time += 1) await leaveAndReturn(phone);
    // Five round trips may add 5 requests at most, an average of one per return.
    expect(network.asked.length - before).toBeLessThan(6);
  });
}
