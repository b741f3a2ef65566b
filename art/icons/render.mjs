// Draws the app's icon pictures from the SVG files beside this script: node art/icons/render.mjs
import { mkdir, readFile, writeFile } from "node:fs/promises";
import { dirname } from "node:path";
import { chromium } from "@playwright/test";
import { findBrowser } from "../../scripts/prepare.mjs";

/** Source, picture below public/static, and the picture's width in pixels: three for each rpx. */
const pictures = [
  ["tab-home", "tabar/3.png", 144],
  ["tab-home-active", "tabar/33.png", 180],
  ["tab-devices", "tabar/7.png", 144],
  ["tab-devices-active", "tabar/8.png", 180],
  ["tab-landing", "tabar/1.png", 144],
  ["tab-landing-active", "tabar/11.png", 180],
  ["tab-shop", "tabar/4.png", 144],
  ["tab-shop-active", "tabar/44.png", 180],
  ["tab-mine", "tabar/5.png", 144],
  ["tab-mine-active", "tabar/55.png", 180],
  ["tab-hump", "tabar/6.png", 456],
  ["language", "language/2.png", 96],
  ["logo", "logo1.png", 512],
  // The browser reads it on the main thread when sound starts: an SVG or a large picture takes long.
  ["logo", "favicon.png", 64],
];

const source = (name) => new URL(`${name}.svg`, import.meta.url);
const publicFolder = new URL("../../public/", import.meta.url);

const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();

for (const [name, picture, width] of pictures) {
  const svg = await readFile(source(name), "utf8");
  await page.setContent(`<style>body { margin: 0 } svg { display: block; width: ${width}px }</style>${svg}`);
  const file = new URL(`static/${picture}`, publicFolder);
  await mkdir(dirname(file.pathname), { recursive: true });
  await writeFile(file, await page.locator("svg").screenshot({ omitBackground: true }));
}

await browser.close();
