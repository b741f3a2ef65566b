/*
 * Synthesises struck keyboards and tuned percussion, one note at a time. `struck` supplies key,
 * hertz, held length and velocity; sine waves or phase modulation then fill a fresh mono buffer,
 * which `shape` finishes before `struck` caches it and places it in the mix. Piano, electric piano
 * and organ size that buffer by the held length plus a tail, while the instruments made by `bars`
 * ignore the held length and ring for a time set by key and `fade`.
 */
import { filter, rate, ring, samples, shape } from "../sound";
import { struck, type Tone } from "./note";

function noise(length: number, random: () => number) {
  return Float32Array.from({ length }, () => random() * 2 - 1);
}

/** `felt` lays a strip of cloth between hammers and strings. */
export const piano = ({ felt = 0 } = {}) =>
  struck(({ key, hertz, seconds, velocity, random }) => {
    const release = key > 88 ? 0.9 : 0.35;
    const out = new Float32Array(samples(seconds + release));
    // One term grows up the keyboard and the other down it, so stiffness is least in between. At
    // key 60 it is about 0.00033, which puts overtone 10 some 1.6% above ten times the
    // fundamental.
    const stiffness = Math.exp(0.0926 * key - 13.64) + Math.exp(-0.0847 * key - 5.82);
    // Doubles for every 14 keys down until the cap: 9 at key 60, 18 at key 46 and below.
    const fade = Math.min(18, 9 * 2 ** ((60 - key) / 14));
    const hammer = (700 + 4600 * velocity ** 1.6) * (1 - 0.6 * felt) + hertz * 0.8;

    for (let n = 1; n <= 40; n++) {
      // Dividing by `1 + stiffness` keeps overtone 1 exactly at `hertz`, so stretching the
      // overtones doesn't detune the note.
      const pitch = hertz * n * Math.sqrt((1 + stiffness * n * n) / (1 + stiffness));
      if (pitch > 12000) break;
      // Thins out the deep bass as a soundboard does: half strength at 90 Hz, since 90² = 8100.
      const board = (pitch * pitch) / (pitch * pitch + 8100);
      // The sine is the strike point at 13% of the string: overtone 8 almost has a node there (8 ×
      // 0.13 = 1.04) and nearly vanishes.
      const gain = (Math.sin(n * Math.PI * 0.13) / n ** 0.9) * Math.exp(-pitch / hammer) * board * random.between(0.8, 1.2);
      const life = fade / (1 + 0.14 * (n - 1) + (pitch / 3500) ** 2);
      // three strings, not quite alike: a bright stroke that dies soon, and a long, slowly beating rest
      ring(out, pitch, gain * 0.62, life * 0.42, 0.1);
      ring(out, pitch * 1.00022, gain * 0.24, life, 0.1);
      ring(out, pitch * 0.99981, gain * 0.2, life * 0.9, 0.1);
    }

    const thud = filter(noise(samples(0.05), random), "low", 500 + 900 * velocity * (1 - felt));
    shape(thud, 0.001, 0.004);
    for (let i = 0; i < thud.length; i++) out[i]! += thud[i]! * 0.07 * (0.4 + felt);

    const loud = velocity ** 1.5 * 0.5;
    for (let i = 0; i < out.length; i++) out[i]! *= loud;
    return shape(out, 0.0015, seconds);
  }, 0.45);

