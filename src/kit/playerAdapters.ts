import type { PlayerAdapters } from "./playerTypes";
import { createPlayerEngine } from "./playerEngine";

/** Android counts gains in steps of 1/125 dB. */
export const androidGainSteps = 125;

/** In seconds. On iOS "position equals length" means "ended", so a playing track stays this far below its length. */
const endDistance = 0.02;

/** Wraps one audio element in the Android and the iOS player API. */
export function createAdapters(audio: HTMLAudioElement): PlayerAdapters {
  const engine = createPlayerEngine(audio);
  /** Native plugins always call back asynchronously. */
  const later = (answer: () => void) => queueMicrotask(answer);

  return {
    onInterruption: engine.onInterruption,
    android: {
      stop: engine.stop,
      setOnCompletionListener: engine.onEnd,
      initPlay(url, gains, playStart, answer) {
        engine.equaliser.setGains(gains.map((gain) => gain / androidGainSteps));
        void engine.load(url, playStart, (success) => answer(JSON.stringify({ success })));
      },
      getCurrentPosition(answer) {
        later(() => {
          const position = engine.position();
          answer(
            JSON.stringify({
              duration: position ? Math.round(position.length * 1000) : -1,
              currentPosition: Math.round((position?.time ?? 0) * 1000),
              bufferProgress: position?.buffered ?? 0,
            }),
          );
        });
      },
      progressChanged: (gains) => engine.equaliser.setGains(gains.map((gain) => gain / androidGainSteps)),
      seekTo: (milliseconds) => engine.seek(milliseconds / 1000),
      toPlay: engine.play,
      toPause: engine.pause,
    },
    ios: {
      toStop: engine.stop,
      initPlay(url, gains, playStart, answer) {
        engine.equaliser.setGains(gains);
        void engine.load(url, playStart, (result) => answer({ result }));
      },
      getCurrentPosition(answer) {
        later(() => {
          const { length = 0, time = 0, ended = false } = engine.position() ?? {};
          answer({ totalDuration: length, currentTime: ended ? length : Math.max(0, Math.min(time, length - endDistance)) });
        });
      },
      progressChanged: (gain, band) => engine.equaliser.setGain(band, gain),
      seekTo: engine.seek,
      toPlay: engine.play,
      toPause: engine.pause,
    },
  };
}
