import { cloneDeep } from "es-toolkit";
import { type QueryValue, buildUrl, escapeValue } from "@/kit/url";
import type { LyricLine, MusicInfo } from "@/store/music";
import type { PageState } from "@api/operation";
import { type ApiReply, type RequestOptions, apiRequest } from ".";

/**
 * The server's operations by name: method, path and body of each in one line. Replies are those
 * of `apiRequest`; a type argument names what an operation's reply carries.
 */

type Method = NonNullable<RequestOptions["method"]>;
type Id = number | string;
type Plain = ApiReply;

/** An operation that takes its argument as the body (or the query of a "get"). */
function operation<Argument extends object | void = void, Reply = Plain>(
  method: Method,
  url: string,
  options: Partial<RequestOptions> = {},
) {
  return (data: Argument) =>
    apiRequest({ url, method, ...(data && { data: data as Record<string, unknown> }), ...options }) as Promise<Reply>;
}

/** An operation on one thing, whose id or name stands in the path. */
function operationOn<Reply = Plain>(method: Method, path: (id: string) => string) {
  return (id: Id) => apiRequest({ url: path(escapeValue(id)), method }) as Promise<Reply>;
}

type Data<T> = ApiReply<T>;
type Rows<T> = ApiReply<unknown, T>;

// Moderation, media and the state of the app

export const downloadVideo = operation<{ url: string }>("post", "/video/video/download");
/** The start waits for it, so that it asks once and not for long. */
export const getMaintenanceStatus = operation<void, Data<{ underMaintenance: boolean }>>("get", "/system/maintenance", {
  timeout: 5000,
  MAX_RETRIES: 0,
});

// Songs

export interface DictEntry {
  /** The Chinese label. */
  dictLabel: string;
  /** The value sent, which is the English label too. */
  dictValue: string;
}

const songSaving = { timeout: 20_000, MAX_RETRIES: 10 };
/** A finished song must not be lost to a bad network, hence the many retries. */
export const saveSong = (song: object) => operation<object>("post", "/system/song", songSaving)({ ...cloneDeep(song), aiFlag: "AIGC" });
export const getSongDetail = operationOn<Data<MusicInfo>>("get", (id) => `/system/song/${id}`);
export const getSongRank = operation<void, Data<ChartSummary[]>>("get", "/api/charts/rank");
export const setSongStatus = (songId: Id, status: 20 | 30) =>
  apiRequest({ url: "/system/song/status", method: "put", data: { songId, status } });
export const deleteCreatedSongs = (songIds: Id[]) => apiRequest({ url: "/system/song", method: "delete", data: { songIds } });
export const processLyrics = operation<{ lyricsData: unknown }, Plain & { lines: LyricLine[]; lrcUrl: string }>(
  "post",
  "/system/song/processLyrics",
);
export const getMoodDict = operation<void, Data<DictEntry[]>>("get", "/system/dict/data/type/music_mood_type");
export const getStyleDict = operation<void, Data<DictEntry[]>>("get", "/system/dict/data/type/song_style");
export const getSongsByTag = (dictValue: string) => apiRequest<unknown, MusicInfo>({ url: "/system/song/listByTag", data: { dictValue } });

export interface ChartSummary {
  ruleId: number;
  chartName: string;
  /** Stands under the name. */
  requiredTags: string;
  /** The first ten, in chart order. */
  songs: MusicInfo[];
}

// Favourites, history, search and playlists

type OfSong = { songId: Id };

export const checkFavorite = operation<OfSong, Data<boolean>>("get", "/system/favorites/check");
export const addFavorite = operation<OfSong>("post", "/system/favorites");
export const removeFavorite = operation<OfSong>("delete", "/system/favorites");
export const deletePlayHistory = operation<OfSong>("delete", "/api/history");
export const saveSearchHistory = (query: string) => apiRequest({ url: "/search/history", method: "post", data: { query } });

