import { delay, remove, retry } from "es-toolkit";
import type { Id } from "@api/operation";
import type { MvStoryboard } from "@api/mvDrafts";
import type { MvExportRequest } from "@api/videos";
import { showToast, withLoading } from "@/kit/dialogs";
import { translate } from "@/locale";
import { isRefusal } from "@/request";
import { generateVideo, getVideoProgress, saveMyVideo } from "@/request/videos";
import { isCurrentUser, storage } from "@/storage";
import { mvCreateStore } from "@/store/creation";
import { sceneJobsOf } from "./sceneJobs";
import { runForUser, userReturns } from "./userReturns";
import { type WorkingCopy, currentEntry } from "./workingCopy";

/** In ms. */
const pollPause = 10_000;
/** In ms: for how long a film is still waited for when no poll gets an answer. */
const longestGap = 30 * 60_000;

const cardOf = (taskId: string) => mvCreateStore().mvTaskList.find((entry) => entry.id === taskId);

/**
 * Follows the rendering of a music video and keeps its card's progress current. Resolves with the video's address, or with null when
 * the rendering has failed or its card has gone. It waits while nobody is logged in, and outlasts a gap in the network.
 * Rejects when the server refuses a poll.
 */
export async function mvClipProgress(taskId: string): Promise<string | null> {
  const userId = storage.get("user-id");
  let lastAnswer = Date.now();
  let isInGap = false;
  while (await userReturns(userId, () => Boolean(cardOf(taskId)))) {
    try {
      const { data } = await getVideoProgress(taskId, isInGap);
      const card = cardOf(taskId);
      const hasFailed = data.status === "FAILED";
      if (card) card.progress = hasFailed ? 100 : data.progress;
      if (hasFailed) return null;
      if (data.status === "COMPLETED" && data.resultUrl) return data.resultUrl;
      lastAnswer = Date.now();
      isInGap = false;
    } catch (reason) {
      if (isRefusal(reason) || (isCurrentUser(userId) && Date.now() - lastAnswer > longestGap)) throw reason;
      isInGap = isCurrentUser(userId);
    }
    await delay(pollPause);
  }
  return null;
}

function exportRequest({ selectSong, list, aspectRatio }: MvStoryboard): MvExportRequest {
  const mediaUrls = list.map((scene) => {
    const { type, imageUrl, videoUrl = "" } = currentEntry(scene);
    return { mediaUrl: type === "image" ? imageUrl : videoUrl, startTime: scene.time.startTime, endTime: scene.time.endTime };
  });
  const { title = "", fileUrl = "", lyricsUrl = "" } = selectSong;
  return { songTitle: title, audioUrl: fileUrl, lyricsUrl, mediaUrls, aspectRatio };
}

/** The pauses double from 4 s, so that a film outlasts a quarter of an hour without a network. */
const saveRetries = 8;

/** Each further try looks first whether the last one has listed the film. */
function saveFilm(film: Parameters<typeof saveMyVideo>[0], userId?: Id) {
  return retry(() => saveMyVideo(film), {
    retries: saveRetries,
    delay: (attempt) => 4000 * 2 ** attempt,
    shouldRetry: (reason) => !isRefusal(reason) && isCurrentUser(userId),
  });
}

/** Waits for the rendering and puts the film among the user's videos. The card goes however that ends. */
async function saveWhenRendered(taskId: string, { songId, userId, storyboard }: WorkingCopy) {
  const { list, selectSong, aspectRatio } = storyboard;
  const video = { mvCover: list[0]!.historyList[0]!.imageUrl, content: selectSong.title ?? "", aigc: "AIGC", aspectRatio, songId } as const;
  const isWanted = () => Boolean(cardOf(taskId));
  let isSaved = false;
  try {
    const mvFile = await mvClipProgress(taskId);
    if (mvFile) isSaved = Boolean(await runForUser(userId, isWanted, () => saveFilm({ mvFile, ...video }, userId)));
  } catch (error) {
    console.warn("[music video] an export failed", error);
  }
  if (isWanted() && isCurrentUser(userId)) showToast(translate(isSaved ? "other.musicVideoReady" : "other.exportMVFailed"));
  remove(mvCreateStore().mvTaskList, (card) => card.id === taskId);
}

/** Has the server render each scene's current version. Resolves with whether it has started; the rest needs no page. */
export async function exportMv(draft: WorkingCopy): Promise<boolean> {
  if (sceneJobsOf(draft.id).length > 0) {
    showToast(translate("other.generationInProgress"));
    return false;
  }
  // The request layer shows a failure.
  const reply = await withLoading(translate("showToast.loading"), () =>
    generateVideo(exportRequest(draft.storyboard)).catch(() => undefined),
  );
  const taskId = reply?.data?.taskId;
  if (!taskId || !isCurrentUser(draft.userId)) return false;

  const texts = { title: translate("other.mvExportTitle"), desc: translate("other.mvExportEstimate") };
  mvCreateStore().mvTaskList.unshift({ id: taskId, type: "clip", ...texts, progress: 0 });
  showToast(translate("other.mvVideoExporting"));
  void saveWhenRendered(taskId, draft);
  return true;
}
