/*
 * Synthesises subtractive patches and a tuned kick bass. `synth` sums detuned sawtooth waves for
 * each note, adds an optional sine below them, and sends left and right through filters of their
 * own whose cutoff follows the stroke. It writes straight to the mix without caching, so the
 * random starting phases differ from note to note. `deepBass` is a single swept sine and goes
 * through `struck` instead.
 */
import { Filter, rate, samples, shape } from "../sound";
import type { Instrument } from "./types";
import { hertz, place, struck } from "./note";

interface Patch {
  /** Detuned sawtooth waves, and how far apart the outer two are. */
  waves: number;
  cents: number;
  /** A pulse an octave below. */
  sub?: number;
  /** Where the filter rests, how many octaves a stroke opens it, and how fast it closes again. */
  cutoff: number;
  opens?: number;
  closes?: number;
  resonance?: number;
  attack: number;
  /** Seconds to fall to `sustain`, the share that stays while the key is held. */
  decay?: number;
  sustain?: number;
  release: number;
  /**
   * Stereo spread of the waves: 0 puts them all in the middle, 1 puts each wave on one side only.
   */
  width?: number;
}

/** Smooths the jump of a sawtooth against aliasing. */
function corner(phase: number, step: number) {
  // Rounds off the jump within one step either side of the wrap. At phase 0 it returns -1, which
  // lifts the raw value of -1 to 0, the middle of the jump.
  if (phase < step) return 2 * (phase / step) - (phase / step) ** 2 - 1;
  if (phase > 1 - step) return ((phase - 1) / step) ** 2 + 2 * ((phase - 1) / step) + 1;
  return 0;
}

const synth =
  ({
    waves,
    cents,
    sub = 0,
    cutoff,
    opens = 0,
    closes = 0.3,
    resonance = 0.8,
    attack,
    decay = 1,
    sustain = 1,
    release,
    width = 0.8,
  }: Patch): Instrument =>
  (notes, out, random) => {
    for (const { at, seconds, key, velocity } of notes) {
      const sides = [new Float32Array(samples(seconds + release)), new Float32Array(samples(seconds + release))] as const;
      const filters = [new Filter(cutoff, resonance), new Filter(cutoff, resonance)] as const;
      // Spreads the waves evenly about the key, in turns per sample: four waves over 18 cents sit
      // at -9, -3, 3 and 9. A single wave stays on the key, as the division by `waves - 1` is
      // skipped.
      const steps = Array.from({ length: waves }, (_, w) => hertz(key + ((waves > 1 ? w / (waves - 1) - 0.5 : 0) * cents) / 100) / rate);
      const phases = steps.map(() => random());
      // Waves with unrelated phases add in power, so the square root keeps patches with many waves
      // about as loud as those with few.
      const gain = (velocity * 0.35) / Math.sqrt(waves);
      let below = 0;
      let level = 0;
      for (let i = 0; i < sides[0].length; i++) {
        const t = i / rate;
        // Filters and level are updated only every 32 samples, which saves a costly retuning per
        // sample.
        if (i % 32 === 0) {
          // `opens` counts octaves at full velocity: a cutoff of 450 with 3.4 starts near 4750 Hz
          // and sinks back. The share of the note's own pitch keeps high notes from being muffled.
          const open = cutoff * 2 ** (opens * velocity * Math.exp(-t / closes)) + hertz(key) * 0.4;
          filters[0].tune(open);
          filters[1].tune(open);
          const fallen = sustain + (1 - sustain) * Math.exp(-t / decay);
          level = t < attack ? t / attack : fallen;
        }
        let [left, right] = [0, 0];
        for (let w = 0; w < waves; w++) {
          const phase = phases[w]!;
          const value = 2 * phase - 1 - corner(phase, steps[w]!);
          phases[w] = phase + steps[w]! >= 1 ? phase + steps[w]! - 1 : phase + steps[w]!;
          // Even waves lean left and odd ones right; the two weights add up to 2, so width doesn't
          // change a wave's total.
          const lean = waves > 1 ? (w % 2 ? width : -width) : 0;
          left += value * (1 - lean);
          right += value * (1 + lean);
        }
        if (sub) {
          // Half the step of the first wave, the lowest one, gives the octave below it.
          below = (below + steps[0]! / 2) % 1;
          const low = Math.sin(2 * Math.PI * below) * 2 * sub;
          left += low;
          right += low;
        }
        sides[0][i] = filters[0].run(left) * gain * level;
        sides[1][i] = filters[1].run(right) * gain * level;
      }
      const [left, right] = sides.map((side) => shape(side, 0.003, seconds)) as [Float32Array, Float32Array];
      // At pan 0 `place` has a gain of cos(π/4) × √2 = 1, so each side arrives unscaled; the empty
      // array takes the place of the channel it must not reach.
      place(left, { left: out.left, right: new Float32Array(0) }, at, 0);
      place(right, { left: new Float32Array(0), right: out.right }, at, 0);
    }
  };

