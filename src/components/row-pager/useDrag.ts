import { type Ref, onBeforeUnmount, watch } from "vue";

interface DragHandlers {
  allowed(): boolean;
  start?(): void;
  /** The drag distance, in px. */
  move(distance: number): void;
  end(drag: Drag): void;
}

export interface Drag {
  /** The last distance passed to `move`. */
  distance: number;
  /** The total distance since the touch began, including the slack, in px. */
  way: number;
  /** In px/ms, at the end of the drag. */
  speed: number;
}

/** The distance in px after which a gesture's axis is decided. */
const slack = 6;

/** Pages to turn for a drag: -1, 0 or 1. A quick flick turns one however short it is. */
export function turnOf({ distance, speed }: Drag, pageSize: number): number {
  if (Math.abs(speed) > 0.3) return -Math.sign(speed);
  return Math.abs(distance) > pageSize / 3 ? -Math.sign(distance) : 0;
}

/** Tracks a drag along one axis. A gesture that starts along the other axis is ignored. */
export function useDrag(axis: "x" | "y", element: Readonly<Ref<HTMLElement | null>>, handlers: DragHandlers) {
  let touched: { x: number; y: number } | undefined;
  /** The touch position at which the drag began. */
  let from = 0;
  let dragging = false;
  let trail: { place: number; at: number }[] = [];

  function start(event: TouchEvent) {
    if (event.touches.length !== 1 || !handlers.allowed()) return;
    const { clientX: x, clientY: y } = event.touches[0]!;
    touched = { x, y };
    dragging = false;
    trail = [{ place: touched[axis], at: event.timeStamp }];
  }

  /** Returns whether the gesture follows the axis; undefined while it is too short to tell. */
  function isAlong({ x, y }: { x: number; y: number }): boolean | undefined {
    const [across, along] = [Math.abs(x - touched!.x), Math.abs(y - touched!.y)];
    if (Math.max(across, along) < slack) return undefined;
    return axis === "x" ? across > along : along >= across;
  }

  function move(event: TouchEvent) {
    const origin = touched;
    if (!origin) return;
    const { clientX: x, clientY: y } = event.touches[0]!;
    const place = { x, y }[axis];
    if (!dragging) {
      const along = isAlong({ x, y });
      if (along === false) touched = undefined;
      if (!along) return;
      dragging = true;
      // A busy phone reports a flick as one long move: count all of it except the slack.
      from = origin[axis] + Math.sign(place - origin[axis]) * slack;
      handlers.start?.();
    }
    if (event.cancelable) event.preventDefault();
    trail = trail.filter(({ at }) => event.timeStamp - at < 100);
    trail.push({ place, at: event.timeStamp });
    handlers.move(place - from);
  }

  function end(event: TouchEvent) {
    const origin = touched;
    touched = undefined;
    if (!origin || !dragging) return;
    dragging = false;
    const first = trail[0]!;
    const last = trail.at(-1)!;
    // A drag that paused before release has no speed.
    const rested = event.timeStamp - last.at > 80;
    const speed = rested || last.at === first.at ? 0 : (last.place - first.place) / (last.at - first.at);
    handlers.end({ distance: last.place - from, way: last.place - origin[axis], speed });
  }

  /** The system cancelled the touch. */
  function cancel() {
    touched = undefined;
    if (dragging) handlers.end({ distance: 0, way: 0, speed: 0 });
    dragging = false;
  }

  function listen(target: HTMLElement | null, change: "addEventListener" | "removeEventListener") {
    target?.[change]("touchstart", start as EventListener, { passive: true } as AddEventListenerOptions);
    target?.[change]("touchmove", move as EventListener, { passive: false } as AddEventListenerOptions);
    target?.[change]("touchend", end as EventListener);
    target?.[change]("touchcancel", cancel as EventListener);
  }

  watch(
    element,
    (now, before) => {
      listen(before ?? null, "removeEventListener");
      listen(now, "addEventListener");
    },
    { flush: "post", immediate: true },
  );
  onBeforeUnmount(() => listen(element.value, "removeEventListener"));
}
