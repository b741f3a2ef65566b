/*
 * Synthesises one-voice instruments that join their notes: winds, bowed strings, singers and a
 * lead synthesiser. `player` sorts the notes and cuts them into breaths wherever the gap is long
 * enough, and `sound` renders each breath as one unbroken wave that `place` puts in the centre.
 * Within a breath, pitch, level and overtone gains are worked out once per block of samples, while
 * phase, filters and gains carry over from block to block, so the blocks must be rendered in
 * order. A `Timbre` supplies the overtone strengths and the time constants.
 */
import type { Random } from "../../pictures/random";
import { clamp, Filter, rate, samples, shape } from "../sound";
import type { Instrument, Played } from "./types";
import { hertz, place } from "./note";

interface Timbre {
  /** Strength of an overtone by its number, its pitch, and how loud the player plays (0 to 1). */
  overtone(n: number, pitch: number, force: number): number;
  attack: number;
  /**
   * Time constant of the fall in level, and also the shortest gap between notes that starts a new
   * breath.
   */
  release: number;
  /** Seconds to slide from one note to the next. */
  glide: number;
  /**
   * `cents` is how far the pitch swings to either side; `swell` is the share by which loudness
   * swings with it, 0.06 if left out.
   */
  vibrato: { hertz: number; cents: number; swell?: number };
  /** Breath or bow noise. */
  air?: number;
  /** How far the tone sinks before a new note on the same breath. */
  tongue?: number;
}

/** Formants: the gain at each frequency. */
const resonances =
  (peaks: readonly (readonly [hertz: number, gain: number, width: number])[], floor = 0.02) =>
  (pitch: number) =>
    peaks.reduce((sum, [at, gain, width]) => sum + gain / (1 + ((pitch - at) / width) ** 2), floor);

/**
 * One player who holds notes and joins them: a single sine per overtone runs through the whole part,
 * while pitch and strength follow the notes.
 */
const player =
  (timbre: Timbre): Instrument =>
  (notes, out, random) => {
    // Sorts a copy, so the caller's array keeps its order.
    const line = [...notes].sort((a, b) => a.at - b.at);
    let from = 0;
    while (from < line.length) {
      let to = from + 1;
      // With a release of 0.06, a note that ends at 1.5 s takes in one that starts at 1.55 s but
      // not one at 1.6 s. Overlapping notes give a negative gap and join too.
      while (to < line.length && line[to]!.at - (line[to - 1]!.at + line[to - 1]!.seconds) < timbre.release) to++;
      const breath = line.slice(from, to);
      place(sound(breath, timbre, random), out, breath[0]!.at, 0);
      from = to;
    }
  };

/**
 * Samples between updates of pitch and gains. Larger blocks cost less but follow glides and
 * vibrato more coarsely.
 */
const block = 64;

/**
 * Needs at least one note, sorted by `at`. There is a single voice: a new note takes over even if
 * the one before it is still held.
 */
