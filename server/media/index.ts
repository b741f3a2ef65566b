import { Hono } from "hono";
import { decodePath, fileIn, sendFile } from "./files";
import { losslessFile } from "./lossless";
import { printPicture } from "./printedPictures";
import { uploadsFolder } from "./uploads";

/** Everything under "/media": songs, videos, uploads, and pictures that are drawn on demand. */
export const media = new Hono();

/** The folder also holds this code and its lists. */
const ownFile = (path: string) => (/\.(mp3|mp4|jpg)$/.test(path) ? fileIn(import.meta.dirname, path) : undefined);
// The equaliser reads the audio samples, which needs CORS.
const open = { "Access-Control-Allow-Origin": "*", "Cache-Control": "public, max-age=3600" };
media.get("/songs/:name{.+\\.wav}", async (context) => {
  const file = await losslessFile(context.req.param("name"), uploadsFolder());
  return file ? sendFile(context, file, open) : context.notFound();
});
media.get("/*", async (context) => {
  const path = decodePath(context.req.path.slice("/media/".length));
  const file = path.startsWith("uploads/") ? fileIn(uploadsFolder(), path.slice("uploads/".length)) : ownFile(path);
  if (file) return sendFile(context, file, open);
  if (!/\.(png|jpe?g|webp|svg)$/i.test(path)) return context.notFound();
  const picture = await printPicture(`/${path}`, context.req.query("large") !== undefined);
  return context.body(new Uint8Array(picture), 200, { ...open, "Content-Type": "image/webp" });
});
