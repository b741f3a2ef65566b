import { execFileSync } from "node:child_process";
import { d, Paper } from "../pictures/paper";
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

/** A QR code of the app's download page. */
export function downloadCode(address: string): string {
  const rows = execFileSync("qrencode", ["--type", "ASCII", "--level", "M", "--margin", "0", address], { encoding: "utf8" })
    .split("\n")
    .filter(Boolean);
  const cell = 12;
  const size = (rows.length + 8) * cell;
  let dots = "";
  for (const [y, row] of rows.entries()) {
    for (let x = 0; x < row.length; x += 2)
      if (row[x] === "#") dots += d`M${(x / 2 + 4) * cell} ${(y + 4) * cell}h${cell}v${cell}h${-cell}Z`;
  }
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"><rect width="${size}" height="${size}" fill="#fff"/><path fill="#1b1730" shape-rendering="crispEdges" d="${dots}"/></svg>`;
}
