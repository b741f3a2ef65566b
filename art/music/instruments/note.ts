import type { Random } from "../../pictures/random";
import { add, clamp, samples } from "../sound";
import type { Instrument } from "./types";

export interface Tone {
  key: number;
  hertz: number;
  seconds: number;
  velocity: number;
  random: Random;
}

export const hertz = (key: number) => 440 * 2 ** ((key - 69) / 12);

/** `spread` lays low notes to the left and high ones to the right, as they lie before a pianist. */
export function place(sound: Float32Array, out: { left: Float32Array; right: Float32Array }, at: number, pan: number, gain = 1) {
  const angle = ((clamp(pan, -1, 1) + 1) * Math.PI) / 4;
  add(sound, out.left, samples(at), Math.cos(angle) * gain * Math.SQRT2);
  add(sound, out.right, samples(at), Math.sin(angle) * gain * Math.SQRT2);
}

/** An instrument whose notes are independent. Equal notes are cached in up to three variants, so that repeats still differ. */
export function struck(sound: (tone: Tone) => Float32Array, spread = 0): Instrument {
  return (notes, out, random) => {
    const made = new Map<string, Float32Array>();
    notes.forEach(({ at, seconds, key, velocity }, i) => {
      const [length, force] = [Math.ceil(seconds * 12) / 12, Math.ceil(velocity * 10) / 10];
      const name = `${key} ${length} ${force} ${i % 3}`;
      const note = made.get(name) ?? sound({ key, hertz: hertz(key), seconds: length, velocity: force, random });
      made.set(name, note);
      place(note, out, at, ((key - 62) / 30) * spread, velocity / force);
    });
  };
}
