/*
 * Plays the part of a video renderer. Starting an export picks a film and notes its owner and
 * start time under a random task id; no work runs in between. Each progress request works out the
 * state from the time that has passed, and only the owner gets an answer.
 */
import { randomUUID } from "node:crypto";
import { videoRenderingApi } from "@api/videos";
import { implement } from "../core/implement";
import { keepNewest } from "../core/keepNewest";
import { address, field, refuse, requireOwn } from "../core/operation";
import { videos as films } from "../media/videos";
import { pick } from "../outside/ai/tags";
import { progressOf } from "../outside/ai/time";
import { controls } from "../standIn/controls";

/** Renderings last until the server stops. */
const renderings = new Map<string, { userId: number; startedAt: number; resultUrl: string }>();
/** In ms. */
const renderTime = 28_000;

const pathOf = (film: { file: string }) => `/media/videos/${film.file}`;

/** Nothing is fetched or rendered: every result is one of the existing films. */
export const videoRenderingOperations = implement(videoRenderingApi, {
  downloadVideo: (call) => {
    call.requireUser();
    const path = address(call.body.url);
    // The path is compared whole with those of the known films, so nothing else is accepted, not
    // even another file in that folder.
    if (controls.videoDownloadFails || !films.some((film) => pathOf(film) === path))
      refuse("The video couldn't be stored", "视频保存失败", call);
    return { msg: path };
  },

  generateVideo: (call) => {
    const { userId } = call.requireUser();
    const { mediaUrls } = call.body;
    const audioUrl = address(call.body.audioUrl);
    // `every` is true for an empty list, hence the separate check of the length.
    const hasScenes = Array.isArray(mediaUrls) && mediaUrls.length > 0 && mediaUrls.every((scene) => address(field(scene, "mediaUrl")));
    if (!audioUrl || !hasScenes) refuse("The song or a scene's picture is missing", "缺少歌曲或分镜画面", call);
    const taskId = randomUUID();
    // The first film whose recording is named in the address wins; other songs get one from
    // `pick`.
    const film = films.find(({ song }) => audioUrl.includes(song)) ?? pick(films, audioUrl);
    keepNewest(renderings, taskId, { userId, startedAt: Date.now(), resultUrl: pathOf(film) }, 500);
    return { data: { taskId } };
  },

  getVideoProgress: (call) => {
    const { taskId } = call.params;
    const rendering = requireOwn(renderings.get(taskId), "There is no such export", "导出任务不存在", call);
    const progress = progressOf(rendering.startedAt, renderTime);
    // `exportFails` shows only once progress reaches 100; until then a failing export looks like
    // any other.
    const status = progress < 100 ? "PROCESSING" : controls.exportFails ? "FAILED" : "COMPLETED";
    return { data: { taskId, status, progress, resultUrl: status === "COMPLETED" ? rendering.resultUrl : "" } };
  },
});
