import { Hono } from "hono";
import { streamSSE } from "hono/streaming";
import type { KnownUser } from "@api/standIn";
import { lotteryHost } from "../activities/lotteryHost";
import { readBody } from "../core/json";
import { text } from "../core/operation";
import { shopKeeper } from "../shopOrders/shopKeeper";
import { speakerPanel } from "../speaker/panel";
import { addUser, findByPhone, startSession, users } from "../users/records";
import { changeControls, controls, listen } from "./controls";

/** What the panel beside the phone talks to. It has no place on a real server. */
export const standIn = new Hono();

standIn.get("/events", (context) =>
  streamSSE(context, async (stream) => {
    const stop = listen((event, data) => void stream.writeSSE({ event, data: JSON.stringify(data) }));
    await new Promise<void>((resolve) => stream.onAbort(resolve));
    stop();
  }),
);

standIn.route("/lottery", lotteryHost);
standIn.route("/shop", shopKeeper);
standIn.route("/speakers", speakerPanel);

standIn.put("/controls", async (context) => {
  changeControls(await readBody(context));
  return context.json(controls);
});

standIn.get("/users/:userId", (context) => {
  const user = users.get(context.req.param("userId"));
  return user ? context.json({ name: user.nickName } satisfies KnownUser) : context.notFound();
});

/** Starts a session for the user with that phone number, creating the user if needed. */
standIn.post("/session", async (context) => {
  const phone = text((await readBody(context)).phone);
  const user = findByPhone(phone, "+86") ?? addUser({ phonenumber: phone, phoneCode: "+86" });
  return context.json({ userId: user.userId, ...startSession(user) });
});
