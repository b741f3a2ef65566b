/*
 * Maps picture paths to a size, a palette and a function that draws on a paper. Small builders
 * make the entries: icons set a figure on a faded square, tiles put one over sky and hills, and
 * companions and backdrops hand over to a portrait or a scene. Building the table draws nothing
 * yet. The drawing styles must join the table before the path pattern is made from its keys.
 */
import { type Palette, mix, palettes } from "./colour";
import { drawingStyles } from "./drawingStyles";
import { type Piece, figures } from "./figures";
import { box, circle, type Paper } from "./paper";
import { portrait } from "./portrait";
import { hills, swing } from "./scenery";
import { clouds, field, ridges } from "./scenes/land";
import { sail } from "./scenes/water";
import { drawFigure } from "./tiles";

/** The pictures of the AI tools: hub, models, languages, companions and drawing styles. */

interface Picture {
  size: [width: number, height: number];
  palette: Palette;
  draw: (paper: Paper) => void;
  seed?: string;
}

const { amber, lilac, morning, night, plum, rose, sage, sea, shore, terracotta, violet } = palettes;

const latinA = "M33 70L50 29L67 70M39 57H61";
const chineseMiddle = "M30 39H70V60H30ZM50 25V76";
/**
 * The tail starts at 68, inside the box that ends at 72, so the two join without a gap.
 */
const bubble = `${box(14, 18, 72, 54, 18)}M30 68H54L30 86Z`;

const icon = (palette: Palette, figure: Piece[]): Picture => ({
  size: [200, 200],
  palette,
  draw(paper) {
    paper.shape(box(0, 0, 200, 200), paper.fade([palette.land[0], palette.land[1]], 60));
    // The figure's grid of 100 becomes 160 wide, which leaves a margin of 20 on each side of the
    // 200.
    paper.add('<g transform="translate(20 20) scale(1.6)">');
    drawFigure(paper, figure);
    paper.add("</g>");
  },
});

const companion = (palette: Palette, hairstyle: number, seed: string): Picture => ({
  size: [400, 400],
  palette,
  draw: (paper) => portrait(paper, hairstyle),
  seed,
});

const backdrop = (palette: Palette, draw: Picture["draw"]): Picture => ({ size: [750, 1400], palette, draw });

/** A figure on its grid of 100 by 100, placed by its middle. */
function put(paper: Paper, x: number, y: number, scale: number, turn: number, draw: () => void) {
  // Transforms apply from right to left: the grid's middle moves to the origin, is scaled and
  // turned there, and then goes to x, y. At 215, 305 with a scale of 2.3, the grid spans 100 to
  // 330 across before it is turned.
  paper.add(`<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale}) translate(-50 -50)">`);
  draw();
  paper.add("</g>");
}

/** The upper third stays free for the tile's title. */
const tile = (palette: Palette, draw: Picture["draw"]): Picture => ({
  size: [480, 440],
  palette,
  draw(paper) {
    // Later shapes cover earlier ones, so the sky comes first, then the hills, and the tile's own
    // figures last.
    paper.shape(box(0, 0, 480, 440), paper.fade(palette.sky));
    hills(paper, 0, swing(paper, 340, 22), 0.4);
    hills(paper, 0.35, swing(paper, 395, 18), 0.2);
    draw(paper);
  },
});

function photoTile(paper: Paper) {
  const { land, paper: white, accent } = paper.colours;
  // The photo is drawn before the camera, which overlaps its left edge.
  put(paper, 350, 245, 1.8, 9, () => {
    paper.sheet(box(12, 6, 76, 88, 6), white, 0.25);
    paper.line(chineseMiddle, land[1], 5);
  });
  put(paper, 215, 305, 2.3, -6, () => {
    paper.sheet("M30 28L36 16H64L70 28Z", land[2], 0.15);
    paper.sheet(box(4, 25, 92, 60, 12), paper.fade([land[1], mix(land[1], land[2], 0.5)], 60), 0.25);
    paper.sheet(circle(50, 55, 24), white, 0.15);
    paper.disc(83, 37, 4, accent);
    // Nested in the camera's group, so the position is on the camera's grid and the letter turns
    // with it. At 0.62 the letter is about 21 wide and fits the lens of radius 24.
    put(paper, 50, 54, 0.62, 0, () => paper.line(latinA, land[1], 7));
  });
}

