import sharp from "sharp";
import { palettes } from "../../../art/pictures/colour";
import { drawingStyles } from "../../../art/pictures/drawingStyles";
import { Paper } from "../../../art/pictures/paper";
import { randomFrom } from "../../../art/pictures/random";
import { fileIn } from "../../media/files";
import { readPhoto } from "../../media/photos";
import { uploadsFolder } from "../../media/uploads";

const uploadsPath = "/media/uploads/";
/** In pixels. */
const shortestSide = 50;

export const styleOf = (prompt: string) => drawingStyles.find(({ name }) => prompt.startsWith(name));

/**
 * A reference picture in the colours of a style, as a JPEG. Undefined when it is too small or can't be read.
 * It must be one of the server's uploads: the stand-in fetches nothing.
 */
export async function restyle(reference: string, { finish }: (typeof drawingStyles)[number], width: number, height: number) {
  const file = reference.startsWith(uploadsPath) && fileIn(uploadsFolder(), reference.slice(uploadsPath.length));
  const photo = file ? await readPhoto(file, Math.max(width, height)) : undefined;
  if (!photo || Math.min(photo.width, photo.height) < shortestSide) return undefined;
  const paper = new Paper(width, height, palettes.lilac, randomFrom(reference));
  const source = `data:image/jpeg;base64,${photo.jpeg.toString("base64")}`;
  finish(paper, () => paper.add(`<image width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice" href="${source}"/>`));
  // Nobody awaits this until the job is polled, so a rejection would end the server.
  return sharp(Buffer.from(paper.toSvg()))
    .jpeg({ quality: 86 })
    .toBuffer()
    .catch(() => undefined);
}
