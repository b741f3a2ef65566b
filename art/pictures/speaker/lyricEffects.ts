import { box, d, type Paper } from "../paper";

/** How the line at `row` (-1, 0 or 1) of three lines of lyrics is drawn. */
type Effect = (row: number) => { transform?: string; opacity?: number; wave?: number; gap?: number };

const effects: Effect[] = [
  (row) => ({ opacity: row ? 0.35 : 1 }),
  (row) => ({ transform: `translate(${row * 44} 0)`, opacity: row ? 0.5 : 1 }),
  (row) => ({ transform: `scale(${row ? 0.6 : 1.25})`, opacity: row ? 0.5 : 1 }),
  () => ({ wave: 12 }),
  (row) => ({ transform: `rotate(${row * 14 - 8})`, opacity: row ? 0.5 : 1 }),
  (row) => ({ gap: 26, opacity: row ? 0.35 : 1 }),
];

/** A sample of how lyrics move: plain, sliding, zooming, waving, fanned out, letter by letter. */
export function lyricEffect(paper: Paper, number: number) {
  const { width, height, colours } = paper;
  paper.shape(box(0, 0, width, height), paper.fade([colours.land[1], colours.land[2]], 60));
  for (const row of [-1, 0, 1]) {
    const { transform = "", opacity = 1, wave = 0, gap } = effects.at((number - 1) % effects.length)!(row);
    const dashes = gap ? ` stroke-dasharray="1 ${gap}"` : "";
    paper.add(d`<g transform="translate(${width / 2} ${height / 2 + row * 50}) ${transform}"${dashes}>`);
    paper.line(d`M-84 0q21 ${-wave} 42 0t42 0t42 0t42 0`, row ? colours.light : colours.accent, 16, opacity);
    paper.add("</g>");
  }
}
