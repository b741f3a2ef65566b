/** Hue in degrees; saturation and value from 0 to 1. */
export interface Hsv {
  h: number;
  s: number;
  v: number;
}

export const isHexColour = (text: string) => /^#?([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.test(text);

export const isSameColour = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

/** Red, green and blue from 0 to 255, opacity from 0 to 1. */
export function hexToRgbaObject(colour: string) {
  if (!isHexColour(colour)) throw new Error("Invalid hex color format");
  const digits = colour.replace("#", "");
  const pairs = (digits.length <= 4 ? digits.replaceAll(/./g, "$&$&") : digits).match(/../g)!;
  const [r = 0, g = 0, b = 0, a = 255] = pairs.map((pair) => Number.parseInt(pair, 16));
  return { r, g, b, a: a / 255 };
}

/** Drops the opacity that a speaker reports before its colour. Other texts stay as they are. */
export const argbTohex = (colour: string) => (/^#[\da-f]{8}$/i.test(colour) ? `#${colour.slice(3)}` : colour);

export function hexToHsv(colour: string): Hsv {
  const { r, g, b } = hexToRgbaObject(colour);
  const max = Math.max(r, g, b);
  const range = max - Math.min(r, g, b);
  if (range === 0) return { h: 0, s: 0, v: max / 255 };
  const sector = max === r ? (g - b) / range + 6 : max === g ? (b - r) / range + 2 : (r - g) / range + 4;
  return { h: (sector % 6) * 60, s: range / max, v: max / 255 };
}

/** "#" and six lower-case digits. */
export function hsvToHex({ h, s, v }: Hsv): string {
  const channels = [5, 3, 1].map((offset) => {
    const sector = (offset + h / 60) % 6;
    return Math.round(255 * v * (1 - s * Math.max(0, Math.min(sector, 4 - sector, 1))));
  });
  return `#${channels.map((channel) => channel.toString(16).padStart(2, "0")).join("")}`;
}
