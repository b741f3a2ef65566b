/*
 * Draws the background, the speaker in its three finishes and six cards, and names each file by a
 * number. `card` and `skin` are functions that return a drawing function, so nothing is painted
 * before the final list's `draw` is called. The cards share one frame: `card` paints the sky, lets
 * the card add its motif, and closes with a hill over the lower part.
 */
import { type Palette, mix, palettes } from "../pictures/colour";
import { type Materials, place } from "../pictures/objects";
import { type Paper, box, circle, d } from "../pictures/paper";
import { billows, crescent, hills, mountains, rings, sky, stars, sun, swing } from "../pictures/scenery";
import { picture } from "./pictures";
import { frameSpeaker, speakerFinishes } from "./products";
import { floorShadow } from "./surfaces";

/** The pictures of the speaker's main page: its background, the three frame skins and the module cards. */

const skin = (finish: Materials) => () =>
  picture(840, 1260, palettes.violet, (paper) => {
    floorShadow(paper, 420, 1212, 420, 0.3);
    place(paper, frameSpeaker, 420, 1214, 1190, finish);
  });

/**
 * Lilac with paler skies and hills; the palette's other colours stay as they are.
 */
const pale: Palette = { ...palettes.lilac, sky: ["#f7f5f1", "#efe9f7", "#e4daf3"], land: ["#ece5f5", "#e3d9f1", "#cdbce8"] };

const background = () =>
  picture(750, 1624, pale, (paper) => {
    rings(paper, 375, 660, "#fdf3ea", [
      [330, "#f8eeea"],
      [470, "#f6eff2"],
      [640, "#f7f5f1"],
    ]);
    hills(paper, 0, swing(paper, 890, 24, 1100), 0.1);
    hills(paper, 0.4, swing(paper, 1440, 30, 900), 0.1);
  });

/** The lowest quarter stays dark and plain for the card's title. */
const card = (colours: Palette, draw: (paper: Paper) => void) => () =>
  picture(540, 540, colours, (enlarged) =>
    enlarged.hang(0, 0, 540, [360, 360], colours, (paper) => {
      // Cards are drawn on a grid of 360, enlarged 1.5 times to 540. The sky has to come before
      // the motif and the hill after it, so that the hill hides whatever reaches below about y =
      // 256.
      sky(paper, 280);
      draw(paper);
      hills(paper, 1, swing(paper, 256, 9, 500), 0);
    }),
  );

const wallpaper = card(palettes.amber, (paper) => {
  paper.sheet(box(96, 40, 168, 190, 6), palettes.amber.paper, 0.7);
  // The view of 360 by 415 is drawn at 0.4 of its size, which makes 144 by 166. Inside the sheet
  // of 168 by 190 that leaves a margin of 12 on all sides.
  paper.hang(108, 52, 144, [360, 415], palettes.sea, (view) => {
    sky(view, 320);
    sun(view, 240, 150, 50);
    mountains(view, 0.3, 340, 170, 2);
    hills(view, 0.9, swing(view, 350, 20));
  });
});

const rhythm = card(palettes.plum, (paper) => {
  const { light, accent } = paper.colours;
  // Seven bars, each centred on y = 140: a height of 44 spans 118 to 162. They run from x = 62 to
  // 298 and so sit in the middle of the card.
  for (const [i, height] of [44, 92, 150, 108, 176, 120, 70].entries()) {
    paper.sheet(box(62 + i * 36, 140 - height / 2, 20, height, 10), paper.fade([light, accent]), 0.4);
  }
});

const lyrics = card(palettes.violet, (paper) => {
  const { paper: white, light } = paper.colours;
  paper.line("M150 72H284M150 188H250", white, 12, 0.45);
  paper.line("M150 130H304", light, 18);
  // Head, stem and flag form one path, so they share one gradient-free fill and one shadow. The
  // stem's right edge, x = 101, meets the right edge of the head.
  paper.sheet(`${circle(76, 172, 25)}M90 172V66q30 4 38 40q-12 -12 -27 -12V172Z`, light, 0.4);
});

const clock = card(palettes.sea, (paper) => {
  const { paper: white, land, accent } = paper.colours;
  paper.sheet(circle(180, 138, 96), white, 0.7);
  for (let hour = 0; hour < 12; hour++) {
    // Measured clockwise from the top, hence the sine for x and the minus before the cosine for y:
    // hour 0 lies at 180, 60 and hour 3 at 258, 138. Hours divisible by 3 get the larger dot.
    const angle = (hour * Math.PI) / 6;
    paper.disc(180 + Math.sin(angle) * 78, 138 - Math.cos(angle) * 78, hour % 3 ? 2.5 : 5, land[1]);
  }
  // One line bent at the centre makes both hands, and the disc after it covers the bend.
  paper.line("M142 114L180 138L228 96", land[2], 9);
  paper.disc(180, 138, 9, accent);
});

const noise = card(palettes.night, (paper) => {
  stars(paper, 24, 150);
  crescent(paper, 186, 104, 56);
  paper.sheet(billows(paper, 214, 70), mix(paper.colours.land[0], "#ffffff", 0.25), 0.6);
});

const manual = card(palettes.sage, (paper) => {
  const { paper: white, land } = paper.colours;
  paper.sheet(box(62, 80, 236, 146, 8), land[1], 0.6);
  for (const side of [-1, 1]) {
    // Mirrors an offset about the fold at x = 180, so the same numbers draw both pages: 106
    // becomes 74 on the left and 286 on the right.
    const x = (offset: number) => 180 + side * offset;
    paper.sheet(d`M180 82Q${x(44)} 54 ${x(106)} 66V208Q${x(44)} 196 180 220Z`, side < 0 ? mix(white, land[0], 0.2) : white, 0.3);
    for (const y of [110, 138, 166]) paper.line(d`M${x(22)} ${y}Q${x(50)} ${y - 12} ${x(84)} ${y - 10}`, land[1], 6, 0.6);
  }
});

/**
 * Each key is the file's name. Keys that are whole numbers are listed in ascending order, whatever
 * their order here, so the list starts 7, 8, 16.
 */
const numbered = {
  7: background,
  8: skin(speakerFinishes.walnut),
  23: skin(speakerFinishes.ivory),
  24: skin(speakerFinishes.ink),
  16: noise,
  17: lyrics,
  18: manual,
  19: wallpaper,
  20: clock,
  21: rhythm,
};

export const speakerPictures = Object.entries(numbered).map(([number, draw]) => ({ file: `new-ui8/${number}.png`, draw }));
