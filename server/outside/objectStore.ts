/*
 * Takes a signed form upload and keeps the file. The body is read chunk by chunk, so that the
 * controls can slow or cut the line and progress can be reported. The form's key id then leads to
 * a grant, whose secret verifies the policy's signature; only after that are the policy's
 * conditions held against the form. The key must also lie under the grant's prefix before the file
 * is stored and its object recorded.
 */
import { createHash, createHmac } from "node:crypto";
import { setTimeout as sleep } from "node:timers/promises";
import type { HttpBindings } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import { attempt } from "es-toolkit";
import { Hono } from "hono";
import { HTTPException } from "hono/http-exception";
import { uploadIdHeader } from "@api/standIn";
import { type Grant, bucket, grants, objects } from "../cloudUpload/records";
import { field, text } from "../core/operation";
import { keepFile } from "../media/uploads";
import { controls, reportUpload } from "../standIn/controls";

/** The object store's form upload. The bucket is named in the path, since this machine has no host name for it. */
export const objectStore = new Hono<{ Bindings: HttpBindings }>();

const slowBytesPerSecond = 300_000;

/**
 * The declared never tells TypeScript that the code after a call isn't reached, which is what
 * narrows grant and file below.
 */
function deny(message: string, status: 400 | 403 = 403): never {
  throw new HTTPException(status, { message });
}

/** Reads the body at the line's speed. Undefined when the line is cut before its end. */
async function receive(request: Request): Promise<Blob | undefined> {
  const chunks: Uint8Array<ArrayBuffer>[] = [];
  const uploadId = request.headers.get(uploadIdHeader);
  const size = Number(request.headers.get("Content-Length"));
  let received = 0;
  const reader = request.body?.getReader();
  for (let read = await reader?.read(); read?.value; read = await reader?.read()) {
    // A chunk of 60,000 bytes waits 200 ms.
    if (controls.slowUpload) await sleep((read.value.length / slowBytesPerSecond) * 1000);
    // Checked at each chunk, so the line can also be cut in the middle of an upload.
    if (controls.offline) return undefined;
    chunks.push(read.value);
    received += read.value.length;
    // Without a Content-Length the size is 0, and no percentage is reported.
    if (uploadId && size) reportUpload({ uploadId, percent: Math.floor((received / size) * 100) });
  }
  return new Blob(chunks);
}

const formField = (form: FormData, name: string) => text(form.get(name), 8192);
const hmac = (key: string, message: string) => createHmac("sha1", key).update(message).digest("hex");

function grantOf(form: FormData): Grant {
  const grant = grants.get(formField(form, "q-ak"));
  if (!grant || controls.credentialsRefused || grant.sessionToken !== form.get("x-cos-security-token")) {
    deny("The upload credentials were refused");
  }
  // The two times are in seconds, as "start;end". Text that isn't a number becomes NaN, which
  // fails the negated comparison below and so counts as expired.
  const [start = 0, end = 0] = formField(form, "q-key-time").split(";").map(Number);
  const now = Date.now() / 1000;
  if (!(start <= now && now <= Math.min(end, grant.expiredTime))) deny("The upload credentials have expired");
  return grant;
}

/** The policy's conditions, once its signature has been verified. */
function signedConditions(form: FormData, { tmpSecretKey }: Grant): unknown[] {
  const policyText = Buffer.from(formField(form, "policy"), "base64");
  // The signing key depends on the secret and the key time, and it signs the hash of the policy's
  // bytes. A change to either the time or the policy therefore breaks the signature.
  const signKey = hmac(tmpSecretKey, formField(form, "q-key-time"));
  const signature = hmac(signKey, createHash("sha1").update(policyText).digest("hex"));
  if (form.get("q-sign-algorithm") !== "sha1" || form.get("q-signature") !== signature) deny("The signature doesn't match");
  const [, policy] = attempt((): unknown => JSON.parse(policyText.toString()));
  // An expiration that can't be parsed gives NaN, which is refused here as well.
  if (!(Date.parse(text(field(policy, "expiration"))) > Date.now())) deny("The policy has expired");
  return [field(policy, "conditions")].flat();
}

function checkConditions(conditions: unknown[], form: FormData, size: number) {
  const sent = ["q-sign-algorithm", "q-ak", "key", "x-cos-security-token"].map((name) => [name, form.get(name)]);
  // The policy's "q-sign-time" is matched with the form's "q-key-time", and the bucket is the
  // server's own name. Each fact needs a condition with exactly the same value.
  const facts = { ...Object.fromEntries(sent), "q-sign-time": form.get("q-key-time"), bucket: bucket.name };
  for (const [name, value] of Object.entries(facts)) {
    if (!conditions.some((condition) => field(condition, name) === value)) deny(`The policy doesn't allow this ${name}`);
  }
  // A policy without a range leaves both bounds undefined; the comparison is then false and the
  // upload is refused.
  const [, least, most] = conditions.filter(Array.isArray).find(([name]) => name === "content-length-range") ?? [];
  if (!(least <= size && size <= most)) deny("The policy doesn't allow this size");
}

/** Objects are served from the app's own origin, so nothing but audio keeps its extension. */
const extensionOf = (key: string) => /\.(mp3|flac|wav|m4a|aac|ogg|opus)$/i.exec(key)?.[0].toLowerCase() ?? ".bin";

objectStore.post(`/${bucket.name}.cos.${bucket.region}/`, async (context) => {
  const body = await receive(context.req.raw).catch(() => undefined);
  if (!body) {
    // Closing the connection makes the client see a network failure instead of an HTTP error. The
    // returned marker keeps the Node adapter from writing a reply.
    context.env.outgoing.destroy();
    return RESPONSE_ALREADY_SENT;
  }
  // The original headers go along because the Content-Type holds the boundary that separates the
  // form's parts.
  const form = await new Response(body, { headers: context.req.raw.headers }).formData().catch(() => deny("This is no form", 400));
  const file = form.get("file");
  if (!(file instanceof File)) deny("The form holds no file", 400);

  const grant = grantOf(form);
  checkConditions(signedConditions(form, grant), form, file.size);
  const key = formField(form, "key");
  if (!key.startsWith(grant.keyPrefix)) deny("The credentials don't allow this key");

  const name = keepFile(extensionOf(key), Buffer.from(await file.arrayBuffer()));
  objects.add({ key, userId: grant.userId, fileSize: file.size, playUrl: `/media/uploads/${name}` });
  return context.body(null, form.get("success_action_status") === "200" ? 200 : 204);
});
