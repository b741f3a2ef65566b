// Draws the app's large pictures: npx tsx art/render.ts [part of a file name]
// Needs Chromium and pngquant.
import { execFileSync } from "node:child_process";
import { mkdirSync, statSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";
import { chromium } from "@playwright/test";
import sharp from "sharp";
import { findBrowser } from "../scripts/prepare.mjs";
import { cataloguePictures } from "./devices/catalogue";
import { dacPictures } from "./devices/dacGuide";
import { devicePictures } from "./devices/pictures";
import { scenePictures } from "./devices/scenes";
import { speakerPictures } from "./devices/speaker";
import { manualPictures } from "./manuals";
import { drawPicture } from "./pictures";
import { account } from "./static/account";
import { artwork } from "./static/artwork";
import { cards } from "./static/cards";
import { entries } from "./static/entries";
import { guide } from "./static/guide";
import { lotteryPictures } from "./static/lottery";
import { notices } from "./static/notices";
import { shopPictures } from "./static/shop";
import { phoneMusic } from "./static/phoneMusic";
import { points } from "./static/points";
import { profileSky } from "./static/profile";
import { qrCode, song } from "./static/signs";
import { covers } from "./static/sleeves";
import { startPicture } from "./static/start";

/**
 * One output file and the function that draws it. The extension decides the encoder: .jpg, .webp,
 * or anything else, which is written as a PNG with a palette.
 */
interface Picture {
  file: string;
  /**
   * Returns the markup that becomes the whole body of the page. It must hold exactly one top-level
   * element, because the screenshot locator is strict and throws when it matches several.
   */
  draw: () => string;
  /** Colours of the palette: fewer make a smaller file. A WebP file with a palette is lossless, which keeps text sharp. */
  colours?: number;
}

/**
 * Drawn from top to bottom. If two entries name the same file, the later one overwrites the
 * earlier.
 */
const pictures: Picture[] = [
  { file: "guide/1.png", draw: () => startPicture(false) },
  { file: "new-ui/1.png", draw: () => startPicture(true) },
  { file: "guide/2.png", draw: () => guide.listen(["聆听", "让世界安静下来"], 66) },
  { file: "guide/3.png", draw: () => guide.create(["创作", "从一个念头开始"], 66) },
  { file: "guide/4.png", draw: () => guide.tune(["调音", "只为你的耳朵"], 66) },
  { file: "guide/5.png", draw: () => guide.listen(["Listen, and the", "world grows quiet"], 62) },
  { file: "guide/6.png", draw: () => guide.create(["Create a song", "from one thought"], 62) },
  { file: "guide/7.png", draw: () => guide.tune(["Tune the sound", "to your own ears"], 62) },
  { file: "new-ui/118.png", draw: cards.exhibition },
  { file: "new-ui/119.png", draw: artwork },
  { file: "new-ui/120.png", draw: cards.feast },
  { file: "new-ui/124.png", draw: cards.composition },
  { file: "new-ui/126.png", draw: cards.customisation },
  { file: "new-ui8/22.png", draw: cards.events },
  { file: "new-ui/121.png", draw: cards.landingGround },
  {
    file: "new-ui/123.png",
    // One title row here, two in the English banner below: banner places the small line by that
    // count, at y 366 or 408.
    draw: () => cards.banner(["写一首自己的歌"], "从一个念头，到一段旋律"),
  },
  {
    file: "new-ui/123-en.png",
    draw: () => cards.banner(["Write a song", "of your own"], "From a thought to a melody"),
  },
  { file: "account/deletion.png", draw: account.deletion },
  { file: "account/youth-emblem.png", draw: account.youthEmblem },
  { file: "account/youth-sky.png", draw: account.youthSky },
  { file: "images/scan-local.png", draw: phoneMusic },
  { file: "points/balance.png", draw: points.balanceCard },
  { file: "points/wheel.png", draw: points.wheelGround },
  { file: "logo4.png", draw: song },
  ...devicePictures,
  ...scenePictures,
  ...manualPictures,
  ...cataloguePictures,
  ...dacPictures,
  ...speakerPictures,
  {
    file: "new-ui/125.png",
    draw: () => qrCode("https://vornelmusic.example/get/android"),
    colours: 2,
  },
  {
    file: "new-ui/127.png",
    draw: () => qrCode("https://vornelmusic.example/get/ios"),
    colours: 2,
  },
  ...["account", "service"].map((name) => ({
    file: `devices/qr-${name}.png`,
    // The name goes into both the file and the address, so "account" gives devices/qr-account.png.
    draw: () => qrCode(`https://vornelmusic.example/contact/${name}`),
    colours: 2,
  })),
  ...shopPictures,
  ...lotteryPictures,
  { file: "default-exhibition.jpg", draw: () => drawPicture("/news/22.png") },
  { file: "new-ui/popup.png", draw: notices.announcement },
  { file: "new-ui/notice.png", draw: notices.letter },
  { file: "new-ui/update-notice.png", draw: notices.update },
  { file: "new-ui/create-music.png", draw: entries.music },
  { file: "new-ui/create-art.png", draw: entries.art },
  { file: "new-ui/corvane.png", draw: entries.devices },
  { file: "new-ui/avatar.png", draw: entries.visitor },
  { file: "new-ui/profile-sky.png", draw: profileSky },
  { file: "new-ui/playlist.png", draw: covers.playlist },
  { file: "new-ui/favorites.png", draw: covers.favorites },
  { file: "new-ui/created.png", draw: covers.created },
  { file: "new-ui/cloud.png", draw: covers.cloud },
  // The server draws these too, under the path where the app keeps its remote pictures.
  ...["forget/1.png", "images/search.png", "new-ui/update.png", "new-ui/114.png", "new-ui/248.png", "new-ui/253.png"].map((file) => ({
    file,
    // drawPicture gets a path with a leading slash, while file has none because folder already
    // ends in one.
    draw: () => drawPicture(`/${file}`),
  })),
];

/**
 * Resolved from this module, not from the working directory. The closing slash matters, since
 * folder and file are simply joined.
 */
const folder = fileURLToPath(new URL("../public/static/", import.meta.url));
const wanted = process.argv[2] ?? "";

/**
 * Pipes the PNG through pngquant without temporary files: "-" makes it read standard input and
 * answer on standard output. Speed 1 is its slowest and most careful setting. Node's default limit
 * for captured output is 1 MB, and a larger result would make the call throw, hence the infinite
 * buffer. A failing exit code throws too and ends the run.
 */
const withPalette = (png: Buffer, colours = 256) =>
  execFileSync("pngquant", ["--strip", "--speed", "1", String(colours), "-"], { input: png, maxBuffer: Infinity });

/**
 * One browser and one page serve the whole run, so the pictures are drawn strictly one after
 * another.
 */
const browser = await chromium.launch({ executablePath: findBrowser() });
/**
 * The device scale factor stays at its default of 1, so one CSS pixel becomes one pixel in the
 * file.
 */
const page = await browser.newPage({ viewport: { width: 1400, height: 1700 } });
// Opened as a file, so that the style sheets find their fonts.
await page.goto(pathToFileURL(fileURLToPath(new URL("./page.html", import.meta.url))).href);

// A plain, case-sensitive match anywhere in the path: "new-ui/12" picks new-ui/120.png as well as
// new-ui/123-en.png.
for (const { file, draw, colours } of pictures.filter((picture) => picture.file.includes(wanted))) {
  // This callback runs inside the browser and can't see variables of this module, so the markup is
  // passed in as an argument.
  await page.evaluate(async (svg) => {
    document.body.innerHTML = svg;
    // Waits until the img elements can be painted. One that fails to decode rejects and stops the
    // run, so no picture is saved with a gap.
    await Promise.all([...document.images].map((image) => image.decode()));
    // Fonts load once text on the page uses them, so this wait must follow the new markup. Without
    // it the screenshot could show a fallback font.
    await document.fonts.ready;
  }, draw());
  const path = folder + file;
  // Names such as account/deletion.png need their subfolder first; with recursive, an existing
  // folder is no error.
  mkdirSync(dirname(path), { recursive: true });
  const input = await page.locator("body > *").screenshot({ omitBackground: true });
  // A .jpg ignores colours and can't store transparency, so its picture should fill the whole
  // area. A .webp is lossless with colours and lossy without.
  if (file.endsWith(".jpg")) await sharp(input).jpeg({ quality: 80 }).toFile(path);
  else if (!file.endsWith(".webp")) writeFileSync(path, withPalette(input, colours));
  else if (colours) await sharp(withPalette(input, colours)).webp({ lossless: true }).toFile(path);
  else await sharp(input).webp({ quality: 85 }).toFile(path);
  // The size is read back after writing, so it shows the finished file: 1536 bytes print as 2 kB.
  console.info(`${file}  ${Math.round(statSync(path).size / 1024)} kB`);
}

// An open browser would keep the process from ending.
await browser.close();
