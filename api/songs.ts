import { type Data, type Id, type Paging, type Rows, del, get, post, put } from "./operation";

/** A song as the server sends it. */
export interface SongRow {
  songId: number;
  title: string;
  /** The author's id, name and avatar. */
  userId: number;
  nickName: string;
  avatarUrl: string;
  coverUrl: string;
  /** Shown in preference to `coverUrl`. */
  coverOri?: string;
  /** The address of the MP3. */
  fileUrl: string;
  fileUrlWav?: string;
  /** "[Instrumental]" for a song without words. */
  lyric: string;
  /** JSON text of a list of `LyricLine`. */
  lyricsTimeline: string;
  lyricsUrl?: string;
  /** Styles and moods are values of the dictionaries, joined with ",". */
  style: string;
  moodScene: string;
  /** The styles' names in the app's language. */
  styleLabel: string;
  /** The clip at the song service that it came from. */
  clipId: string;
  /** In seconds. */
  clipDuration: number;
  /** The creation mode: 0 simple, 1 advanced, 2 professional. */
  songType: number;
  /** 20: public. 30: private. */
  status: number;
  aiFlag: string;
  createTime: string;
  favoriteCount: number;
  comments: number;
}

/** A track: a song of the server, a file on the phone or a file of the cloud drive. */
export interface MusicInfo extends Partial<SongRow> {
  /** The play address of a local or cloud file. */
  musicUrl?: string;
  path?: string;
  name?: string;
  artist?: string;
  /** 3: a cloud file. */
  albumid?: number | string;
  isLocalMusic?: boolean;
  isCloudMusic?: boolean;
  fileId?: Id;
  id?: Id;
}

/** One line of a lyrics timeline; times in seconds. */
export interface LyricLine {
  time: number;
  endTime: number;
  lineLyric: string;
}

/** A style or mood that songs are tagged with. */
export interface DictEntry {
  /** The Chinese label. */
  dictLabel: string;
  /** The value that is stored and sent, from which the English label is made. */
  dictValue: string;
}

const englishNames: Record<string, string> = {
  r_b: "R&B",
  "hip_hop/rap": "Hip-hop",
  k_pop: "K-pop",
  j_pop: "J-pop",
  missing: "Longing",
};

/** A `dictValue` as an English reader would write it. */
export function englishTagName(value: string): string {
  const words = value.replaceAll("_", " ");
  return englishNames[value] ?? words.charAt(0).toUpperCase() + words.slice(1);
}

/** A user's created songs come in three tiers, one for each creation mode. */
export const tiers = ["minimalPage", "advancedPage", "professionalPage"] as const;
export type SongsByTier<Row = SongRow> = Record<(typeof tiers)[number], Rows<Row>>;

/** A finished song, as the app saves it. */
export type NewSong = Partial<
  Omit<SongRow, "songId" | "nickName" | "avatarUrl" | "styleLabel" | "createTime" | "favoriteCount" | "comments">
>;

export const songsApi = {
  /** Returns the song's id. */
  saveSong: post("/system/song", "repeatable").takes<NewSong>().answers<Data<number>>(),
  getSongDetail: get("/system/song/:songId", "reads").answers<Data<SongRow>>(),
  setSongStatus: put("/system/song/status", "repeatable").takes<{ songId: Id; status: 20 | 30 }>(),
  deleteCreatedSongs: del("/system/song", "remembered").takes<{ songIds: Id[] }>(),
  recordPlay: post("/system/song/play/:songId", "repeatable"),
  processLyrics: post("/system/song/processLyrics", "repeatable")
    .takes<{ lyricsData: unknown }>()
    .answers<{ lines: LyricLine[]; lrcUrl: string }>(),

  /** With `selectMusic`, only songs with timed lyrics. `typeCountMap` counts the songs by `songType`. */
  getCreatedSongs: get("/system/song/getSongsGroupByType", "reads")
    .takes<Paging & { mode?: string; selectMusic?: 1 }>()
    .answers<Data<SongsByTier & { typeCountMap: Record<string, number> }>>(),
  searchSongs: get("/system/song/getSearchSong", "reads").takes<Paging & { keyword: string }>().answers<Rows<SongRow>>(),
  /** One user's songs, or without `userId` everybody's. */
  getSongs: get("/system/song/list", "reads").takes<Paging & { userId?: Id }>().answers<Rows<SongRow>>(),
  getSongsByTag: get("/system/song/listByTag", "reads").takes<Paging & { dictValue: string }>().answers<Rows<SongRow>>(),

  getStyleDict: get("/system/dict/data/type/song_style", "reads").answers<Data<DictEntry[]>>(),
  getMoodDict: get("/system/dict/data/type/music_mood_type", "reads").answers<Data<DictEntry[]>>(),
};
