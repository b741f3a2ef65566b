/*
 * Synthesises drum kits and background sounds and mixes them into a stereo track. A `Stroke`
 * renders one hit into a mono buffer from noise, falling sines and clusters of partials; `kit`
 * looks strokes up by key, reuses finished hits and places them in time. `scenery` instead renders
 * a new layer for each note and side, as long as the note. Most helpers change the buffer they are
 * given and return it, so calls nest from the source outwards, and the order of filters and fades
 * is part of the sound.
 */
import type { Random } from "../../pictures/random";
import { decibels, filter, Filter, rate, ring, samples, shape } from "../sound";
import type { Instrument } from "./types";
import { place } from "./note";

export const kick = 36;
export const rim = 37;
export const snare = 38;
export const clap = 39;
export const closedHat = 42;
export const lowTom = 45;
export const openHat = 46;
export const highTom = 48;
export const crash = 49;
export const ride = 51;
export const tambourine = 54;
export const shaker = 70;
export const block = 76;
export const swish = 80;

type Stroke = (velocity: number, random: Random) => Float32Array;

const noise = (seconds: number, random: Random) => Float32Array.from({ length: samples(seconds) }, () => random() * 2 - 1);

/** A struck skin: its pitch falls as it comes to rest. */
function skin(from: number, to: number, fall: number, fade: number, gain = 1) {
  const out = new Float32Array(samples(fade));
  let phase = 0;
  for (let i = 0; i < out.length; i++) {
    const t = i / rate;
    // The phase is accumulated because the pitch changes on the way; multiplying the current pitch
    // by the time would bend it wrongly. With 150 falling to 92 and `fall` 0.05, the pitch after
    // 0.05 s is about 113 Hz.
    phase += (2 * Math.PI * (to + (from - to) * Math.exp(-t / fall))) / rate;
    out[i] = Math.sin(phase) * Math.exp((-5 * t) / fade) * gain;
  }
  return shape(out, 0.0008, fade * 0.85);
}

/**
 * Works in place. After `fade` seconds the level is down to e^-5, below 1% of `gain`.
 */
function fading(sound: Float32Array, fade: number, gain: number) {
  for (let i = 0; i < sound.length; i++) sound[i]! *= Math.exp((-5 * i) / rate / fade) * gain;
  return sound;
}

/**
 * The result is a new buffer as long as the longest input; shorter ones simply stop contributing.
 */
function sum(...sounds: Float32Array[]) {
  const out = new Float32Array(Math.max(...sounds.map(({ length }) => length)));
  for (const sound of sounds) for (let i = 0; i < sound.length; i++) out[i]! += sound[i]!;
  return out;
}

/** Cymbals: hundreds of inharmonic partials. */
function metal(random: Random, low: number, high: number, fade: number, count = 90) {
  const out = new Float32Array(samples(fade * 1.1));
  for (let i = 0; i < count; i++) {
    // An exponential spread gives each octave an equal share of partials: between 3200 and 12000
    // Hz, a draw of 0.5 lands near 6200 Hz.
    const pitch = low * (high / low) ** random();
    // Unrelated partials add up in power, so dividing by the root of `count` keeps the loudness
    // similar for any count. Higher partials die sooner: at 12000 Hz over a `low` of 3200 the fade
    // is about 0.63 as long, before the random factor.
    ring(out, pitch, random.between(0.4, 1) / Math.sqrt(count), fade * (low / pitch) ** 0.35 * random.between(0.6, 1), random() * 6);
  }
  return shape(out, 0.001, fade * 0.7);
}

const hat =
  (fade: number): Stroke =>
  (velocity, random) => {
    const hiss = fading(filter(noise(fade, random), "high", 6800), fade, 0.3);
    return fading(filter(sum(metal(random, 3200, 12000, fade, 40), hiss), "high", 4500), fade * 1.4, 0.55 * velocity);
  };

/**
 * Strokes shared by all kits. Kick and snare are absent because each kit brings its own; a note
 * with any other key that is not listed fails when its stroke is called.
 */
