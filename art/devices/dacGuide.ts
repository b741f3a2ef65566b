/*
 * Makes a list of file names with `draw` functions; loading it paints nothing. `scene` gives the
 * guide's pictures one size and a halo, over which each drawing function paints from back to
 * front. `guideOf` takes a model's colours and drawing from the catalogue and adds the plug-in
 * picture that is particular to it. The filter pictures have their own size and plot functions of
 * time as sampled curves.
 */
import { range } from "es-toolkit";
import { type Palette, mix, palettes } from "../pictures/colour";
import { headphones, place } from "../pictures/objects";
import { type Paper, box, circle, d } from "../pictures/paper";
import { finishes } from "../pictures/shop";
import { ground, halo, models } from "./catalogue";
import { picture } from "./pictures";
import { pocketDac } from "./products";
import { body, floorShadow, metal, put } from "./surfaces";

/** The pictures of the DACs' connection guide and of the QV50's digital filters. */

const [width, height] = [1020, 560];
const ink = "#241f3d";
const violet = "#6a3cdd";

/**
 * Returns a function, so the painting waits until the entry's `draw` is called.
 */
const scene = (colours: Palette, draw: (paper: Paper) => void) => () =>
  picture(width, height, colours, (paper) => {
    halo(paper, width / 2, 280, [230, 340, 460]);
    draw(paper);
  });

/**
 * Where the guide stands things, from x 270 to 670, the upper edge lies above 490, so a foot at
 * 490 rests on the sheet.
 */
const floor = (paper: Paper) => ground(paper, "M-40 500Q400 470 700 462T1060 450V600H-40Z");

/** A phone, 380 wide, that reaches out of the picture. */
function phone(paper: Paper, x: number, top: number, drawScreen: () => void) {
  // The screen is inset by 13 on every side: 380 - 26 = 354 wide and 780 - 26 = 754 high.
  // `drawScreen` works in the picture's coordinates, not the screen's. The dark pill at the top
  // comes last, to lie over whatever was drawn there.
  body(paper, box(x - 190, top, 380, 780, 58), ink, 0.9);
  const screen = box(x - 177, top + 13, 354, 754, 46);
  paper.shape(screen, "#f7f5f1");
  paper.within(screen, drawScreen);
  paper.shape(box(x - 44, top + 28, 88, 22, 11), ink);
}

const textLine = (paper: Paper, x: number, y: number, length: number) => paper.shape(box(x, y, length, 14, 7), "#d9d3e6");

/**
 * `y` is the baseline and `x` the middle of the text, whereas `textLine` takes its upper left
 * corner. `text` goes in as markup.
 */
const label = (paper: Paper, x: number, y: number, text: string) =>
  paper.add(`<text x="${x}" y="${y}" text-anchor="middle" font-size="44" font-weight="600" fill="${ink}">${text}</text>`);

/** The lower end of a phone, with its charging port at x, `bottom`. */
const phoneFoot = (paper: Paper, x: number, bottom: number) =>
  phone(paper, x, bottom - 780, () => {
    for (const bar of range(15)) {
      // The second sine is 0 at both ends, so the outer bars keep the least half height, 10, and
      // no bar exceeds 52. The middle one, bar 7, gets about 10 + 42 * 0.58 = 34.
      const half = 10 + 42 * Math.abs(Math.sin(bar * 0.9 + 0.6) * Math.sin((bar / 14) * Math.PI));
      paper.line(d`M${x - 126 + bar * 18} ${bottom - 125 - half}v${2 * half}`, violet, 8, 0.85);
    }
    textLine(paper, x - 55, bottom - 42, 110);
  });

function plugInQv5(paper: Paper) {
  phoneFoot(paper, 510, 200);
  // The tip, at 510, 222, points up to the port at 510, 200.
  paper.line("M494 238l16 -16l16 16", violet, 7);
  put(paper, (on) => pocketDac(on, finishes.sea), 510, 392, 270);
}

function plugInQv50(paper: Paper) {
  floor(paper);
  models.qv50.draw(paper, 270, 490, 350);
  paper.line("M378 212l16 16l-16 16", violet, 7);
  // Moves the phone's port to 430, 228 and turns the phone so that it runs off to the right, its
  // foot facing the DAC. Whatever is added before the closing tag turns with it.
  paper.add('<g transform="translate(430 228) rotate(90)">');
  phoneFoot(paper, 0, 0);
  paper.add("</g>");
}

function otg(paper: Paper) {
  phone(paper, 510, 50, () => {
    // The gap between the first two rows is for the large card, from 232 to 356. The remainder
    // only varies the line lengths: 130, 170 and 180.
    for (const y of [150, 400, 480]) {
      paper.shape(box(353, y - 12, 314, 64, 18), "#ffffff");
      paper.disc(388, y + 20, 15, "#e3d8fb");
      textLine(paper, 420, y + 13, 120 + (y % 70));
    }
  });
  paper.sheet(box(280, 232, 460, 124, 32), "#ffffff", 1);
  label(paper, 372, 310, "OTG");
  paper.shape(box(588, 262, 116, 64, 32), violet);
  // The knob sits at the right end of the switch, 6 from its edge, which shows it as on.
  paper.sheet(circle(672, 294, 26), "#ffffff", 0.2);
}

