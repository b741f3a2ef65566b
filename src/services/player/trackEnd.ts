import { appInFront } from "@/kit/appLife";
import { topRoute } from "@/kit/pages";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { reportRepeat } from "./listeningReports";
import { playingFeedRow, startFollowing } from "./steps";

/** The feed starts the row that it is moved to. A video plays only where it can be seen. */
function moveFeed() {
  const store = globalStore();
  const row = playingFeedRow();
  const next = row < 0 ? undefined : store.homeList[row + 1];
  const isFeedSeen = appInFront.value && topRoute() === "pages/index/new-index" && store.tabCurrent === 0;
  if (next && (next.song || isFeedSeen)) store.swiperCurrent += 1;
  else store.setPlayState(false);
}

/** Chooses what follows a track that has ended: the feed, else the queue, else the list. */
export async function startNextTrack() {
  const store = globalStore();
  // A finished track starts over after a restart.
  storage.remove("schedule");
  if (store.isHomePlay) {
    moveFeed();
    return;
  }
  if (store.musicQueue.length === 0 && store.musicListtype === 1) reportRepeat(store.musicInfo.songId);
  // On auto-advance, a local file's artist tag is shown unchanged.
  await startFollowing("next", (artist) => String(artist ?? ""));
}
