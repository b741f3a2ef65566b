/*
 * Shows a single device, either by itself over a soft shadow or on a stand in a small scene. The
 * path picks the device, with the number as a fallback, and `random` picks the materials from the
 * palette. Both ways end in `place`, after the ground and shadow are down, so that the device lies
 * on top.
 */
import { mix } from "./colour";
import { buds, converter, earphones, headphones, type Device, type Materials, place, speaker } from "./objects";
import { box, d, type Paper } from "./paper";

/**
 * The first match wins, so the order matters: "earbuds" must meet `buds` before the broader `ear`.
 */
const devices: [hint: RegExp, device: Device][] = [
  [/head/, headphones],
  [/tws|buds|case/, buds],
  [/speak|sound|acoustic/, speaker],
  [/dac|usb|amp/, converter],
  [/ear/, earphones],
];

/**
 * The hints are tested against the whole path, folders included. Without a match the number
 * decides: 7 modulo 5 is 2, the speaker.
 */
const deviceOf = (path: string, number: number) => (devices.find(([hint]) => hint.test(path)) ?? devices[number % devices.length]!)[1];

function materialsOf({ colours, random }: Paper): Materials {
  const { land, accent, paper } = colours;
  return random.pick([
    { shell: mix(land[2], land[1], 0.35), soft: mix(accent, paper, 0.2) },
    { shell: mix(paper, land[0], 0.12), soft: mix(land[1], paper, 0.15) },
    { shell: mix(land[1], paper, 0.1), soft: mix(paper, accent, 0.3) },
  ]);
}

/** A device by itself, on whatever ground the page gives it. */
export function deviceIcon(paper: Paper, number: number, path: string) {
  const { width: w, height: h, colours } = paper;
  const shade = colours.land[2];
  paper.add(
    d`<ellipse cx="${w / 2}" cy="${h * 0.9}" rx="${w * 0.34}" ry="${h * 0.045}" fill="${paper.glow([
      [shade, 0.32],
      [shade, 0],
    ])}"/>`,
  );
  // The foot at 0.9 and a height of 0.8 leave a tenth of the picture free above and below.
  place(paper, deviceOf(path, number), w / 2, h * 0.9, h * 0.8, materialsOf(paper));
}

export const product = (paper: Paper, number: number, path: string) => onStand(paper, deviceOf(path, number), materialsOf(paper));

/** A device on a stand, in soft light. */
export function onStand(paper: Paper, device: Device, materials: Materials) {
  const { width: w, height: h, random, colours } = paper;
  const u = Math.min(w, h);
  const ground = mix(colours.sky[1], colours.paper, 0.5);
  const floor = h * 0.72;
  paper.add(`<rect width="${w}" height="${h}" fill="${paper.fade([mix(ground, colours.paper, 0.5), ground], 60)}"/>`);
  const x = w * random.between(0.47, 0.53);
  const stand = mix(colours.land[0], colours.paper, 0.45);
  // 0 is a disc behind a round plinth, 1 an arch behind the plinth, 2 an arch behind two steps.
  const kind = random.whole(0, 2);
  if (kind === 0) {
    paper.disc(x, h * 0.44, u * 0.33, paper.fade([colours.light, mix(colours.light, colours.sky[2], 0.6)]));
  } else {
    const wide = u * 0.6;
    // The arch runs 20 units below the floor line, so the floor laid next hides its lower edge.
    const arch = d`M${x - wide / 2} ${floor + 20}V${h * 0.36}a${wide / 2} ${wide / 2} 0 0 1 ${wide} 0V${floor + 20}Z`;
    paper.sheet(arch, paper.fade([mix(colours.sky[2], colours.paper, 0.25), mix(colours.land[0], colours.paper, 0.3)]));
  }
  // Reaches 40 units beyond the sides and the bottom, which keeps those edges and their shadows
  // out of the picture.
  paper.sheet(d`M-40 ${floor}H${w + 40}V${h + 40}H-40Z`, paper.fade([mix(stand, colours.paper, 0.35), mix(stand, colours.land[0], 0.35)]));
  const top = h * 0.74;
  if (kind === 2) {
    for (const [i, half] of [0.36, 0.28].entries()) {
      // The wide lower step comes first and the narrow one rests on it, with its upper edge at
      // `top`. For u = 400 they are 288 and 224 wide, and 22 high each.
      const y = top + u * 0.055 * (1 - i);
      paper.sheet(
        box(x - u * half, y, u * half * 2, u * 0.055, 4),
        paper.fade([mix(stand, "#ffffff", 0.35), stand, mix(stand, colours.land[1], 0.35)], 0),
        0.7,
      );
    }
  } else {
    const [rx, ry, tall] = [u * 0.31, u * 0.05, u * 0.1];
    paper.sheet(
      d`M${x - rx} ${top}v${tall}a${rx} ${ry} 0 0 0 ${rx * 2} 0v${-tall}Z`,
      paper.fade([mix(stand, "#ffffff", 0.3), stand, mix(stand, colours.land[1], 0.45)], 0),
    );
    // Covers the straight upper edge of the plinth with an oval, which turns it into a round
    // surface.
    paper.add(
      d`<ellipse cx="${x}" cy="${top}" rx="${rx}" ry="${ry}" fill="${paper.fade([mix(stand, "#ffffff", 0.55), mix(stand, "#ffffff", 0.25)], 0)}"/>`,
    );
  }
  // On the plinth the device stands a little in front of the oval's middle; for u = 400 that is 6
  // units, within its half height of 20.
  const foot = top + (kind === 2 ? 1 : u * 0.015);
  paper.add(
    d`<ellipse cx="${x + u * 0.02}" cy="${foot}" rx="${u * 0.24}" ry="${u * 0.024}" fill="${paper.glow([
      [colours.land[2], 0.5],
      [colours.land[2], 0],
    ])}"/>`,
  );
  place(paper, device, x, foot, u * 0.52, materials);
}
