/*
 * Keeps two sets of marks per user, favourites and played songs, and answers the library's
 * requests from them. Both lists take the same path: the marks newest first, then songsVisibleTo,
 * then songPage. Changing favourites and reading either list need a user, while checking a
 * favourite and reporting a play also accept visitors.
 */
import { libraryApi } from "@api/library";
import { implement } from "../core/implement";
import { marks } from "../core/marks";
import { songsVisibleTo, songPage, songs, favourites, songFor } from "../songs/records";
import { seededSongMarks } from "../songs/seed";

const played = marks<number>("played", () => seededSongMarks(5, 12));

/** A user's favourite songs and play history, the latest first. */
export const libraryOperations = implement(libraryApi, {
  checkFavorite: ({ visitor, query }) => ({ data: favourites.has(visitor?.userId, Number(query.songId)) }),
  addFavorite: (call) => favourites.set(call.requireUser().userId, songFor(call, call.body.songId).songId),
  removeFavorite: (call) => {
    // The id is used without looking the song up, so a mark can be cleared even when its song is
    // gone.
    favourites.clear(call.requireUser().userId, Number(call.body.songId));
  },
  getFavorites: (call) => songPage(songsVisibleTo(call, favourites.newestFirst(call.requireUser().userId)), call),

  // The player reports every song, for visitors too; only users have a history.
  addPlayHistory: ({ visitor, query }) => {
    // An unknown song is passed over silently, with no error for the player.
    const song = songs.get(query.songId);
    if (visitor && song) played.set(visitor.userId, song.songId);
  },
  getPlayHistory: (call) => songPage(songsVisibleTo(call, played.newestFirst(call.requireUser().userId)), call),
  deletePlayHistory: (call) => {
    played.clear(call.requireUser().userId, Number(call.body.songId));
  },
});
