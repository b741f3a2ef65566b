import sharp from "sharp";
import { drawPicture } from "./pictures";

const kept = new Map<string, Promise<Buffer>>();
const mostKept = 400;

/** A drawn picture as a phone gets it: small, and shown without being drawn again at every frame. */
export function printPicture(path: string): Promise<Buffer> {
  const printed = kept.get(path) ?? sharp(Buffer.from(drawPicture(path))).webp({ quality: 82 }).toBuffer();
  // The newest stand last; the oldest go first.
  kept.delete(path);
  kept.set(path, printed);
  if (kept.size > mostKept) kept.delete(kept.keys().next().value!);
  return printed;
}
