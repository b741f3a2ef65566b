/*
 * Opens one page after another as a logged-in user, with the root font size at 32px on a screen
 * 360 pixels wide, and collects button labels that leave their frame and fields too narrow to type
 * in. The test waits for a page's controls and then sends `findCutTexts` into the browser, which
 * returns the offending texts. An empty list passes, and soft expectations let the remaining pages
 * be checked after a failure.
 */
import { exampleUserPhone } from "../src/simulator/examples";
import { expect, test } from "./phone";

const addresses = [
  "/pages/front/login",
  "/pages/activity/prize-list",
  "/pages/activity/lottery-code?activityId=1",
  "/pages/index/audio/setting/account-security/account-security?example=1",
  "/pages/index/custom-case/custom-case?index=0",
  "/pages/index/pay-detail/pay-detail?example=1",
  "/pages/mv/add-mv",
  "/pages/personal-info/bind-phone/bind-phone",
];

test("with text at twice its size, buttons show their whole label and fields have room to type", async ({ phone, page }) => {
  await phone.start({ user: exampleUserPhone });
  await page.addStyleTag({ content: "html { font-size: 32px }" });
  // Chromium may keep the old result of a container query until the screen's size changes.
  await page.setViewportSize({ width: 360, height: 812 });
  for (const address of addresses) {
    await phone.open(address);
    // The route is the address without its leading slash and query, so "/pages/mv/add-mv" gives
    // "pages/mv/add-mv".
    const screen = phone.route(address.slice(1).split("?")[0]!);
    await screen.locator("button:not([aria-label]), input").last().waitFor();
    expect.soft(await screen.evaluate(findCutTexts), address).toEqual([]);
  }
});

/** Runs in the page. */
function findCutTexts(screen: Element) {
  const cut: string[] = [];
  // One pixel of overhang is tolerated on each side, so fractions of a pixel in the layout don't
  // count.
  const isOutside = (inner: DOMRect, outer: DOMRect) =>
    inner.left < outer.left - 1 || inner.right > outer.right + 1 || inner.top < outer.top - 1 || inner.bottom > outer.bottom + 1;
  for (const button of screen.querySelectorAll("button")) {
    const label = document.createRange();
    label.selectNodeContents(button);
    const frame = button.getBoundingClientRect();
    const isOffScreen = frame.right > innerWidth && !button.closest("[role=tablist], [role=radiogroup]");
    if (button.innerText && (isOffScreen || isOutside(label.getBoundingClientRect(), frame))) cut.push(button.innerText);
  }
  for (const field of screen.querySelectorAll<HTMLInputElement>("input:not([type=checkbox])")) {
    const { left, right } = field.getBoundingClientRect();
    // A digit is about 0.6 em wide.
    const digits = (Math.min(right, innerWidth) - left) / Number.parseFloat(getComputedStyle(field).fontSize) / 0.6;
    // At a font size of 32px, six digits need 6 × 0.6 × 32 = 115.2px to the left of the screen's
    // edge. A narrow field without a placeholder adds an empty string, which still fails the test.
    if (digits < 6) cut.push(field.placeholder);
  }
  return cut;
}
