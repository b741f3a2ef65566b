/*
 * Serves playlists from one collection in which user id 0 marks the editorial ones. Those can be
 * read without signing in, while every change to an existing playlist goes through ownPlaylist
 * first. Playlists store only song ids; songsVisibleTo filters them at each reading, so a stored
 * id doesn't mean that the caller gets to see the song.
 */
import { longestPlaylistTitle, playlistsApi } from "@api/playlists";
import { implement } from "../core/implement";
import { type Call, localized, ownFile, page, refuse, requireOwn } from "../core/operation";
import { collection } from "../core/records";
import { songsVisibleTo, songFor, songPage } from "../songs/records";
import { seededPlaylists } from "./seed";
import type { Playlist } from "./types";

const playlists = collection<Playlist>("playlists", "playlistId", seededPlaylists);

const ownPlaylist = (call: Call, playlistId: unknown) =>
  requireOwn(playlists.get(playlistId), "This isn't one of your playlists", "这不是你的歌单", call);

function checkedTitle(call: Call, title: unknown): string {
  if (typeof title !== "string" || !title.trim()) refuse("A playlist needs a name", "歌单名称不能为空", call);
  // Spreading counts code points, so an emoji that takes two UTF-16 units counts as one character.
  if ([...title].length > longestPlaylistTitle) {
    refuse(`A name has at most ${longestPlaylistTitle} characters`, `歌单名称最多${longestPlaylistTitle}个字`, call);
  }
  // The title is kept as it was written: spaces around it stay, and they count towards the limit.
  return title;
}

/** Users' own playlists, and the editorial ones. */
export const playlistOperations = implement(playlistsApi, {
  getMyPlaylists: (call) => {
    const { userId } = call.requireUser();
    // Turned round before the page is cut, so the first page holds the end of the collection; the
    // total covers all pages.
    const { rows, total } = page(playlists.filter((playlist) => playlist.userId === userId).reverse(), call.query);
    // The count leaves out songs that the caller can't see, in step with what getPlaylistSongs
    // lists.
    return {
      total,
      rows: rows.map(({ playlistId, title, coverUrl, songIds }) => ({
        playlistId,
        title,
        coverUrl,
        songCount: songsVisibleTo(call, songIds).length,
      })),
    };
  },

  getRecommendedPlaylists: (call) => {
    const editorial = playlists.filter((playlist) => playlist.userId === 0);
    return {
      total: editorial.length,
      rows: editorial.map(({ playlistId, title, titleEn, coverUrl }) => ({
        playlist: { playlistId, title: localized(titleEn ?? title, title, call), coverUrl },
      })),
    };
  },

  getPlaylistSongs: (call) => {
    const { playlistId } = call.params;
    // Editorial playlists are looked for first, because ownPlaylist would refuse them. The id in
    // the path is text, hence the conversion; one that isn't a number becomes NaN and matches
    // nothing.
    const editorial = playlists.find((playlist) => playlist.userId === 0 && playlist.playlistId === Number(playlistId));
    return songPage(songsVisibleTo(call, (editorial ?? ownPlaylist(call, playlistId)).songIds), call);
  },

  createPlaylist: (call) => {
    const { userId } = call.requireUser();
    // The title is checked before add runs, so a refused one leaves no playlist behind.
    return { data: playlists.add({ userId, title: checkedTitle(call, call.query.title), coverUrl: "", songIds: [] }).playlistId };
  },

  updatePlaylist: (call) => {
    const { playlistId, title, coverUrl } = call.body;
    ownPlaylist(call, playlistId);
    // Fields that are not sent stay as they are. The title comes first, so a refused one stops the
    // cover from changing too.
    if (title !== undefined) playlists.update(playlistId, { title: checkedTitle(call, title) });
    if (typeof coverUrl === "string") playlists.update(playlistId, { coverUrl: ownFile(coverUrl) });
  },

  deletePlaylist: (call) => {
    playlists.remove(ownPlaylist(call, call.query.playlistId).playlistId);
  },

  addSongToPlaylist: (call) => {
    const { playlistId, songIds } = ownPlaylist(call, call.body.playlistId);
    const { songId } = songFor(call, call.body.songId);
    // A song that is already in the list moves to the front: adding 7 to [1, 7, 10] gives [7, 1,
    // 10], never a duplicate.
    playlists.update(playlistId, { songIds: [songId, ...songIds.filter((other) => other !== songId)] });
  },

  removeSongFromPlaylist: (call) => {
    const { playlistId, songIds } = ownPlaylist(call, call.body.playlistId);
    // The song isn't looked up here, so one that the user can no longer see can still be taken
    // out. An id that isn't in the list changes nothing.
    playlists.update(playlistId, { songIds: songIds.filter((other) => other !== Number(call.body.songId)) });
  },
});
