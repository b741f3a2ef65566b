/*
 * Plays a remote video-generation service. A post hands out a job id and notes the start time;
 * later gets with that id work out the state from the time elapsed, so no worker or timer runs.
 * Both kinds of job share one map of start times and one query handler. The token check stands
 * ahead of the routes, and the picture route adds its own checks before it submits.
 */
import { randomUUID } from "node:crypto";
import { type Context, Hono } from "hono";
import { originOf, readBody } from "../../core/json";
import { keepNewest } from "../../core/keepNewest";
import { text } from "../../core/operation";
import { videos } from "../../media/videos";
import { restrictedTermsIn } from "../../moderation/terms";
import { serviceKeys } from "../../serviceKeys/keys";
import { controls } from "../../standIn/controls";
import { pick } from "./tags";
import { progressOf } from "./time";

/** The video service. It renders nothing: a job's result is one of the existing films. Jobs last until the server stops. */
export const videoAiService = new Hono();

const startTimes = new Map<string, number>();
/** In ms. */
const jobTime = 10_000;

// Hono runs handlers in the order they are registered, so this has to stay above the routes for
// the token to be checked first.
videoAiService.use(async (context, next) => {
  if (context.req.header("Authorization") === `Bearer ${serviceKeys.videoAi}`) return next();
  return context.json({ code: 1000, message: "The token is invalid" }, 401);
});

function submit(context: Context) {
  const id = randomUUID();
  keepNewest(startTimes, id, Date.now(), 500);
  return context.json({ code: 0, request_id: id, data: { task_status: "submitted" } });
}

/**
 * With a job time of 10,000 ms, a query 4 s after the start gives 40 and answers "processing";
 * from 10 s on it gives 100 and the job is over.
 */
function query(context: Context) {
  const id = context.req.param("id")!;
  const startedAt = startTimes.get(id);
  if (startedAt === undefined) return context.json({ code: 1203, message: "There is no such job" }, 404);
  const reply = (data: object) => context.json({ code: 0, request_id: id, data });
  if (progressOf(startedAt, jobTime) < 100) return reply({ task_status: "processing" });
  // Looked at only once the time is up, so a failing job shows "processing" first.
  if (controls.videosFail) return reply({ task_status: "failed" });
  return reply({
    task_status: "succeed",
    task_result: { videos: [{ id, url: `${originOf(context)}/media/videos/${pick(videos, id).file}` }] },
  });
}

videoAiService.post("/v1/videos/advanced-lip-sync", submit);
videoAiService.get("/v1/videos/advanced-lip-sync/:id", query);

videoAiService.post("/v1/videos/image2video", async (context) => {
  const { image, duration, prompt } = await readBody(context);
  // The comparison is strict: the number 5 passes, the string "5" is refused.
  if (!text(image) || (duration !== 5 && duration !== 10))
    return context.json({ code: 1201, message: "A picture and a duration of 5 or 10 are needed" }, 400);
  if (restrictedTermsIn(text(prompt, 2500)).length > 0) return context.json({ code: 1301, message: "The prompt isn't allowed" }, 400);
  return submit(context);
});
videoAiService.get("/v1/videos/image2video/:id", query);
