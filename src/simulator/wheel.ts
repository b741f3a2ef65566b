import { scrollArea } from "./mouseScroll";
import { sendTouch } from "./touch";

/** Wheel events that follow one another faster than this are one gesture, in ms. A touchpad sends dozens. */
const gestureGap = 140;
/** How far the wheel must turn for a swipe, in px. */
const threshold = 24;
const swipeSteps = 6;

/** A swipe would change the value of these, or move them. */
const draggable = 'input, textarea, canvas, [role="slider"], [class*="slider"], .drag-button';

async function swipe(target: Element, from: MouseEvent, x: number, y: number) {
  const at = (part: number) => ({ clientX: from.clientX + x * part, clientY: from.clientY + y * part });
  sendTouch(target, "touchstart", at(0));
  for (let step = 1; step <= swipeSteps; step += 1) {
    await new Promise(requestAnimationFrame);
    sendTouch(target, "touchmove", at(step / swipeSteps));
  }
  sendTouch(target, "touchend", at(1));
}

/** Where the browser has nothing to scroll, each turn of the wheel is one swipe: it turns pagers and spins pickers. */
export function turnWheelIntoSwipe(phone: HTMLElement) {
  let gesture = { x: 0, y: 0, isHandled: false };
  let lastEvent = Number.NEGATIVE_INFINITY;

  function onWheel(event: WheelEvent) {
    if (event.timeStamp - lastEvent > gestureGap) gesture = { x: 0, y: 0, isHandled: false };
    lastEvent = event.timeStamp;
    // With Ctrl the wheel zooms.
    if (gesture.isHandled || event.ctrlKey) return;
    gesture.x += event.deltaX;
    gesture.y += event.deltaY;
    const axis = Math.abs(gesture.x) > Math.abs(gesture.y) ? "x" : "y";
    if (Math.abs(gesture[axis]) < threshold) return;
    gesture.isHandled = true;

    const target = event.target as Element;
    if (scrollArea(target, axis) || target.closest(draggable)) return;
    // More than half of the screen turns a page however slowly the frames come.
    const distance = -Math.sign(gesture[axis]) * 0.6 * (axis === "x" ? phone.clientWidth : phone.clientHeight);
    void swipe(target, event, axis === "x" ? distance : 0, axis === "y" ? distance : 0);
  }

  phone.addEventListener("wheel", onWheel, { passive: true, capture: true });
}
