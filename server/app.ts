/*
 * Puts the server together from its parts under their path prefixes. The two middlewares are added
 * before the routes and so wrap them all: the local check comes first, and the saving runs once a
 * handler is done.
 */
import { Hono } from "hono";
import { createApi } from "./api";
import { localOnly } from "./core/localOnly";
import { saveChanges } from "./core/records";
import { media } from "./media";
import { routes } from "./operations";
import { outside } from "./outside";
import { webPages } from "./outside/webPages";
import { standIn } from "./standIn";

export function createServerApp() {
  const app = new Hono();
  app.use(localOnly);
  // What a reply acknowledges must survive a kill.
  app.use(async (_context, next) => {
    // Saving has to follow the handler, whose changes it writes, and still precedes the reply,
    // which leaves only when this middleware returns.
    await next();
    saveChanges();
  });
  app.route("/prod-api", createApi(routes));
  app.route("/outside", outside);
  app.route("/outside/web", webPages);
  app.route("/stand-in", standIn);
  app.route("/media", media);
  return app;
}
