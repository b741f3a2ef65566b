import { Filter, clamp, filter, rate, samples, type Stereo } from "./sound";

/** An effect on a part before it is mixed. `beat` is in seconds, `kicks` are those of the drums. */
export type Effect = (sound: Stereo, song: { beat: number; kicks: number[] }) => void;

const sides = (sound: Stereo) => [sound.left, sound.right];

/** Reads with a fractional delay. */
function delayed(sound: Float32Array, at: number, delay: number) {
  const position = at - delay;
  const whole = Math.floor(position);
  if (whole < 0) return 0;
  return sound[whole]! + (sound[whole + 1]! - sound[whole]!) * (position - whole);
}

/** Chorus: two slowly modulated copies, one at each side. */
export const ensemble =
  (depth = 0.5, hertz = 0.6): Effect =>
  (sound) => {
    sides(sound).forEach((side, s) => {
      const dry = side.slice();
      for (let i = 0; i < side.length; i++) {
        const sway = Math.sin((2 * Math.PI * hertz * i) / rate + s * 1.9);
        const counter = Math.sin((2 * Math.PI * hertz * 0.63 * i) / rate + s * 2.7 + 1);
        side[i] = dry[i]! * (1 - depth * 0.3) + depth * 0.55 * (delayed(dry, i, 560 + 130 * sway) + delayed(dry, i, 910 + 160 * counter));
      }
    });
  };

/** Auto-pan: moves a sound from side to side, as the speakers of an electric piano do. */
export const sway =
  (depth = 0.35, hertz = 4.6): Effect =>
  (sound) => {
    sides(sound).forEach((side, s) => {
      for (let i = 0; i < side.length; i++) side[i]! *= 1 - depth * (0.5 + 0.5 * Math.sin((2 * Math.PI * hertz * i) / rate + s * Math.PI));
    });
  };

/** Ping-pong delay: echoes that grow darker, `beats` apart. */
export const echo =
  (beats = 0.75, feedback = 0.4, mix = 0.3): Effect =>
  (sound, { beat }) => {
    const gap = samples(beats * beat);
    const lines = [new Float32Array(gap), new Float32Array(gap)] as const;
    const dark = [new Filter(2800), new Filter(2800)] as const;
    for (let i = 0; i < sound.left.length; i++) {
      const place = i % gap;
      const [left, right] = [lines[0][place]!, lines[1][place]!];
      lines[0][place] = dark[0].run((sound.left[i]! + sound.right[i]!) * 0.5 + right * feedback);
      lines[1][place] = dark[1].run(left * (feedback + 0.25));
      sound.left[i]! += left * mix;
      sound.right[i]! += right * mix;
    }
  };

/** A filter sweep between two frequencies, with a period of `beats`. */
export const sweep =
  (from: number, to: number, beats: number): Effect =>
  (sound, { beat }) => {
    for (const side of sides(sound)) {
      const pass = new Filter(from, 0.9);
      for (let i = 0; i < side.length; i++) {
        if (i % 64 === 0) {
          const share = 0.5 - 0.5 * Math.cos((2 * Math.PI * i) / (beats * beat * rate));
          pass.tune(from * (to / from) ** share);
        }
        side[i] = pass.run(side[i]!);
      }
    }
  };

/** A driven guitar amplifier and its cabinet, oversampled four times against aliasing. */
export const amplifier =
  (drive: number, tone = 4200): Effect =>
  (sound) => {
    for (const side of sides(sound)) {
      // Overtones go in stronger than low notes, which would only turn to mud.
      const edge = filter(side.slice(), "high", 800);
      filter(side, "high", 90);
      for (let i = 0; i < side.length; i++) side[i]! += edge[i]! * 1.8;
      filter(side, "low", 6500);
      const peak = side.reduce((most, value) => Math.max(most, Math.abs(value)), 1e-6);
      const cabinet = [new Filter(tone / 4, 0.9), new Filter(tone / 3, 0.6)];
      const box = new Filter(120, 0.8);
      const cone = new Filter(2500, 0.9);
      let last = 0;
      for (let i = 0; i < side.length; i++) {
        const next = side[i]! / peak;
        let out = 0;
        for (let step = 1; step <= 4; step++) {
          const input = (last + ((next - last) * step) / 4) * drive;
          const bent = Math.tanh(input + 0.12) - 0.1194;
          out = cabinet.reduce((value, pass) => pass.run(value), bent);
        }
        last = next;
        box.run(out);
        cone.run(box.high);
        side[i] = box.high + cone.band * 1.7;
      }
    }
  };

/** Side-chain ducking: the sound dips at each kick and swells back. */
export const duck =
  (depth = 0.7, recovery = 0.28): Effect =>
  (sound, { kicks }) => {
    const length = samples(recovery);
    for (const kick of kicks) {
      const from = samples(kick);
      for (let i = 0; i < length && from + i < sound.left.length; i++) {
        const rise = i / length;
        const gain = 1 - depth * (1 - rise * rise * (3 - 2 * rise)) * clamp(i / 200, 0, 1);
        sound.left[from + i]! *= gain;
        sound.right[from + i]! *= gain;
      }
    }
  };

/** The unsteady speed and dull top of an old cassette. */
export const tape: Effect = (sound) => {
  for (const side of sides(sound)) {
    const dry = side.slice();
    for (let i = 0; i < side.length; i++) {
      const wow = 70 * Math.sin((2 * Math.PI * 0.55 * i) / rate) + 9 * Math.sin((2 * Math.PI * 5.3 * i) / rate);
      side[i] = delayed(dry, i, 90 + wow);
    }
    filter(side, "low", 5200, 0.6);
  }
};
