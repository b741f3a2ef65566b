/*
 * Serves a small build from a temporary folder and checks compression, the choice of picture
 * format and the caching rules. The folder must be complete before the app is created, because
 * `builtApp` reads the page and lists the scripts at that moment. The tests share this one app,
 * and the folder is removed at the end.
 */
import { copyFileSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { brotliDecompressSync, gunzipSync } from "node:zlib";
import sharp from "sharp";
import { afterAll, expect, it } from "vitest";
import { writeWebpCopies } from "../scripts/webpCopies";
import { builtApp } from "./builtApp";
import { standInSettings } from "./standIn/settings";

const folder = mkdtempSync(join(tmpdir(), "vornel-"));
const script = "console.info('hello');";
mkdirSync(join(folder, "assets"));
writeFileSync(join(folder, "index.html"), "");
writeFileSync(join(folder, "assets/app.js"), script);
copyFileSync("public/static/new-ui/118.png", join(folder, "assets/card.png"));
// A picture for which no WebP copy is expected, so that the fall back to PNG can be tested.
copyFileSync("public/static/devices/zantu.png", join(folder, "assets/smaller-as-png.png"));
await writeWebpCopies(folder);
const app = builtApp(folder, standInSettings);
afterAll(() => rmSync(folder, { recursive: true }));

// Brotli wins even when gzip is listed first; `q=0` rules it out and leaves gzip; a client that
// names neither gets the plain text and no encoding header.
it.each([
  ["gzip, deflate, br", "br", brotliDecompressSync],
  ["gzip, br;q=0", "gzip", gunzipSync],
  ["deflate", null, (body: Buffer) => body],
])("sends a script to a client that accepts %s", async (accepted, encoding, decode) => {
  const response = await app.request("/assets/app.js", { headers: { "Accept-Encoding": accepted } });
  expect(response.headers.get("Content-Encoding")).toBe(encoding);
  expect(String(decode(Buffer.from(await response.arrayBuffer())))).toBe(script);
});

it.each([
  ["card", "image/avif,image/webp,*/*", "webp"],
  ["card", "*/*", "png"],
  ["smaller-as-png", "image/avif,image/webp,*/*", "png"],
])("sends the large picture %s to a client that accepts %s as %s", async (name, accepted, format) => {
  const response = await app.request(`/assets/${name}.png`, { headers: { Accept: accepted } });
  expect(response.headers.get("Content-Type")).toBe(`image/${format}`);
  // Expected with the PNG too, or a shared cache could hand one browser's format to another.
  expect(response.headers.get("Vary")).toBe("Accept");
  // Reads the format from the bytes, as the header alone could be wrong.
  expect((await sharp(await response.arrayBuffer()).metadata()).format).toBe(format);
});

// Only an asset that was found may be kept for good. A missing one gets `no-cache`, so that its
// 404 isn't remembered, and the page isn't stored at all.
it.each([
  ["/assets/app.js", "immutable"],
  ["/assets/gone.js", "no-cache"],
  ["/", "no-store"],
])("lets a browser cache %s: %s", async (path, rule) => {
  expect((await app.request(path)).headers.get("Cache-Control")).toContain(rule);
});
