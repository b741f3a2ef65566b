import { Hono } from "hono";
import { createApi } from "./api";
import { media } from "./media";
import { routes } from "./operations";
import { outside } from "./outside";
import { webPages } from "./outside/webPages";
import { standIn } from "./standIn";

export function createServerApp() {
  const app = new Hono();
  app.route("/prod-api", createApi(routes));
  app.route("/outside", outside);
  app.route("/outside/web", webPages);
  app.route("/stand-in", standIn);
  app.route("/media", media);
  return app;
}
