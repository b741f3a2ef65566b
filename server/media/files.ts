import { createReadStream, existsSync, statSync } from "node:fs";
import { extname, join, normalize, sep } from "node:path";
import { Readable } from "node:stream";
import type { Context } from "hono";

const types: Record<string, string> = {
  ".json": "application/json",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".jpg": "image/jpeg",
  ".webp": "image/webp",
  ".mp3": "audio/mpeg",
  ".wav": "audio/wav",
  ".m4a": "audio/mp4",
  ".mp4": "video/mp4",
  ".webm": "video/webm",
};

/** Sends a file, or the byte range that a seeking player asks for. */
export function sendFile(context: Context, file: string, headers: Record<string, string> = {}): Response {
  const size = statSync(file).size;
  const [, from = "", to = ""] = /^bytes=(\d*)-(\d*)$/.exec(context.req.header("range") ?? "") ?? [];
  const partial = from !== "" || to !== "";
  const start = from === "" && to !== "" ? Math.max(size - Number(to), 0) : Number(from);
  const end = from !== "" && to !== "" ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end && size > 0) return new Response(null, { status: 416, headers: { "Content-Range": `bytes */${size}` } });
  return new Response(Readable.toWeb(createReadStream(file, { start, end: Math.max(end, 0) })) as ReadableStream, {
    status: partial ? 206 : 200,
    headers: {
      "Content-Type": types[extname(file).toLowerCase()] ?? "application/octet-stream",
      "Content-Length": String(size === 0 ? 0 : end - start + 1),
      "Accept-Ranges": "bytes",
      ...(partial && { "Content-Range": `bytes ${start}-${end}/${size}` }),
      ...headers,
    },
  });
}

/** Resolves a path to a file inside the folder; rejects path traversal. */
export function fileIn(folder: string, path: string): string | undefined {
  const file = normalize(join(folder, path));
  return file.startsWith(folder + sep) && existsSync(file) && statSync(file).isFile() ? file : undefined;
}

/** Decodes a request path, or keeps it as it is when it is malformed. */
export function decodePath(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}
