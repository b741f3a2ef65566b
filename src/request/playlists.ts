/*
 * Sends the playlist calls; creating and removing carry a lookup in the lists for when their
 * answer is lost.
 */
import { playlistsApi } from "@api/playlists";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";
import { findAdded } from "./findAdded";
import { isGone } from "./isGone";

const calls = callsOf(playlistsApi);

export const { getRecommendedPlaylists, getPlaylistSongs, updatePlaylist, addSongToPlaylist } = calls;
export const getMyPlaylists = () => calls.getMyPlaylists({ pageSize: 100 });

/**
 * The playlist found by its title supplies its id as `data`, in place of the lost answer.
 */
export const createPlaylist = (title: string) =>
  calls.createPlaylist({ title }, { findOut: findAdded(calls.getMyPlaylists, { title }, ({ playlistId }) => ({ data: playlistId })) });

/**
 * Ids are compared as text, so 7 and "7" are the same playlist.
 */
export const deletePlaylist = (playlistId: Id) =>
  calls.deletePlaylist({ playlistId }, { findOut: isGone(calls.getMyPlaylists, (row) => String(row.playlistId) === String(playlistId)) });

/**
 * Searches only the songs of this playlist, as the song may well stand in others.
 */
export const removeSongFromPlaylist = (playlistId: Id, songId: number) =>
  calls.removeSongFromPlaylist(
    { playlistId, songId },
    {
      findOut: isGone(
        (page, options) => getPlaylistSongs({ playlistId, ...page }, options),
        (song) => song.songId === songId,
      ),
    },
  );