/** A listener's own playlist. */
export interface Playlist {
  playlistId: number;
  title: string;
  /** Empty while nobody has chosen one. */
  coverUrl?: string;
  songCount?: number;
}

export const getMyPlaylists = operation<void, Rows<Playlist>>("get", "/playlist/getPlayListByUserId?pageSize=100");
/** Answers with the id of the new playlist. */
export const createPlaylist = operation<{ title: string }, Data<number>>("get", "/playlist/add");
export const getFavorites = operation<{ pageNum: number; pageSize: number }, Rows<MusicInfo>>("get", "/system/favorites/user/list");
export const getCreatedSongs = operation<{ pageNum: number; pageSize: number }, Data<{ typeCountMap: Record<string, number> }>>(
  "get",
  "/system/song/getSongsGroupByType",
);
export const addSongToPlaylist = operation<{ playlistId: Id; songId: Id }>("post", "/playlist/addSong");
export const updatePlaylist = operation<{ playlistId: Id } & ({ title: string } | { coverUrl: string })>("post", "/playlist/update");

// Music videos and drafts

export interface MvDraft {
  id: number;
  songId: number;
  /** JSON text of the storyboard. */
  content: string;
}

export const saveMvDraft = operation<{ id?: number; songId: Id; content: string }, Data<MvDraft>>("post", "/system/song/saveMvHistory");
export const getMvDraft = operationOn<Data<MvDraft>>("get", (id) => `/system/song/getMvHistory/${id}`);
export const getMvDraftsByUser = operation<void, Data<MvDraft[]>>("get", "/system/song/getMvHistoryByUserId");
export const saveMyVideo = operation<{ mvFile: string; mvCover: string; content: string; aigc: "AIGC" }>("post", "/video/myvideo");
export const getVideoProgress = operationOn<Data<{ taskId: string; status: string; progress: number; resultUrl: string }>>(
  "get",
  (id) => `/api/video/progress/${id}`,
);

/** A finished music video as lists and players use it. */
export interface MusicVideo {
  mvId: number;
  myVideoId: number;
  title: string;
  mvFile: string;
  mvCover: string;
  userId: number;
  nickName: string;
  avatar: string;
  isCollections: boolean;
  collectionCount: number;
  commentCount: number;
}

export const getMyMvVideos = (page: { pageNum?: number; pageSize?: number } = {}) =>
  apiRequest<unknown, MusicVideo>({ url: "/video/myvideo/userList", data: page });
export const toggleMvCollect = operationOn<Data<{ isCollections: boolean; collectionCount: number }>>(
  "post",
  (id) => `/video/collect/${id}`,
);
export const getCollectedMvs = operation<void, Data<MusicVideo[]>>("get", "/video/collect/list");

// Comments on songs and on music videos: the same operations under two paths

export interface Comment {
  commentId: number;
  rootId?: number;
  userId: number;
  nickName: string;
  avatar: string;
  content: string;
  createdAt: string;
  likes: number;
  hasLiked: boolean;
  totalReplies: number;
  replies?: Comment[];
  parentCommentId?: number;
  /** The author of the comment that this one answers. */
  parentNickName?: string;
  songId?: Id;
  videoId?: Id;
}

function comments(path: string, idKey: "songId" | "videoId") {
  const write = <Answer>(url: string, id: Id, comment: object) =>
    apiRequest<Answer>({ url, method: "post", data: { ...comment, [idKey]: id } });
  return {
    idKey,
    list: (id: Id, { pageNum, pageSize }: PageState) =>
      apiRequest<unknown, Comment>({ url: `${path}/list`, data: { [idKey]: id, pageNum, pageSize } }),
    replies: (rootId: Id, { pageNum, pageSize }: PageState) =>
      apiRequest<unknown, Comment>({ url: `${path}/replies`, data: { rootId, pageNum, pageSize } }),
    add: (id: Id, content: string) => write<{ commentId: number }>(path, id, { content }),
    /** Answers with the id of the new comment. */
    reply: (id: Id, parentCommentId: Id, content: string) => write<number>(`${path}/reply`, id, { content, parentCommentId }),
    remove: operationOn("delete", (id) => `${path}/${id}`),
  };
}

