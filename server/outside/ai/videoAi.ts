import { randomUUID } from "node:crypto";
import { Hono } from "hono";
import { originOf } from "../../core/json";
import { keepNewest } from "../../core/keepNewest";
import { videos } from "../../media/videos";
import { serviceKeys } from "../../serviceKeys/keys";
import { controls } from "../../standIn/controls";
import { pick } from "./tags";
import { progressOf } from "./time";

/** The video service. It renders nothing: a job's result is one of the existing films. Jobs last until the server stops. */
export const videoAiService = new Hono();

const startTimes = new Map<string, number>();
/** In ms. */
const jobTime = 10_000;

videoAiService.use(async (context, next) => {
  if (context.req.header("Authorization") === `Bearer ${serviceKeys.videoAi}`) return next();
  return context.json({ code: 1000, message: "The token is invalid" }, 401);
});

videoAiService.post("/v1/videos/advanced-lip-sync", (context) => {
  const id = randomUUID();
  keepNewest(startTimes, id, Date.now(), 500);
  return context.json({ code: 0, request_id: id, data: { task_status: "submitted" } });
});

videoAiService.get("/v1/videos/advanced-lip-sync/:id", (context) => {
  const id = context.req.param("id");
  const startedAt = startTimes.get(id);
  if (startedAt === undefined) return context.json({ code: 1203, message: "There is no such job" }, 404);
  const reply = (data: object) => context.json({ code: 0, request_id: id, data });
  if (progressOf(startedAt, jobTime) < 100) return reply({ task_status: "processing" });
  if (controls.lipSyncFails) return reply({ task_status: "failed" });
  return reply({
    task_status: "succeed",
    task_result: { videos: [{ url: `${originOf(context)}/media/videos/${pick(videos, id).file}` }] },
  });
});
