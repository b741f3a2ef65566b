import { topRoute } from "@/kit/pages";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { reportRepeat } from "./listeningReports";
import { playingFeedRow, stepList } from "./steps";
import { startEntry } from "./tracks";

/** The feed starts the row that it is moved to. A video plays only where it can be seen. */
function moveFeed() {
  const store = globalStore();
  const row = playingFeedRow();
  const next = row < 0 ? undefined : store.homeList[row + 1];
  if (next && (next.song || topRoute() === "pages/index/new-index")) store.swiperCurrent += 1;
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
  const queued = store.musicQueue.shift();
  if (!queued && store.musicListtype === 1) reportRepeat(store.musicInfo.songId);
  // On auto-advance, a local file's artist tag is shown unchanged.
  await startEntry(store, queued ?? stepList("next"), (artist) => String(artist ?? ""));
}
