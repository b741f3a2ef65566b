import { readFileSync, readdirSync } from "node:fs";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import { type Settings, pageWithSettings } from "@api/settings";
import { serveStatic } from "@hono/node-server/serve-static";
import { once } from "es-toolkit";
import { type Context, Hono, type MiddlewareHandler } from "hono";
import { accepts } from "hono/accepts";
import { getMimeType } from "hono/utils/mime";

const encoders = {
  // The highest quality, 11, would hold the first request up for a second.
  br: (text: Buffer) => promisify(brotliCompress)(text, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
  gzip: (text: Buffer) => promisify(gzip)(text),
};

/** A handler for a text file, which compresses it once for each encoding, when it is first asked for. */
function compressed(name: string, read: () => Buffer) {
  const plain = once(read);
  const bodies = { br: once(() => encoders.br(plain())), gzip: once(() => encoders.gzip(plain())), identity: plain };
  return async (context: Context) => {
    const takes = (name: string) => accepts(context, { header: "Accept-Encoding", supports: [name], default: "" }) === name;
    const encoding = (["br", "gzip"] as const).find(takes);
    return context.body(new Uint8Array(await bodies[encoding ?? "identity"]()), 200, {
      "Content-Type": getMimeType(name)!,
      Vary: "Accept-Encoding",
      ...(encoding && { "Content-Encoding": encoding }),
    });
  };
}

/** Sends a PNG's WebP copy, where the build has made one, to a browser that takes it. */
function webpCopies(folder: string): MiddlewareHandler {
  const sendCopy = serveStatic({ root: folder, rewriteRequestPath: (path) => path.replace(/png$/, "webp") });
  return async (context, next) => {
    if (!context.req.path.endsWith(".png")) return next();
    context.header("Vary", "Accept");
    return context.req.header("Accept")?.includes("image/webp") ? sendCopy(context, next) : next();
  };
}

const pagePaths = ["/", "/index.html"];

/** Serves the build in `folder`: the page with its settings; scripts and styles compressed, large pictures as WebP, other files as they are. */
export function builtApp(folder: string, settings: Settings) {
  const page = pageWithSettings(readFileSync(join(folder, "index.html"), "utf8"), settings);
  const sendPage = compressed("index.html", () => Buffer.from(page));
  const assets = new Map(
    readdirSync(join(folder, "assets"))
      .filter((name) => /\.(js|css)$/.test(name))
      .map((name) => [name, compressed(name, () => readFileSync(join(folder, "assets", name)))]),
  );

  return new Hono()
    .use(async (context, next) => {
      await next();
      // The name of an asset holds the hash of its content.
      const immutable = context.res.ok && context.req.path.startsWith("/assets/");
      // The page holds the keys of the outside services, which must stay out of the browser's disk cache.
      const isPage = pagePaths.includes(context.req.path);
      context.header("Cache-Control", immutable ? "public, max-age=31536000, immutable" : isPage ? "no-store" : "no-cache");
    })
    .on("GET", pagePaths, sendPage)
    .get("/assets/:name", (context, next) => assets.get(context.req.param("name"))?.(context) ?? next())
    .get("*", webpCopies(folder))
    .get("*", serveStatic({ root: folder }));
}
