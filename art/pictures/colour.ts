/**
 * Blends colours and holds the palettes that pictures are drawn with. Colours are kept as hex
 * strings; mixing splits two of them into red, green and blue, moves each channel by the same
 * share and joins the results into a string again. The palettes share one shape, so a picture can
 * change its palette without changing its drawing code.
 */
type Channels = [number, number, number];

const read = (hex: string): Channels => {
  // Expects six digits after the "#": "#f39a6f" gives 243, 154 and 111. A short form isn't
  // expanded, so "#fff" would come out as 0, 15 and 255.
  const value = parseInt(hex.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
};

/** The colour that lies `share` of the way from one to the other. */
export function mix(from: string, to: string, share: number): string {
  const a = read(from);
  const b = read(to);
  // Halfway from "00" to "ff" is 127.5, rounded to 128 and written "80". The padding keeps small
  // values at two digits, 10 as "0a", or the colour would come out too short. `share` should stay
  // within 0 and 1, since the result isn't clamped.
  const channel = (i: 0 | 1 | 2) =>
    Math.round(a[i] + (b[i] - a[i]) * share)
      .toString(16)
      .padStart(2, "0");
  return `#${channel(0)}${channel(1)}${channel(2)}`;
}

/** What a landscape is made of, from the far sky to the sheet nearest to the eye. */
export interface Palette {
  sky: [top: string, middle: string, horizon: string];
  light: string;
  /**
   * The order counts, as drawings pick by index: icons fade from the first to the second, and the
   * tiles draw letters in the second.
   */
  land: [far: string, middle: string, near: string];
  accent: string;
  paper: string;
}

/**
 * `satisfies` checks each entry against Palette but keeps the names known, so a misspelt palette
 * is a type error where it is used.
 */
export const palettes = {
  violet: {
    sky: ["#2b2058", "#6b45b8", "#f3b2a4"],
    light: "#ffe6c9",
    land: ["#a57ad0", "#5a37a0", "#1b1730"],
    accent: "#ff9d76",
    paper: "#f7f0ea",
  },
  morning: {
    sky: ["#f7f5f1", "#f6e3d6", "#f3c4a8"],
    light: "#f08a5d",
    land: ["#e5b9a8", "#a86f7d", "#43304f"],
    accent: "#6a3cdd",
    paper: "#fffaf3",
  },
  sage: {
    sky: ["#eceedf", "#dde3cb", "#f4e6c8"],
    light: "#fffaf0",
    land: ["#b7c6a5", "#6f8f7a", "#23413f"],
    accent: "#d98756",
    paper: "#faf8ee",
  },
  night: {
    sky: ["#0c1434", "#1f3a74", "#7d9cc4"],
    light: "#f8efd9",
    land: ["#5877a8", "#28447c", "#0b1029"],
    accent: "#f0b15c",
    paper: "#e9edf3",
  },
  amber: {
    sky: ["#f9e9c8", "#f6c67c", "#ee9250"],
    light: "#fff6e0",
    land: ["#dd7a48", "#963f41", "#331a2e"],
    accent: "#7a4bd8",
    paper: "#fff4dd",
  },
  rose: {
    sky: ["#f5e4df", "#f0c0bb", "#e79a9f"],
    light: "#fff5ea",
    land: ["#cf7f92", "#8b4670", "#321c3e"],
    accent: "#f2b65e",
    paper: "#fdf1ec",
  },
  mist: {
    sky: ["#eceaf0", "#d3d4e4", "#c4c7de"],
    light: "#ffffff",
    land: ["#a9aecd", "#6369a0", "#232348"],
    accent: "#e8927c",
    paper: "#f7f6fa",
  },
  gold: {
    sky: ["#17132b", "#3a285e", "#a4577a"],
    light: "#f7bd62",
    land: ["#7c4372", "#3d2450", "#120f22"],
    accent: "#f7bd62",
    paper: "#f4e9dc",
  },
  sea: {
    sky: ["#123a4a", "#3c8086", "#f0cfa4"],
    light: "#fff0d2",
    land: ["#6da3a0", "#2a6470", "#0c2430"],
    accent: "#f08c62",
    paper: "#eff2ea",
  },
  lilac: {
    sky: ["#f0eafa", "#d9c9f5", "#f2c9d6"],
    light: "#fff8ee",
    land: ["#b79aec", "#7343cf", "#2a1a5c"],
    accent: "#f39a6f",
    paper: "#faf6ff",
  },
  terracotta: {
    sky: ["#f3e7da", "#ebcdb4", "#e4a988"],
    light: "#fdf6ea",
    land: ["#cf8466", "#8f4b46", "#2f2230"],
    accent: "#3f7a78",
    paper: "#fbf3e8",
  },
  shore: {
    sky: ["#f0f2f0", "#c9dadb", "#9fc0c6"],
    light: "#fffdf6",
    land: ["#84a9b2", "#41707f", "#142f3e"],
    accent: "#e59a5b",
    paper: "#f5f8f7",
  },
  plum: {
    sky: ["#1d1440", "#4a2a86", "#c069a8"],
    light: "#ffd9c2",
    land: ["#8a4aa4", "#46247a", "#150f2e"],
    accent: "#ffb27a",
    paper: "#f6ecf4",
  },
} satisfies Record<string, Palette>;
