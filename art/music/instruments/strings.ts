/*
 * Synthesises plucked strings by adding up decaying overtones, then the scratch of the pick and
 * the ring of the body. `plucked` binds a `PluckedString` to `pluck` and lets `struck` cache and
 * place the notes; `guzheng` calls `pluck` itself, because it bends the finished string with
 * `warp` before handing it over.
 */
import { filter, ring, samples, shape, warp } from "../sound";
import { struck, type Tone } from "./note";

interface PluckedString {
  /** Seconds that the E below middle C rings. */
  fade: number;
  /** How soon high overtones die, and up to where the stroke reaches. */
  damping: number;
  bright: number;
  /** Where on the string the finger or pick sits, as a share of its length. */
  place: number;
  /** The body's resonances: frequency and strength. */
  body?: readonly (readonly [hertz: number, gain: number])[];
  /** Noise of the nail or pick. */
  pick?: number;
  release?: number;
}

function pluck(tone: Tone, { fade, damping, bright, place, body = [], pick = 0, release = 0.12 }: PluckedString): Float32Array {
  const { key, hertz, seconds, velocity, random } = tone;
  const out = new Float32Array(samples(seconds + release));
  // `fade` holds at key 52 and halves every 24 keys up: 3.4 s there becomes 1.7 s at key 76.
  const life = fade * 2 ** ((52 - key) / 24);
  const reach = bright * (0.45 + 0.8 * velocity);
  const spot = place * random.between(0.9, 1.12);
  for (let n = 1; n <= 48; n++) {
    const pitch = hertz * n * (1 + 0.00003 * n * n);
    if (pitch > 11000) break;
    // The sum starts at 1, so a string without a body passes unchanged; each resonance adds its
    // gain at its centre and half of that 20% away.
    const resonance = body.reduce((sum, [at, gain]) => sum + gain / (1 + ((pitch - at) / (at * 0.2)) ** 2), 1);
    const gain = (Math.sin(n * Math.PI * spot) / n) * Math.exp(-pitch / reach) * resonance;
    // Decay rates add, not times, so the faster loss rules. With a life of 3.4 s and damping 0.75,
    // an overtone at 1000 Hz gets 1 / (0.294 + 0.75) = 0.96 s.
    const t60 = 1 / (1 / life + (pitch / 1000) ** 1.5 * damping);
    // A strong, short ring and a weaker, longer one slightly sharp of it give a quick first decay
    // and a slowly beating rest.
    ring(out, pitch, gain * 0.8, t60 * 0.7, 0.2);
    ring(out, pitch * 1.0004, gain * 0.3, t60 * 1.3, 0.5);
  }
  if (pick) {
    const scratch = Float32Array.from({ length: samples(0.018) }, () => random() * 2 - 1);
    shape(filter(filter(scratch, "low", 4200), "high", 900), 0.002, 0.004);
    for (let i = 0; i < scratch.length; i++) out[i]! += scratch[i]! * pick;
    for (const [at, gain] of body) ring(out, at, gain * pick * 0.5, 0.12);
  }
  const loud = velocity ** 1.3 * 0.6;
  for (let i = 0; i < out.length; i++) out[i]! *= loud;
  return shape(out, 0.001, seconds);
}

const plucked = (string: PluckedString, spread = 0.15) => struck((tone) => pluck(tone, string), spread);

const wood = [
  [104, 0.9],
  [205, 0.7],
  [410, 0.35],
] as const;

export const nylonGuitar = plucked({ fade: 3.4, damping: 0.75, bright: 1900, place: 0.22, body: wood, pick: 0.025 });
export const steelGuitar = plucked({ fade: 5, damping: 0.28, bright: 3600, place: 0.17, body: wood, pick: 0.05 });
export const electricGuitar = plucked({ fade: 7, damping: 0.3, bright: 3000, place: 0.24, pick: 0.03, release: 0.08 });
export const harp = plucked({ fade: 4.5, damping: 0.5, bright: 2300, place: 0.42, pick: 0.01, release: 0.8 }, 0.5);
export const ukulele = plucked({
  fade: 1.4,
  damping: 0.6,
  bright: 2400,
  place: 0.25,
  body: [
    [330, 0.8],
    [520, 0.4],
  ],
  pick: 0.03,
});
export const fingerBass = plucked({ fade: 4, damping: 1.1, bright: 900, place: 0.24, pick: 0.02, release: 0.07 }, 0);
export const uprightBass = plucked(
  {
    fade: 1.7,
    damping: 2.2,
    bright: 620,
    place: 0.3,
    body: [
      [98, 0.6],
      [190, 0.3],
    ],
    pick: 0.035,
    release: 0.1,
  },
  0,
);

/** A zither with steel strings: the left hand presses the string behind its bridge, so the tone settles and sways. */
export const guzheng = struck((tone) => {
  // The extra 0.6 s lets the string ring on past the written note.
  const string = pluck(
    { ...tone, seconds: tone.seconds + 0.6 },
    {
      fade: 5,
      damping: 0.22,
      bright: 4200,
      place: 0.11,
      body: [
        [240, 0.5],
        [520, 0.3],
      ],
      pick: 0.07,
      release: 0.6,
    },
  );
  const sways = tone.seconds > 0.45;
  return warp(string, (t) => {
    // Starts 0.6% flat, about 10 cents, and is nearly in tune after 0.1 s.
    const settle = 1 - 0.006 * Math.exp(-t * 30);
    // The sway sets in at 0.22 s and is full at about 0.55 s; notes of 0.45 s or less get none.
    const depth = sways ? Math.min(1, Math.max(0, t - 0.22) * 3) * 0.006 : 0;
    return settle + depth * Math.sin(2 * Math.PI * 5.1 * t);
  });
}, 0.3);
