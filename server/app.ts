import { createReadStream, existsSync, statSync } from "node:fs";
import { extname, join, normalize, sep } from "node:path";
import { Readable } from "node:stream";
import { type HttpBindings } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import { type Context, Hono } from "hono";
import { decodeValue } from "../src/kit/url";
import { toPath, toWhole } from "./core/addresses";
import { controls } from "./standIn/controls";
import { losslessFile } from "./media/lossless";
import { Refusal, createCall } from "./core/operation";
import { operations, routes } from "./operations";
import { outside } from "./outside";
import { printPicture } from "./media/printedPictures";
import { standIn } from "./standIn";
import { receiveUpload, uploadsFolder } from "./media/uploads";
import { webPages } from "./outside/webPages";

type AppContext = Context<{ Bindings: HttpBindings }>;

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

/** Sends a file or the asked part of it, so that sound and film can be sought in. */
function sendFile(context: AppContext, file: string, headers: Record<string, string> = {}): Response {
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

/** The file of a path inside a folder, or nothing: no path leads out of the folder. */
function fileIn(folder: string, path: string): string | undefined {
  const file = normalize(join(folder, path));
  return file.startsWith(folder + sep) && existsSync(file) && statSync(file).isFile() ? file : undefined;
}

const originOf = (context: AppContext) => new URL(context.req.url).origin;

async function readBody(context: AppContext): Promise<unknown> {
  try {
    return JSON.parse(await context.req.text(), toPath(originOf(context))) ?? {};
  } catch {
    return {};
  }
}

export function createServerApp() {
  const app = new Hono<{ Bindings: HttpBindings }>();

  app.use("/prod-api/*", async (context, next) => {
    if (controls.offline) {
      context.env.outgoing.destroy();
      return RESPONSE_ALREADY_SENT;
    }
    if (controls.delay) await new Promise((resolve) => setTimeout(resolve, controls.delay));
    return next();
  });

  for (const [name, handler] of [
    ...Object.entries(operations),
    ...routes.map(({ operation, handle }) => [`${operation.method.toUpperCase()} ${operation.path}`, handle] as const),
  ]) {
    const [method = "", path = ""] = name.split(" ");
    app.on(method, `/prod-api${path}`, async (context) => {
      const call = createCall(
        {
          params: context.req.param() as Record<string, string>,
          query: context.req.query(),
          body: method === "GET" ? {} : await readBody(context),
        },
        { token: context.req.header("authorization"), language: context.req.header("accept-language") },
      );
      const reply = { code: 200, msg: "操作成功", ...(await handler(call)) };
      return context.body(JSON.stringify(reply, toWhole(originOf(context))), 200, { "Content-Type": "application/json" });
    });
  }
  app.post("/prod-api/common/upload", receiveUpload);
  app.all("/prod-api/*", (context) => context.json({ code: 404, msg: "not found" }));

  app.onError((error, context) => {
    if (error instanceof Refusal) return context.json({ code: error.code, msg: error.message });
    console.error(`[server] ${context.req.path}`, error);
    return context.json({ code: 500, msg: "服务器开小差了，请稍后再试" }, 500);
  });

  app.route("/outside", outside);
  app.route("/outside/web", webPages);

  app.route("/stand-in", standIn);

  const mediaFolder = join(import.meta.dirname, "media");
  // The equaliser reads the sound, which a page may do only when the server lets it.
  const open = { "Access-Control-Allow-Origin": "*", "Cache-Control": "public, max-age=3600" };
  app.get("/media/songs/:name{.+\\.wav}", async (context) => {
    const file = await losslessFile(context.req.param("name"), uploadsFolder());
    return file ? sendFile(context, file, open) : context.notFound();
  });
  app.get("/media/*", async (context) => {
    const path = decodeValue(context.req.path.slice("/media/".length));
    const file = path.startsWith("uploads/") ? fileIn(uploadsFolder(), path.slice("uploads/".length)) : fileIn(mediaFolder, path);
    if (file) return sendFile(context, file, open);
    if (!/\.(png|jpe?g|webp|svg)$/i.test(path)) return context.notFound();
    const picture = await printPicture(`/${path}`);
    return context.body(new Uint8Array(picture), 200, { ...open, "Content-Type": "image/webp" });
  });

  return app;
}
