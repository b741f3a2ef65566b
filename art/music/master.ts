/*
 * Turns a raw mix into a finished track. `master` filters and brightens it, sets its loudness,
 * compresses, sets the loudness again, limits the peaks and trims the end. The steps change the
 * mix in place up to the trim, which returns new arrays, so the caller's mix is altered.
 */
import { loudness } from "./loudness";
import { add, clamp, decibels, filter, rate, samples, scale, type Stereo } from "./sound";

/** A compressor, linked across both channels. */
function compress(sound: Stereo, threshold: number, ratio: number) {
  const rise = Math.exp(-1 / (0.02 * rate));
  const fall = Math.exp(-1 / (0.25 * rate));
  let power = 0;
  for (let i = 0; i < sound.left.length; i++) {
    const now = (sound.left[i]! ** 2 + sound.right[i]! ** 2) / 2;
    const hold = now > power ? rise : fall;
    power = now + (power - now) * hold;
    const over = 10 * Math.log10(power + 1e-12) - threshold;
    if (over > 0) {
      // With a ratio of 1.8, a level 9 dB over the threshold is turned down by 4 dB. Both channels
      // get the same gain, so the stereo image doesn't shift.
      const gain = decibels(-over * (1 - 1 / ratio));
      sound.left[i]! *= gain;
      sound.right[i]! *= gain;
    }
  }
}

/** A look-ahead limiter: no peak passes the ceiling. */
function limit(sound: Stereo, ceiling: number) {
  const ahead = samples(0.004);
  const length = sound.left.length;
  const needed = new Float32Array(length + ahead).fill(1);
  for (let i = 0; i < length; i++) {
    const peak = Math.max(Math.abs(sound.left[i]!), Math.abs(sound.right[i]!));
    if (peak > ceiling) needed[i] = ceiling / peak;
  }

  const lowest = new Float32Array(length + ahead);
  // Indices whose needed gains rise from head to end, so the head is the minimum of the last
  // `ahead` samples, found without searching the window again.
  const queue: number[] = [];
  let head = 0;
  for (let i = 0; i < needed.length; i++) {
    while (queue.length > head && needed[queue.at(-1)!]! >= needed[i]!) queue.pop();
    queue.push(i);
    if (queue[head]! <= i - ahead) head++;
    lowest[i] = needed[queue[head]!]!;
  }

  const recover = 1 - Math.exp(-1 / (0.08 * rate));
  let gain = 1;
  let sum = ahead;
  const recent = new Float32Array(ahead).fill(1);
  for (let i = 0; i < length + ahead; i++) {
    // Drops at once but recovers over about 80 ms; the running average below smooths the drop.
    gain = Math.min(lowest[i]!, gain + (1 - gain) * recover);
    sum += gain - recent[i % ahead]!;
    recent[i % ahead] = gain;
    // The output lags the gain by the window, so all gains averaged for a sample have already seen
    // its peak and none exceeds what it needs.
    const place = i - ahead + 1;
    if (place < 0 || place >= length) continue;
    sound.left[place] = clamp((sound.left[place]! * sum) / ahead, -ceiling, ceiling);
    sound.right[place] = clamp((sound.right[place]! * sum) / ahead, -ceiling, ceiling);
  }
}

/** Trims trailing silence and fades out. */
function trim(sound: Stereo, floor: number): Stereo {
  let end = sound.left.length;
  while (end > 0 && Math.abs(sound.left[end - 1]!) < floor && Math.abs(sound.right[end - 1]!) < floor) end--;
  const fade = Math.min(end, samples(1.5));
  const sides = [sound.left.slice(0, end), sound.right.slice(0, end)] as const;
  for (const side of sides) {
    for (let i = 0; i < fade; i++) side[end - 1 - i]! *= Math.sin(((Math.PI / 2) * i) / fade);
  }
  return { left: sides[0], right: sides[1] };
}

/** Brings a mix to its loudness (in LUFS) without a clipped peak. */
export function master(mix: Stereo, { loudness: target, bright }: { loudness: number; bright: number }): Stereo {
  // Measures afresh on each call, because compression changes the loudness.
  const level = () => scale(mix, decibels(target - loudness(mix)));
  for (const side of [mix.left, mix.right]) {
    filter(side, "high", 28);
    add(filter(side.slice(), "high", 1500, 0.5), side, 0, bright);
  }
  level();
  compress(mix, target + 1, 1.8);
  level();
  // Comes after the last change of level, since any later boost could lift peaks over the ceiling
  // again.
  limit(mix, decibels(-1.6));
  return trim(mix, decibels(-56));
}
