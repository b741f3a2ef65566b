/** In ms; shorter than the rest that a scrolled list needs, so that a finger that stops it presses nothing. */
const pressTime = 400;
/** A finger that moves further than this, in px, scrolls. */
const slop = 8;

/** The menu key, and what stands for it on keyboards without one. */
const isLongPressKey = ({ key, shiftKey }: KeyboardEvent) => key === "ContextMenu" || (shiftKey && (key === "F10" || key === "Enter"));

/** Listeners that detect a long press, or Shift and Enter on the focused element. */
export function longPress(pressed: () => void) {
  let start: Touch | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isPressed = false;

  const cancel = () => clearTimeout(timer);

  return {
    touchstart({ touches }: TouchEvent) {
      cancel();
      isPressed = false;
      start = touches[0];
      if (touches.length > 1) return;
      timer = setTimeout(() => {
        isPressed = true;
        pressed();
      }, pressTime);
    },
    touchmove({ touches }: TouchEvent) {
      const { clientX, clientY } = touches[0]!;
      if (Math.hypot(clientX - start!.clientX, clientY - start!.clientY) > slop) cancel();
    },
    touchend(event: TouchEvent) {
      cancel();
      // Suppress the click that follows a long press.
      if (isPressed) event.preventDefault();
    },
    touchcancel: cancel,
    keydown(event: KeyboardEvent) {
      if (!isLongPressKey(event)) return;
      event.preventDefault();
      pressed();
    },
    contextmenu: (event: Event) => event.preventDefault(),
  };
}
