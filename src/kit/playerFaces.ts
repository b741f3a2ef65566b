/*
 * Translates two differently shaped player APIs into calls on one shared engine. Commands pass
 * straight through after unit conversion, while answers are built from the engine's state: JSON
 * text in milliseconds for Android, plain objects in seconds for iOS. Both sides act on the same
 * element, so a load or stop through one also affects the other.
 */
import type { PlayerFaces } from "./player";
import { type AddressBook, createPlayerEngine } from "./playerEngine";

/** Android counts gains in steps of 1/125 dB. */
const androidGainSteps = 125;

/** An ended track's position reaches its length; until then it keeps this distance, in seconds. */
const endDistance = 0.02;

/** Shows one audio element as the players of both systems. */
export function createFaces(audio: HTMLAudioElement, addresses?: AddressBook): PlayerFaces {
  const engine = createPlayerEngine(audio, addresses);
  /** No plugin answers inside the call. */
  const later = (answer: () => void) => queueMicrotask(answer);

  return {
    onInterruption: engine.onInterruption,
    android: {
      stop: engine.stop,
      setOnCompletionListener: engine.onEnd,
      initPlay(url, gains, playStart, answer) {
        // Set before loading, so that the track starts with its own curve. A gain of 250 becomes 2
        // dB.
        engine.equaliser.setGains(gains.map((gain) => gain / androidGainSteps));
        engine.load(url, playStart, (success) => answer(JSON.stringify({ success })));
      },
      getCurrentPosition(answer) {
        later(() => {
          // Read inside the microtask, so the answer reflects a seek made right after the request.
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
        engine.load(url, playStart, (result) => answer({ result }));
      },
      getCurrentPosition(answer) {
        later(() => {
          const { length = 0, time = 0, ended = false } = engine.position() ?? {};
          // With a length of 180, a time of 179.999 is reported as 179.98, and as 180 once ended.
          // Without a track the length is 0, and Math.max turns -0.02 into 0.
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