function sound(notes: Played[], timbre: Timbre, random: Random): Float32Array {
  const start = notes[0]!.at;
  const last = notes.at(-1)!;
  const out = new Float32Array(samples(last.at + last.seconds - start + timbre.release * 4));
  const highest = Math.max(...notes.map(({ key }) => hertz(key)));
  // The highest note limits the overtones for the whole breath: 880 Hz allows 12, as 12 × 880 =
  // 10560. There is always at least one and never more than 48.
  const gains = new Float64Array(Math.max(1, Math.min(48, Math.floor(11000 / highest))));
  const steps = new Float64Array(gains.length);
  const wind = new Filter(highest, 1.2);
  const hiss = new Filter(2600, 0.8);

  let current = 0;
  // Starting on the first key means that the breath opens in tune instead of sliding in.
  let key = notes[0]!.key;
  let level = 0;
  let phase = 0;
  let drift = 0;
  for (let from = 0; from < out.length; from += block) {
    const now = start + from / rate;
    while (current + 1 < notes.length && notes[current + 1]!.at <= now) current++;
    const note = notes[current]!;
    const into = now - note.at;
    const sounding = into < note.seconds;
    // Dips the aim for the first 45 ms of a joined note, so that repeated keys can be told apart.
    // The first note of a breath has no dip.
    const soft = current > 0 && into < 0.045 ? 1 - (timbre.tongue ?? 0.25) : 1;
    const swell = 0.9 + 0.1 * Math.sin(Math.PI * clamp(into / note.seconds, 0, 1));
    const aim = sounding ? note.velocity * soft * swell : 0;
    // Moves a fixed share of the way to the aim in each block; the exponential makes the speed
    // depend on seconds, not on the block size.
    level += (aim - level) * (1 - Math.exp(-block / rate / (aim > level ? timbre.attack : timbre.release)));
    key += (note.key - key) * (1 - Math.exp(-block / rate / timbre.glide));
    // A random walk pulled back towards 0 that stays between -1 and 1. It unsettles the vibrato's
    // timing and shifts the pitch by at most 14 cents.
    drift += (random.between(-1, 1) - drift) * 0.02;

    const { vibrato } = timbre;
    // Vibrato waits 0.18 s and is full at 0.58 s, so short notes stay straight.
    const depth = clamp((into - 0.18) / 0.4, 0, 1);
    const wave = Math.sin(2 * Math.PI * vibrato.hertz * now + drift);
    const pitch = hertz(key + (depth * vibrato.cents * wave + drift * 14) / 100);
    const loud = level * (1 + depth * (vibrato.swell ?? 0.06) * wave);
    for (let n = 0; n < gains.length; n++) {
      const gain = pitch * (n + 1) < 15000 ? timbre.overtone(n + 1, pitch * (n + 1), level) * loud : 0;
      // Spreads the change evenly over the block; jumping to the new gain at once would click.
      steps[n] = (gain - gains[n]!) / block;
    }
    wind.tune(pitch * 1.5);

    for (let i = from; i < Math.min(from + block, out.length); i++) {
      // Adding up the phase keeps the wave continuous when the pitch changes between blocks.
      phase += (2 * Math.PI * pitch) / rate;
      // Each overtone follows from the two before it: sin((n+1)p) = 2 cos(p) sin(np) -
      // sin((n-1)p). One sine and one cosine per sample thus serve all overtones, which must be
      // whole multiples of the pitch.
      const double = 2 * Math.cos(phase);
      let before = 0;
      let sine = Math.sin(phase);
      let sum = 0;
      for (let n = 0; n < gains.length; n++) {
        gains[n]! += steps[n]!;
        sum += gains[n]! * sine;
        const next = double * sine - before;
        before = sine;
        sine = next;
      }
      if (timbre.air) {
        const noise = random() * 2 - 1;
        wind.run(noise);
        hiss.run(noise);
        sum += (wind.band * 0.8 + hiss.band * 0.25) * timbre.air * loud;
      }
      out[i] = sum * 0.3;
    }
    // Dropping whole turns leaves every overtone where it was and keeps the phase small enough to
    // stay precise.
    if (phase > 1e4) phase %= 2 * Math.PI;
  }
  return shape(out, 0, last.at + last.seconds - start + timbre.release * 2);
}

const tube = [1, 0.42, 0.16, 0.07, 0.03, 0.012];

export const flute = player({
  overtone: (n, _pitch, force) => (tube[n - 1] ?? 0.005 / n) * (n === 1 ? 1 : 0.5 + 0.8 * force),
  attack: 0.035,
  release: 0.06,
  glide: 0.014,
  vibrato: { hertz: 4.9, cents: 9, swell: 0.14 },
  air: 0.1,
});

/** A bamboo flute with a thin buzzing skin over one of its holes. */
export const dizi = player({
  overtone: (n, pitch, force) => (0.9 / n ** 0.85) * Math.exp(-pitch / (2600 + 2200 * force)) * (n === 2 ? 1.25 : 1),
  attack: 0.022,
  release: 0.05,
  glide: 0.022,
  vibrato: { hertz: 5.4, cents: 14, swell: 0.16 },
  air: 0.09,
  tongue: 0.4,
});

