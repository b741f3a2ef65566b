import { zip } from "es-toolkit";
import { chinese } from "./chinese";
import { english } from "./english";
import { lullabies } from "./lullabies";
import type { CatalogueSong } from "./types";

/** Every song with its recording. Languages take turns, and a recording comes back only after all others. */
export function songsInTurn(): (CatalogueSong & { recording: string })[] {
  const recordings = zip(Object.entries(english), Object.entries(chinese)).flat();
  const rounds = Math.max(...recordings.map(([, songs]) => songs.length));
  const inTurn = Array.from({ length: rounds }, (_, round) =>
    recordings.flatMap(([recording, songs]) => (songs[round] ? [{ recording, ...songs[round] }] : [])),
  ).flat();
  return [...inTurn, ...lullabies];
}
