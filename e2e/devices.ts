import type { Locator } from "@playwright/test";
import type { Devices } from "../src/simulator/devices";
import { type Phone, expect } from "./phone";

/** What a simulated device holds now. */
export const deviceState = <Name extends keyof Devices>(phone: Phone, name: Name): Promise<Devices[Name]> =>
  phone.page.evaluate(async (name) => JSON.parse(JSON.stringify((await globalThis.phone.devices())[name])), name as keyof Devices);

/** Waits until the device has taken these settings. */
export const holds = (phone: Phone, name: keyof Devices, settings: object) =>
  expect.poll(() => deviceState(phone, name)).toMatchObject({ settings });

/** Sets its switches, as the panel does. */
export const changeDevice = <Name extends keyof Devices>(phone: Phone, name: Name, change: Partial<Devices[Name]>) =>
  phone.page.evaluate(async ({ name, change }) => void Object.assign((await globalThis.phone.devices())[name], change), {
    name: name as keyof Devices,
    change: change as object,
  });

/** Drags a gain slider, and leaves the finger on its track. */
export async function dragBand(screen: Locator, label: string, decibels: number) {
  const track = screen.getByRole("slider", { name: label, exact: true, disabled: false });
  await track.hover();
  const range = Number(await track.getAttribute("aria-valuemax")) - Number(await track.getAttribute("aria-valuemin"));
  const { x, y, width, height } = (await track.boundingBox())!;
  const { mouse } = screen.page();
  await mouse.down();
  await mouse.move(x + width / 2, y + height * (0.5 - decibels / range), { steps: 4 });
}
