/*
 * Turns manual content into HTML pages, one for each language. The exported helpers take texts and
 * drawings and return blocks, which wait for a `say` function that picks the language. manualPage
 * supplies that function, joins the blocks' HTML and adds the style. A drawing is run anew
 * whenever its block is called.
 */
import { palettes } from "../pictures/colour";
import type { Paper } from "../pictures/paper";
import { picture } from "../devices/pictures";

/** A manual's page is a list of blocks, set as HTML at three times its size on the phone. */

export type Text = [en: string, zh: string];
export type Drawing = (paper: Paper) => void;
/**
 * A block doesn't know its language; it passes each text through `say`, so one block serves both
 * pages.
 */
export type Block = (say: (text: Text) => string) => string;

/** Drawings are 200 × 160. Each is an image of its own, so that their gradients' ids don't collide. */
const image = (draw: Drawing) => `<img src="data:image/svg+xml,${encodeURIComponent(picture(200, 160, palettes.lilac, draw))}">`;

export const heading =
  (text: Text): Block =>
  (say) =>
    `<h2>${say(text)}</h2>`;

export const paragraphs =
  (...texts: Text[]): Block =>
  (say) =>
    texts.map((text) => `<p>${say(text)}</p>`).join("");

/** Drawings with their names, two in a row. */
export const figures =
  (...items: [Drawing, Text][]): Block =>
  (say) =>
    `<div class="figures">${items.map(([draw, name]) => `<div>${image(draw)}<b>${say(name)}</b></div>`).join("")}</div>`;

/** A drawing beside each explanation. */
export const steps =
  (...items: [Drawing, title: Text, text: Text][]): Block =>
  (say) =>
    items.map(([draw, title, text]) => `<div class="step">${image(draw)}<div><b>${say(title)}</b>${say(text)}</div></div>`).join("");

/**
 * A plain string is a value that reads the same in both languages, such as "USB-C"; a pair goes
 * through `say`. The rows have no wrapper, so the first can be the page's first child and lose its
 * top line.
 */
export const table =
  (...rows: [Text, Text | string][]): Block =>
  (say) =>
    rows.map(([name, value]) => `<div class="row">${say(name)}<b>${typeof value === "string" ? value : say(value)}</b></div>`).join("");

export const notes =
  (...items: [title: Text, text: Text][]): Block =>
  (say) =>
    items.map(([title, text]) => `<p><b>${say(title)}</b>${say(text)}</p>`).join("");

/**
 * At zoom 3 the width of 339px, padding included, comes to 1017 pixels.
 */
const style = `
  main { zoom: 3; box-sizing: border-box; width: 339px; padding: 12px 16px; background: #fff; color: #514c63; font: 13px/1.5 "Noto Sans CJK SC", sans-serif }
  h2 { margin: 22px 0 10px; color: #1b1730; font: 600 18px/1.4 "Noto Serif SC" }
  main > :first-child { margin-top: 0; border-top: 0 }
  b { display: block; color: #1b1730 }
  p { margin: 10px 0 0 }
  img { display: block; width: 100%; border-radius: 10px; background: #f1eef6 }
  .figures { display: grid; grid-template-columns: 1fr 1fr; gap: 10px; text-align: center }
  .figures b { margin-top: 4px }
  .step { display: grid; grid-template-columns: 110px 1fr; align-items: center; gap: 14px; margin-bottom: 10px; white-space: pre-line }
  .row { display: flex; justify-content: space-between; gap: 16px; padding: 8px 0; border-top: 1px solid #e9e5ef }
  .row b { text-align: right }`;

/** A page in both languages. */
export const manualPage = (name: string, blocks: Block[]) =>
  (["en", "zh"] as const).map((language, index) => ({
    file: `manuals/${name}-${language}.webp`,
    // The index must follow the order of Text: 0 for English, 1 for Chinese. The style comes last
    // because `main > :first-child` has to match the first block.
    draw: () => `<main lang="${language}">${blocks.map((block) => block((text) => text[index]!)).join("")}<style>${style}</style></main>`,
    colours: 128,
  }));
