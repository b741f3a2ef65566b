/*
 * Drives the equalizer slider with made-up touch events and checks what it reports to its host.
 * `mountSlider` returns the reactive props, a `touch` function and the log `heard`, in which live
 * changes and final ones stand in the order they came. The host here never writes a reported value
 * back into `bands`.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { createApp, h, nextTick, reactive } from "vue";
import HmrEqAjuste from "./HmrEqAjuste.vue";

/** Two bands from -6 to +2 on tracks of 80 px: 10 px are 1 dB. */
function mountSlider() {
  const heard: string[] = [];
  const props = reactive({ bands: [0, -2].map((value) => ({ label: "", value })), min: -6, max: 2, step: 0.5, disabled: false });
  const root = document.createElement("div");
  const app = createApp(() =>
    h(HmrEqAjuste, {
      ...props,
      onLiveChange: ({ list }) => heard.push(`live ${list}`),
      onChange: ({ list }) => heard.push(`change ${list}`),
    }),
  );
  app.mount(root);
  onTestFinished(() => app.unmount());
  // The test DOM does no layout and would report a height of 0, which leaves no track to measure
  // the finger's travel against.
  vi.spyOn(HTMLElement.prototype, "clientHeight", "get").mockReturnValue(80);

  function touch(band: number, type: string, clientY = 0) {
    const event = Object.assign(new Event(`touch${type}`), { targetTouches: [{ clientY }], changedTouches: [{ clientY }] });
    root.querySelectorAll("[role=slider]")[band]!.dispatchEvent(event);
    // Lets a test await the rendering that the touch has caused.
    return nextTick();
  }
  return { root, props, heard, touch };
}

test("a drag moves the value by the finger's travel, in steps, and stops at the end of the track", async () => {
  const { root, heard, touch } = mountSlider();
  await touch(0, "start", 500);
  // From 500, the move to 498 is 0.2 dB and snaps to 0, so nothing is reported. 487.5 gives 1.25
  // dB, which rounds up to 1.5; 486 gives 1.4, again 1.5, and adds no second entry.
  for (const y of [498, 487.5, 486]) await touch(0, "move", y);
  expect(root.querySelector(".held")?.getAttribute("aria-valuetext")).toBe("+1.5 dB");
  // 400 px down would be -40 dB and stops at -6; the move to 950 changes nothing more and stays
  // silent.
  for (const y of [900, 950]) await touch(0, "move", y);
  await touch(0, "end");
  expect(heard).toEqual(["live 1.5,-2", "live -6,-2", "change -6,-2"]);
});

// Band 1 holds the drag by the time band 0 moves, so that move leaves no live entry, and the one
// final change carries the untouched values.
test("a second finger takes the drag over, and a cancelled touch ends it", async () => {
  const { root, heard, touch } = mountSlider();
  await touch(0, "start");
  await touch(1, "start");
  await touch(0, "move", 10);
  await touch(0, "end");
  await touch(1, "cancel");
  expect([heard, root.querySelector(".held")]).toEqual([["change 0,-2"], null]);
});

test("disabling the slider abandons the drag and lets no touch through", async () => {
  const { root, props, heard, touch } = mountSlider();
  await touch(0, "start");
  await touch(0, "move", 10);
  props.disabled = true;
  // The new prop has to reach the slider before the next touches do.
  await nextTick();
  for (const type of ["end", "start", "end"]) await touch(0, type);
  // No final change follows the live one, and the thumb's value returns to the 0 that the host
  // still holds.
  expect([heard, root.querySelector("[role=slider]")?.getAttribute("aria-valuenow")]).toEqual([["live -1,-2"], "0"]);
});
