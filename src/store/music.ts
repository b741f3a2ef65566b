/** A track: a song of the server, a file on the phone or a file of the cloud drive. */
export interface MusicInfo {
  songId?: number;
  title?: string;
  /** The author's name. */
  nickName?: string;
  userId?: number;
  avatarUrl?: string;
  coverUrl?: string;
  /** Shown in preference to `coverUrl`. */
  coverOri?: string;
  /** The address of the MP3. */
  fileUrl?: string;
  fileUrlWav?: string;
  /** JSON text of a list of `LyricLine`. */
  lyricsTimeline?: string;
  lyric?: string;
  lyricsUrl?: string;
  /** 20: public. 30: private. */
  status?: number;
  aiFlag?: string;
  styleLabel?: string;
  favoriteCount?: number;
  comments?: number;

  /** The play address of a local or cloud file. */
  musicUrl?: string;
  path?: string;
  name?: string;
  artist?: string;
  /** 3: a cloud file. */
  albumid?: number | string;
  isLocalMusic?: boolean;
  isCloudMusic?: boolean;
  fileId?: number | string;
  id?: number | string;
}

/** One line of a lyrics timeline; times in seconds. */
export interface LyricLine {
  time: number;
  endTime: number;
  lineLyric: string;
}

/** 0: the list in a loop. 1: one song again and again. 2: shuffle. */
export type PlayMode = 0 | 1 | 2;

/** The playback position; milliseconds on Android, seconds on iOS. */
export interface Schedule {
  durationTime: number;
  currentTime: number;
  bufferTrack?: number;
  url?: string;
}
