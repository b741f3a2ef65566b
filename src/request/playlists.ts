import { playlistsApi } from "@api/playlists";
import { callsOf } from "./calls";

const calls = callsOf(playlistsApi);

export const { getRecommendedPlaylists, getPlaylistSongs, updatePlaylist, deletePlaylist, addSongToPlaylist, removeSongFromPlaylist } =
  calls;
export const createPlaylist = (title: string) => calls.createPlaylist({ title });
export const getMyPlaylists = () => calls.getMyPlaylists({ pageSize: 100 });
