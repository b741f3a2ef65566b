import { readdirSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";

/** In bytes. Smaller ones are icons and QR codes, which should stay lossless. */
const largePicture = 30_000;

/** Writes a WebP copy beside each large PNG in the folder, wherever that is smaller. */
export async function writeWebpCopies(folder: string) {
  // Loaded here, since the configuration is read for more than builds.
  const { default: sharp } = await import("sharp");
  const pictures = readdirSync(folder, { recursive: true, encoding: "utf8" }).filter((name) => name.endsWith(".png"));
  await Promise.all(
    pictures.map(async (name) => {
      const path = join(folder, name);
      const { size } = statSync(path);
      if (size <= largePicture) return;
      // The default effort, 4, takes twice as long for a tenth less.
      const copy = await sharp(path).webp({ quality: 88, smartSubsample: true, effort: 2 }).toBuffer();
      if (copy.length < size) writeFileSync(path.replace(/png$/, "webp"), copy);
    }),
  );
}
