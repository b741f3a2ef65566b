/** A movement shorter than this may still become a tap. */
const slop = 6;
/** After release an area scrolls on as far as it would in this many ms. */
const momentumTime = 180;

type Axis = "x" | "y";

interface Drag {
  area: HTMLElement;
  axis: Axis;
  position: number;
  speed: number;
  time: number;
}

/** The nearest ancestor that can scroll along the axis. */
export function scrollArea(target: EventTarget | null, axis: Axis): HTMLElement | undefined {
  for (let node = target as HTMLElement | null; node; node = node.parentElement) {
    const room = axis === "x" ? node.scrollWidth - node.clientWidth : node.scrollHeight - node.clientHeight;
    const overflow = getComputedStyle(node)[axis === "x" ? "overflowX" : "overflowY"];
    // The root of a web view scrolls without saying so.
    if (room > 0 && (/auto|scroll/.test(overflow) || (overflow === "visible" && !node.parentElement))) return node;
  }
  return undefined;
}

/** Drag to scroll, with momentum: a browser does that for real touches only. */
export function mouseScroll() {
  let start: MouseEvent | undefined;
  let drag: Drag | undefined;

  function begin(event: MouseEvent) {
    const x = Math.abs(event.clientX - start!.clientX);
    const y = Math.abs(event.clientY - start!.clientY);
    if (Math.max(x, y) < slop) return;
    const axis = x > y ? "x" : "y";
    const area = scrollArea(start!.target, axis);
    start = undefined;
    if (!area) return;
    drag = { area, axis, position: axis === "x" ? event.clientX : event.clientY, speed: 0, time: event.timeStamp };
    // Scroll snapping would pull the area back at every step.
    area.style.scrollSnapType = "none";
  }

  return {
    press(event: MouseEvent) {
      start = (event.target as Element).closest("input, textarea, select") ? undefined : event;
    },
    /** `isPrevented`: the app handles the movement itself. */
    move(event: MouseEvent, isPrevented: boolean) {
      if (isPrevented) start = undefined;
      if (start) begin(event);
      if (!drag) return;
      const position = drag.axis === "x" ? event.clientX : event.clientY;
      const distance = drag.position - position;
      const time = Math.max(event.timeStamp - drag.time, 1);
      drag.area.scrollBy(drag.axis === "x" ? { left: distance } : { top: distance });
      Object.assign(drag, { position, time: event.timeStamp, speed: drag.speed * 0.4 + (distance / time) * 0.6 });
    },
    release(event: MouseEvent) {
      start = undefined;
      if (!drag) return;
      const { area, axis, speed, time } = drag;
      drag = undefined;
      const [side, size] = axis === "x" ? (["left", "clientWidth"] as const) : (["top", "clientHeight"] as const);
      const position = axis === "x" ? area.scrollLeft : area.scrollTop;
      area.style.scrollSnapType = "";
      // With scroll snapping, a flick turns one page at most.
      const limit = getComputedStyle(area).scrollSnapType === "none" ? Infinity : area[size] / 2;
      const distance = event.timeStamp - time > 80 ? 0 : Math.min(Math.max(speed * momentumTime, -limit), limit);
      area.scrollTo({ [side]: position + distance, behavior: "smooth" });
    },
  };
}
