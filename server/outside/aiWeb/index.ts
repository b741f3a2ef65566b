import { join } from "node:path";
import { Hono } from "hono";
import { sendFile } from "../../media/files";

/** The chat and face-translation web apps. Their host serves each on a port, which is a folder here. */
export const aiWebApps = new Hono();

const files = {
  "/8108/": ["chat.html", "text/html"],
  "/8109/": ["face.html", "text/html"],
  "/common.js": ["common.js", "text/javascript"],
  "/common.css": ["common.css", "text/css"],
} as const;

for (const [path, [name, type]] of Object.entries(files)) {
  aiWebApps.get(path, (context) => sendFile(context, join(import.meta.dirname, name), { "Content-Type": `${type}; charset=utf-8` }));
}
