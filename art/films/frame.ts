import { randomFrom } from "../pictures/random";

export const width = 540;
export const height = 960;

type Colour = readonly [red: number, green: number, blue: number];

const read = new Map<string, Colour>();

/** Parses "#6a3cdd"; cached, as every frame asks for the same few. */
function colour(hex: string): Colour {
  let found = read.get(hex);
  if (!found) {
    const value = parseInt(hex.slice(1), 16);
    found = [(value >> 16) / 255, ((value >> 8) & 255) / 255, (value & 255) / 255];
    read.set(hex, found);
  }
  return found;
}

export const clamp = (value: number) => Math.min(1, Math.max(0, value));

export function smooth(from: number, to: number, value: number) {
  const share = clamp((value - from) / (to - from));
  return share * share * (3 - 2 * share);
}

/** A line of hills between -1 and 1 that looks the same each time; a `steep` one has peaks in place of domes. */
export function skyline(name: string, steep = 0): (x: number) => number {
  const random = randomFrom(name);
  const swings = [1, 2.3, 4.1, 7.7, 13.9].map((speed, i) => ({
    speed: (speed * random.between(0.85, 1.2) * 2.6) / width,
    shift: random() * 2 * Math.PI,
    size: 0.62 ** i * (i > 2 ? steep : 1),
  }));
  const most = swings.reduce((sum, { size }) => sum + size, 0);
  return (x) =>
    swings.reduce((sum, { speed, shift, size }) => {
      const sway = Math.sin(x * speed + shift);
      return sum + size * (sway * (1 - steep) + (1 - 2 * Math.abs(sway)) * steep);
    }, 0) / most;
}

/** One picture, drawn from the back to the front. */
export class Frame {
  readonly light = new Float32Array(width * height * 3);

  private blend(x: number, y: number, [red, green, blue]: Colour, share: number) {
    const at = (y * width + x) * 3;
    const { light } = this;
    light[at]! += (red - light[at]!) * share;
    light[at + 1]! += (green - light[at + 1]!) * share;
    light[at + 2]! += (blue - light[at + 2]!) * share;
  }

  /** Colours from the top to `bottom`, evenly spaced. */
  sky(colours: readonly string[], bottom = height) {
    const stops = colours.map(colour);
    for (let y = 0; y < height; y++) {
      const place = Math.min(0.9999, y / bottom) * (stops.length - 1);
      const from = stops[Math.floor(place)]!;
      const to = stops[Math.floor(place) + 1]!;
      const share = place % 1;
      const row = y * width * 3;
      for (let i = 0; i < 3; i++) this.light[row + i] = from[i]! + (to[i]! - from[i]!) * share;
      for (let i = 3; i < width * 3; i++) this.light[row + i] = this.light[row + i - 3]!;
    }
  }

  /** A round light with a soft edge; `edge` is the share of its radius over which it fades. */
  dot(x: number, y: number, radius: number, hex: string, share = 1, { edge = 1, stretch = 1 } = {}) {
    const tall = radius * stretch;
    const ink = colour(hex);
    for (let row = Math.max(0, Math.floor(y - tall)); row <= Math.min(height - 1, Math.ceil(y + tall)); row++) {
      for (let column = Math.max(0, Math.floor(x - radius)); column <= Math.min(width - 1, Math.ceil(x + radius)); column++) {
        const far = Math.hypot((column - x) / radius, (row - y) / tall);
        if (far < 1) this.blend(column, row, ink, share * smooth(1, 1 - edge, far));
      }
    }
  }

  /** Land or water from its upper line down, turning from one colour to the other over `depth`. */
  land(top: (x: number) => number, [crest, foot]: readonly [string, string], depth: number) {
    const [from, to] = [colour(crest), colour(foot)];
    const ink: [number, number, number] = [0, 0, 0];
    for (let x = 0; x < width; x++) {
      const line = top(x);
      for (let y = Math.max(0, Math.floor(line)); y < height; y++) {
        const share = smooth(0, depth, y - line);
        for (let i = 0; i < 3; i++) ink[i] = from[i]! + (to[i]! - from[i]!) * share;
        this.blend(x, y, ink, clamp(y + 1 - line));
      }
    }
  }

  /** A triangle. */
  sheet(corners: readonly (readonly [x: number, y: number])[], hex: string, share = 1) {
    const ink = colour(hex);
    const sides = corners.map(([x, y], i) => {
      const [nextX, nextY] = corners[(i + 1) % 3]!;
      const length = Math.hypot(nextX - x, nextY - y) || 1;
      return { x, y, across: (nextY - y) / length, down: (x - nextX) / length };
    });
    const [xs, ys] = [corners.map(([x]) => x), corners.map(([, y]) => y)];
    const turn = Math.sign(sides[0]!.across * (xs[2]! - xs[0]!) + sides[0]!.down * (ys[2]! - ys[0]!)) || 1;
    for (let y = Math.max(0, Math.floor(Math.min(...ys))); y <= Math.min(height - 1, Math.ceil(Math.max(...ys))); y++) {
      for (let x = Math.max(0, Math.floor(Math.min(...xs))); x <= Math.min(width - 1, Math.ceil(Math.max(...xs))); x++) {
        const inside = Math.min(...sides.map((side) => ((x - side.x) * side.across + (y - side.y) * side.down) * turn));
        if (inside > -0.5) this.blend(x, y, ink, share * clamp(inside + 0.5));
      }
    }
  }

  /** The finished picture; the faint grain prevents banding in wide gradients. */
  print(grain: Float32Array): Uint8Array {
    const bytes = new Uint8Array(this.light.length);
    for (let i = 0; i < bytes.length; i++) bytes[i] = clamp(this.light[i]!) * 254.5 + grain[i]!;
    return bytes;
  }
}
