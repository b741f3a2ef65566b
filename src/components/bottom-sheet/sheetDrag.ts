export type SheetEdge = "bottom" | "top" | "left" | "right";

/** The axis and direction in which a sheet closes. */
export const exitDirections = {
  bottom: { axis: "Y", sign: 1 },
  top: { axis: "Y", sign: -1 },
  left: { axis: "X", sign: -1 },
  right: { axis: "X", sign: 1 },
} as const;

interface Sheet {
  panel(): HTMLElement;
  edge(): SheetEdge;
  /** Positions the sheet, from 0 (open) to 1 (off screen). */
  place(out: number): void;
  /** The drag ended at this position and speed (px/ms, positive towards closing). */
  release(out: number, speed: number): void;
}

/** A movement shorter than this may still become a tap. */
const slop = 4;
/** A drag that pauses this many ms before release is not a fling. */
const restTime = 80;

/** Drag to close. Content that can still scroll in that direction scrolls instead. */
export function sheetDrag(sheet: Sheet) {
  let start: Touch | undefined;
  let dragging = false;
  let size = 1;
  let out = 0;
  let speed = 0;
  let lastMove = 0;

  /** How far a touch is from the start, along the closing direction and across it. */
  function offsetOf(touch: Touch) {
    const { axis, sign } = exitDirections[sheet.edge()];
    const x = touch.clientX - start!.clientX;
    const y = touch.clientY - start!.clientY;
    return axis === "Y" ? { along: y * sign, across: Math.abs(x) } : { along: x * sign, across: Math.abs(y) };
  }

  function contentScrolls(target: EventTarget | null) {
    const { axis, sign } = exitDirections[sheet.edge()];
    if (axis === "X") return false;
    for (let node = target as HTMLElement | null; node && node !== sheet.panel(); node = node.parentElement) {
      if (sign > 0 ? node.scrollTop > 0 : node.scrollTop + node.clientHeight < node.scrollHeight - 1) return true;
    }
    return false;
  }

  function touchstart({ touches }: TouchEvent) {
    if (dragging) return;
    start = touches.length === 1 ? touches[0] : undefined;
  }

  function touchmove(event: TouchEvent) {
    const touch = event.touches[0];
    if (!start || !touch || event.defaultPrevented) return;
    if (!dragging) {
      const { along, across } = offsetOf(touch);
      if (Math.max(Math.abs(along), across) < slop) return;
      dragging = along > across && !contentScrolls(event.target);
      // Measure from here, so that the sheet doesn't jump by the slop.
      start = dragging ? touch : undefined;
      const { axis } = exitDirections[sheet.edge()];
      size = sheet.panel()[axis === "Y" ? "offsetHeight" : "offsetWidth"] || 1;
      [out, speed, lastMove] = [0, 0, event.timeStamp];
      if (!dragging) return;
    }
    event.preventDefault();
    const next = Math.min(Math.max(offsetOf(touch).along / size, 0), 1);
    const time = Math.max(event.timeStamp - lastMove, 1);
    speed = speed * 0.3 + (((next - out) * size) / time) * 0.7;
    [out, lastMove] = [next, event.timeStamp];
    sheet.place(out);
  }

  function touchend(event: TouchEvent) {
    start = undefined;
    if (!dragging) return;
    dragging = false;
    sheet.release(out, event.timeStamp - lastMove > restTime ? 0 : speed);
  }

  return { touchstart, touchmove, touchend, touchcancel: touchend };
}
