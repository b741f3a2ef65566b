import { clamp } from "es-toolkit";

/** Where a finger is on an element, from 0 to 1: `x` from the left edge, `y` from the bottom. */
export interface TrackPoint {
  x: number;
  y: number;
}

/** Listeners for `v-on` that follow a finger over an element. The touches don't reach the elements around it. */
export function trackDrag(follow: (point: TrackPoint) => void, release?: (point: TrackPoint) => void) {
  let rect: DOMRect | undefined;
  let reached: TrackPoint | undefined;

  function touchmove(event: TouchEvent) {
    event.stopPropagation();
    const touch = event.changedTouches[0];
    if (!touch || !rect?.width || !rect.height) return;
    reached = { x: clamp((touch.clientX - rect.left) / rect.width, 0, 1), y: clamp((rect.bottom - touch.clientY) / rect.height, 0, 1) };
    follow(reached);
  }

  function touchstart(event: TouchEvent) {
    rect = (event.currentTarget as HTMLElement).getBoundingClientRect();
    touchmove(event);
  }

  function touchend(event: TouchEvent) {
    event.stopPropagation();
    if (reached) release?.(reached);
    rect = reached = undefined;
  }

  return { touchstart, touchmove, touchend, touchcancel: touchend };
}
