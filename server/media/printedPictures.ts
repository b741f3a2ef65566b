import sharp from "sharp";
import { keepNewest } from "../core/keepNewest";
import { drawPicture } from "../../art/pictures";

const kept = new Map<string, Promise<Buffer>>();
const mostKept = 400;

/** Rasterises a drawn SVG to WebP, which is smaller and cheaper to paint. Cached. */
export function printPicture(path: string): Promise<Buffer> {
  const printed =
    kept.get(path) ??
    sharp(Buffer.from(drawPicture(path)))
      .webp({ quality: 82 })
      .toBuffer();
  keepNewest(kept, path, printed, mostKept);
  return printed;
}
