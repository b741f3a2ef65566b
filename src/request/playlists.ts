import { playlistsApi } from "@api/playlists";
import { callsOf } from "./calls";

const calls = callsOf(playlistsApi);

export const {
  getRecommendedPlaylists,
  getPlaylistSongs,
  createPlaylist,
  updatePlaylist,
  deletePlaylist,
  addSongToPlaylist,
  removeSongFromPlaylist,
} = calls;
export const getMyPlaylists = () => calls.getMyPlaylists({ pageSize: 100 });
