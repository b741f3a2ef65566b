/*
 * Gathers the outside services under one router, each below its own path, and answers the smaller
 * ones here: country lookup, sign-in, payment sheets and the messaging profile. Sign-in hands out
 * a credential that the profile route later accepts as its access token. The payment routes find a
 * payment by the service's own id, not by the trade number, and leave the decision to settle it to
 * the payment code.
 */
import { Hono } from "hono";
import { songServicePrefix } from "@api/songService";
import { readBody } from "../core/json";
import { text } from "../core/operation";
import { controls } from "../standIn/controls";
import { settlePayment } from "../payment/goods";
import { billOf, paymentAtService } from "../payment/records";
import { drawPicture } from "../../art/pictures";
import { chatService } from "./ai/chat";
import { pictureService } from "./ai/pictures";
import { songService } from "./ai/songs";
import { videoAiService } from "./ai/videoAi";
import { aiWebApps } from "./aiWeb";
import { appStore } from "./appStore";
import { objectStore } from "./objectStore";
import { type Provider, accountOf, signInAt } from "./signInProviders";

/** The services outside the app server, with their own wire forms. */
export const outside = new Hono();

outside.get("/ip-country/json", (context) => context.json({ countryCode: controls.country }));

/** The phone's own sign-in sheets talk to their providers here. */
outside.post("/sign-in/:provider", async (context) => {
  const body = await readBody(context);
  const account = { nickName: text(body.nickName), email: text(body.email) };
  return context.json(signInAt(context.req.param("provider") as Provider, account));
});

/** The phone's payment sheets show what their payment service knows, and tell it that the user pays. */
outside.get("/payments/:id", (context) => {
  const payment = paymentAtService(context.req.param("id"));
  // The sheet gets only the title and the formatted amount, not the payment record.
  return payment ? context.json(billOf(payment)) : context.notFound();
});
outside.post("/payments/:id", (context) => {
  const payment = paymentAtService(context.req.param("id"));
  if (!payment) return context.notFound();
  // Paying again for a settled payment still gives 200. A 409 means that the order's price no
  // longer equals the amount the payment was opened with, and the payment stays unpaid.
  return context.json({}, settlePayment(payment) ? 200 : 409);
});

outside.route("/app-store", appStore);

outside.route(`/songs${songServicePrefix}`, songService);
outside.route("/chat", chatService);
outside.route("/pictures", pictureService);
outside.route("/video-ai", videoAiService);
outside.route("/ai-web", aiWebApps);
outside.route("/object-store", objectStore);

outside.get("/messaging/sns/userinfo", (context) => {
  const account = accountOf("weixin", context.req.query("access_token"));
  // The token has to come from a "weixin" sign-in and the openid has to be the one it names. The
  // failure travels in the body, under HTTP status 200.
  if (!account || account.openid !== context.req.query("openid")) return context.json({ errcode: 40001, errmsg: "invalid credential" });
  const { openid, nickName } = account;
  return context.json({ openid, nickname: nickName, sex: 0, headimgurl: `/outside/messaging/avatars/${openid}/132` });
});

/** Avatars come in several sizes; 0 is the full one. */
outside.get("/messaging/avatars/:openid/:size", (context) =>
  context.body(drawPicture(`/avatars/${context.req.param("openid")}.png`), 200, { "Content-Type": "image/svg+xml" }),
);
