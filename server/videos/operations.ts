/*
 * Publishes, lists, deletes and collects finished videos. A row is stored on saving and turned
 * into its public form by `videoRow` on each read, so author name and counts are current.
 * Collections are kept apart from the videos and can outlive them, which is why the collecting
 * methods cope with ids that no longer lead to a video.
 */
import { videosApi } from "@api/videos";
import { removeCommentsOn } from "../comments/records";
import { implement } from "../core/implement";
import { ownFile, page, refuse, text } from "../core/operation";
import { timeText } from "../core/times";
import { songs } from "../songs/records";
import { collected, collectionsOf, videoFor, videoRow, videos } from "./records";

const videosOf = (userId: number) => videos.filter((video) => video.userId === userId).reverse();

/** Finished music videos: published, watched, collected. */
export const videoOperations = implement(videosApi, {
  getUserMvVideos: (call) => {
    const rows = videosOf(Number(call.params.userId)).map((video) => videoRow(video, call));
    return { rows, total: rows.length };
  },

  getMyMvVideos: (call) => {
    const { rows, total } = page(videosOf(call.requireUser().userId), call.query, 200);
    return { total, rows: rows.map((video) => videoRow(video, call)) };
  },

  saveMyVideo: (call) => {
    const { userId } = call.requireUser();
    const { mvFile, mvCover, content, aspectRatio, songId } = call.body;
    if (!ownFile(mvFile)) refuse("The video is missing", "缺少视频文件", call);
    const video = videos.add({
      userId,
      title: text(content, 100),
      mvFile: ownFile(mvFile),
      mvCover: ownFile(mvCover),
      aspectRatio: aspectRatio === "16:9" ? "16:9" : "9:16",
      songId: songs.get(songId)?.songId,
      createTime: timeText(),
    });
    return { data: video.mvId };
  },

  deleteMyVideo: (call) => {
    const { userId } = call.requireUser();
    // `videoFor` refuses an unknown id first, so the ownership check below has a video to look at.
    const video = videoFor(call, call.params.mvId);
    if (video.userId !== userId) refuse("This isn't one of your videos", "这不是你的视频", call);
    videos.remove(video.mvId);
    removeCommentsOn("video", video.mvId);
  },

  toggleMvCollect: (call) => {
    const { userId } = call.requireUser();
    // A deleted video can still be removed from the collection.
    const mvId = Number(call.params.mvId);
    // `clear` tells whether there was a mark to remove. Only if there was none is the video looked
    // up, so a new mark needs an existing video.
    if (!collected.clear(userId, mvId)) collected.set(userId, videoFor(call, mvId).mvId);
    const video = videos.get(mvId);
    return { data: { isCollections: collected.has(userId, mvId), collectionCount: video ? collectionsOf(video) : 0 } };
  },

  getCollectedMvs: (call) => {
    // The empty array makes `flatMap` drop ids whose video has been deleted.
    const list = collected.newestFirst(call.requireUser().userId).flatMap((mvId) => videos.get(mvId) ?? []);
    return { data: list.map((video) => videoRow(video, call)) };
  },
});
