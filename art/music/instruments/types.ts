import type { Random } from "../../pictures/random";
import type { Stereo } from "../sound";

/** A note as it is heard: seconds from the start, a MIDI key (or a drum's number), and how hard it is struck, up to 1. */
export interface Played {
  at: number;
  seconds: number;
  key: number;
  velocity: number;
}

export type Instrument = (notes: Played[], out: Stereo, random: Random) => void;
