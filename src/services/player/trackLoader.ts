import type { InitPlay } from "@/events";
import { storage } from "@/storage";
import type { PhonePlayer } from "./phonePlayer";

const retries = 10;
const retryDelay = 1000;
/** A load without a reply is retried after this many milliseconds. */
const loadTimeout = 5000;

interface Outcome {
  loaded(request: InitPlay): void;
  /** Called after the last retry. */
  failed(): void;
}

/** Loads one track at a time. Stale replies, of an earlier track or attempt, are dropped. */
export function createTrackLoader(player: PhonePlayer, { loaded, failed }: Outcome) {
  let current: InitPlay | undefined;
  let loadId = 0;
  let timeoutId: ReturnType<typeof setTimeout> | undefined;

  function cancel() {
    clearTimeout(timeoutId);
    loadId += 1;
    current = undefined;
  }

  function executeInitPlay(request: InitPlay, attempt = 0) {
    cancel();
    current = request;
    const ownLoadId = loadId;
    player.stop();
    timeoutId = setTimeout(() => {
      console.warn("initPlay timeout, retrying...");
      executeInitPlay(request, attempt);
    }, loadTimeout);
    player.load(request, storage.get("eqList") || [], (success) => {
      if (loadId !== ownLoadId) return;
      clearTimeout(timeoutId);
      if (success === false && attempt < retries) {
        timeoutId = setTimeout(() => executeInitPlay(request, attempt + 1), retryDelay);
        return;
      }
      cancel();
      if (success) loaded(request);
      else failed();
    });
  }

  return {
    executeInitPlay,
    cancel,
    isLoading: () => current !== undefined,
    /** Sets whether the loading track autoplays. */
    setPlayStart(playStart: boolean) {
      if (current) current.playStart = playStart;
    },
  };
}
