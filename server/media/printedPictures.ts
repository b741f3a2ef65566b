import { createHash, randomUUID } from "node:crypto";
import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { join } from "node:path";
import sharp from "sharp";
import { keepNewest } from "../core/keepNewest";
import { drawPicture } from "../../art/pictures";

const kept = new Map<string, Promise<Buffer>>();
const mostKept = 400;
/** The servers of the end-to-end tests share their pictures in a folder, since printing takes a good part of their time. */
const sharedFolder = process.env.SHARED_PICTURES;

/** Drawn pictures are made for lists; this many times larger they fill a phone's screen. */
const enlargement = 2;

/** The address of a drawn picture that fills the screen. Other pictures keep theirs. */
export const fillingScreen = (url: string) => (url.startsWith("/media/covers/") ? `${url}?large` : url);

/** Rasterises a drawn SVG to WebP, which is smaller and cheaper to paint. More effort takes twice the time and saves 1%. */
const print = (svg: string, density: number) => sharp(Buffer.from(svg), { density }).webp({ quality: 82, effort: 2 }).toBuffer();

async function printShared(folder: string, svg: string, density: number): Promise<Buffer> {
  const file = join(folder, createHash("sha256").update(`${density} ${svg}`).digest("hex"));
  try {
    return await readFile(file);
  } catch {
    const picture = await print(svg, density);
    await mkdir(folder, { recursive: true });
    // Another server never reads half a file.
    const unfinished = join(folder, randomUUID());
    await writeFile(unfinished, picture);
    await rename(unfinished, file);
    return picture;
  }
}

/** Cached. */
export function printPicture(path: string, isLarge = false): Promise<Buffer> {
  const key = isLarge ? `${path}?large` : path;
  const density = isLarge ? 72 * enlargement : 72;
  const draw = () => (sharedFolder ? printShared(sharedFolder, drawPicture(path), density) : print(drawPicture(path), density));
  const printed = kept.get(key) ?? draw();
  keepNewest(kept, key, printed, mostKept);
  return printed;
}
