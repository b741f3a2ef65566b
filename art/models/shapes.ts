import type { Point } from "./surface";

/** An earphone in millimetres. The faceplate lies at z = 0 and faces +z; the canal points to -x, the wearer's front. */
export interface Shape {
  /** The faceplate's outline, counter-clockwise. */
  outline: [x: number, y: number][];
  depth: number;
  /** The swellings that fill the outer ear. */
  bulges: { centre: Point; radii: Point }[];
  canal: { path: Point[]; radii: [base: number, tip: number] };
  /** A universal shell ends in a metal nozzle, a moulded one in its own resin. */
  hasNozzle: boolean;
  /** Where the socket sits, as an index into `outline`. */
  socketAt: number;
  /** The colour of the resin. */
  shell: string;
}

// prettier-ignore
export const shapes: Record<string, Shape> = {
  custom: {
    outline: [[9.6, 1], [8.2, 6.2], [3.4, 8.8], [-2.6, 9], [-7.4, 7.6], [-9.2, 3.6], [-8.4, -1.2], [-6.6, -5.8], [-3.4, -9.2], [1.4, -8.8], [6.6, -5]],
    depth: 8,
    bulges: [
      { centre: [2.2, -1.6, -7], radii: [6.6, 6, 5] },
      { centre: [-2.4, 7, -7], radii: [6.6, 3, 4] },
    ],
    canal: { path: [[-2.4, -3.4, -6.5], [-6.6, -4.2, -9.5], [-10, -3, -12.2], [-12.6, -1, -15.6]], radii: [4.6, 2.9] },
    hasNozzle: false,
    socketAt: 4,
    shell: "#6a48d8",
  },
  universal: {
    outline: [[9.2, 0.6], [7.4, 5.8], [2.4, 8.2], [-3.4, 8], [-7.6, 6], [-9, 1.4], [-7.6, -3.8], [-3.6, -7.6], [1.8, -8], [6.8, -4.8]],
    depth: 8,
    bulges: [{ centre: [1, -0.6, -6], radii: [7, 6.4, 5] }],
    canal: { path: [[-2.6, -2.6, -6], [-5.4, -3, -8.6], [-8.2, -3, -11.2]], radii: [4.6, 2.7] },
    hasNozzle: true,
    socketAt: 4,
    shell: "#2f7f9e",
  },
  compact: {
    outline: [[9.4, -2.6], [7.4, 3], [2.8, 6.6], [-2.6, 7.4], [-6.6, 5.4], [-8, 1], [-6.8, -3.6], [-2.8, -6.6], [2.6, -7], [7.2, -5.8]],
    depth: 7,
    bulges: [{ centre: [0, -0.4, -5.4], radii: [6.4, 5.8, 4.6] }],
    canal: { path: [[-2.2, -2, -5.4], [-4.8, -2.2, -7.8], [-7.4, -2.2, -10.2]], radii: [4.2, 2.6] },
    hasNozzle: true,
    socketAt: 4,
    shell: "#d98a6a",
  },
};
