import { shallowRef } from "vue";

/** In ms. A tap that follows another one this soon at the same place is its second half. */
const doubleTapTime = 300;
/** In pixels, half a fingertip: the second touch lands up to this far beside the first. */
const doubleTapDistance = 40;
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
 * Call it when a tap has changed what lies under the finger: a page, sheet, dialog or menu has come or gone.
 * The second half of a double tap, which was meant for what was there before, then does nothing.
 */
export function catchSecondTap() {
  const age = performance.now() - lastTap.time;
  if (age > longestBuild) return;
  clearTimeout(release);
  caughtSpot.value = lastTap;
  release = setTimeout(() => (caughtSpot.value = null), Math.max(doubleTapTime - age, queueTime));
}

interface Press {
  x: number;
  y: number;
  /** When the finger was there. A busy phone learns of it later. */
  time: number;
}

let newest: Press = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
/** The first half of the double tap or, without one, the newest press. */
let first = newest;
let pressed: Element | null = null;
let isFinger = false;
let isSecondHalf = false;
let isMisplaced = false;

function controlAt({ x, y }: Press): Element | null {
  const target = document.elementFromPoint(x, y);
  return target?.closest("a, button, input, label, li, [role]") ?? target;
}

/** Two clicks of a mouse are one only if the browser counts them so: a mouse is quicker than a finger. */
function followsNewest({ x, y, time }: Press, clickCount: number): boolean {
  const isNear = Math.hypot(x - newest.x, y - newest.y) < doubleTapDistance;
  return isNear && time - newest.time < doubleTapTime && (isFinger || clickCount > 1);
}

function swallow(event: Event) {
  event.stopImmediatePropagation();
  event.preventDefault();
}

/** When another row or button has taken the place of the one that was tapped, the second half isn't meant for it. */
function judgePress(event: MouseEvent) {
  const press = { x: event.clientX, y: event.clientY, time: event.timeStamp };
  isSecondHalf = followsNewest(press, event.detail);
  newest = press;
  if (!isSecondHalf) [first, pressed] = [press, controlAt(press)];
  isMisplaced = isSecondHalf && controlAt(first) !== pressed;
  if (isMisplaced) swallow(event);
}

function judgeClick(event: MouseEvent) {
  if (isMisplaced) swallow(event);
  isMisplaced = false;
}

const early = { capture: true };
globalThis.addEventListener?.("pointerdown", ({ pointerType }) => (isFinger = pointerType !== "mouse"), { capture: true, passive: true });
// A finger's tap sends it too, once the finger has left.
globalThis.addEventListener?.("mousedown", judgePress, early);
globalThis.addEventListener?.("click", judgeClick, early);
globalThis.addEventListener?.("keydown", () => (isSecondHalf = isMisplaced = false), early);

/** Whether the first half of a double tap began this, and its second half is the newest press. `time` is that of `performance.now()`. */
export const hasDoubleTapBegun = (time: number) => isSecondHalf && first.time <= time;
