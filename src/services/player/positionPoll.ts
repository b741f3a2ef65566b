import { isAndroid } from "@/kit/system";
import { isLoggedIn } from "@/storage";
import { globalStore } from "@/store/global";
import { getCurrentLyric } from "./currentLyric";
import { countListening } from "./dailyListening";
import type { PhonePlayer, Reading } from "./phonePlayer";

const interval = 200;

/**
 * Polls the player's position while a track plays. It runs five times a second, so keep its writes
 * small and don't let list rendering depend on them.
 */
export function createPositionPoll(player: PhonePlayer, playDone: () => void) {
  const store = globalStore();
  let intervalId: ReturnType<typeof setInterval> | undefined;
  /** The URL of the polled track. */
  let address = "";
  let run = 0;

  function stop() {
    clearInterval(intervalId);
    // Drop stale replies.
    run += 1;
  }

  function update(url: string) {
    stop();
    address = url;
    const ownRun = run;
    const ask = () =>
      player.getCurrentPosition((answer) => {
        if (run !== ownRun) return;
        try {
          take(player.read(answer));
        } catch (error) {
          stop();
          console.error("[player] the position can't be read", error);
        }
      });
    intervalId = setInterval(ask, interval);
    ask();
  }

  function take(reading: Reading) {
    if (reading.ended) {
      playDone();
      return;
    }
    // A track that was only prepared is read once.
    if (!store.playState) stop();
    if (reading.duration === -1) return;
    publish(reading);
    store.setLoading(false);
    if (isLoggedIn()) countListening(interval / 1000);
  }

  function publish({ duration, position, buffer }: Reading) {
    const { fileUrl, lyricsTimeline } = store.musicInfo;
    store.setSchedule({
      durationTime: duration,
      currentTime: position,
      bufferTrack: buffer,
      // Only tracks from the server resume after a restart.
      url: fileUrl ? address : "",
    });
    if (isAndroid() && store.avrcp && lyricsTimeline) showLyric(getCurrentLyric(lyricsTimeline, position));
  }

  function showLyric(line: string) {
    if (!line || line === store.lyricLine) return;
    store.lyricLine = line;
    store.setLyric(line);
  }

  return { update, stop };
}