const common: Record<number, Stroke> = {
  [clap]: (velocity, random) => {
    const hands = noise(0.32, random);
    for (let i = 0; i < hands.length; i++) {
      const t = i / rate;
      // Three bursts of 10 ms, each dropping to about 7%, imitate hands that meet slightly apart.
      // At 0.03 s the level jumps back to 1 and a slower tail begins, down to about a quarter at
      // 0.1 s.
      const burst = t < 0.03 ? Math.exp(-(t % 0.01) * 260) : Math.exp((0.03 - t) * 19);
      hands[i]! *= burst;
    }
    filter(hands, "band", 1250, 0.9);
    return shape(filter(hands, "high", 600), 0.0005, 0.25).map((value) => value * 1.3 * velocity);
  },
  [rim]: (velocity) => {
    const out = new Float32Array(samples(0.09));
    for (const [pitch, gain] of [
      [480, 0.5],
      [1720, 0.6],
      [2650, 0.25],
    ] as const)
      ring(out, pitch, gain * velocity, 0.05);
    return shape(out, 0.0005, 0.06);
  },
  [closedHat]: hat(0.06),
  [openHat]: hat(0.4),
  [lowTom]: (velocity) => skin(150, 92, 0.05, 0.55, velocity),
  [highTom]: (velocity) => skin(230, 148, 0.04, 0.42, velocity * 0.9),
  [crash]: (velocity, random) =>
    sum(metal(random, 1400, 13000, 2.6, 160), fading(filter(noise(1.2, random), "high", 5000), 1.2, 0.3)).map(
      (value) => value * 0.6 * velocity,
    ),
  [ride]: (velocity, random) => {
    // The stick's touch: two brief rings over a metal layer held at 0.3, so that the stroke stays
    // clear.
    const tip = new Float32Array(samples(0.05));
    ring(tip, 4100, 0.25, 0.03);
    ring(tip, 6300, 0.2, 0.02);
    return sum(
      metal(random, 2600, 11000, 1.1, 90).map((value) => value * 0.3),
      tip,
    ).map((value) => value * velocity);
  },
  [tambourine]: (velocity, random) =>
    fading(
      filter(
        sum(
          metal(random, 5200, 12500, 0.22, 30),
          noise(0.2, random).map((value) => value * 0.2),
        ),
        "high",
        5000,
      ),
      0.22,
      velocity * 0.8,
    ),
  [shaker]: (velocity, random) =>
    shape(filter(filter(noise(0.075, random), "high", 5200), "low", 10500), 0.028, 0.03).map((value) => value * 0.4 * velocity),
  [block]: (velocity) => {
    const out = new Float32Array(samples(0.2));
    ring(out, 780, 0.7 * velocity, 0.12);
    ring(out, 1920, 0.25 * velocity, 0.05);
    return out;
  },
  [swish]: (velocity, random) =>
    shape(filter(filter(noise(0.3, random), "band", 3200, 0.7), "high", 1200), 0.11, 0.12).map((value) => value * 0.5 * velocity),
};

interface Character {
  kick: Stroke;
  snare: Stroke;
  /**
   * Level in decibels for the hats, shaker, tambourine, ride and crash.
   */
  hats?: number;
}

/**
 * Stereo positions. Keys left out, such as kick, snare and clap, are placed at 0.
 */
const places: Record<number, number> = {
  [closedHat]: 0.3,
  [openHat]: 0.3,
  [ride]: -0.35,
  [crash]: -0.3,
  [highTom]: 0.25,
  [lowTom]: -0.25,
  [shaker]: -0.4,
  [tambourine]: 0.45,
  [rim]: 0.1,
  [block]: -0.3,
};

const kit =
  ({ kick: kicked, snare: snared, hats = 0 }: Character): Instrument =>
  (notes, out, random) => {
    const strokes: Record<number, Stroke> = { ...common, [kick]: kicked, [snare]: snared };
    const made = new Map<string, Float32Array>();
    notes.forEach(({ at, key, velocity }, i) => {
      // Rounding up to eighths limits how many sounds must be rendered, and keeps a quiet hit
      // audible: 0.6 becomes 0.625 and 0.05 becomes 0.125.
      const force = Math.ceil(velocity * 8) / 8;
      // Up to three takes exist for a key and force, so that repeated hits differ. The turn
      // follows the note's index among all notes, not among those of its key.
      const name = `${key} ${force} ${i % 3}`;
      // A reused sound draws nothing from `random`. Its buffer is shared by several notes, so
      // placing must leave it unchanged.
      const sound = made.get(name) ?? strokes[key]!(force, random);
      made.set(name, sound);
      const bright = [closedHat, openHat, shaker, tambourine, ride, crash].includes(key);
      place(sound, out, at, places[key] ?? 0, bright ? decibels(hats) : 1);
    });
  };

/**
 * A snare: two skins for the drum and filtered noise for the wires. `body` scales only the skins.
 * With a tone of 188 they fall from 282 to 188 Hz and from about 432 to 323 Hz.
 */
const wires =
  (tone: number, bright: number, fade: number, body: number): Stroke =>
  (velocity, random) => {
    const rattle = fading(filter(filter(noise(fade, random), "low", bright), "high", 900), fade, 0.75);
    return sum(skin(tone * 1.5, tone, 0.012, 0.16, body), skin(tone * 2.3, tone * 1.72, 0.01, 0.1, body * 0.5), rattle).map(
      (value) => value * velocity * 0.8,
    );
  };

