import { type Data, type Id, type Paging, type Rows, get, post } from "./operation";
import type { SongRow } from "./songs";
import type { MusicVideo } from "./videos";

export interface SceneTag {
  tagId: number;
  /** In Chinese. */
  tagName: string;
  tagNameEn: string;
  coverUrl: string;
}

export interface FeedVideo extends Omit<MusicVideo, "collectionCount" | "commentCount"> {
  /** How many users have collected it. */
  collections: number;
  comments: number;
}

interface FeedRow {
  /** The song is a favourite, or the video is collected. */
  isFavorite: boolean;
  /** The user follows the row's author. */
  isConcern: boolean;
  bgColor: string;
}

export interface FeedSongRow extends FeedRow {
  song: SongRow;
}

export interface FeedVideoRow extends FeedRow {
  video: FeedVideo;
  simplifiedSong: { songId?: number; title: string };
}

export interface Behaviour {
  songId: Id;
  behaviorType: "SHARE" | "PLAY" | "SKIP" | "REPEAT";
  /** Whole percent played. */
  playProgress?: number;
}

export const feedApi = {
  getSceneTags: get("/playlist/scene-tags", "reads").answers<Data<SceneTag[]>>(),
  /** The home feed. An empty `tagId` asks for no scene. */
  getPlaylistsByTag: get("/playlist/playlists-by-tag", "reads").takes<Paging & { tagId: Id }>().answers<Rows<FeedSongRow | FeedVideoRow>>(),
  updatePreference: post("/music/aesthetic/update-preference", "repeatable").takes<Behaviour>(),
};
