/** The sample rate, in Hz. */
export const rate = 44100;

export interface Stereo {
  left: Float32Array;
  right: Float32Array;
}

export const samples = (seconds: number) => Math.max(0, Math.round(seconds * rate));
export const silence = (length: number): Stereo => ({ left: new Float32Array(length), right: new Float32Array(length) });
export const decibels = (level: number) => 10 ** (level / 20);
export const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value));

/** Mixes a sound into a longer one at an offset. */
export function add(sound: Float32Array, out: Float32Array, at: number, gain = 1) {
  const end = Math.min(sound.length, out.length - at);
  for (let i = Math.max(0, -at); i < end; i++) out[at + i]! += sound[i]! * gain;
}

export function scale(sound: Stereo, gain: number) {
  for (const side of [sound.left, sound.right]) {
    for (let i = 0; i < side.length; i++) side[i]! *= gain;
  }
}

/** Adds a sine that fades by 60 dB in `fade` seconds: strings, bars and bells are sums of these. */
export function ring(out: Float32Array, hertz: number, gain: number, fade: number, phase = 0) {
  if (hertz > 15500 || Math.abs(gain) < 1e-5) return;
  const step = (2 * Math.PI * hertz) / rate;
  const loss = 10 ** (-3 / (fade * rate));
  const a = 2 * loss * Math.cos(step);
  const b = -loss * loss;
  let last = gain * Math.sin(phase);
  let before = (gain * Math.sin(phase - step)) / loss;
  const end = Math.min(out.length, samples(fade * 1.3));
  for (let i = 0; i < end; i++) {
    out[i]! += last;
    const next = a * last + b * before;
    before = last;
    last = next;
  }
}

/** Fades a note in over `attack` seconds and damps it from `release` on, down to nothing at its end. */
export function shape(sound: Float32Array, attack: number, release: number) {
  const rise = samples(attack);
  for (let i = 0; i < rise && i < sound.length; i++) sound[i]! *= 0.5 - 0.5 * Math.cos((Math.PI * i) / rise);
  const from = samples(release);
  const length = sound.length - from;
  for (let i = Math.max(0, from); i < sound.length; i++) {
    const left = 1 - (i - from) / length;
    sound[i]! *= left * left * left;
  }
  return sound;
}

/** Plays a sound back at a changing speed: vibrato, bends and worn tape. */
export function warp(sound: Float32Array, speedAt: (seconds: number) => number): Float32Array {
  const out = new Float32Array(sound.length);
  let position = 0;
  let speed = 1;
  for (let i = 0; i < out.length; i++) {
    if (i % 32 === 0) speed = speedAt(i / rate);
    const whole = Math.floor(position);
    if (whole + 2 >= sound.length) break;
    const f = position - whole;
    const [a, b, c, d] = [sound[Math.max(0, whole - 1)]!, sound[whole]!, sound[whole + 1]!, sound[whole + 2]!];
    out[i] = b + 0.5 * f * (c - a + f * (2 * a - 5 * b + 4 * c - d + f * (3 * (b - c) + d - a)));
    position += speed;
  }
  return out;
}

/** A two-pole filter whose cutoff may change while it runs; one pass gives the low, band and high part. */
export class Filter {
  low = 0;
  band = 0;
  high = 0;
  private first = 0;
  private second = 0;
  private g = 0;
  private k = 1;

  constructor(hertz: number, q = 0.707) {
    this.tune(hertz, q);
  }

  tune(hertz: number, q = 1 / this.k) {
    this.g = Math.tan((Math.PI * clamp(hertz, 10, rate * 0.45)) / rate);
    this.k = 1 / q;
  }

  run(input: number) {
    const { g, k } = this;
    this.high = (input - (g + k) * this.first - this.second) / (1 + g * (g + k));
    this.band = g * this.high + this.first;
    this.low = g * this.band + this.second;
    this.first = g * this.high + this.band;
    this.second = g * this.band + this.low;
    return this.low;
  }
}

export function filter(sound: Float32Array, part: "low" | "band" | "high", hertz: number, q?: number) {
  const pass = new Filter(hertz, q);
  for (let i = 0; i < sound.length; i++) {
    pass.run(sound[i]!);
    sound[i] = pass[part];
  }
  return sound;
}
