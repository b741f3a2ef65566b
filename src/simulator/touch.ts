/** A mouse on the phone's screen is a finger: it drags, swipes and presses long like one. */
export function turnMouseIntoTouch(phone: HTMLElement) {
  let touched: EventTarget | null = null;

  function send(type: string, event: MouseEvent) {
    const { clientX, clientY, pageX, pageY, screenX, screenY } = event;
    const finger = { identifier: 1, target: touched, clientX, clientY, pageX, pageY, screenX, screenY, force: 1 };
    const fingers = type === "touchend" ? [] : [finger];
    const touch = Object.assign(new Event(type, { bubbles: true, cancelable: true }), {
      touches: fingers,
      targetTouches: fingers,
      changedTouches: [finger],
    });
    touched?.dispatchEvent(touch);
  }

  // A real finger sends mouse events as well, after its touch events; those are no second finger.
  let lastTouch = Number.NEGATIVE_INFINITY;
  phone.addEventListener("touchstart", (event) => event.isTrusted && (lastTouch = event.timeStamp), { passive: true });

  phone.addEventListener("mousedown", (event) => {
    if (event.button !== 0 || event.timeStamp - lastTouch < 1000) return;
    touched = event.target;
    send("touchstart", event);
  });
  addEventListener("mousemove", (event) => touched && send("touchmove", event));
  addEventListener("mouseup", (event) => {
    if (!touched) return;
    send("touchend", event);
    touched = null;
  });
  // Dragging a picture away would end the touch.
  phone.addEventListener("dragstart", (event) => event.preventDefault());
}
