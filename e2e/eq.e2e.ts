/*
 * Tests the two equalizer pages, the player's own and the one of a connected headset, by comparing
 * the curve on the sliders with what takes effect behind them. For the player these are the gains
 * of the audio filters in the browser, which the test records as they are built. For the headset
 * they are the settings of the simulated device and the preset on the server. `curveOn` reads the
 * sliders and `dragBand` moves them, but a change counts only once the mouse button is released.
 */
import type { Locator } from "@playwright/test";
import { dragBand } from "./devices";
import { changeMossane, connectMossane, controlRoute, mossane } from "./headset";
import { type Phone, button, expect, test } from "./phone";

const playerEq = "pages/adjust-page/adjust-page";
const headsetEq = "pages/adjust-page/adjust-device";
/**
 * `with` returns a copy, so the curves built from this one leave it flat.
 */
const flat = Array<number>(10).fill(0);

const curveOn = (screen: Locator) =>
  screen.getByRole("slider").evaluateAll((tracks) => tracks.map((track) => Number(track.getAttribute("aria-valuenow"))));

/** Whether the canvas has a thumb's white centre on this track, `depth` track heights from its top. */
const hasThumbAt = (screen: Locator, label: string, depth: number) =>
  screen.getByRole("slider", { name: label, exact: true }).evaluate((track, depth) => {
    // The sliders carry the values but the thumbs are painted on a canvas, so only its pixels tell
    // whether a thumb is drawn in the right place.
    const canvas = track.parentElement!.querySelector("canvas")!;
    const { x, y, width, height } = track.getBoundingClientRect();
    const corner = canvas.getBoundingClientRect();
    // Turns a point of the viewport into a canvas pixel: first relative to the canvas corner, then
    // scaled. At a ratio of 2, a point 30 from the left is pixel 60.
    const [left, top] = [x + width / 2 - corner.x, y + height * depth - corner.y].map((length) => length * devicePixelRatio);
    return canvas
      .getContext("2d")!
      .getImageData(left!, top!, 1, 1)
      .data.every((channel) => channel === 255);
  }, depth);

async function addPreset(phone: Phone, screen: Locator, suggestedName: string) {
  await button(screen, "Add Custom").click();
  await button(screen, "Confirm").click();
  await expect(screen.getByRole("heading", { name: suggestedName })).toBeVisible();
  await expect(phone.toast()).toHaveText("Added successfully");
}

test("the player's EQ: a custom preset is heard, kept, reset and deleted", async ({ phone, page }) => {
  test.slow();
  // Runs before the app's own scripts and again on each load, so the list starts empty after a
  // restart.
  await page.addInitScript(() => {
    const filters: BiquadFilterNode[] = [];
    Object.assign(globalThis, { filters });
    globalThis.BiquadFilterNode = new Proxy(BiquadFilterNode, {
      // `push` returns the new length, so one less is the index of the filter just made: it is
      // recorded and handed to the app in one go.
      construct: (Filter, options) => filters[filters.push(Reflect.construct(Filter, options)) - 1]!,
    });
  });
  // Rounds to a tenth, as gains are stored as 32-bit floats. Adding 0 turns -0 into 0, which
  // `toEqual` would tell apart.
  const heard = () => page.evaluate<number[]>("filters.map(({ gain }) => Math.round(gain.value * 10) / 10 + 0)");
  await phone.start({ user: "13800001301" });
  await phone.restartWithSong();
  await page.getByRole("button", { name: "Play", exact: true, includeHidden: true }).dispatchEvent("click");
  await phone.open(`/${playerEq}`);
  const screen = phone.route(playerEq);

  await addPreset(phone, screen, "Custom 1");
  await dragBand(screen, "62", 6);
  await expect(screen.getByRole("slider", { name: "62" })).toHaveAttribute("aria-valuetext", "+6.0 dB");
  // The slider already shows 6 dB, but no filter has been built while the finger is down.
  expect(await heard()).toEqual([]);
  await page.mouse.up();
  await expect.poll(heard).toEqual(flat.with(1, 6));
  await dragBand(screen, "4k", -3.5);
  await page.mouse.up();
  const curve = flat.with(1, 6).with(7, -3.5);
  await expect.poll(heard).toEqual(curve);

  await phone.systemBack();
  await phone.open(`/${playerEq}`);
  await expect.poll(() => curveOn(screen)).toEqual(curve);
  // At 6 dB on a range of 24 the thumb stands at 0.5 - 6 / 24 = 0.25 of the track, the same sum
  // `dragBand` uses. It shows that the reopened page has painted the curve too.
  await expect.poll(() => hasThumbAt(screen, "62", 0.25)).toBe(true);
  await button(screen, "Reset").click();
  await expect.poll(heard).toEqual(flat);

  await addPreset(phone, screen, "Custom 2");
  await addPreset(phone, screen, "Custom 3");
  // Three custom presets are the limit; deleting one brings the button back below.
  await expect(button(screen, "Add Custom")).toBeHidden();
  await button(screen, "Custom 3").click({ delay: 900 });
  await button(screen, "Delete Preset").click();
  await page.getByRole("button", { name: "Confirm" }).click();
  await expect(button(screen, "Pure")).toHaveAttribute("aria-pressed", "true");
  await expect(button(screen, "Add Custom")).toBeVisible();
});

test("a headset's EQ: headset and server hold the curve on screen, and a lost link opens the sheet", async ({ phone, page }) => {
  await phone.start({ user: "13800001302" });
  await phone.open(`/${controlRoute}?modelId=3`);
  await phone.systemBack();
  await connectMossane(phone);
  await phone.route(controlRoute).getByText("EQ Adjustment").click();
  const screen = phone.route(headsetEq);
  const held = async () => (await mossane(phone)).settings;

  await button(screen, "Rock").click();
  await expect(screen.getByRole("heading", { name: "Rock" })).toBeVisible();
  // The heading is awaited first, so the sliders show the chosen preset when they are read for the
  // comparison.
  await expect.poll(held).toMatchObject({ eqMode: 8, gains: await curveOn(screen) });

  await addPreset(phone, screen, "Custom 1");
  await dragBand(screen, "125", 3.5);
  await page.mouse.up();
  await dragBand(screen, "8k", -2.5);
  await page.mouse.up();
  // The drag at 125 asks for 3.5 dB but the slider ends at 2, while 8k takes its -2.5 as it is.
  const gains = flat.with(2, 2).with(8, -2.5);
  expect(await curveOn(screen)).toEqual(gains);
  await expect.poll(held).toMatchObject({ gains });
  await expect.poll(async () => (await phone.ask("/eq/app/init?modelId=3")).data.presets.at(-1).gains).toEqual(gains);

  await changeMossane(phone, { linked: false });
  await button(screen, "Vocal").click();
  await expect(button(screen, "Go to Connect")).toBeVisible();
  // Going back closes just the sheet and must leave the equalizer page open.
  await phone.systemBack();
  await expect(button(screen, "Go to Connect")).toBeHidden();
  await phone.shows(headsetEq);

  await button(screen, "Rock").click();
  await button(screen, "Go to Connect").click();
  // The preset was tapped while the link was down. Once connected, the headset must get the curve
  // on screen without another tap.
  await expect.poll(async () => (await held()).gains).toEqual(await curveOn(screen));
});
