import type { Paper } from "./paper";
import { portrait } from "./portrait";
import { heights, keys, ribbons, tone } from "./scenes/abstract";
import { aurora, clouds, courtyard, dunes, field, forest, hollow, ridges, town } from "./scenes/land";
import { cello, foliage, listening, sleeve, turntable, vases, window } from "./scenes/still-life";
import { deep, islands, jetty, lake, moons, pond, sail, scales, waveform } from "./scenes/water";

/** Neighbours in this list follow one another in a feed, so no two of them are alike. */
export const scenes: ((paper: Paper, number: number) => void)[] = [
  lake,
  vases,
  hollow,
  sleeve,
  ridges,
  keys,
  waveform,
  foliage,
  portrait,
  town,
  pond,
  cello,
  clouds,
  ribbons,
  sail,
  window,
  dunes,
  turntable,
  forest,
  heights,
  jetty,
  scales,
  courtyard,
  deep,
  islands,
  listening,
  tone,
  field,
  moons,
  aurora,
];