function permission(paper: Paper) {
  // This box is as wide as the whole phone; `within` confines it to the screen.
  phone(paper, 510, 50, () => paper.shape(box(320, 50, 380, 560), "#b9b0d3"));
  paper.sheet(box(290, 170, 440, 310, 36), "#ffffff", 1);
  paper.shape(box(412, 215, 62, 28, 14), metal(paper, "#c9c8d4"));
  paper.line("M428 229H458", ink, 6);
  label(paper, 542, 245, "USB");
  textLine(paper, 350, 284, 320);
  textLine(paper, 400, 316, 220);
  paper.shape(box(325, 376, 175, 72, 36), "#f1eef6");
  paper.line("M401 400l24 24m0 -24l-24 24", "#6b667f", 5);
  paper.shape(box(520, 376, 175, 72, 36), violet);
  paper.line("M590 413l12 12l24 -26", "#ffffff", 6);
}

function guideOf(model: "qv5" | "qv50", plugIn: (paper: Paper) => void) {
  const { colours, draw } = models[model];
  return {
    [`${model}-overview`]: scene(colours, (paper) => {
      floor(paper);
      draw(paper, 510, 490, 420);
    }),
    [`${model}-plug-in`]: scene(colours, plugIn),
    [`${model}-listen`]: scene(colours, (paper) => {
      floor(paper);
      // Painted before the DAC and the headphones, so that they cover its ends.
      paper.line("M330 470C400 540 500 530 514 440", ink, 7);
      draw(paper, 290, 490, 250);
      // A model's `draw` brings its own shadow, but the headphones are placed directly and need
      // one here.
      floorShadow(paper, 670, 490, 190);
      place(paper, headphones, 670, 486, 390, finishes.violet);
    }),
  };
}

/** Impulse responses over time in samples. A low-latency filter rings only after the impulse, a slow one only briefly. */
const ringing = (time: number, decay: number) =>
  (time ? Math.sin(Math.PI * time) / (Math.PI * time) : 1) * Math.exp(-((time / decay) ** 2));
/**
 * The impulse comes 7 samples before time 0, with nothing ahead of it. The sine starts at 0, so
 * the curve joins without a jump, and repeats every 2.5 samples while it fades; a smaller `decay`
 * ends it sooner.
 */
const lowLatency = (decay: number) => (time: number) => {
  const since = time + 7;
  return since < 0
    ? 0
    : 1.45 * Math.sin(Math.PI * since * 0.8) * Math.exp(-since / decay) * (1 - Math.exp(-since * 4)) * (0.6 + 0.4 / (1 + since));
};
const impulses: Record<string, (time: number) => number> = {
  "fast-ll": lowLatency(3),
  "fast-pc": (time) => ringing(time, 12),
  "slow-ll": lowLatency(1.2),
  "slow-pc": (time) => ringing(time, 2.2),
  "non-os": (time) => (Math.abs(time) < 0.5 ? 1 : 0),
};

const filter = (response: (time: number) => number) => () =>
  picture(945, 300, palettes.lilac, (paper) => {
    const { sky, paper: white } = paper.colours;
    paper.shape(box(0, 0, 945, 300), paper.fade([white, mix(sky[0], sky[1], 0.35)]));
    paper.line(
      range(1, 15)
        .map((step) => `M${step * 63} 0V300`)
        .join("") + "M0 64H945M0 127H945M0 190H945M0 253H945",
      sky[1],
      1.5,
      0.6,
    );
    // Time 0 is at x 472 and a sample is 40 wide, so the curve covers about 11 samples either way.
    // A response of 1 reaches y 40, and a negative one dips below 190.
    const trace =
      "M" +
      range(30, 916)
        .map((x) => d`${x} ${190 - 150 * response((x - 472) / 40)}`)
        .join("L");
    // Closes the curve along the zero line, so the swings on both sides of it are filled. The
    // stroke after it uses the open curve and leaves that line out.
    paper.shape(`${trace}V190H30Z`, violet, 0.14);
    paper.line(trace, violet, 5);
  });

/**
 * The names share one object, so they must differ: a later one would replace an earlier one.
 */
export const dacPictures = Object.entries({
  ...guideOf("qv5", plugInQv5),
  ...guideOf("qv50", plugInQv50),
  "usb-otg": scene(palettes.lilac, otg),
  "usb-permission": scene(palettes.lilac, permission),
  ...Object.fromEntries(Object.entries(impulses).map(([key, response]) => [`filter-${key}`, filter(response)])),
}).map(([name, draw]) => ({ file: `dac/${name}.png`, draw }));