/** An electric piano: a struck tine that bends the tone of the bar beside it. */
export const rhodes = struck(({ key, hertz, seconds, velocity }) => {
  const out = new Float32Array(samples(seconds + 0.25));
  const step = (2 * Math.PI * hertz) / rate;
  // A whole multiple keeps the tine in tune with the note. It is 14 at middle C and 8 at 1000 Hz,
  // so the tine stays at or below 8500 Hz.
  const tine = Math.min(14, Math.floor(8500 / hertz));
  const fade = 2.2 * 2 ** ((60 - key) / 20);
  for (let i = 0; i < out.length; i++) {
    const t = i / rate;
    // Modulation depth grows with the square of velocity, from 0.625 at half force to 1.75 at
    // full, and dies sooner than the note, which therefore mellows as it fades.
    const bark = (0.25 + 1.5 * velocity * velocity) * Math.exp(-t / (fade * 0.35));
    const body = Math.sin(step * i + bark * Math.sin(step * i));
    const bell = Math.sin(step * i + 0.5 * velocity * Math.exp(-t * 16) * Math.sin(step * tine * i));
    out[i] = (0.7 * body + 0.45 * bell) * Math.exp(-t / fade) * velocity ** 1.3 * 0.4;
  }
  return shape(out, 0.002, seconds);
}, 0.25);

/** Drawbar organ with a hint of key click. */
export const organ = struck(({ hertz, seconds, velocity }) => {
  const out = new Float32Array(samples(seconds + 0.06));
  const bars = [
    [0.5, 0.8],
    [1, 1],
    [1.5, 0.5],
    [2, 0.45],
    [3, 0.3],
    [4, 0.22],
    [6, 0.08],
    [8, 0.1],
  ] as const;
  for (const [ratio, gain] of bars) if (hertz * ratio < 9000) ring(out, hertz * ratio, gain * 0.2 * velocity, 1e4, ratio * 2);
  return shape(out, 0.006, seconds);
});

interface Bar {
  /** Overtones as [ratio to the tone, strength, share of its fade]. */
  tones: readonly (readonly [number, number, number])[];
  fade: number;
  /** How far the tone beats against itself, in hertz. */
  shimmer?: number;
  attack?: number;
}

/** Metal and wood that rings when it is struck. */
const bars = ({ tones, fade, shimmer = 0, attack = 0.001 }: Bar, spread = 0.35) =>
  struck(({ key, hertz, velocity }: Tone) => {
    const life = fade * 2 ** ((72 - key) / 18);
    const out = new Float32Array(samples(life * 1.1));
    for (const [ratio, strength, share] of tones) {
      // Higher overtones need more force: at velocity 0.5 the fundamental keeps 0.44 of its
      // strength, but a ratio of 4 only 0.29.
      const gain = strength * velocity ** (1.2 + 0.3 * Math.log2(ratio)) * 0.4;
      ring(out, hertz * ratio, gain, life * share);
      if (shimmer) ring(out, hertz * ratio + shimmer * Math.sqrt(ratio), gain * 0.8, life * share * 0.9, 1);
    }
    return shape(out, attack, life * 0.7);
  }, spread);

export const celesta = bars({
  tones: [
    [1, 1, 1],
    [2, 0.25, 0.6],
    [4, 0.22, 0.35],
    [6.3, 0.06, 0.12],
  ],
  fade: 2.2,
});
export const musicBox = bars({
  tones: [
    [1, 1, 1],
    [2.01, 0.35, 0.5],
    [3.02, 0.16, 0.3],
    [6.27, 0.2, 0.08],
  ],
  fade: 1.8,
});
export const vibraphone = bars({
  tones: [
    [1, 1, 1],
    [4, 0.22, 0.3],
    [10, 0.06, 0.06],
  ],
  fade: 4,
});
export const marimba = bars({
  tones: [
    [1, 1, 1],
    [3.93, 0.2, 0.25],
    [9.5, 0.06, 0.08],
  ],
  fade: 0.9,
});
export const bowl = bars({
  tones: [
    [1, 1, 1],
    [2.76, 0.5, 0.6],
    [5.2, 0.22, 0.35],
    [8.1, 0.07, 0.15],
  ],
  fade: 9,
  shimmer: 0.7,
  attack: 0.03,
});
export const bell = bars({
  tones: [
    [0.5, 0.3, 1],
    [1, 1, 0.8],
    [1.19, 0.35, 0.6],
    [1.5, 0.2, 0.5],
    [2, 0.5, 0.45],
    [2.74, 0.2, 0.3],
    [3.76, 0.12, 0.2],
  ],
  fade: 5,
  shimmer: 0.4,
});
