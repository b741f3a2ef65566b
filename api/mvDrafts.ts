import { type Data, type Id, get, post } from "./operation";
import type { MusicInfo } from "./songs";

/** A scene as the chat AI writes it. */
export interface WrittenScene {
  /** From 1. */
  mvId: number;
  name: string;
  /** Set on scenes that show the singer: 1 from the chat AI, a boolean after an edit. */
  isCharacter?: 1 | boolean;
  /** The prompt of the scene's picture. */
  desc: string;
  /** "无" when nothing is sung. */
  lyric: string;
  /** In seconds. */
  time: { startTime: number; endTime: number };
}

/** One version of a scene. */
export interface SceneHistoryEntry {
  type: "image" | "video";
  /** Empty while the first picture is being made. For a video, the picture that it was made from. */
  imageUrl: string;
  /** 0 to 99, on the first entry only. */
  progress?: number;
  isCharacter?: boolean;
  videoUrl?: string;
  videoId?: string;
  /** The kind of job that made it: "动态", "口型" or "重绘". */
  tips?: string;
}

export interface StoryboardScene extends WrittenScene {
  /** The version that counts. */
  historyIndex: number;
  historyList: SceneHistoryEntry[];
  /** The reference pictures chosen for the last edit. */
  characterImg?: string;
  historyImage?: string;
}

/** The singer's portrait. `tag` describes it to the chat AI. */
export interface MvCharacter {
  id: number;
  image: string;
  tag: string;
}

export interface MvStoryboard {
  list: StoryboardScene[];
  selectSong: MusicInfo;
  character: MvCharacter;
  /** The cover: the first scene's picture, once it exists. */
  image?: string;
  title: string;
  /** "9:16" or "16:9". */
  aspectRatio: string;
}

export interface MvDraft {
  id: number;
  songId: number;
  /** JSON text of an `MvStoryboard`. */
  content: string;
  updateTime: string;
}

export const mvDraftsApi = {
  /** Without `id` it creates a draft. */
  saveMvDraft: post("/system/song/saveMvHistory", ({ id }) => (id ? "repeatable" : "once"))
    .takes<{ id?: number; songId: Id; content: string }>()
    .answers<Data<MvDraft>>(),
  getMvDraft: get("/system/song/getMvHistory/:id", "reads").answers<Data<MvDraft>>(),
  getMvDraftsByUser: get("/system/song/getMvHistoryByUserId", "reads").answers<Data<MvDraft[]>>(),
  deleteMvDraft: post("/system/song/deleteMvHistory", "remembered").takes<{ id: Id }>(),
};
