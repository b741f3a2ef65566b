import sharp from "sharp";
import { keepNewest } from "../core/keepNewest";
import { drawPicture } from "../../art/pictures";

const kept = new Map<string, Promise<Buffer>>();
const mostKept = 400;

/** A drawn picture as a phone gets it: small, and shown without being drawn again at every frame. */
export function printPicture(path: string): Promise<Buffer> {
  const printed =
    kept.get(path) ??
    sharp(Buffer.from(drawPicture(path)))
      .webp({ quality: 82 })
      .toBuffer();
  keepNewest(kept, path, printed, mostKept);
  return printed;
}
