/*
 * Draws a phone with a list of four songs in front of a record, as SVG text. Within the round view
 * the order gives the depth: record and birds, a hill, the phone, then a nearer hill over the
 * phone's foot.
 */
import { palettes } from "../pictures/colour";
import { box, Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { birds, hills, record, swing } from "../pictures/scenery";
import { spark, view } from "../pictures/vignettes";

/** A phone full of songs before a rising record. The view is centred, so that a page can draw rings around it. */
export function phoneMusic() {
  const paper = new Paper(400, 400, palettes.lilac, randomFrom("phone music"));
  const { land, accent } = paper.colours;
  view(paper, 200, 200, 200, () => {
    record(paper, 256, 186, 92, 0.6);
    birds(paper, 70, 140, 11, land[1]);
    hills(paper, 0.02, swing(paper, 268, 16, 340), 0.5);
    paper.sheet(box(112, 84, 132, 250, 22), paper.fade(["#9467ff", "#6a3cdd"], 60), 0.9);
    paper.shape(box(120, 92, 116, 234, 15), paper.fade(["#ffffff", "#f3ecfd"]));
    paper.shape(box(162, 99, 32, 7, 3.5), "#6a3cdd");
    // Rows stand 42 apart, from y 124 to 250. The title bars alternate between 50 and 38 wide, and
    // both end before the screen's edge at 236.
    for (const [i, tone] of [accent, "#9467ff", "#e5567a", land[0]].entries()) {
      const y = 124 + i * 42;
      paper.sheet(box(131, y, 28, 28, 7), tone, 0.2);
      paper.disc(145, y + 14, 5, "#ffffff", 0.85);
      paper.line(`M171 ${y + 8}h${i % 2 ? 38 : 50}`, land[1], 5, 0.55);
      paper.line(`M171 ${y + 21}h26`, land[0], 4, 0.55);
    }
    hills(paper, 0.14, swing(paper, 318, 12, 380), 0.5);
    spark(paper, 284, 66, 12);
  });
  // Only the stated size grows, by half. The text must match what toSvg writes: with no match,
  // replace returns the SVG unchanged, so a new Paper size needs new numbers here.
  return paper.toSvg({ grained: false }).replace('width="400" height="400"', 'width="600" height="600"');
}
