import { marks } from "../core/marks";
import type { Operations } from "../core/operation";
import { songsVisibleTo, songPage, songs } from "../songs/records";

const played = marks<number>("played");

/** What a listener has played, the latest first. */
export const playHistoryOperations: Operations = {
  // The player reports every song, for visitors too; only listeners have a history.
  "POST /api/history/add": ({ visitor, query }) => {
    const song = songs.get(query.songId);
    if (visitor && song) played.set(visitor.userId, song.songId);
  },
  "GET /api/history/list": (call) => songPage(songsVisibleTo(call, played.newestFirst(call.requireUser().userId)), call),
  "DELETE /api/history": (call) => {
    played.clear(call.requireUser().userId, Number(call.body.songId));
  },
};
