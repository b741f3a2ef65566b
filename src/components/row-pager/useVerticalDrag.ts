import { type Ref, watch } from "vue";

interface DragHandlers {
  allowed(): boolean;
  start(): void;
  /** How far the finger is from where it began, in px. */
  move(distance: number): void;
  /** `speed` in px a ms, measured over the last moments. */
  end(distance: number, speed: number): void;
}

/** The way a finger goes before its direction is decided, in px. */
const slack = 6;

/** Follows a finger that moves up or down; a sideways gesture is left to others. */
export function useVerticalDrag(element: Readonly<Ref<HTMLElement | null>>, handlers: DragHandlers): () => void {
  let from: { x: number; y: number } | undefined;
  let dragging = false;
  let trail: { y: number; at: number }[] = [];

  function start(event: TouchEvent) {
    if (event.touches.length !== 1 || !handlers.allowed()) return;
    const { clientX: x, clientY: y } = event.touches[0]!;
    from = { x, y };
    dragging = false;
    trail = [{ y, at: event.timeStamp }];
  }

  function move(event: TouchEvent) {
    if (!from) return;
    const { clientX: x, clientY: y } = event.touches[0]!;
    if (!dragging) {
      const [across, along] = [Math.abs(x - from.x), Math.abs(y - from.y)];
      if (Math.max(across, along) < slack) return;
      if (across > along) {
        from = undefined;
        return;
      }
      dragging = true;
      from = { x, y };
      handlers.start();
    }
    if (event.cancelable) event.preventDefault();
    trail.push({ y, at: event.timeStamp });
    trail = trail.filter(({ at }) => event.timeStamp - at < 100);
    handlers.move(y - from.y);
  }

  function end(event: TouchEvent) {
    if (!from || !dragging) {
      from = undefined;
      return;
    }
    const last = trail.at(-1)!;
    const first = trail[0]!;
    // A finger that rested before it let go has no speed left.
    const rested = event.timeStamp - last.at > 80;
    const speed = rested || last.at === first.at ? 0 : (last.y - first.y) / (last.at - first.at);
    const distance = last.y - from.y;
    from = undefined;
    dragging = false;
    handlers.end(distance, speed);
  }

  function listen(target: HTMLElement | null, on: boolean) {
    const change = on ? "addEventListener" : "removeEventListener";
    target?.[change]("touchstart", start as EventListener, { passive: true } as AddEventListenerOptions);
    target?.[change]("touchmove", move as EventListener, { passive: false } as AddEventListenerOptions);
    target?.[change]("touchend", end as EventListener);
    target?.[change]("touchcancel", end as EventListener);
  }

  const stop = watch(
    element,
    (now, before) => {
      listen(before ?? null, false);
      listen(now, true);
    },
    { flush: "post", immediate: true },
  );
  return () => {
    stop();
    listen(element.value, false);
  };
}
