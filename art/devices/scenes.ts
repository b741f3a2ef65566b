/*
 * Draws larger scenes around devices and lists them with their file names, again as functions that
 * draw on demand. The scenes build on the shared `picture` and `group` and add only their
 * surroundings, painted from the back to the front.
 */
import { palettes } from "../pictures/colour";
import type { Paper } from "../pictures/paper";
import { place } from "../pictures/objects";
import { crescent, hills, rings, sky, stars, swing } from "../pictures/scenery";
import { finishes } from "../pictures/shop";
import { dongle } from "../pictures/shopObjects";
import { mossanePortrait } from "./portraits";
import { earbuds } from "./earbuds";
import { group, picture } from "./pictures";
import { gamingHeadset } from "./products";
import { floorShadow } from "./surfaces";

/** The Zantu headset, `size` high, with its USB adapter. */
export function zantu(paper: Paper, x: number, foot: number, size: number) {
  floorShadow(paper, x, foot, size * 0.6);
  // The headset moves a little to the left of the shadow's middle to make room for the adapter on
  // its right.
  place(paper, gamingHeadset, x - size * 0.11, foot - size * 0.025, size, finishes.violet);
  place(paper, dongle, x + size * 0.52, foot, size * 0.46, finishes.ink);
}

/** The Fulmix under the trail of stardust that its story tells of. */
function nightRide(paper: Paper) {
  const { random, colours } = paper;
  sky(paper, 900);
  stars(paper, 110, 640);
  // Each speck takes five values from the paper's one random sequence, so adding or dropping a
  // call changes all the specks after it.
  for (let speck = 0; speck < 420; speck++) {
    const along = random.between(0, 1);
    // The trail narrows as it goes: a speck strays by up to 99 at the start and by at most 9 at
    // the end.
    const spread = random.between(-1, 1) * random.between(0, 90) * (1.1 - along);
    // The middle of the trail is a curve from 0, 640 through 400, 395 to 800, 280, which ends
    // beside the crescent and at its height.
    paper.disc(along * 800, 640 - 620 * along + 260 * along ** 2 + spread, random.between(0.8, 3), colours.light, random.between(0.4, 1));
  }
  crescent(paper, 850, 280, 46);
  hills(paper, 0.35, swing(paper, 740, 50));
  hills(paper, 1, swing(paper, 830, 16, 800), 0);
  group(paper, earbuds["pendrel-fulmix"], 500, 860, 440);
}

function defaultVoice(paper: Paper) {
  const { sky: tones, paper: white } = paper.colours;
  rings(paper, 300, 300, white, [
    [190, tones[0]],
    [260, tones[1]],
    [340, tones[2]],
  ]);
  // Six upright bars, 44 apart from x = 190 to 410 and so centred on 300. Each extends equally far
  // up and down: a half of 30 gives a line from y = 270 to 330.
  [30, 70, 110, 56, 86, 26].forEach((half, bar) => paper.line(`M${190 + bar * 44} ${300 - half}v${half * 2}`, "#6a3cdd", 22));
}

export const scenePictures = [
  { file: "devices/zantu.png", draw: () => picture(780, 660, palettes.lilac, (paper) => zantu(paper, 390, 620, 560)) },
  { file: "devices/pendrel-fulmix-story.webp", draw: () => picture(1000, 1066, palettes.violet, nightRide) },
  { file: "devices/voice-default.png", draw: () => picture(600, 600, palettes.lilac, defaultVoice) },
  {
    file: "devices/voice-mossane.png",
    // The portrait is made for a square of 600, so it is hung at 1.7 times its size instead of
    // being drawn with new coordinates.
    draw: () => picture(1020, 1020, palettes.sage, (paper) => paper.hang(0, 0, 1020, [600, 600], palettes.sage, mossanePortrait)),
  },
];