export const commentOperations = { song: comments("/comment/song", "songId"), video: comments("/comment/video", "videoId") };

// Cloud drive

/** An audio file in a user's cloud drive. */
export interface CloudMusicItem {
  fileId?: Id;
  /** The same id under a second name, where `fileId` is missing. */
  id?: Id;
  title?: string;
  artist?: string;
  /** In bytes. */
  fileSize?: number;
  /** In seconds. */
  duration?: number;
  createTime?: string;
}

/** Some replies hold the share in `data`, some beside `code`, under either spelling. */
export interface CloudShareRecord {
  extractCode?: string;
  extract_code?: string;
  shareUrl?: string;
  share_url?: string;
  url?: string;
}

export const getCloudSpaceInfo = operation<{ userId?: Id }, Data<{ totalSize: number; maxSize: number }>>("get", "/cloud-space/info");
export const getCloudMusicList = operation<{ pageNum: number; pageSize: number; userId?: Id }, Rows<CloudMusicItem>>(
  "get",
  "/cloud-music/list",
);
export const searchCloudMusic = operation<
  { keyword: string; pageNum: number; pageSize: number },
  Data<{ cloudMusics?: { rows?: CloudMusicItem[]; total?: number } }>
>("get", "/cloud-music/search");
export const getCloudMusicPlayUrl = (fileId: Id, query?: Record<string, QueryValue>) =>
  apiRequest<{ playUrl: string }>({ url: `/cloud-music/${escapeValue(fileId)}/play-url`, data: query });
export const deleteCloudMusic = (ids: Id | null | undefined | (Id | null | undefined)[]) => {
  const fileIds = [ids]
    .flat()
    .map((id) => String(id ?? ""))
    .filter(Boolean);
  return apiRequest({ url: "/cloud-music", method: "delete", data: { fileIds } });
};
/** With `expireDays` 0 the share never ends. */
export const createCloudShare = operation<{ fileIds: Id[]; expireDays: number }, Data<CloudShareRecord | undefined> & CloudShareRecord>(
  "post",
  "/cloud-share/create",
);

// The landing tab and the feeds

export interface Behaviour {
  songId: Id;
  behaviorType: "SHARE" | "PLAY" | "SKIP" | "REPEAT";
  /** Whole percent heard. */
  playProgress?: number;
}

export const recordPlay = operationOn("post", (id) => `/system/song/play/${id}`);
export const addPlayHistory = (songId: Id) => apiRequest({ url: buildUrl("/api/history/add", { songId }), method: "post" });
export const updatePreference = operation<Behaviour>("post", "/music/aesthetic/update-preference");
export const getPlaylistsByTag = <Row>(tagId: Id = "", pageNum = 1, pageSize = 10) =>
  apiRequest<unknown, Row>({ url: buildUrl("/playlist/playlists-by-tag", { tagId, pageNum, pageSize }), timeout: 20_000 });
export const getKlingToken = operation<void, Data<string>>("get", "/apikey/keling/token");
export const getNotices = operation<void, Rows<Notice>>("get", "/system/notice/getNotices");
export const getPublicApiKey = operationOn<Data<string>>("get", (name) => `/apikey/public/${name}`);
export const getPopupConfig = <Popup>(query: { platform: "0"; appChannel: "1" | "2"; appVersion: string }) =>
  apiRequest<Popup>({ url: "/app/popup/config", data: query });
export const getActivityList = operation<{ pageNum?: number; pageSize?: number }, Rows<{ activityId: number }>>("get", "/activity/list");
/** Checks the user in at an event, which earns a code for its draw. */
export const getVenueCode = operationOn("post", (activityId) => `/activity/venue/${activityId}/getCode`);

export interface Notice {
  noticeId: number;
  noticeTitle: string;
  /** HTML. */
  noticeContent: string;
}
