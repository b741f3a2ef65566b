import { randomUUID } from "node:crypto";
import { mkdirSync, writeFileSync } from "node:fs";
import { extname, join } from "node:path";
import type { Context } from "hono";
import { bodyLimit } from "hono/body-limit";
import type { UploadedFile } from "@api/upload";
import { userOfToken } from "../users/records";

let folder = join(import.meta.dirname, "../../.data/uploads");

export const uploadsFolder = () => folder;
export function setUploadsFolder(path: string) {
  folder = path;
}

/** Stores a file under a random name, and returns that name. */
export function keepFile(extension: string, content: string | Buffer): string {
  const name = `${randomUUID()}${extension}`;
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, name), content);
  return name;
}

/** A first third-party login uploads its avatar before the user exists. */
const isAvatar = (file: File) => /^image\/(png|jpeg|webp)$/.test(file.type) && file.size < 2_000_000;

/** Fetched files often have no extension, and some extensions have several spellings. */
const extensions: Record<string, string> = {
  "image/jpeg": ".jpg",
  "image/png": ".png",
  "image/webp": ".webp",
  "audio/mpeg": ".mp3",
  "video/mp4": ".mp4",
};

/** The app's largest file is a video of 100 MB; the rest is room for the form around it. */
export const limitUpload = bodyLimit({ maxSize: 101 * 1024 ** 2, onError: (context) => context.json({ code: 500, msg: "文件太大" }) });

/** Receives an upload. The client's file name is untrusted: only its extension is used. */
export async function receiveUpload(context: Context): Promise<Response> {
  // A malformed form has no file.
  const { file } = await context.req.parseBody().catch(() => ({ file: undefined }));
  if (!(file instanceof File)) return context.json({ code: 500, msg: "没有收到文件" });
  const visitor = userOfToken(context.req.header("authorization") ?? "");
  if (!visitor && !isAvatar(file)) return context.json({ code: 401, msg: "登录状态已过期" });
  const extension = extensions[file.type] ?? /^\.[a-z0-9]{1,5}$/i.exec(extname(file.name))?.[0].toLowerCase() ?? "";
  // A page or a script among the uploads would run with the app's rights.
  const isActive = /^\.(html?|js|mjs|svg|xml|css)$/.test(extension);
  const name = keepFile(isActive ? ".bin" : extension, Buffer.from(await file.arrayBuffer()));
  const url = `${new URL(context.req.url).origin}/media/uploads/${name}`;
  const uploaded: UploadedFile = { url, fileName: `/uploads/${name}`, newFileName: name, originalFilename: file.name };
  return context.json({ code: 200, msg: "操作成功", ...uploaded });
}
