import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { kindOf, playModes } from "@/store/music";
import { goOnInFeed } from "./feed";
import { reportRepeat } from "./listeningReports";
import { currentMode, startDue } from "./steps";
import { type NameArtist, startEntry } from "./tracks";

/** On auto-advance, a local file's artist tag is shown unchanged. */
const unchangedArtist: NameArtist = (artist) => String(artist ?? "");

/** Chooses what follows a track that has ended: the feed's next row, else the queue, else the same track or the list's next. */
export async function startNextTrack() {
  const { isHomePlay, musicQueue, musicInfo } = globalStore();
  // A finished track starts over after a restart.
  storage.remove("schedule");
  if (isHomePlay) {
    goOnInFeed();
  } else if (musicQueue.length === 0 && currentMode() === playModes.repeatOne && kindOf(musicInfo) !== "none") {
    reportRepeat(musicInfo.songId);
    await startEntry(musicInfo, unchangedArtist);
  } else {
    await startDue(unchangedArtist);
  }
}
