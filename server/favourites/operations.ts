/*
 * Keeps each user's favourite songs as marks of song ids. Adding resolves the song through
 * `songFor` first, while checking also answers visitors without a session.
 */
import type { Operations } from "../core/operation";
import { favourites, songsVisibleTo, songFor, songPage } from "../songs/records";

/** The songs with a heart. */
export const favouriteOperations: Operations = {
  "GET /system/favorites/check": ({ visitor, query }) => ({ data: favourites.has(visitor?.userId, Number(query.songId)) }),
  "POST /system/favorites": (call) => favourites.set(call.requireUser().userId, songFor(call, call.body.songId).songId),
  "DELETE /system/favorites": (call) => {
    // Takes the id as sent, without the lookup that adding makes.
    favourites.clear(call.requireUser().userId, Number(call.body.songId));
  },
  "GET /system/favorites/user/list": (call) => songPage(songsVisibleTo(call, favourites.newestFirst(call.requireUser().userId)), call),
};
