export interface Playlist {
  playlistId: number;
  /** 0: the house, whose playlists are for everybody. */
  userId: number;
  title: string;
  titleEn?: string;
  coverUrl: string;
  songIds: number[];
}
