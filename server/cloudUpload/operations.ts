/*
 * Covers both ends of an upload: it hands out temporary credentials for the object store, and
 * later turns a stored object into a file of the drive. By then addToDrive expects the object's
 * record in objects. It writes the new fileId back to that record, which is how a repeated
 * confirmation finds the file already made.
 */
import { randomBytes } from "node:crypto";
import { posix } from "node:path";
import { cloudUploadApi } from "@api/cloudUpload";
import { files } from "../cloudDrive/records";
import { requireSpace } from "../cloudDrive/space";
import { type CallOf, implement } from "../core/implement";
import { field, refuse, requireOwn, text } from "../core/operation";
import { timeText } from "../core/times";
import { controls } from "../standIn/controls";
import { bucket, grants, objects } from "./records";

/** In seconds. */
const grantLifetime = 1800;

const randomText = (bytes: number) => randomBytes(bytes).toString("hex");

function grantCredentials(call: CallOf<typeof cloudUploadApi.getCosSts>) {
  const { userId } = call.requireUser();
  if (controls.credentialsRefused) refuse("The upload credentials were refused", "上传凭证被拒绝", call);
  const startTime = Math.floor(Date.now() / 1000);
  // Both times are in epoch seconds, not milliseconds. Expired grants are dropped whenever a new
  // one is made.
  for (const expired of grants.filter((grant) => grant.expiredTime < startTime)) grants.remove(expired.tmpSecretId);
  const credentials = { tmpSecretId: randomText(12), tmpSecretKey: randomText(20), sessionToken: randomText(32) };
  const scope = { keyPrefix: `cloud-music/${userId}/`, expiredTime: startTime + grantLifetime };
  // The grant stores the same prefix and expiry as the reply carries, so client and store work
  // from the same values.
  grants.add({ ...credentials, ...scope, userId });
  return { data: { credentials, bucket: bucket.name, cosRegion: bucket.region, startTime, ...scope } };
}

type ConfirmCall = CallOf<typeof cloudUploadApi.confirmCloudMusic>;

/** The size is the stored object's, whatever the caller says. */
function addToDrive(item: unknown, call: ConfirmCall): number {
  const object = requireOwn(objects.get(text(field(item, "cosKey"), 1024)), "This file hasn't been uploaded", "文件尚未上传", call);
  // A confirmation whose reply was lost is sent again.
  const known = files.get(object.fileId);
  if (known) return known.fileId;
  // Comes after the lookup of a known file, so a repeated confirmation isn't refused because the
  // drive has filled up since.
  requireSpace([object], call);
  const fileName = posix.basename(object.key);
  // An empty title falls back to the last part of the key. A duration of 215.8 is stored as 215,
  // and a missing, negative or non-numeric one as 0.
  const { fileId } = files.add({
    userId: object.userId,
    title: text(field(item, "title"), 200) || fileName,
    artist: text(field(item, "artist"), 200),
    fileName,
    fileSize: object.fileSize,
    duration: Math.max(0, Math.floor(Number(field(item, "duration"))) || 0),
    createTime: timeText(),
    playUrl: object.playUrl,
  });
  // Links the object to its file. Without this the next confirmation would add a second one.
  objects.update(object.key, { fileId });
  return fileId;
}

/** Both act for the token's user: `userId` in the query or the body is ignored. */
export const cloudUploadOperations = implement(cloudUploadApi, {
  getCosSts: grantCredentials,
  // Items are added in turn, so each is measured against the space that the ones before it have
  // left.
  confirmCloudMusic: (call) => ({ data: { fileIds: [call.body.items].flat().map((item) => addToDrive(item, call)) } }),
});
