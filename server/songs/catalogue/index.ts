import { zip } from "es-toolkit";
import { chinese } from "./chinese";
import { english } from "./english";

interface CatalogueSong {
  title: string;
  /** The author's name. */
  by: string;
  /** Values of the dictionaries, joined with ",". */
  styles: string;
  moods: string;
  /** One line for each different line of the recording, in the order in which they are first sung. */
  words?: string;
}

/** Songs by the name of their recording. */
export type Catalogue = Record<string, CatalogueSong[]>;

/** Every song with its recording. Languages take turns, and a recording comes back only after all others. */
export function songsInTurn(): (CatalogueSong & { recording: string })[] {
  const recordings = zip(Object.entries(english), Object.entries(chinese)).flat();
  const rounds = Math.max(...recordings.map(([, songs]) => songs.length));
  return Array.from({ length: rounds }, (_, round) =>
    recordings.flatMap(([recording, songs]) => (songs[round] ? [{ recording, ...songs[round] }] : [])),
  ).flat();
}
