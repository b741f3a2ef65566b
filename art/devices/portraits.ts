/*
 * Paints a face wearing one earbud, in layers from the back to the front, on a square of 600
 * units. The hair needs two layers, one behind the neck and face and one over the forehead, with
 * the single visible ear between them. The background and the sparkle take their colours from the
 * paper's palette, while hair, coat and earbud are arguments, so a new character needs only
 * another call.
 */
import { mix } from "../pictures/colour";
import type { Paper } from "../pictures/paper";
import { rings } from "../pictures/scenery";
import { brelli, earbuds } from "./earbuds";
import { type Part, gleam, oval, put } from "./surfaces";

const skin = "#fde6d8";
const ink = "#321c3e";

/** The character behind a prompt voice, listening with closed eyes. For a square of 600. */
function portrait(paper: Paper, hair: string, coat: string[], earbud: Part) {
  const { sky, light, accent } = paper.colours;
  rings(paper, 300, 280, light, [
    [215, sky[0]],
    [270, sky[1]],
    [340, sky[2]],
  ]);
  // One gradient for both layers of hair, so that the fringe matches the hair behind the head.
  const locks = paper.fade([mix(hair, "#ffffff", 0.22), hair, mix(hair, ink, 0.5)], 70);
  paper.sheet(
    "M300 78C410 78 468 160 464 280C462 340 480 384 452 420C420 452 180 452 148 420C120 384 138 340 136 280C132 160 190 78 300 78Z",
    locks,
    0.6,
  );
  // The neck goes in before the coat, collar and face, which cover its ends.
  paper.sheet("M268 380H332V460H268Z", mix(skin, "#d98f8a", 0.35), 0.2);
  paper.sheet("M110 620C112 510 180 462 262 446Q300 484 338 446C420 462 488 510 490 620Z", paper.fade(coat, 70), 0.5);
  paper.sheet(
    "M262 436Q276 470 300 478Q272 520 226 496Q226 456 262 436ZM338 436Q324 470 300 478Q328 520 374 496Q374 456 338 436Z",
    light,
    0.25,
  );
  // Only this ear is drawn; on the other side the hair hangs down over the place.
  paper.sheet(oval(420, 300, 20, 28), skin, 0.2);
  paper.sheet("M180 250C180 130 420 130 420 250C420 350 372 412 300 412S180 350 180 250Z", skin, 0.35);
  for (const x of [226, 374]) paper.shape(oval(x, 334, 25, 15), "#f3a5a5", 0.55);
  paper.line("M224 292Q247 314 270 292M330 292Q353 314 376 292", ink, 7);
  paper.line("M278 352Q300 374 322 352", "#b5486a", 7);
  paper.sheet(
    "M164 310C140 180 200 104 300 104S456 170 430 272C392 256 356 222 340 180C306 232 244 254 196 254Q190 290 164 310Z",
    locks,
    0.4,
  );
  gleam(paper, oval(246, 152, 62, 24), 0.35);
  // Has to follow the fringe, or hair could cover it. It sits on the lower half of the ear, whose
  // middle is at 420, 300.
  put(paper, earbud, 426, 322, 84, { turn: 10 });
  paper.sheet("M392 160l9 22l22 9l-22 9l-9 22l-9 -22l-22 -9l22 -9Z", accent, 0.15);
}

export const brelliPortrait = (paper: Paper) => portrait(paper, "#5b3a8f", ["#9068ee", "#6a3cdd"], brelli.white.earbud);
export const mossanePortrait = (paper: Paper) => portrait(paper, "#8a5a3c", ["#7fa08a", "#4f7561"], earbuds.mossane.earbud);
