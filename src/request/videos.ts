import { videoRenderingApi, videosApi } from "@api/videos";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";

const calls = callsOf({ ...videosApi, ...videoRenderingApi });

export const { getUserMvVideos, getMyMvVideos, saveMyVideo, deleteMyVideo, getCollectedMvs, downloadVideo, generateVideo } = calls;
export const toggleMvCollect = (mvId: Id) => calls.toggleMvCollect({ mvId });
export const getVideoProgress = (taskId: Id) => calls.getVideoProgress({ taskId });
