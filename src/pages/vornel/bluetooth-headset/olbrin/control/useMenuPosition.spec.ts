/*
 * Plays whole touches against a screen fixed at 400 by 800, which puts the button at 400 - 80 - 20
 * = 300. Each touch goes through press, move and release, and the tests read where the button ends
 * up and which way its menu opens.
 */
import { expect, test, vi } from "vitest";
import { useMenuPosition } from "./useMenuPosition";

vi.mock("@/kit/system", () => ({ screenSize: () => ({ width: 400, height: 800 }) }));

/** The button starts at 300, 160. */
function dragged(clientX: number, clientY: number) {
  const menu = useMenuPosition();
  menu.press({ clientX: 0, clientY: 0 });
  // This move uses up the throttle's leading call. The next one is left waiting, so the result
  // depends on release() flushing it.
  menu.move({ clientX: 1, clientY: 1 });
  menu.move({ clientX, clientY });
  return { ...menu, wasDrag: menu.release() };
}

test.each([
  ["4 px are a tap", 4, -4, false, 300, 160],
  ["5 px are a drag", 0, 5, true, 310, 165],
  ["the middle belongs to the right side", -140, 0, true, 310, 160],
  ["left of it the button snaps to the left", -141, 0, true, 10, 160],
  ["it stays on the screen", 900, 900, true, 310, 720],
])("%s", (_, dX, dY, ...outcome) => {
  // With -140 the button's left edge is at 160 and its centre at 200, which is not left of the
  // middle, so it snaps to 400 - 80 - 10 = 310.
  const { wasDrag, x, y } = dragged(dX, dY);
  expect([wasDrag, x.value, y.value]).toEqual(outcome);
});

test.each([
  [-300, -900, 160, 110],
  [0, 900, 560, -110],
])("after a drag by %i, %i the menu makes room and opens towards the middle", (dX, dY, top, dx) => {
  const menu = dragged(dX, dY);
  // Dragged to the bottom, y is 720, and making room lifts it to 800 - 80 - 160 = 560.
  menu.makeRoom();
  expect([menu.y.value, menu.offsetOf(1).dx]).toEqual([top, dx]);
});