const click = (random: Random, gain: number, bright = 3000) =>
  shape(filter(noise(0.012, random), "low", bright), 0.0003, 0.002).map((value) => value * gain);

export const rockKit = kit({
  kick: (velocity, random) => sum(skin(170, 56, 0.028, 0.34, 1.3 * velocity), click(random, 0.5 * velocity)),
  snare: wires(188, 9000, 0.26, 0.6),
  hats: 0,
});

export const jazzKit = kit({
  kick: (velocity, random) => sum(skin(110, 62, 0.03, 0.28, 0.7 * velocity), click(random, 0.1 * velocity, 900)),
  snare: wires(205, 6500, 0.16, 0.3),
  hats: 2,
});

/**
 * The kick drops more than two octaves, from 240 to 49 Hz, against less than one in `jazzKit`.
 */
export const machineKit = kit({
  kick: (velocity, random) => sum(skin(240, 49, 0.034, 0.42, 1.5 * velocity), click(random, 0.25 * velocity)),
  snare: wires(176, 8200, 0.2, 0.5),
  hats: 0,
});

export const dustyKit = kit({
  kick: (velocity, random) => filter(sum(skin(130, 54, 0.03, 0.3, 1.4 * velocity), click(random, 0.2 * velocity, 1200)), "low", 2600),
  snare: (velocity, random) => filter(wires(196, 5200, 0.19, 0.7)(velocity, random), "low", 4600),
  hats: -3,
});

/** Sounds without notes: each one runs from its stroke to its end. */
const scenery =
  (sound: (out: Float32Array, random: Random) => void): Instrument =>
  (notes, out, random) => {
    for (const { at, seconds, velocity } of notes) {
      // Each side gets its own random layer, which makes the sound wide rather than centred.
      for (const side of [out.left, out.right]) {
        const layer = new Float32Array(samples(seconds));
        sound(layer, random);
        shape(layer, Math.min(4, seconds / 4), seconds * 0.8);
        // Adds to what is already there and cuts off whatever would run past the end of the track.
        for (let i = 0, from = samples(at); i < layer.length && from + i < side.length; i++) side[from + i]! += layer[i]! * velocity;
      }
    }
  };

/** Dust and scratches on a record. */
export const crackle = scenery((out, random) => {
  // The logarithm gives irregular gaps that average 0.09 s, about 11 crackles a second; a draw of
  // 0.5 gives 0.062 s.
  for (let i = 0; i < out.length; i += Math.ceil(-Math.log(1 - random()) * rate * 0.09)) {
    // The sixth power leaves most crackles near 0.15 and lets a few come close to 1.15.
    const gain = 0.15 + random() ** 6;
    for (let k = 0; k < 40 && i + k < out.length; k++) out[i + k]! += gain * (random() * 2 - 1) * Math.exp(-k / 9);
  }
  filter(out, "low", 5200);
});

/** Surf: two slow waves of different length that sometimes meet. */
export const sea = scenery((out, random) => {
  const pass = new Filter(500, 0.5);
  // Drawn for each side separately, so the waves reach the two sides up to 2 s apart.
  const shift = random() * 2;
  for (let i = 0; i < out.length; i++) {
    const t = i / rate + shift;
    const swell =
      (0.5 + 0.5 * Math.sin((2 * Math.PI * t) / 11.3)) ** 2 * 0.7 + (0.5 + 0.5 * Math.sin((2 * Math.PI * t) / 7.9 + 2)) ** 3 * 0.4;
    // Retuning every 64 samples is enough for so slow a swell. It peaks at 1.1 at most, so the
    // cutoff stays between 220 and 1210 Hz.
    if (i % 64 === 0) pass.tune(220 + 900 * swell);
    out[i] = pass.run(random() * 2 - 1) * (0.12 + swell);
  }
});

export const rain = scenery((out, random) => {
  for (let i = 0; i < out.length; i++) out[i] = (random() * 2 - 1) * 0.25;
  filter(filter(out, "low", 2400, 0.5), "high", 500);
  // Drops come after the filters, so they stay brighter than the bed of noise; the gaps average
  // 0.03 s.
  for (let i = 0; i < out.length; i += Math.ceil(-Math.log(1 - random()) * rate * 0.03)) {
    // `subarray` is a view, so the drop rings directly into `out`; near the end it is just
    // shorter.
    const drop = out.subarray(i, i + 900);
    ring(drop, random.between(1500, 3600), 0.25 * random() ** 2, 0.012);
  }
});
