import { type Data, type Id, type Paging, type Rows, del, get, post } from "./operation";
import type { SongRow } from "./songs";

/** In characters. */
export const longestPlaylistTitle = 30;

/** A user's own playlist. */
export interface Playlist {
  playlistId: number;
  title: string;
  /** Empty until the user chooses one. */
  coverUrl: string;
  songCount: number;
}

export type PlaylistName = Pick<Playlist, "playlistId" | "title">;

export interface RecommendedPlaylistRow {
  playlist: Omit<Playlist, "songCount">;
}

export const playlistsApi = {
  getMyPlaylists: get("/playlist/getPlayListByUserId", "reads").takes<Paging>().answers<Rows<Playlist>>(),
  getRecommendedPlaylists: get("/playlist/recommended-playlists", "reads").answers<Rows<RecommendedPlaylistRow>>(),
  getPlaylistSongs: get("/playlist/detail/:playlistId", "reads").takes<Paging>().answers<Rows<SongRow>>(),
  /** Returns the id of the new playlist. */
  createPlaylist: get("/playlist/add", "once").takes<{ title: string }>().answers<Data<number>>(),
  updatePlaylist: post("/playlist/update", "repeatable").takes<{ playlistId: Id } & ({ title: string } | { coverUrl: string })>(),
  deletePlaylist: get("/playlist/delete", "remembered").takes<{ playlistId: Id }>(),
  addSongToPlaylist: post("/playlist/addSong", "repeatable").takes<{ playlistId: Id; songId: Id }>(),
  removeSongFromPlaylist: del("/playlist/removeSong", "remembered").takes<{ playlistId: Id; songId: Id }>(),
};
