import { mouseScroll } from "./mouseScroll";

const tapRadius = 10;

/** Dispatches a touch event of one finger. Returns false when a handler has prevented its default. */
export function sendTouch(target: EventTarget, type: string, { clientX, clientY }: { clientX: number; clientY: number }): boolean {
  const finger = { identifier: 1, target, clientX, clientY, pageX: clientX, pageY: clientY, screenX: clientX, screenY: clientY, force: 1 };
  const fingers = type === "touchend" ? [] : [finger];
  const event = new Event(type, { bubbles: true, cancelable: true });
  return target.dispatchEvent(Object.assign(event, { touches: fingers, targetTouches: fingers, changedTouches: [finger] }));
}

/** Turns mouse events inside an element into touch events, so that the mouse drags, swipes and long-presses. */
export function turnMouseIntoTouch(phone: HTMLElement) {
  const view = phone.ownerDocument.defaultView!;
  let touched: EventTarget | null = null;
  const scroll = mouseScroll();

  // A real touch is followed by emulated mouse events, which must not become a second touch.
  let lastTouch = Number.NEGATIVE_INFINITY;
  phone.addEventListener(
    "touchstart",
    (event) => {
      if (event.isTrusted) lastTouch = event.timeStamp;
    },
    { passive: true },
  );

  let pressed = { x: 0, y: 0 };
  /** The app has cancelled the end of the touch, as it does after a long press. */
  let isTapCancelled = false;
  phone.addEventListener("mousedown", (event) => {
    isTapCancelled = false;
    pressed = { x: event.clientX, y: event.clientY };
    if (event.button !== 0 || event.timeStamp - lastTouch < 1000) return;
    touched = event.target;
    sendTouch(touched!, "touchstart", event);
    scroll.press(event);
  });
  view.addEventListener("mousemove", (event) => {
    if (touched) scroll.move(event, !sendTouch(touched, "touchmove", event));
  });
  view.addEventListener("mouseup", (event) => {
    if (!touched) return;
    isTapCancelled = !sendTouch(touched, "touchend", event);
    scroll.release(event);
    touched = null;
  });
  // A drag doesn't end in a click.
  phone.addEventListener(
    "click",
    (event) => {
      const hasMoved = Math.hypot(event.clientX - pressed.x, event.clientY - pressed.y) >= tapRadius;
      const isTap = event.detail === 0 || !(hasMoved || isTapCancelled);
      if (!isTap) event.stopPropagation();
    },
    { capture: true },
  );
  // The browser's drag and drop of pictures would end the touch.
  phone.addEventListener("dragstart", (event) => event.preventDefault());
}
