/** A movement shorter than this may still become a tap. */
const slop = 6;
/** How long a thrown area runs on, in ms of its speed. */
const run = 180;

type Axis = "x" | "y";

interface Drag {
  area: HTMLElement;
  axis: Axis;
  place: number;
  speed: number;
  time: number;
}

function scrollArea(target: EventTarget | null, axis: Axis): HTMLElement | undefined {
  for (let node = target as HTMLElement | null; node; node = node.parentElement) {
    const room = axis === "x" ? node.scrollWidth - node.clientWidth : node.scrollHeight - node.clientHeight;
    if (room > 0 && /auto|scroll/.test(getComputedStyle(node)[axis === "x" ? "overflowX" : "overflowY"])) return node;
  }
  return undefined;
}

/** Scrolls what a finger would scroll: a browser does that for real fingers only. */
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
    drag = { area, axis, place: axis === "x" ? event.clientX : event.clientY, speed: 0, time: event.timeStamp };
    // Pages that snap would spring back at every step.
    area.style.scrollSnapType = "none";
  }

  return {
    press(event: MouseEvent) {
      start = event.target instanceof Element && event.target.closest("input, textarea, select") ? undefined : event;
    },
    /** `taken`: the app has used the movement for itself. */
    move(event: MouseEvent, taken: boolean) {
      if (taken) start = undefined;
      if (start) begin(event);
      if (!drag) return;
      const place = drag.axis === "x" ? event.clientX : event.clientY;
      const way = drag.place - place;
      const time = Math.max(event.timeStamp - drag.time, 1);
      drag.area.scrollBy(drag.axis === "x" ? { left: way } : { top: way });
      Object.assign(drag, { place, time: event.timeStamp, speed: drag.speed * 0.4 + (way / time) * 0.6 });
    },
    release(event: MouseEvent) {
      start = undefined;
      if (!drag) return;
      const { area, axis, speed, time } = drag;
      drag = undefined;
      const [side, size] = axis === "x" ? (["left", "clientWidth"] as const) : (["top", "clientHeight"] as const);
      const place = axis === "x" ? area.scrollLeft : area.scrollTop;
      area.style.scrollSnapType = "";
      // Where pages snap, a throw turns one.
      const most = getComputedStyle(area).scrollSnapType === "none" ? Infinity : area[size] / 2;
      const way = event.timeStamp - time > 80 ? 0 : Math.min(Math.max(speed * run, -most), most);
      area.scrollTo({ [side]: place + way, behavior: "smooth" });
    },
  };
}
