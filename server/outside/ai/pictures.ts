/*
 * Imitates a picture service that works by jobs: one signed request submits a job, later ones ask
 * for its state, and the finished picture is fetched by its address. Jobs live in a map in memory,
 * and their progress follows from the time since they started. A prompt that names a drawing style
 * and comes with a reference picture is restyled here, while other prompts lead to a drawn scene
 * served elsewhere.
 */
import { createHash, createHmac, randomUUID } from "node:crypto";
import { type HonoRequest, Hono } from "hono";
import type { ImageJobReply } from "@api/imageJobs";
import { longestPromptedSide, pathForPrompt } from "../../../art/pictures/prompted";
import { originOf, readBody } from "../../core/json";
import { keepNewest } from "../../core/keepNewest";
import { address, field, text } from "../../core/operation";
import { restrictedTermsIn } from "../../moderation/terms";
import { serviceKeys } from "../../serviceKeys/keys";
import { controls } from "../../standIn/controls";
import { restyle, styleOf } from "./restyle";
import { progressOf } from "./time";

/** The picture service. Its jobs last until the server stops. */
export const pictureService = new Hono();

interface Job {
  startedAt: number;
  /** Where its picture is served. */
  path: string;
  /** Only a reference picture in another style is made here; the drawn scenes are served under "/media". */
  restyled?: Promise<Buffer | undefined>;
}

const jobs = new Map<string, Job>();
/**
 * Counts the drawn scenes alone, because restyled jobs don't reach the increment. It is passed on
 * with the prompt, so a repeated prompt arrives with a new number.
 */
let jobCount = 0;
/** In ms. */
const jobTime = 5000;
/** In seconds: a recorded request can't be replayed for longer. */
const signatureLife = 300;

const error = (Code: string, Message: string): ImageJobReply => ({ Error: { Code, Message } });

/** The service stands in for a host of its own, so that name and the path "/" are what a signature must cover. */
async function checkSignature(request: HonoRequest): Promise<ImageJobReply | undefined> {
  const { host, secretId, secretKey } = serviceKeys.pictures;
  const timestamp = Number(request.header("X-TC-Timestamp"));
  // The negated comparison also catches a missing or malformed timestamp: that becomes NaN, for
  // which "<=" is false. Written with ">", NaN would get through and toISOString would throw
  // below.
  if (!(Math.abs(Date.now() / 1000 - timestamp) <= signatureLife)) return error("AuthFailure.SignatureExpire", "The signature has expired");

  const sha256 = (value: string) => createHash("sha256").update(value).digest("hex");
  const hmac = (key: string | Buffer, value: string) => createHmac("sha256", key).update(value).digest();
  const date = new Date(timestamp * 1000).toISOString().split("T")[0]!;
  // The order of the parts and the blank lines belong to the signed text, so a single changed line
  // break alters the hash. Hono caches the body read here, which lets the same request be read
  // again later.
  const canonical = `POST\n/\n\ncontent-type:${request.header("Content-Type")}\nhost:${host}\n\ncontent-type;host\n${sha256(await request.text())}`;
  // Each digest is the raw key of the next step: date, then service, then the closing word. Only
  // the final signature is turned into hex.
  const key = hmac(hmac(hmac(`TC3${secretKey}`, date), "aiart"), "tc3_request");
  const signature = hmac(key, `TC3-HMAC-SHA256\n${timestamp}\n${date}/aiart/tc3_request\n${sha256(canonical)}`).toString("hex");
  const expected = `TC3-HMAC-SHA256 Credential=${secretId}/${date}/aiart/tc3_request, SignedHeaders=content-type;host, Signature=${signature}`;
  return request.header("Authorization") === expected ? undefined : error("AuthFailure.SignatureFailure", "The signature is wrong");
}

function submit(body: Record<string, unknown>): ImageJobReply {
  const prompt = text(body.Prompt, 2000);
  // "1024:768" becomes [1024, 768]. "1024:" gives [1024, 0] and fails the lower bound, and "1024"
  // fails for its length.
  const size = text(body.Resolution).split(":").map(Number);
  const isSize = size.length === 2 && size.every((side) => Number.isInteger(side) && side >= 64 && side <= longestPromptedSide);
  if (!prompt.trim() || !isSize) return error("InvalidParameterValue", "A prompt and a size are needed");
  if (restrictedTermsIn(prompt).length > 0) return error("OperationDenied.TextIllegalDetected", "The prompt isn't allowed");
  const JobId = randomUUID();
  const style = styleOf(prompt);
  const reference = address(field(body.Images, "0"));
  // The restyling is started but not awaited, so the reply with the id goes out at once and the
  // job keeps the promise.
  const picture =
    style && reference
      ? { path: `/outside/pictures/${JobId}.jpg`, restyled: restyle(reference, style, size[0]!, size[1]!) }
      : { path: `/media${pathForPrompt(prompt, size, (jobCount += 1))}` };
  keepNewest(jobs, JobId, { startedAt: Date.now(), ...picture }, 500);
  return { JobId };
}

async function query(JobId: string, origin: string): Promise<ImageJobReply> {
  const job = jobs.get(JobId);
  if (!job || controls.picturesForget) return error("FailedOperation.JobNotExist", "There is no such job");
  // Code "2" means still running. A job stays there for the whole job time, even if its picture is
  // ready or bound to fail.
  if (progressOf(job.startedAt, jobTime) < 100) return { JobId, JobStatusCode: "2" };
  // Waits for a restyling that takes longer than the job time. One that ended without a picture
  // counts as failed, while a drawn scene has no promise and passes.
  const hasFailed = controls.picturesFail || (job.restyled && !(await job.restyled));
  if (hasFailed) return { JobId, JobStatusCode: "4", JobErrorCode: "FailedOperation.GenerateImageFailed" };
  return { JobId, JobStatusCode: "5", ResultImage: [origin + job.path], ResultDetails: ["Success"] };
}

pictureService.get("/:name", async (context) => {
  // An unknown id and a job with a drawn scene both give undefined here, and so does a failed
  // restyling; all of them end as not found.
  const picture = await jobs.get(context.req.param("name").replace(".jpg", ""))?.restyled;
  return picture ? context.body(new Uint8Array(picture), 200, { "Content-Type": "image/jpeg" }) : context.notFound();
});

pictureService.post("/", async (context) => {
  const { req } = context;
  // Errors travel inside this envelope with HTTP status 200, so a client has to look for Error in
  // the body.
  const reply = (Response: ImageJobReply) => context.json({ Response });
  const refusal = await checkSignature(req);
  if (refusal) return reply(refusal);
  if (req.header("X-TC-Version") !== "2022-12-29" || !req.header("X-TC-Region"))
    return reply(error("MissingParameter", "Version or region"));

  const body = await readBody(context);
  if (req.header("X-TC-Action") === "SubmitTextToImageJob") return reply(submit(body));
  if (req.header("X-TC-Action") === "QueryTextToImageJob") return reply(await query(text(body.JobId), originOf(context)));
  return reply(error("InvalidAction", "There is no such action"));
});
