import { shallowRef } from "vue";

/** In ms. A tap that follows another one this soon at the same place is its second half. */
const doubleTapTime = 300;
/** In ms. While a slow phone builds what the first tap has opened, the second waits in the browser's queue. */
const longestBuild = 2000;
const queueTime = 100;

let lastTap = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };

/** Where `DoubleTapLayer` takes taps at present, in pixels of the browser's window. */
export const caughtSpot = shallowRef<{ x: number; y: number } | null>(null);
let release: ReturnType<typeof setTimeout> | undefined;

globalThis.addEventListener?.("pointerup", ({ clientX, clientY }) => (lastTap = { x: clientX, y: clientY, time: performance.now() }), {
  capture: true,
  passive: true,
});

/**
 * Call it when a tap has changed what lies under the finger: a page, sheet or menu has come or gone.
 * The second half of a double tap, which was meant for what was there before, then does nothing.
 */
export function catchSecondTap() {
  const age = performance.now() - lastTap.time;
  if (age > longestBuild) return;
  clearTimeout(release);
  caughtSpot.value = lastTap;
  release = setTimeout(() => (caughtSpot.value = null), Math.max(doubleTapTime - age, queueTime));
}
