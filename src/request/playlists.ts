import { playlistsApi } from "@api/playlists";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";
import { isGone } from "./isGone";
import { newRecords } from "./newRecords";

const calls = callsOf(playlistsApi);

export const { getRecommendedPlaylists, getPlaylistSongs, updatePlaylist, addSongToPlaylist } = calls;
export const getMyPlaylists = () => calls.getMyPlaylists({ pageSize: 100 });

export async function createPlaylist(title: string) {
  const findNew = await newRecords(
    async () => (await getMyPlaylists()).rows,
    ({ playlistId }) => playlistId,
  );
  return calls.createPlaylist(
    { title },
    {
      async findOut() {
        const created = await findNew((playlist) => playlist.title === title);
        return created && { data: created.playlistId };
      },
    },
  );
}

export const deletePlaylist = (playlistId: Id) =>
  calls.deletePlaylist({ playlistId }, { findOut: isGone(calls.getMyPlaylists, (row) => String(row.playlistId) === String(playlistId)) });

export const removeSongFromPlaylist = (playlistId: Id, songId: number) =>
  calls.removeSongFromPlaylist(
    { playlistId, songId },
    {
      findOut: isGone(
        (page) => getPlaylistSongs({ playlistId, ...page }),
        (song) => song.songId === songId,
      ),
    },
  );
