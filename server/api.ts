/*
 * Turns the operations into HTTP routes. A request passes the offline and delay switches, becomes
 * a call with its parameters and token, goes through the handling of repeats to its handler, and
 * comes back as JSON. Refusals thrown on the way end in the error handler, which gives them the
 * same envelope. Uploads have a route of their own and skip these steps.
 */
import type { HttpBindings } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import { Hono } from "hono";
import { appStateApi } from "@api/appState";
import type { Operation } from "@api/operation";
import { sessionApi } from "@api/session";
import { upload } from "@api/upload";
import { toAbsoluteUrl } from "./core/addresses";
import type { Route } from "./core/implement";
import { originOf, readBody } from "./core/json";
import { Refusal, createCall } from "./core/operation";
import { answerRepeats } from "./core/repeats";
import { inMatchingOrder } from "./core/routeOrder";
import { limitUpload, receiveUpload } from "./media/uploads";
import { controls } from "./standIn/controls";
import { cutAnswer, losesAnswer } from "./standIn/lostAnswers";

/** These come before a session, so a token left from an earlier one doesn't matter. */
const beforeSession = new Set<Operation>([...Object.values(sessionApi), appStateApi.getMaintenanceStatus]);

/** Serves operations over HTTP, each reply in the envelope of `code` and `msg`. */
export function createApi(routes: Route[]) {
  const app = new Hono<{ Bindings: HttpBindings }>();

  app.use("*", async (context, next) => {
    if (controls.offline) {
      // Breaks the connection, so the client sees a network failure instead of a reply with a
      // status. The returned marker tells the Node adapter not to write a response.
      context.env.outgoing.destroy();
      return RESPONSE_ALREADY_SENT;
    }
    if (controls.delay) await new Promise((resolve) => setTimeout(resolve, controls.delay));
    return next();
  });

  // Hono tries routes in the order they are added, so fixed paths have to come before parameters
  // that would also match them.
  for (const { operation, handle } of inMatchingOrder(routes)) {
    app.on(operation.method, operation.path, async (context) => {
      const token = context.req.header("authorization");
      const call = createCall(
        {
          params: context.req.param() as Record<string, string>,
          query: context.req.query(),
          origin: originOf(context),
          body: operation.method === "get" ? {} : await readBody(context),
        },
        { token, language: context.req.header("accept-language") },
      );
      // Served as a visitor, a user whose token has expired would never renew it.
      if (token && !beforeSession.has(operation)) call.requireUser();
      // Decided before the handler runs; the call itself is still carried out in full.
      const isLost = losesAnswer(operation, call);
      // Not awaited yet, so that the branch below can wait for the end of the work without sending
      // its result.
      const answer = answerRepeats(operation, call, () => handle(call));
      // The connection is cut after success and failure alike: the client can't tell whether its
      // write took place.
      if (isLost)
        return answer.then(
          () => cutAnswer(context.env),
          () => cutAnswer(context.env),
        );
      // The handler's fields are spread last, so its own `msg` replaces the default one, while a
      // handler that returns only `data` keeps code 200.
      const reply = { code: 200, msg: "操作成功", ...(await answer) };
      // Replies hold keys and users' data, which must stay out of the browser's disk cache.
      context.header("Cache-Control", "no-store");
      return context.body(JSON.stringify(reply, toAbsoluteUrl(originOf(context))), 200, { "Content-Type": "application/json" });
    });
  }
  app.post(upload.path, limitUpload, receiveUpload);
  // Catches what no route above has matched, so it must stay last. The 404 is in the body; the
  // HTTP status is 200.
  app.all("*", (context) => context.json({ code: 404, msg: "not found" }));

  app.onError((error, context) => {
    // A refusal is an expected answer: it is sent with HTTP status 200, its code in the body, and
    // isn't logged.
    if (error instanceof Refusal) return context.json({ code: error.code, msg: error.message, ...error.fields });
    console.error(`[server] ${context.req.path}`, error);
    // Anything else thrown is a fault: it is logged, and the client gets a general message with
    // HTTP status 500.
    return context.json({ code: 500, msg: "服务器开小差了，请稍后再试" }, 500);
  });

  return app;
}
