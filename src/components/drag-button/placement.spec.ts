/*
 * Checks the pure geometry of the floating button: where it starts, to which side it docks and how
 * it is kept on the screen. All cases share one set of bounds.
 */
import { describe, expect, it } from "vitest";
import { clampPosition, dockPosition, startPosition } from "./placement";

// A phone of 375 x 812, less the tab bar.
const bounds = { windowWidth: 375, windowHeight: 742, width: 73, height: 73 };
/**
 * 375 - 73 - 10 = 292 and 742 - 73 - 10 = 659: the farthest position that keeps the margin.
 */
const corner = { left: 292, top: 659 };

describe("the floating button", () => {
  // 293 lies within the 1 px of slack and is clamped to 292; 294 is beyond it, so the stored place
  // is given up, `top` included.
  it.each([
    ["a fresh start: the lower right corner", { left: 0, top: 0 }, corner],
    ["where the user left it", { left: 10, top: 300 }, { left: 10, top: 300 }],
    ["a pixel too far is pulled back", { left: 293, top: 300 }, { left: 292, top: 300 }],
    ["farther out it starts anew", { left: 294, top: 300 }, corner],
    ["above the screen as well", { left: 10, top: 9 }, corner],
  ])("starts at %s", (_, stored, expected) => expect(startPosition(stored, bounds)).toEqual(expected));

  // The border is 375 / 2 - 73 / 2 = 151. Only a smaller `left` docks at 10, so 151 itself goes
  // right.
  it.each([
    ["left of the middle", 150.9, 10],
    ["with its centre exactly on the middle", 151, 292],
    ["right of the middle", 200, 292],
  ])("docks when let go %s", (_, left, expected) => expect(dockPosition({ left, top: 88 }, bounds)).toEqual({ left: expected, top: 88 }));

  it("stays on the screen, and at the margin where the screen is too small for it", () => {
    expect(clampPosition({ left: -40, top: 5000 }, bounds)).toEqual({ left: 10, top: 659 });
    // 80 - 73 - 10 is -3, which the margin of 10 replaces; the height gives -23 and ends the same
    // way.
    expect(clampPosition({ left: 30, top: 30 }, { ...bounds, windowWidth: 80, windowHeight: 60 })).toEqual({ left: 10, top: 10 });
  });
});
