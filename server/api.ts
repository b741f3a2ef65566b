import type { HttpBindings } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import { type Context, Hono } from "hono";
import { upload } from "@api/upload";
import { toPath, toAbsoluteUrl } from "./core/addresses";
import type { Route } from "./core/implement";
import { Refusal, createCall } from "./core/operation";
import { inMatchingOrder } from "./core/routeOrder";
import { receiveUpload } from "./media/uploads";
import { controls } from "./standIn/controls";

const originOf = (context: Context) => new URL(context.req.url).origin;

async function readBody(context: Context): Promise<Record<string, unknown>> {
  try {
    return JSON.parse(await context.req.text(), toPath(originOf(context))) ?? {};
  } catch {
    return {};
  }
}

/** Serves operations over HTTP, each reply in the envelope of `code` and `msg`. */
export function createApi(routes: Route[]) {
  const app = new Hono<{ Bindings: HttpBindings }>();

  app.use("*", async (context, next) => {
    if (controls.offline) {
      context.env.outgoing.destroy();
      return RESPONSE_ALREADY_SENT;
    }
    if (controls.delay) await new Promise((resolve) => setTimeout(resolve, controls.delay));
    return next();
  });

  for (const { operation, handle } of inMatchingOrder(routes)) {
    app.on(operation.method, operation.path, async (context) => {
      const call = createCall(
        {
          params: context.req.param() as Record<string, string>,
          query: context.req.query(),
          body: operation.method === "get" ? {} : await readBody(context),
        },
        { token: context.req.header("authorization"), language: context.req.header("accept-language") },
      );
      const reply = { code: 200, msg: "操作成功", ...(await handle(call)) };
      return context.body(JSON.stringify(reply, toAbsoluteUrl(originOf(context))), 200, { "Content-Type": "application/json" });
    });
  }
  app.post(upload.path, receiveUpload);
  app.all("*", (context) => context.json({ code: 404, msg: "not found" }));

  app.onError((error, context) => {
    if (error instanceof Refusal) return context.json({ code: error.code, msg: error.message, ...error.fields });
    console.error(`[server] ${context.req.path}`, error);
    return context.json({ code: 500, msg: "服务器开小差了，请稍后再试" }, 500);
  });

  return app;
}
