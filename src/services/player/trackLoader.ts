import type { InitPlay } from "@/events";
import { storage } from "@/storage";
import type { PhonePlayer } from "./phonePlayer";

const retries = 10;
const retryDelay = 1000;
/** A player that says nothing for so long is asked again. */
const patience = 5000;

interface Outcome {
  loaded(request: InitPlay): void;
  /** No further try follows. */
  givenUp(): void;
}

/** Loads one track at a time. Whatever still comes for an earlier one, or an earlier try, is dropped. */
export function createTrackLoader(player: PhonePlayer, { loaded, givenUp }: Outcome) {
  let current: InitPlay | undefined;
  let turn = 0;
  let timeoutId: ReturnType<typeof setTimeout> | undefined;

  function cancel() {
    clearTimeout(timeoutId);
    turn += 1;
    current = undefined;
  }

  function executeInitPlay(request: InitPlay, attempt = 0) {
    cancel();
    current = request;
    const ownTurn = turn;
    player.stop();
    timeoutId = setTimeout(() => {
      console.warn("initPlay timeout, retrying...");
      executeInitPlay(request, attempt);
    }, patience);
    player.load(request, storage.get("eqList") || [], (success) => {
      if (turn !== ownTurn) return;
      clearTimeout(timeoutId);
      if (success === false && attempt < retries) {
        timeoutId = setTimeout(() => executeInitPlay(request, attempt + 1), retryDelay);
        return;
      }
      cancel();
      if (success) loaded(request);
      else givenUp();
    });
  }

  return {
    executeInitPlay,
    cancel,
    isLoading: () => current !== undefined,
    /** Changes whether the track under way starts by itself. */
    setPlayStart(playStart: boolean) {
      if (current) current.playStart = playStart;
    },
  };
}
