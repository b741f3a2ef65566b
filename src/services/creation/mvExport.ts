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
import { type WorkingCopy, currentEntry } from "./workingCopy";

/** In ms. */
const pollPause = 10_000;

/**
 * Follows the rendering of a music video and keeps its card's progress current. Resolves with the video's address,
 * or with null when the rendering has failed or its user has left. Rejects when a poll fails.
 */
export async function mvClipProgress(taskId: string): Promise<string | null> {
  const userId = storage.get("user-id");
  while (isCurrentUser(userId)) {
    const { data } = await getVideoProgress(taskId);
    const card = mvCreateStore().mvTaskList.find((entry) => entry.id === data.taskId);
    const hasFailed = data.status === "FAILED";
    if (card) card.progress = hasFailed ? 100 : data.progress;
    if (hasFailed) return null;
    if (data.status === "COMPLETED" && data.resultUrl) return data.resultUrl;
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
function saveFilm(film: Parameters<typeof saveMyVideo>[0], userId: Id | undefined) {
  const save = async () => isCurrentUser(userId) && saveMyVideo(film);
  return retry(save, { retries: saveRetries, delay: (attempt) => 4000 * 2 ** attempt, shouldRetry: (reason) => !isRefusal(reason) });
}

/** Waits for the rendering and puts the film among the user's videos. The card goes however that ends. */
async function saveWhenRendered(taskId: string, { songId, userId, storyboard }: WorkingCopy) {
  const { list, selectSong, aspectRatio } = storyboard;
  const video = { mvCover: list[0]!.historyList[0]!.imageUrl, content: selectSong.title ?? "", aigc: "AIGC", aspectRatio, songId } as const;
  let isSaved = false;
  try {
    const mvFile = await mvClipProgress(taskId);
    if (mvFile && isCurrentUser(userId)) {
      await saveFilm({ mvFile, ...video }, userId);
      isSaved = true;
    }
  } catch (error) {
    console.warn("[music video] an export failed", error);
  }
  remove(mvCreateStore().mvTaskList, (card) => card.id === taskId);
  if (isCurrentUser(userId)) showToast(translate(isSaved ? "other.musicVideoReady" : "other.exportMVFailed"));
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
