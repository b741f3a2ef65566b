import { figures, type Piece } from "./figures";
import { d, circle, type Paper } from "./paper";

/** The figures in the order of their picture files. */
const files: Record<string, string[]> = {
  "preference/style": [
    "classical",
    "pop",
    "rock",
    "electronic",
    "r_b",
    "jazz",
    "hip_hop/rap",
    "ballad",
    "blues",
    "film_soundtrack",
    "chinese_style",
    "dance",
    "reggae",
    "k_pop",
    "j_pop",
    "mandopop",
    "instrumental",
    "acoustic",
  ],
  "ad/preference": ["punk", "world_music", "indie", "guitar", "chinese_opera", "soundtrack", "children", "electric_guitar", "metal"],
  "preference/mood": [
    "joyful",
    "melancholic",
    "relaxing",
    "exciting",
    "focus_study",
    "romantic",
    "workout_fitness",
    "party",
    "driving_travel",
    "sleep",
    "meditation",
    "nostalgic",
    "coffee_time",
    "rainy_walk",
    "beach_vacation",
    "winter_sunshine",
    "late_night_think",
    "morning_awake",
    "celebration",
    "healing",
    "fresh",
    "lonely",
    "touching",
    "peaceful",
    "missing",
  ],
};

/** These stand on a pale tile, so they are cut from dark paper. */
const onPale = new Set(["punk", "guitar", "chinese_opera", "morning_awake", "healing"]);

const light = "#fffaf2";
const dark = "#2c2150";

const opacities: Record<string, number> = { b: 0.72, c: 0.3, k: 0.78 };

export const tilePath = /(preference\/style|preference\/mood|ad\/preference)\/(\d+)\./;

/** A style or mood as a figure without ground: the tile that it lies on has a colour of its own. */
export function tile(paper: Paper, _number: number, path: string) {
  const [, folder = "", number] = tilePath.exec(path)!;
  const names = files[folder]!;
  const name = names[Math.max(0, Number(number) - 1) % names.length]!;
  const pale = onPale.has(name);

  paper.add(`<g transform="scale(${paper.width / 100})">`);
  paper.disc(50, 50, 48, pale ? dark : light, 0.1);
  paper.within(circle(50, 50, 48), () => {
    paper.add('<g transform="translate(10 10) scale(.8)">');
    drawFigure(paper, figures[name]!, pale);
    paper.add("</g>");
  });
  paper.add("</g>");
}

/** Draws a figure on its grid of 100 by 100: light, or dark for a pale ground. */
export function drawFigure(paper: Paper, figure: Piece[], pale = false) {
  const front = pale ? dark : light;
  const colours: Record<string, string> = {
    a: paper.fade(pale ? ["#46357c", dark] : ["#ffffff", "#f6e7dc"], 60),
    k: pale ? light : dark,
    w: paper.fade(["#ffffff", "#f6e7dc"], 60),
    r: "#d8483f",
  };

  for (const [tone, outline, transform] of figure) {
    const kind = tone[0]!;
    const width = Number(tone.slice(1));
    if (transform) paper.add(`<g transform="${transform}">`);
    if (width) paper.line(outline, kind === "k" ? colours.k! : front, width, opacities[kind]);
    else {
      if (kind === "a" || kind === "w") {
        for (const drop of [1, 2.2]) {
          paper.add(d`<path d="${outline}" fill="#1b1034" opacity=".12" transform="translate(${drop * 0.5} ${drop})"/>`);
        }
      }
      paper.shape(outline, colours[kind] ?? front, opacities[kind]);
    }
    if (transform) paper.add("</g>");
  }
}