export const warmPad = synth({ waves: 4, cents: 18, cutoff: 620, attack: 0.9, release: 1.8, resonance: 0.6 });
export const airPad = synth({ waves: 5, cents: 26, cutoff: 1500, attack: 1.6, release: 2.6, resonance: 0.6 });
export const strings = synth({ waves: 5, cents: 20, cutoff: 2300, attack: 0.32, release: 0.6, resonance: 0.6 });
export const superSaw = synth({ waves: 7, cents: 32, cutoff: 3600, opens: 1, attack: 0.01, release: 0.2, decay: 0.5, sustain: 0.75 });
export const stab = synth({
  waves: 5,
  cents: 22,
  cutoff: 700,
  opens: 2.6,
  closes: 0.13,
  attack: 0.004,
  decay: 0.25,
  sustain: 0.25,
  release: 0.12,
});
export const pluckSynth = synth({
  waves: 2,
  cents: 9,
  cutoff: 450,
  opens: 3.4,
  closes: 0.09,
  resonance: 1.4,
  attack: 0.002,
  decay: 0.16,
  sustain: 0,
  release: 0.15,
  width: 0.4,
});
export const brassSynth = synth({
  waves: 4,
  cents: 14,
  cutoff: 900,
  opens: 1.7,
  closes: 0.5,
  attack: 0.035,
  decay: 0.6,
  sustain: 0.8,
  release: 0.18,
});
export const sawBass = synth({
  waves: 2,
  cents: 8,
  sub: 0.8,
  cutoff: 260,
  opens: 2.4,
  closes: 0.12,
  resonance: 1.3,
  attack: 0.003,
  decay: 0.3,
  sustain: 0.7,
  release: 0.05,
  width: 0,
});
export const roundBass = synth({
  waves: 1,
  cents: 0,
  sub: 1,
  cutoff: 190,
  opens: 1.2,
  closes: 0.1,
  attack: 0.005,
  decay: 0.6,
  sustain: 0.8,
  release: 0.06,
  width: 0,
});

/** A long, falling kick drum that is tuned and plays the bass. */
export const deepBass = struck(({ hertz, seconds, velocity }) => {
  const out = new Float32Array(samples(seconds + 0.08));
  let phase = 0;
  for (let i = 0; i < out.length; i++) {
    const t = i / rate;
    // Starts at 2.6 times the pitch; the excess falls to about a third in 18 ms, which makes the
    // thump before the tuned bass.
    phase += (2 * Math.PI * hertz * (1 + 1.6 * Math.exp(-t * 55))) / rate;
    // `tanh` flattens the peaks of the sine and so adds odd overtones, which keep the bass audible
    // on small speakers.
    out[i] = Math.tanh(Math.sin(phase) * 2.1) * Math.exp(-t / 1.3) * velocity * 0.6;
  }
  return shape(out, 0.002, seconds);
});