function faceTile(paper: Paper) {
  const { land, paper: white } = paper.colours;
  put(paper, 320, 255, 2.2, 6, () => {
    // Mirrors the bubble by turning x into 100 - x, so its tail points right. The group closes
    // before the character is drawn, which therefore isn't mirrored.
    paper.add('<g transform="matrix(-1 0 0 1 100 0)">');
    paper.sheet(bubble, land[1], 0.25);
    paper.add("</g>");
    put(paper, 50, 45, 0.7, 0, () => paper.line(chineseMiddle, white, 7));
  });
  put(paper, 180, 315, 2.2, -6, () => {
    paper.sheet(bubble, white, 0.25);
    put(paper, 50, 45, 0.7, 0, () => paper.line(latinA, land[1], 7));
  });
}

/**
 * Keys are paths without the leading slash and the extension. They go into a regular expression as
 * they are, so they must not contain characters that are special there.
 */
const pictures: Record<string, Picture> = {
  "ai/photo-translation": tile(lilac, photoTile),
  "ai/face-translation": tile(rose, faceTile),

  "new-ui5/23": icon(lilac, figures.pop!),
  "new-ui5/25": icon(sea, [
    ["a", bubble],
    ["k5", "M39 58L50 31L61 58M43 50H57"],
  ]),
  "new-ui3/14": icon(amber, [
    ["a", "M50 14C73 14 89 29 89 48C89 62 78 65 69 63C60 61 56 67 60 74C64 82 58 87 49 87C28 87 11 71 11 50S28 14 50 14Z"],
    ["k", circle(30, 58, 6) + circle(32, 37, 6) + circle(51, 29, 6) + circle(70, 40, 6)],
  ]),
  "new-ui5/26": icon(rose, figures.romantic!),

  // The makers of the chat models get figures of ours, not their marks.
  "new-ui3/26": icon(night, figures.late_night_think!),
  "new-ui6/6": icon(shore, figures.exciting!),
  "new-ui6/7": icon(violet, figures.focus_study!),
  "new-ui5/27": icon(sea, figures.world_music!),
  "new-ui6/8": icon(terracotta, figures.chinese_style!),
  "new-ui6/9": icon(sage, figures.fresh!),
  "new-ui6/10": icon(plum, [
    ["a", "M46 20A31 31 0 1 0 80 60A26 26 0 0 1 46 20Z"],
    ["b", circle(68, 32, 4.5)],
  ]),

  "new-ui4/1": icon(amber, [["a7", chineseMiddle]]),
  "new-ui4/2": icon(night, [["a7", latinA]]),

  "new-ui6/21": companion(rose, 6, "a"),
  "new-ui6/22": companion(amber, 4, "b"),
  "new-ui6/23": companion(lilac, 8, "c"),
  "new-ui6/24": companion(sage, 13, "d"),
  "new-ui6/28": backdrop(rose, clouds),
  "new-ui6/27": backdrop(morning, sail),
  "new-ui6/29": backdrop(lilac, field),
  "new-ui6/30": backdrop(sage, ridges),
};

for (const [index, { finish, sample }] of drawingStyles.entries()) {
  const [scene, palette] = sample;
  // Numbers follow the order of the list, the first style being new-ui3/15, so moving a style
  // changes its path. An index of 11 would replace new-ui3/26 above. `finish` gets the scene as a
  // function and so decides when it is drawn.
  pictures[`new-ui3/${15 + index}`] = { size: [600, 600], palette, draw: (paper) => finish(paper, () => scene(paper)) };
}

/**
 * The slash before and the dot after make the match exact: "new-ui4/1" isn't found in
 * "/new-ui4/12.png".
 */
export const aiToolPath = new RegExp(`/(${Object.keys(pictures).join("|")})\\.`);
/**
 * Call it just with paths that `aiToolPath` matches; for others exec returns null and this throws.
 */
export const aiToolPicture = (path: string) => pictures[aiToolPath.exec(path)![1]!]!;
