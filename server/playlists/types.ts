export interface Playlist {
  playlistId: number;
  /** 0: an editorial playlist, which is public. */
  userId: number;
  title: string;
  titleEn?: string;
  coverUrl: string;
  songIds: number[];
}
