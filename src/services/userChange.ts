import type { Id } from "@api/operation";
import type { MusicInfo } from "@api/songs";
import { events } from "@/events";
import { type Page, closeCoveredPages, pagesInDocument, unloadHiddenTabs } from "@/kit/pages";
import { clearedForAnotherUser } from "@/request/endSession";
import { isCurrentUser, storage } from "@/storage";
import { forgetCreations } from "@/store/creation";
import { globalStore } from "@/store/global";
import { onUserChange, sessionStore } from "@/store/session";
import { resumeBatches } from "./creation/resumeBatches";
import { keepStored, putTextsAway, showWaitingTexts } from "./creation/songTexts";
import { unloadTrack } from "./player/controls";
import { keepIndex } from "./player/steps";
import { beginTrackSelection, isFetchingEntry } from "./player/tracks";

/**
 * Keeps one user's tracks, pages and creations from the next, however the session ended.
 * Somebody whose session only expired finds the pages and forms again after logging in, and songs that are paid for always wait.
 */
export function separateUsers() {
  const session = sessionStore();
  let pagesLeftOpen: Page[] = [];

  function leave(userId: Id) {
    storage.set("lastUserId", userId);
    dropTracksOf(userId);
    putTextsAway(userId);
    unloadHiddenTabs();
    pagesLeftOpen = [...pagesInDocument];
  }

  function arrive(userId: Id) {
    const lastUserId = storage.get("lastUserId");
    if (lastUserId && String(lastUserId) !== String(userId)) {
      forgetCreations();
      storage.remove(...clearedForAnotherUser);
      void closeCoveredPages(pagesLeftOpen);
    }
    storage.remove("lastUserId");
    pagesLeftOpen = [];
    showWaitingTexts();
    void resumeBatches();
  }

  /** Who has come in another browser tab. Until this one has restarted, the session that ends here is theirs. */
  let successor: Id | undefined;

  onUserChange((previous) => {
    const leaving = successor ?? previous;
    if (leaving) leave(leaving);
    if (session.userId) arrive(session.userId);
  });

  events.on("songTextsReplaced", (stored) => keepStored(storage.get("user-id"), stored));

  // Another browser tab has changed the user, so nothing that is open here is theirs.
  addEventListener("storage", () => {
    if (successor === undefined && isCurrentUser(session.userId)) return;
    successor = storage.get("user-id");
    location.reload();
  });
}

/** Takes the user's cloud files and songs out of the player. All the songs: one may have been made private since it was loaded. */
function dropTracksOf(userId: Id) {
  const store = globalStore();
  const isOwn = (track: MusicInfo) => track.isCloudMusic || track.userId === Number(userId);
  store.musicQueue = [];
  // A list that was restored after a restart holds only the ids of its songs.
  const mayBeOwn = (track: MusicInfo) => isOwn(track) || (track.songId && !track.userId);
  store.musicListData = store.musicListData.filter((track) => !mayBeOwn(track));
  keepIndex();
  // The track that is being fetched may be the user's own too. One that a page is fetching must not open for the next user.
  const isFetching = isFetchingEntry();
  beginTrackSelection();
  if (!isOwn(store.musicInfo) && !isFetching) return;
  unloadTrack();
}