const snakeskin = resonances([
  [430, 0.5, 140],
  [900, 1, 260],
  [1750, 0.7, 420],
  [3100, 0.4, 700],
]);

export const erhu = player({
  overtone: (n, pitch) => (snakeskin(pitch) / n ** 0.75) * 0.9,
  attack: 0.06,
  release: 0.08,
  glide: 0.045,
  vibrato: { hertz: 5.7, cents: 24, swell: 0.1 },
  air: 0.03,
  tongue: 0.15,
});

const spruce = resonances([
  [290, 0.7, 90],
  [480, 0.8, 130],
  [1100, 0.45, 350],
  [2500, 0.5, 800],
]);

export const violin = player({
  overtone: (n, pitch, force) => (spruce(pitch) / n ** (1.05 - 0.25 * force)) * 0.9,
  attack: 0.07,
  release: 0.09,
  glide: 0.028,
  vibrato: { hertz: 5.6, cents: 17, swell: 0.08 },
  air: 0.025,
  tongue: 0.12,
});

const cherry = resonances([
  [180, 0.8, 70],
  [330, 0.7, 110],
  [700, 0.5, 220],
  [1900, 0.35, 600],
]);

export const cello = player({
  overtone: (n, pitch, force) => (cherry(pitch) / n ** (1 - 0.2 * force)) * 0.9,
  attack: 0.09,
  release: 0.12,
  glide: 0.035,
  vibrato: { hertz: 5.1, cents: 15, swell: 0.08 },
  air: 0.02,
  tongue: 0.12,
});

export const clarinet = player({
  // Odd overtones dominate, as in a tube closed at one end; even ones come up with force, from
  // 0.12 towards 0.32.
  overtone: (n, pitch, force) => ((n % 2 ? 1 : 0.12 + 0.2 * force) / n ** 1.1) * Math.exp(-pitch / (1500 + 1600 * force)),
  attack: 0.03,
  release: 0.05,
  glide: 0.012,
  vibrato: { hertz: 4.6, cents: 4, swell: 0.03 },
  air: 0.02,
});

export const harmonica = player({
  overtone: (n, pitch, force) => ((n % 3 === 0 ? 0.75 : 0.5) / n ** 0.6) * Math.exp(-pitch / (2100 + 1600 * force)),
  attack: 0.035,
  release: 0.05,
  glide: 0.035,
  vibrato: { hertz: 5.2, cents: 9, swell: 0.24 },
  air: 0.03,
});

/** A voice that sings without words; the vowel opens as it gets louder. */
const voice = (size: number, cents: number) => {
  // `size` moves the formant centres but not their widths: 1.1 raises the open vowel's 740 Hz to
  // 814 Hz.
  const closed = resonances([
    [390 * size, 1, 90],
    [820 * size, 0.3, 110],
    [2700 * size, 0.1, 260],
  ]);
  const open = resonances([
    [740 * size, 1, 130],
    [1180 * size, 0.6, 150],
    [2850 * size, 0.32, 320],
    [3600 * size, 0.18, 450],
  ]);
  return player({
    overtone: (n, pitch, force) => {
      // Fully closed up to a force of about 0.23 and fully open from 0.9; 0.6 gives 0.55, a little
      // over half open.
      const mouth = clamp(force * 1.5 - 0.35, 0, 1);
      return (closed(pitch) * (1 - mouth) + open(pitch) * mouth + (n === 1 ? 0.3 : 0)) / n ** 0.55;
    },
    attack: 0.055,
    release: 0.1,
    glide: 0.032,
    vibrato: { hertz: 5.4, cents, swell: 0.07 },
    air: 0.045,
    tongue: 0.4,
  });
};

export const woman = voice(1.1, 20);
export const man = voice(0.94, 16);

/** The hollow lead sound of an old synthesiser. */
export const squareLead = player({
  overtone: (n, pitch, force) => (n % 2 ? 1 : 0.05) / n / (1 + (pitch / (2200 * (0.5 + force))) ** 2),
  attack: 0.008,
  release: 0.06,
  glide: 0.012,
  vibrato: { hertz: 5.3, cents: 11, swell: 0 },
  tongue: 0.5,
});
