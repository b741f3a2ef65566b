/*
 * Draws headphones from back to front: a faint shadow, the band with its padding and highlight,
 * then the two cups over the band's ends. Every measure is a share of the size, so the drawing
 * scales as a whole. Later shapes cover earlier ones, so the order of the calls matters.
 */
import { mix } from "./colour";
import { box, d, type Paper } from "./paper";

/** Three tones of one material, lit from the left. */
const round = (paper: Paper, colour: string, degrees = 0) =>
  paper.fade([mix(colour, "#ffffff", 0.42), colour, mix(colour, "#0d0a1c", 0.3)], degrees);

/** Headphones that stand upright, `size` high. */
export function headphones(
  paper: Paper,
  x: number,
  y: number,
  size: number,
  shell: string,
  soft: string,
) {
  const [top, r] = [y - size / 2, size * 0.39];
  // A half ellipse on two straight legs. With a radius of 0.39 of the size, its peak lies 0.44 -
  // 0.39 × 1.08 = 0.019 of the size below the top.
  const band = (out: number, drop: number) =>
    d`M${x - out} ${top + size * drop}V${top + size * 0.44}A${out} ${out * 1.08} 0 0 1 ${x + out} ${top + size * 0.44}V${top + size * drop}`;
  for (const width of [0.13, 0.1]) paper.line(band(r, 0.6), "#120d24", size * width, 0.07);
  // The thin dark arm runs down to 0.62 and the thick band over it ends at 0.46, so the arm shows
  // below the band and disappears into the cup, which starts at 0.5.
  paper.line(band(r, 0.62), mix(shell, "#0d0a1c", 0.25), size * 0.032);
  paper.line(band(r, 0.46), round(paper, shell), size * 0.07);
  paper.line(
    d`M${x - r * 0.72} ${top + size * 0.17}A${r * 1.02} ${r * 1.04} 0 0 1 ${x + r * 0.72} ${top + size * 0.17}`,
    soft,
    size * 0.05,
  );
  paper.line(
    d`M${x - r * 0.86} ${top + size * 0.19}A${r * 1.06} ${r * 1.1} 0 0 1 ${x - r * 0.1} ${top + size * 0.012}`,
    "#ffffff",
    size * 0.008,
    0.5,
  );
  // -1 is the left cup and 1 the right; the sign mirrors the offsets and tilts the tops of the
  // cups towards each other.
  for (const side of [-1, 1]) {
    const cx = x + side * r;
    paper.add(d`<g transform="rotate(${side * -5} ${cx} ${top + size * 0.72})">`);
    // The box is placed by its left edge, so the right cushion starts at -0.13, its gap of 0.01
    // plus its width of 0.12.
    paper.sheet(
      box(
        cx + (side < 0 ? size * 0.01 : -size * 0.13),
        top + size * 0.53,
        size * 0.12,
        size * 0.4,
        size * 0.055,
      ),
      round(paper, soft, side < 0 ? 0 : 180),
      0.5,
    );
    // Drawn after the cushion, so that it hides the cushion's outer part.
    paper.sheet(
      box(
        cx - size * 0.075 + side * size * 0.022,
        top + size * 0.5,
        size * 0.15,
        size * 0.46,
        size * 0.073,
      ),
      round(paper, shell, 15),
      0.6,
    );
    paper.line(
      d`M${cx + side * size * 0.05} ${top + size * 0.6}v${size * 0.26}`,
      "#ffffff",
      size * 0.008,
      0.35,
    );
    paper.add("</g>");
  }
}
