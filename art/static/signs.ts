import { renderSVG } from "uqr";
import { Paper } from "../pictures/paper";
import { randomFrom } from "../pictures/random";
import { record, rings } from "../pictures/scenery";
import { dusk } from "./start";

/** Stands in for the cover of a song that has none. Pages also show it cut to a circle. */
export function song(): string {
  const paper = new Paper(600, 600, dusk, randomFrom("song"));
  rings(paper, 300, 300, "#f7b9a4", [
    [262, "#a05cc6"],
    [326, "#6a3cbc"],
    [392, "#46298c"],
  ]);
  record(paper, 300, 300, 222);
  return paper.toSvg({ grained: false });
}

export function qrCode(text: string): string {
  const svg = renderSVG(text, { ecc: "M", border: 4, pixelSize: 12, blackColor: "#1b1730" });
  // The picture is rendered at the size that its root states.
  return svg.replace(/viewBox="0 0 (\d+) \d+"/, '$& width="$1" height="$1"');
}
