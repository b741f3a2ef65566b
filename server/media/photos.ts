import sharp from "sharp";

const formats = ["jpeg", "png", "webp", "gif"];
const mostPixels = 64_000_000;

/** A user's picture as an upright JPEG of at most `longestSide` pixels. Undefined for anything else, also for a drawing in SVG. */
export async function readPhoto(file: Buffer | string, longestSide: number) {
  try {
    const photo = sharp(file, { limitInputPixels: mostPixels });
    if (!formats.includes((await photo.metadata()).format)) return undefined;
    const { data, info } = await photo
      .rotate()
      .resize(longestSide, longestSide, { fit: "inside", withoutEnlargement: true })
      .flatten({ background: "#fff" })
      .jpeg({ quality: 90 })
      .toBuffer({ resolveWithObject: true });
    return { jpeg: data, width: info.width, height: info.height };
  } catch {
    return undefined;
  }
}
