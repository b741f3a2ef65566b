import { clamp, throttle } from "es-toolkit";
import { ref } from "vue";
import { screenSize } from "@/kit/system";

/** All lengths are px. The side of the button, and of each item's box. */
export const MENU_SIZE = 80;

/** From the button's corner to an item's, while the button is on the right. */
const SUB_MENU_OFFSETS = [
  { dx: -24, dy: -140 },
  { dx: -110, dy: -60 },
  { dx: -110, dy: 50 },
  { dx: -24, dy: 120 },
];

/** The room that the open menu needs above and below its button. */
const fanRoom = 160;
const edge = 10;
/** A touch that moves no farther is a tap. */
const tapSlop = 4;

type Point = { clientX: number; clientY: number };

/** Where the floating button is: it follows a drag, and snaps to the nearer side. */
export function useMenuPosition() {
  let screen = screenSize();
  const x = ref(screen.width - MENU_SIZE - 20);
  const y = ref(fanRoom);
  const dragging = ref(false);
  let start: (Point & { x: number; y: number }) | undefined;

  const isLeft = () => x.value + MENU_SIZE / 2 < screen.width / 2;

  function press({ clientX, clientY }: Point) {
    screen = screenSize();
    start = { clientX, clientY, x: x.value, y: y.value };
  }

  const move = throttle(({ clientX, clientY }: Point) => {
    if (!start) return;
    const [dX, dY] = [clientX - start.clientX, clientY - start.clientY];
    dragging.value ||= Math.max(Math.abs(dX), Math.abs(dY)) > tapSlop;
    if (!dragging.value) return;
    x.value = clamp(start.x + dX, 0, screen.width - MENU_SIZE);
    y.value = clamp(start.y + dY, 0, screen.height - MENU_SIZE);
  }, 16);

  /** Returns whether the touch was a drag. */
  function release(): boolean {
    // A quick flick has most of its way in the move that is still waiting.
    move.flush();
    const wasDrag = dragging.value;
    if (wasDrag) x.value = isLeft() ? edge : screen.width - MENU_SIZE - edge;
    start = undefined;
    dragging.value = false;
    return wasDrag;
  }

  function makeRoom() {
    y.value = Math.min(Math.max(y.value, fanRoom), screen.height - MENU_SIZE - fanRoom);
  }

  /** The items fan out towards the middle of the screen. */
  function offsetOf(index: number) {
    const { dx, dy } = SUB_MENU_OFFSETS[index]!;
    return { dx: isLeft() ? -dx : dx, dy };
  }

  return { x, y, dragging, press, move, release, makeRoom, offsetOf };
}
