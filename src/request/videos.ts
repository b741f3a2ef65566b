import { type MusicVideo, videoRenderingApi, videosApi } from "@api/videos";
import type { Id, InputOf } from "@api/operation";
import { callsOf } from "./calls";
import { isGone } from "./isGone";

const calls = callsOf({ ...videosApi, ...videoRenderingApi });

export const { getUserMvVideos, getMyMvVideos, getCollectedMvs, downloadVideo, generateVideo } = calls;

export const saveMyVideo = (video: InputOf<typeof videosApi.saveMyVideo>) =>
  calls.saveMyVideo(video, {
    async findOut() {
      const { rows } = await getMyMvVideos({ pageNum: 1, pageSize: 20 });
      const saved = rows.find(({ mvFile }) => mvFile === video.mvFile);
      return saved && { data: saved.myVideoId };
    },
  });

export const deleteMyVideo = (mvId: number) =>
  calls.deleteMyVideo({ mvId }, { findOut: isGone(getMyMvVideos, ({ myVideoId }) => myVideoId === mvId) });

/** The server only toggles; `wanted` is what it should answer. */
export const toggleMvCollect = (mvId: number, wanted: Pick<MusicVideo, "isCollections" | "collectionCount">) =>
  calls.toggleMvCollect(
    { mvId },
    {
      wanted: wanted.isCollections,
      async findOut() {
        const isCollected = (await getCollectedMvs()).data?.some((video) => video.mvId === mvId) ?? false;
        return isCollected === wanted.isCollections ? { data: wanted } : undefined;
      },
    },
  );
export const getVideoProgress = (taskId: Id) => calls.getVideoProgress({ taskId });
