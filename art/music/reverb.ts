/*
 * Puts a stereo sound into a room and returns the echo alone, without the dry sound. The input is
 * delayed a little, smeared by four diffusers a side, then sent round eight delay lines that feed
 * one another. Even lines take in and give out the left side, odd lines the right.
 */
import { Filter, rate, samples, silence, type Stereo } from "./sound";

export interface Room {
  /** Seconds until the sound has faded by 60 dB. */
  fade: number;
  /** 1 is a hall. */
  size: number;
  /** The damping frequency: higher tones decay sooner. */
  dark: number;
}

/** An all-pass diffuser. */
function diffuse(sound: Float32Array, delay: number, amount = 0.6) {
  const line = new Float32Array(delay);
  for (let i = 0; i < sound.length; i++) {
    // The line is a ring: this place still holds what was written `delay` samples ago, so it must
    // be read before it is overwritten.
    const place = i % delay;
    const old = line[place]!;
    const fresh = sound[i]! + old * amount;
    line[place] = fresh;
    sound[i] = old - fresh * amount;
  }
}

const lengths = [0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0617, 0.0673, 0.0797];

/** Reverb: a feedback network of eight delay lines. */
export function reverb(input: Stereo, room: Room): Stereo {
  const out = silence(input.left.length);
  const before = samples(0.012 + 0.014 * room.size);
  const left = new Float32Array(out.left.length);
  const right = new Float32Array(out.left.length);
  // The end is cut off so that the shifted copy fits; the input must be at least `before` samples
  // long. A size of 1 gives 26 ms, or 1147 samples.
  left.set(input.left.subarray(0, left.length - before), before);
  right.set(input.right.subarray(0, right.length - before), before);
  for (const [i, delay] of [142, 379, 107, 277].entries()) {
    diffuse(left, delay + 11 * i);
    diffuse(right, delay + 17 * i);
  }

  const lines = lengths.map((seconds, i) => {
    const length = samples(seconds * (0.5 + 0.8 * room.size));
    // The 32 spare samples hold the sway of 10 and the neighbour read in between. The gain is the
    // loss of one trip: with 2205 samples and a fade of 2 seconds it is about 0.84, and the 40
    // trips in that time add up to 60 dB.
    return {
      memory: new Float32Array(length + 32),
      length,
      gain: 10 ** ((-3 * length) / (room.fade * rate)),
      wall: 0,
      speed: (2 * Math.PI * (0.31 + 0.13 * i)) / rate,
    };
  });
  const keep = Math.exp((-2 * Math.PI * room.dark) / rate);
  const heard = new Float64Array(8);
  const cut = [new Filter(180, 0.6), new Filter(180, 0.6)] as const;

  for (let i = 0; i < left.length; i++) {
    let sum = 0;
    for (let l = 0; l < 8; l++) {
      const line = lines[l]!;
      const size = line.memory.length;
      const delay = line.length + 10 * Math.sin(line.speed * i);
      const whole = Math.floor(delay);
      const part = delay - whole;
      // Adding twice the size keeps both indexes positive, as % would give a negative index for a
      // negative number.
      const place = i + size * 2 - whole;
      const value = line.memory[place % size]! * (1 - part) + line.memory[(place - 1) % size]! * part;
      line.wall = value + (line.wall - value) * keep;
      heard[l] = line.wall * line.gain;
      sum += heard[l]!;
    }
    for (let l = 0; l < 8; l++) {
      const line = lines[l]!;
      // Taking a quarter of the sum from each of eight lines mixes them without changing their
      // total energy, so the decay rests on `gain` and `wall` alone. It needs all eight outputs,
      // hence the second loop.
      line.memory[i % line.memory.length] = (l % 2 ? right[i]! : left[i]!) + heard[l]! - sum / 4;
    }
    cut[0].run(heard[0]! - heard[2]! + heard[4]! - heard[6]!);
    cut[1].run(heard[1]! - heard[3]! + heard[5]! - heard[7]!);
    out.left[i] = cut[0].high;
    out.right[i] = cut[1].high;
  }
  return out;
}
