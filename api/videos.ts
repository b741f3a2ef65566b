import { type Data, type Id, type Paging, type Rows, del, get, post } from "./operation";

/** A finished music video as lists and players use it. */
export interface MusicVideo {
  mvId: number;
  /** The same id, as its author's own lists name it. */
  myVideoId: number;
  title: string;
  /** The title again, under the name that `saveMyVideo` takes it by. */
  content: string;
  mvFile: string;
  mvCover: string;
  /** Such as "9:16". */
  aspectRatio: string;
  userId: number;
  nickName: string;
  avatar: string;
  isCollections: boolean;
  collectionCount: number;
  commentCount: number;
  /** The song that it was made for. */
  songId?: number;
  /** The background colour of the page around it. */
  bgColor?: string;
  createTime: string;
}

export const videosApi = {
  getUserMvVideos: get("/video/video/userMvList/:userId", "reads").answers<Rows<MusicVideo>>(),
  getMyMvVideos: get("/video/myvideo/userList", "reads").takes<Paging>().answers<Rows<MusicVideo>>(),
  /** `content` is the title. Returns the video's id. */
  saveMyVideo: post("/video/myvideo", "once")
    .takes<{ mvFile: string; mvCover: string; content: string; aigc: "AIGC"; aspectRatio?: string; songId?: Id }>()
    .answers<Data<number>>(),
  deleteMyVideo: del("/video/myvideo/:mvId", "remembered"),
  toggleMvCollect: post("/video/collect/:mvId", "once").answers<Data<Pick<MusicVideo, "isCollections" | "collectionCount">>>(),
  getCollectedMvs: get("/video/collect/list", "reads").answers<Data<MusicVideo[]>>(),
};

export interface MvExportRequest {
  songTitle: string;
  audioUrl: string;
  lyricsUrl: string;
  /** A picture or a video for each scene. The times are seconds of the song. */
  mediaUrls: { mediaUrl: string; startTime: number; endTime: number }[];
  aspectRatio: string;
}

export const videoRenderingApi = {
  /** The server stores the video at `url`. The reply's `msg` is its new address. */
  downloadVideo: post("/video/video/download", "repeatable").takes<{ url: string }>(),
  generateVideo: post("/api/video/generate", "once").takes<MvExportRequest>().answers<Data<{ taskId: string }>>(),
  /** `status` ends as "COMPLETED" or "FAILED". */
  getVideoProgress: get("/api/video/progress/:taskId", "reads").answers<
    Data<{ taskId: string; status: string; progress: number; resultUrl: string }>
  >(),
};
