import { type MusicVideo, type MvExportRequest, videoRenderingApi, videosApi } from "@api/videos";
import type { Id, InputOf } from "@api/operation";
import { callsOf, look } from "./calls";
import { isGone } from "./isGone";

const calls = callsOf({ ...videosApi, ...videoRenderingApi });

export const { getUserMvVideos, getMyMvVideos, getCollectedMvs, downloadVideo } = calls;

/**
 * The server answers once it has fetched the pictures and videos of all scenes. A rendering whose answer is lost can't be followed,
 * so it counts as not begun: the user tries again.
 */
export const generateVideo = (film: MvExportRequest) => calls.generateVideo(film, { timeout: 60_000, findOut: async () => undefined });

export const saveMyVideo = (video: InputOf<typeof videosApi.saveMyVideo>) =>
  calls.saveMyVideo(video, {
    async findOut() {
      const { rows } = await getMyMvVideos({ pageNum: 1, pageSize: 20 }, look);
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
        const isCollected = (await getCollectedMvs({}, look)).data?.some((video) => video.mvId === mvId) ?? false;
        return isCollected === wanted.isCollections ? { data: wanted } : undefined;
      },
    },
  );
export const getVideoProgress = (taskId: Id, isSilent: boolean) => calls.getVideoProgress({ taskId }, { isSilent });
