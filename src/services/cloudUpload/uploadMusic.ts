import { clamp, isPlainObject } from "es-toolkit";
import type { Id } from "@api/operation";
import { showToast } from "@/kit/dialogs";
import { fileAt } from "@/kit/files";
import { HttpError } from "@/kit/http";
import { translate } from "@/locale";
import { normalizeArtist } from "@/locale/artist";
import { getCloudSpaceInfo } from "@/request/cloudDrive";
import { isRefusal } from "@/request";
import { confirmCloudMusic } from "@/request/cloudUpload";
import { isCurrentUser, storage } from "@/storage";
import { uniqueId } from "@/utils/uniqueId";
import { promptLogin } from "../promptLogin";
import { extractConfirmFileId } from "./confirmReply";
import { type OnProgress, uploadFileToCos } from "./cosUpload";
import { getStsCredentials } from "./credentials";
import { resolveUploadPath } from "./uploadPaths";

export interface UploadOptions {
  /** Without it the logged-in user, or a login prompt. */
  userId?: Id;
  /** No toasts. */
  silent?: boolean;
  /** A batch has checked the space for all its songs. */
  skipSpaceCheck?: boolean;
  onProgress?: OnProgress;
}

interface MusicUpload extends UploadOptions {
  /** A path or a content URI. */
  filePath: string;
  fileName?: string;
  /** Without it the file name, less its extension. */
  title?: string;
  artist?: string;
  /** In seconds. */
  duration?: number;
  /** In bytes; without it the file is measured. */
  fileSize?: number;
  contentUri?: string;
}

export interface UploadResult {
  success: boolean;
  data?: { fileId: string | null };
  /** Nobody is logged in. */
  cancelled?: boolean;
  /** The song is waiting or uploading already. */
  queued?: boolean;
  error?: unknown;
}

/** The logged-in user's id. A visitor is asked to log in, and the result is null whatever they answer. */
export async function uploadingUser(): Promise<Id | null> {
  const userId = storage.get("user-id");
  if (!userId) await promptLogin();
  return userId || null;
}

/** A point at the start begins no extension. */
export const withoutExtension = (name: string) => (name.lastIndexOf(".") > 0 ? name.slice(0, name.lastIndexOf(".")) : name);

const failure = (message?: string) => new Error(message || translate("other.uploadCloudFailed"));

/** A waiting upload outlives a log-out, and must not go on with the next user's token. */
function requireSameUser(userId: Id) {
  if (!isCurrentUser(userId)) throw failure();
}

async function requireSpace(userId: Id, fileSize: number) {
  const { data, msg } = await getCloudSpaceInfo({ userId });
  if (!data) throw failure(msg);
  if (data.totalSize + fileSize > data.maxSize) throw failure(translate("other.cloudSpaceInsufficient"));
}

type StoredFile = Parameters<typeof confirmCloudMusic>[0]["items"][0];

async function store(upload: MusicUpload, userId: Id, report: OnProgress): Promise<StoredFile> {
  const { path, fileName } = await resolveUploadPath(upload.filePath, upload.fileName);
  const fileSize = upload.fileSize || (await fileAt(path))?.size;
  if (!fileSize) throw failure();
  if (!upload.skipSpaceCheck) {
    requireSameUser(userId);
    report(5);
    await requireSpace(userId, fileSize);
  }

  requireSameUser(userId);
  report(8);
  const stsData = await getStsCredentials(userId);
  // A folder of its own, or a second "01.mp3" would overwrite the first.
  const cosKey = `${stsData.keyPrefix}${uniqueId()}/${fileName}`;
  const onProgress = (percent: number) => report(clamp(percent, 10, 95));
  await uploadFileToCos({ uploadPath: path, stsData, cosKey, fileSize, contentUri: upload.contentUri, onProgress });

  const title = upload.title || withoutExtension(fileName);
  const duration = Math.max(0, Math.trunc(upload.duration || 0));
  return { cosKey, title, artist: normalizeArtist(upload.artist), duration, fileSize };
}

/** Stored files whose confirmation got no answer, by user and path. The next try confirms them: the drive may have them already. */
const unconfirmed = new Map<string, StoredFile>();

async function storeAndConfirm(upload: MusicUpload, userId: Id): Promise<UploadResult["data"]> {
  const report = upload.onProgress ?? (() => undefined);
  report(1);
  const key = `${userId} ${upload.filePath}`;
  const stored = unconfirmed.get(key) ?? (await store(upload, userId, report));
  requireSameUser(userId);
  report(96);
  unconfirmed.set(key, stored);
  const reply = await confirmCloudMusic({ userId, items: [stored] }).catch((reason) => {
    if (isRefusal(reason)) unconfirmed.delete(key);
    throw reason;
  });
  unconfirmed.delete(key);
  report(100);
  return { ...(isPlainObject(reply.data) && reply.data), fileId: extractConfirmFileId(reply) };
}

function describe(error: unknown): string {
  // The message of a transport failure is meant for the log.
  if (error instanceof HttpError) return translate("other.networkUnstable");
  const { msg, message } = Object(error);
  return msg || message || translate("other.uploadCloudFailed");
}

/** Takes one file from the phone into the user's cloud drive. It never rejects, and tells nobody else how it went. */
export async function uploadMusicToCloud(upload: MusicUpload): Promise<UploadResult> {
  const userId = upload.userId ?? (await uploadingUser());
  if (!userId) return { success: false, cancelled: true };
  const mayTell = () => !upload.silent && isCurrentUser(userId);
  try {
    const data = await storeAndConfirm(upload, userId);
    if (mayTell()) showToast(translate("other.uploadCloudSuccess"));
    return { success: true, data };
  } catch (error) {
    if (mayTell()) showToast(describe(error));
    return { success: false, error };
  }
}
