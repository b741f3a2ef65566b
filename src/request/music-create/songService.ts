/*
 * Sends each request through `callOutside` with the user's id and the service's token in the
 * headers. The exported wrappers fix method, path and reply type, and choose who reports a
 * failure: `getSongTaskState` leaves that to `callOutside`, the others pass `showLoudFailure`.
 */
import { type AlignedWord, type BatchState, type GenerateBody, type SongServiceReply, songServicePrefix } from "@api/songService";
import { showToast } from "@/kit/dialogs";
import { settings } from "@/settings";
import { storage } from "@/storage";
import { callOutside, isNetworkFailure } from "../outside";

/** The outside song service. Each call resolves with the reply's body, or with undefined after a toast. */

function showLoudFailure(failure: unknown) {
  // A failed connection gets its own text and the error icon; any other failure counts as unknown.
  if (isNetworkFailure(failure)) showToast("网络异常", { duration: 2000, icon: "error" });
  else showToast("未知异常", { duration: 2000, icon: "default" });
}

function call<Data>(method: "GET" | "POST", name: string, data: object, showFailure?: (failure: unknown) => void) {
  const url = `${settings.songServiceBaseUrl}${songServicePrefix}/${name}`;
  // Built at each call, so the id is the one stored when the request goes out.
  const headers = { "x-userId": String(storage.get("user-id")), "x-token": settings.songServiceToken };
  return callOutside<SongServiceReply<Data>>({ url, method, headers, data: { ...data } }, showFailure);
}

export const generateMusicAi = (body: GenerateBody) => call<BatchState>("POST", "generate", body, showLoudFailure);
export const getSongTaskState = (taskBatchId: string) => call<BatchState>("GET", "getState", { taskBatchId });
export const getClipTiming = (clipId: string) => call<{ aligned_words: AlignedWord[] }>("GET", "timing", { clipId }, showLoudFailure);
export const generateSongLyrics = (prompt: string) => call<{ lyric: string }>("POST", "generateLyrics", { prompt }, showLoudFailure);
