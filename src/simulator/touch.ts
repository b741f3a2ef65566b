import { mouseScroll } from "./mouseScroll";

const tapRadius = 10;

/** A mouse on the phone's screen is a finger: it drags, swipes and presses long like one. */
export function turnMouseIntoTouch(phone: HTMLElement) {
  let touched: EventTarget | null = null;
  const scroll = mouseScroll();

  /** Answers whether the app leaves the touch to the phone. */
  function send(type: string, event: MouseEvent): boolean {
    const { clientX, clientY, pageX, pageY, screenX, screenY } = event;
    const finger = { identifier: 1, target: touched, clientX, clientY, pageX, pageY, screenX, screenY, force: 1 };
    const fingers = type === "touchend" ? [] : [finger];
    const touch = Object.assign(new Event(type, { bubbles: true, cancelable: true }), {
      touches: fingers,
      targetTouches: fingers,
      changedTouches: [finger],
    });
    return touched?.dispatchEvent(touch) ?? true;
  }

  // A real finger sends mouse events as well, after its touch events; those are no second finger.
  let lastTouch = Number.NEGATIVE_INFINITY;
  phone.addEventListener("touchstart", (event) => event.isTrusted && (lastTouch = event.timeStamp), { passive: true });

  let pressed = { x: 0, y: 0 };
  /** The app has cancelled the end of the touch, as it does after a long press. */
  let isTapCancelled = false;
  phone.addEventListener("mousedown", (event) => {
    isTapCancelled = false;
    pressed = { x: event.clientX, y: event.clientY };
    if (event.button !== 0 || event.timeStamp - lastTouch < 1000) return;
    touched = event.target;
    send("touchstart", event);
    scroll.press(event);
  });
  addEventListener("mousemove", (event) => touched && scroll.move(event, !send("touchmove", event)));
  addEventListener("mouseup", (event) => {
    if (!touched) return;
    isTapCancelled = !send("touchend", event);
    scroll.release(event);
    touched = null;
  });
  // A finger that has moved doesn't tap.
  phone.addEventListener(
    "click",
    (event) => {
      const hasMoved = Math.hypot(event.clientX - pressed.x, event.clientY - pressed.y) >= tapRadius;
      const isTap = event.detail === 0 || !(hasMoved || isTapCancelled);
      if (!isTap) event.stopPropagation();
    },
    { capture: true },
  );
  // Dragging a picture away would end the touch.
  phone.addEventListener("dragstart", (event) => event.preventDefault());
}
