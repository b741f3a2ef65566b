import type { Paper } from "./paper";
import {
  aurora,
  clouds,
  courtyard,
  dunes,
  field,
  forest,
  hollow,
  ridges,
  town,
} from "./scenes/land";
import { cello, foliage, listening, sleeve, turntable, vases, window } from "./scenes/still-life";
import { islands, jetty, lake, moons, pond, sail, scales, waveform } from "./scenes/water";

/** Neighbours in this list follow one another in a feed, so no two of them are alike. */
export const scenes: ((paper: Paper) => void)[] = [
  lake,
  vases,
  hollow,
  sleeve,
  ridges,
  waveform,
  foliage,
  town,
  pond,
  cello,
  clouds,
  sail,
  window,
  dunes,
  turntable,
  forest,
  jetty,
  scales,
  courtyard,
  islands,
  listening,
  field,
  moons,
  aurora,
];
