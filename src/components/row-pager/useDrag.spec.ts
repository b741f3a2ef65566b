/*
 * Replays touch sequences through `useDrag` on a mounted element and checks how many pages
 * `turnOf` makes of the result. Each step gives x, y and a time in ms, so speeds are exact and
 * don't depend on the test's own pace.
 */
import { createApp, h, nextTick, ref } from "vue";
import { expect, test } from "vitest";
import { type Drag, turnOf, useDrag } from "./useDrag";

/** Simulates a drag on an element and returns the callbacks' arguments. */
async function gesture(steps: [x: number, y: number, at: number][]): Promise<Drag | undefined> {
  const area = ref<HTMLElement | null>(null);
  let result: Drag | undefined;
  const app = createApp({
    setup() {
      useDrag("y", area, { allowed: () => true, move: () => undefined, end: (drag) => (result = drag) });
      return () => h("div", { ref: area });
    },
  });
  app.mount(document.createElement("div"));
  // The listeners are attached by a watcher that runs after rendering.
  await nextTick();
  const send = (type: string, [clientX, clientY, at]: [number, number, number]) => {
    const event = Object.assign(new Event(type), { touches: [{ clientX, clientY }] });
    // `timeStamp` has only a getter, so assigning it would throw; an own property hides it.
    Object.defineProperty(event, "timeStamp", { value: at });
    area.value!.dispatchEvent(event);
  };
  steps.forEach((step, index) => send(index === 0 ? "touchstart" : "touchmove", step));
  // The release has the last step's time, so no drag counts as rested.
  send("touchend", steps.at(-1)!);
  app.unmount();
  return result;
}

// In the slow drag, the start is 100 + 6 = 106 and the distance 421 - 106 = 315, more than a third
// of 800. Its speed over the last 90 ms is 1/90, too low for a flick, so distance decides and
// gives -1.
test.each<[string, number | undefined, [number, number, number][]]>([
  [
    "a flick in many steps",
    1,
    [
      [0, 400, 0],
      [0, 380, 16],
      [0, 340, 32],
      [0, 300, 48],
    ],
  ],
  [
    "a flick that a busy phone reports as one step",
    1,
    [
      [0, 400, 0],
      [0, 100, 40],
    ],
  ],
  [
    "a slow drag over a third of the height",
    -1,
    [
      [0, 100, 0],
      [0, 110, 400],
      [0, 420, 2000],
      [0, 421, 2090],
    ],
  ],
  [
    "a small, slow drag",
    0,
    [
      [0, 400, 0],
      [0, 390, 100],
      [0, 370, 300],
      [0, 369, 390],
    ],
  ],
  [
    "a sideways one",
    undefined,
    [
      [0, 400, 0],
      [60, 390, 16],
      [90, 100, 32],
    ],
  ],
])("%s turns %s pages", async (_, pages, steps) => {
  const drag = await gesture(steps);
  expect(drag && turnOf(drag, 800)).toBe(pages);
});
