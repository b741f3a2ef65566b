import { type Phone, button, expect, inPager } from "./phone";

export const sheet = (phone: Phone) => phone.page.locator(".bottom-sheet:not([inert])");

/** Chooses from a song's menu. A menu ignores taps for a second after the last one, so it taps until the menu has closed. */
export async function choose(phone: Phone, route: string, title: string, entry: string) {
  await button(phone.route(route), `${title}, More`).click(inPager);
  const target = button(sheet(phone), entry);
  await target.waitFor();
  await expect(async () => {
    if (await target.count()) await target.click({ timeout: 2000 });
    await expect(target).toHaveCount(0, { timeout: 400 });
  }).toPass();
}
