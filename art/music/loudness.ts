/*
 * Measures how loud a stereo sound seems to a listener. Each channel passes through two weighting
 * filters, its power is summed in steps of 100 ms, and gated averages of overlapping blocks give
 * one figure. The filters write to new arrays, so the sound itself is unchanged.
 */
import { rate, type Stereo } from "./sound";

type Coefficients = [b0: number, b1: number, b2: number, a1: number, a2: number];

/** K-weighting (ITU-R BS.1770): a high shelf, then a high-pass filter. */
const shelf: Coefficients = weigh(1681.974, 0.7072, 3.9998);
const cut: Coefficients = weigh(38.1355, 0.5003);

/**
 * Works out a biquad scaled so that a0 is 1. Without `lift` it is a high-pass, whose 1, -2, 1
 * cancels a constant offset.
 */
function weigh(hertz: number, q: number, lift?: number): Coefficients {
  const k = Math.tan((Math.PI * hertz) / rate);
  const a0 = 1 + k / q + k * k;
  const a1 = (2 * (k * k - 1)) / a0;
  const a2 = (1 - k / q + k * k) / a0;
  if (lift === undefined) return [1, -2, 1, a1, a2];
  const high = 10 ** (lift / 20);
  const band = high ** 0.4997;
  return [(high + (band * k) / q + k * k) / a0, (2 * (k * k - high)) / a0, (high - (band * k) / q + k * k) / a0, a1, a2];
}

function run(sound: Float32Array, [b0, b1, b2, a1, a2]: Coefficients) {
  const out = new Float32Array(sound.length);
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  for (let i = 0; i < sound.length; i++) {
    const x = sound[i]!;
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    out[i] = y;
    x2 = x1;
    x1 = x;
    y2 = y1;
    y1 = y;
  }
  return out;
}

/** Integrated loudness in LUFS, gated to leave out pauses. */
export function loudness(sound: Stereo): number {
  const hop = Math.round(rate / 10);
  const hops = new Float64Array(Math.floor(sound.left.length / hop));
  for (const side of [sound.left, sound.right]) {
    const heard = run(run(side, shelf), cut);
    for (let i = 0; i < hops.length * hop; i++) hops[Math.floor(i / hop)]! += (heard[i]! * heard[i]!) / hop;
  }
  // Blocks of 400 ms that start every 100 ms; a sound shorter than four steps yields none.
  const blocks = Array.from(
    { length: Math.max(0, hops.length - 3) },
    (_, i) => (hops[i]! + hops[i + 1]! + hops[i + 2]! + hops[i + 3]!) / 4,
  );

  const mean = (over: number) => {
    const loud = blocks.filter((power) => power > over);
    return loud.length ? loud.reduce((sum, power) => sum + power, 0) / loud.length : 0;
  };
  const level = (power: number) => -0.691 + 10 * Math.log10(power);
  // The inner mean skips blocks below about -70 LUFS; a tenth of it, 10 dB lower, is the gate for
  // the final mean. Silence gives -Infinity.
  return level(mean(mean(10 ** -7) / 10));
}
