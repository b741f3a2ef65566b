import { commentCount } from "../comments/records";
import { marks } from "../core/marks";
import { type Call, refuse } from "../core/operation";
import { collection } from "../core/records";
import { users } from "../users/records";
import { seededVideoMarks, seededVideos } from "./seed";
import type { Video } from "./types";

export type { Video };

export const videos = collection<Video>("videos", "mvId", seededVideos);
export const collected = marks<number>("collectedVideos", seededVideoMarks);

export const collectionsOf = ({ mvId, earlierCollections = 0 }: Video) => earlierCollections + collected.count(mvId);

/** The video with this id; refuses the call if there is none. */
export const videoFor = (call: Call, mvId: unknown): Video =>
  videos.get(mvId) ?? refuse("This video is no longer available", "这支视频已经不在了", call);

/** A music video as lists and players read it. Its own author knows it as `myVideoId`. */
export function videoRow({ earlierCollections, ...video }: Video, { visitor }: Pick<Call, "visitor">) {
  const author = users.get(video.userId);
  return {
    ...video,
    myVideoId: video.mvId,
    content: video.title,
    nickName: author?.nickName ?? "",
    avatar: author?.avatar ?? "",
    isCollections: collected.has(visitor?.userId, video.mvId),
    collectionCount: collectionsOf({ ...video, earlierCollections }),
    commentCount: commentCount("video", video.mvId),
  };
}
