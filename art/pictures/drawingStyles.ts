/*
 * Wraps a drawing in the look of a named style. The small helpers return filter steps as strings,
 * and `filtered` joins them into one SVG filter around what the callback adds. Their order
 * matters, as each step works on the result of the one before. Two finishes also draw around or
 * over the picture themselves.
 */
import { type Palette, palettes } from "./colour";
import { box, d, type Paper } from "./paper";
import { ribbons } from "./scenes/abstract";
import { aurora, field, town } from "./scenes/land";
import { vases, window } from "./scenes/still-life";
import { deep, islands, lake, sail } from "./scenes/water";

/** Gives whatever `draw` adds the look of a style. */
type Finish = (paper: Paper, draw: () => void) => void;

const channels = (transfer: (channel: number) => string) =>
  `<feComponentTransfer>${["R", "G", "B"].map((name, channel) => `<feFunc${name} ${transfer(channel)}/>`).join("")}</feComponentTransfer>`;

const saturate = (amount: number) => `<feColorMatrix type="saturate" values="${amount}"/>`;
/**
 * The intercept keeps mid-grey in place: a slope of 1.5 gives -0.25, so 0.5 stays 0.5 while 0.3
 * drops to 0.2. `lift` then moves all tones by the same amount.
 */
const contrast = (slope: number, lift = 0) => channels(() => `type="linear" slope="${slope}" intercept="${(1 - slope) / 2 + lift}"`);

/** Repaints a picture in these colours, from its darkest parts to its lightest. */
function repaint(...colours: string[]) {
  const values = (channel: number) =>
    colours.map((colour) => (parseInt(colour.slice(1 + channel * 2, 3 + channel * 2), 16) / 255).toFixed(2));
  // Without colour the three channels hold the same brightness, so their tables pick matching
  // parts of one colour. Of four colours, a brightness of 0 gives the first and a third gives the
  // second; values between are blended.
  return saturate(0) + channels((channel) => `type="table" tableValues="${values(channel).join(" ")}"`);
}

const filtered =
  (...steps: string[]): Finish =>
  (paper, draw) => {
    // sRGB has to be named because filters work in linear light by default, which would shift the
    // tones. The id is fixed, so a picture has room for one such filter.
    paper.add(`<filter id="style" color-interpolation-filters="sRGB">${steps.join("")}</filter><g filter="url(#style)">`);
    draw();
    paper.add("</g>");
  };

const manga: Finish = (paper, draw) => {
  const { width, height } = paper;
  filtered(contrast(1.5), repaint("#241c1c", "#7d6a58", "#d8c6a4", "#f6ecd4"))(paper, draw);
  let hatching = "";
  // Each line climbs to the right by the full height, so the first has to start that far left of
  // the picture to reach its upper left corner. The lines follow the filter's group and keep their
  // own colour.
  for (let x = -height; x < width; x += width / 60) hatching += d`M${x} ${height}l${height} ${-height}`;
  paper.line(hatching, "#241c1c", width / 400, 0.16);
};

const instantPrint: Finish = (paper, draw) => {
  const { width, height } = paper;
  paper.shape(box(0, 0, width, height), paper.fade(["#d9c9f5", "#f2c9d6"], 60));
  paper.add(d`<g transform="rotate(-5 ${width / 2} ${height / 2})">`);
  paper.sheet(box(width * 0.15, height * 0.09, width * 0.7, height * 0.82, width * 0.012), "#fffaf3", width / 900);
  // The picture keeps its own coordinates and shrinks to 0.6. It spans 0.2 to 0.8 of the width on
  // a card from 0.15 to 0.85, and ends at 0.74 of the height where the card ends at 0.91, which
  // makes the deep lower border.
  paper.add(d`<g transform="translate(${width * 0.2} ${height * 0.14}) scale(.6)">`);
  paper.within(box(0, 0, width, height), draw);
  paper.add("</g></g>");
};

interface DrawingStyle {
  /** The first words of its prompt. */
  name: string;
  finish: Finish;
  /** What its sample picture shows. */
  sample: [scene: (paper: Paper) => void, palette: Palette];
}

/** In the order of their sample files, which start at 15. */
export const drawingStyles: DrawingStyle[] = [
  { name: "realistic photography", finish: filtered(contrast(1.2), saturate(0.85)), sample: [lake, palettes.sea] },
  { name: "vintage old manga", finish: manga, sample: [town, palettes.mist] },
  { name: "Chinese style 3D", finish: filtered(repaint("#10282c", "#2f6f68", "#c9b27c", "#fbf3dc")), sample: [islands, palettes.shore] },
  { name: "cartoon C4D", finish: filtered(repaint("#4b2aa8", "#e068a8", "#ffc59a", "#fff6ea")), sample: [vases, palettes.rose] },
  { name: "Ghibli style", finish: filtered(repaint("#1f4a45", "#5fa05f", "#b9dc9a", "#d8f0f5")), sample: [field, palettes.sage] },
  {
    name: "real scene illustration",
    finish: filtered(repaint("#2c2150", "#a8506a", "#f0a070", "#fff4dd")),
    sample: [window, palettes.terracotta],
  },
  { name: "3D Polaroid style", finish: instantPrint, sample: [sail, palettes.rose] },
  { name: "CG rendering", finish: filtered(repaint("#070a24", "#2a3fb0", "#39c6e0", "#f2ffff")), sample: [aurora, palettes.night] },
  { name: "3D cartoon", finish: filtered(saturate(1.9), contrast(1.05, 0.04)), sample: [deep, palettes.shore] },
  {
    name: "random style",
    finish: filtered('<feColorMatrix type="hueRotate" values="-35"/>', saturate(1.3)),
    sample: [ribbons, palettes.violet],
  },
];
