/*
 * Lists the manual pictures to be made: two families get one picture for each page and language,
 * while the third has its chapters joined into one long page.
 */
import { earbuds } from "../devices/earbuds";
import { earbudManual } from "./earbudManual";
import { type Block, type Text, heading, manualPage } from "./layout";
import { zantuManual } from "./zantu";

/**
 * Numbers pages from 1, so the first becomes `mossane-1`.
 */
const sections = (family: string, pages: Block[][]) => pages.flatMap((blocks, index) => manualPage(`${family}-${index + 1}`, blocks));

/**
 * Titles match the manual's pages by position, so there can't be more titles than pages.
 */
const chapters: Text[] = [
  ["In the box", "包装清单"],
  ["Getting started", "开始使用"],
  ["Touch controls", "触控操作"],
  ["Specifications", "产品参数"],
  ["Questions", "常见问题"],
  ["Care", "保养"],
];

const fulmix = earbudManual(earbuds["pendrel-fulmix"], { codecs: "LDAC, aptX Lossless, AAC, SBC", hours: [7, 28], hasModeKeys: false });

export const manualPictures = [
  ...sections("mossane", earbudManual(earbuds.mossane, { codecs: "AAC, SBC", hours: [6, 26], hasModeKeys: true })),
  ...sections("zantu", zantuManual),
  ...manualPage(
    "pendrel-fulmix",
    chapters.flatMap((title, index) => [heading(title), ...fulmix[index]!]),
  ),
];
