import sharp from "sharp";
import { keepNewest } from "../core/keepNewest";
import { drawPicture } from "../../art/pictures";

const kept = new Map<string, Promise<Buffer>>();
const mostKept = 400;

/** Drawn pictures are made for lists; this many times larger they fill a phone's screen. */
const enlargement = 2;

/** The address of a drawn picture that fills the screen. Other pictures keep theirs. */
export const fillingScreen = (url: string) => (url.startsWith("/media/covers/") ? `${url}?large` : url);

/** Rasterises a drawn SVG to WebP, which is smaller and cheaper to paint. Cached. More effort takes twice the time and saves 1%. */
export function printPicture(path: string, isLarge = false): Promise<Buffer> {
  const key = isLarge ? `${path}?large` : path;
  const printed =
    kept.get(key) ??
    sharp(Buffer.from(drawPicture(path)), { density: isLarge ? 72 * enlargement : 72 })
      .webp({ quality: 82, effort: 2 })
      .toBuffer();
  keepNewest(kept, key, printed, mostKept);
  return printed;
}
