import { clamp } from "es-toolkit";

interface Scale {
  value: number;
  min: number;
  max: number;
  /** 1 when absent. */
  step?: number;
}

/** Listeners for `v-on` that move the focused slider by arrow keys, Page Up and Down, Home and End. `release` runs once the key is up. */
export function sliderKeys(scale: () => Scale, follow: (value: number) => void, release?: () => void) {
  let isMoving = false;

  function keydown(event: KeyboardEvent) {
    const { value, min, max, step = 1 } = scale();
    const reached = {
      ArrowRight: value + step,
      ArrowUp: value + step,
      ArrowLeft: value - step,
      ArrowDown: value - step,
      PageUp: value + step * 10,
      PageDown: value - step * 10,
      Home: min,
      End: max,
    }[event.key];
    if (reached === undefined) return;
    event.preventDefault();
    isMoving = true;
    follow(clamp(reached, min, max));
  }

  function end() {
    if (isMoving) release?.();
    isMoving = false;
  }

  return { keydown, keyup: end, blur: end };
}
