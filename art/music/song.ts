import { randomFrom, type Random } from "../pictures/random";
import type { Effect } from "./effects";
import { kick } from "./instruments/drums";
import { fit, melody, syllables } from "./notation";
import type { Room } from "./reverb";
import { chord, degree, pitchClass, voicing, type Chord } from "./theory";
import type { Played, Instrument } from "./instruments/types";

export interface LyricLine {
  time: number;
  endTime: number;
  lineLyric: string;
}

export interface Piece {
  slug: string;
  titleEn: string;
  titleZh: string;
  /** A value of the server's dictionary of styles, and one of its moods. */
  style: string;
  mood: string;
  /** Beats a minute, and beats a bar. */
  tempo: number;
  meter: number;
  /** The note that melodies call "1", such as "D5" or "Bb4". */
  key: string;
  room: Room;
  /** How loud the finished song is, in LUFS. */
  loudness: number;
  /** How much stronger its upper half sounds than it was played: 0 leaves it, 1 doubles it. */
  bright: number;
  /** Where the off-beats fall: 0.5 is straight, 0.66 swings. `unit` is the length in beats of what is swung. */
  swing?: { unit: number; at: number };
  compose(song: Song): void;
}

export interface Mix {
  /** Loudness against the other parts, in LUFS. */
  level: number;
  /** -1 is left, 1 is right. */
  pan?: number;
  reverb?: number;
  effects?: Effect[];
}

/** A stretch of bars with their chords; parts are written into it. */
export interface Section {
  start: number;
  beats: number;
  chords: { at: number; beats: number; chord: Chord }[];
}

function midi(name: string): number {
  return pitchClass(name) + 12 * (Number(name.at(-1)) + 1);
}

export class Song {
  readonly parts: Part[] = [];
  readonly lyrics: LyricLine[] = [];
  readonly random: Random;
  /** Seconds at which the kick drum sounds. */
  readonly kicks: number[] = [];
  /** Semitones by which everything written from now on is higher. */
  lift = 0;
  /** The second at which each beat starts. */
  private readonly clock = [0.15];

  constructor(readonly piece: Piece) {
    this.random = randomFrom(piece.slug);
    piece.compose(this);
    this.lyrics.sort((a, b) => a.time - b.time);
  }

  get beat() {
    return 60 / this.piece.tempo;
  }

  part(instrument: Instrument, mix: Mix): Part {
    const part = new Part(this, instrument, mix);
    this.parts.push(part);
    return part;
  }

  /** Adds bars: "C | Am F | %" where % repeats a bar. `slowing` is the share of the tempo that is left at the end. */
  section(bars: string, slowing = 1): Section {
    const { meter } = this.piece;
    const start = this.clock.length - 1;
    const chords: Section["chords"] = [];
    let before: string[] = [];
    const written = bars.split("|");
    written.forEach((bar, b) => {
      const names = bar.trim() === "%" ? before : bar.trim().split(/\s+/);
      names.forEach((name, i) => {
        const beats = meter / names.length;
        chords.push({ at: start + b * meter + i * beats, beats, chord: chord(name) });
      });
      before = names;
    });
    const beats = written.length * meter;
    for (let i = 0; i < beats; i++) this.clock.push(this.clock.at(-1)! + this.beat / (1 + ((slowing - 1) * i) / beats));
    return { start, beats, chords };
  }

  /** Seconds from the start of the recording. */
  time(at: number): number {
    const { unit, at: late } = this.piece.swing ?? { unit: 1, at: 0.5 };
    const whole = Math.floor(at / unit + 1e-6);
    const within = Math.max(0, at / unit - whole);
    const swung = (whole + (within < 0.5 ? within * 2 * late : late + (within - 0.5) * 2 * (1 - late))) * unit;
    const last = this.clock.length - 1;
    const beat = Math.min(last - 1, Math.floor(swung));
    return this.clock[beat]! + (swung - beat) * (this.clock[beat + 1]! - this.clock[beat]!);
  }
}

interface Manner {
  /** How hard, up to 1. */
  touch?: number;
  /** Octaves up or down. */
  octave?: number;
  /** The first bar of the section that is played, and the first that isn't any more. */
  from?: number;
  until?: number;
  /** Beats that a picked note goes on sounding, as far as its chord allows. */
  ring?: number;
  /** Seconds from one string of a chord to the next; every other stroke goes upwards. */
  strum?: number;
}

export class Part {
  readonly notes: Played[] = [];
  private hand?: number[];

  constructor(
    private readonly song: Song,
    readonly instrument: Instrument,
    readonly mix: Mix,
  ) {}

  /** One note or stroke; `loose` is the random timing offset, in seconds. */
  play(at: number, beats: number, key: number, velocity: number, loose = 0.006) {
    const { song } = this;
    const start = song.time(at);
    const miss = (song.random() + song.random() - 1) * loose;
    this.notes.push({
      at: Math.max(0, start + miss),
      seconds: song.time(at + beats) - start,
      key,
      velocity: Math.min(1, velocity * song.random.between(0.92, 1.06)),
    });
  }

  /** A melody in numbered notation; see `notation.ts`. */
  melody(section: Section, text: string, { touch = 0.75, octave = 0 }: Manner = {}) {
    for (const phrase of melody(text, this.song.piece.meter)) this.phrase(section, phrase, touch, octave);
  }

  /** A melody whose phrases carry the lines of a text, and put them into the song's lyrics. */
  sing(section: Section, text: string, lines: string[], { touch = 0.8, octave = 0 }: Manner = {}) {
    const { song } = this;
    const phrases = melody(text, song.piece.meter);
    if (phrases.length !== lines.length) throw new Error(`${phrases.length} phrases for ${lines.length} lines: ${lines[0]}`);
    lines.forEach((lineLyric, i) => {
      const phrase = fit(phrases[i]!, syllables(lineLyric));
      this.phrase(section, phrase, touch, octave);
      const last = phrase.at(-1)!;
      const seconds = (at: number) => Math.round(song.time(section.start + at) * 100) / 100;
      song.lyrics.push({ time: seconds(phrase[0]!.at), endTime: seconds(last.at + last.beats), lineLyric });
    });
  }

  private phrase(section: Section, phrase: ReturnType<typeof fit>, touch: number, octave: number) {
    const base = midi(this.song.piece.key) + this.song.lift + 12 * octave;
    phrase.forEach(({ step, at, beats }, i) => {
      const arch = 0.86 + 0.14 * Math.sin((Math.PI * (i + 1)) / (phrase.length + 1));
      const accent = at % this.song.piece.meter === 0 ? 1.06 : 1;
      this.play(section.start + at, beats * 0.97, base + step!, touch * arch * accent, 0.01);
    });
  }

  /**
   * Chord tones one after the other, the pattern once a bar: "1 5 8 10 8 5". "." rests, "-" holds,
   * and tones joined by "+" sound together. `floor` is the lowest key that a root may take.
   */
  pick(section: Section, pattern: string, floor: number, manner: Manner = {}) {
    const { touch = 0.6, ring = 0 } = manner;
    const steps = pattern.trim().split(/\s+/);
    this.steps(section, steps, manner, (step, { at, beats, chord, left }, i) => {
      const accent = i === 0 ? 1.1 : i % 2 ? 0.88 : 1;
      for (const tone of step.split("+")) {
        const number = Number(tone);
        const root = (number === 1 ? chord.bass : chord.root) + this.song.lift;
        this.play(at, Math.max(beats, Math.min(left, ring)), above(floor, root) + degree(chord, number), touch * accent);
      }
    });
  }

  /** Whole chords in a rhythm that repeats every bar: "x-.x-.x-". x strikes, X harder, o softer, - holds, . rests. */
  comp(section: Section, rhythm: string, floor: number, manner: Manner = {}) {
    const { touch = 0.6, strum = 0.004 } = manner;
    let strokes = 0;
    this.steps(section, [...rhythm], manner, (mark, { at, beats, chord }) => {
      const hand = this.lay(chord, floor);
      if (strum > 0.008 && strokes++ % 2) hand.reverse();
      this.strike(at, beats, hand, touch * strengths[mark]!, strum);
    });
  }

  /** Every chord for as long as it lasts. */
  hold(section: Section, floor: number, { touch = 0.6, strum = 0 }: Manner = {}) {
    for (const { at, beats, chord } of section.chords) this.strike(at, beats, this.lay(chord, floor), touch, strum);
  }

  /** The chord's tones, voiced near the previous chord. */
  private lay(chord: Chord, floor: number) {
    this.hand = voicing({ ...chord, root: (chord.root + this.song.lift + 12) % 12 }, floor, this.hand);
    return [...this.hand];
  }

  private strike(at: number, beats: number, hand: number[], velocity: number, strum: number) {
    hand.forEach((key, string) => {
      this.play(at, beats, key, velocity, 0.004);
      this.notes.at(-1)!.at += string * strum;
    });
  }

  private steps(
    section: Section,
    steps: string[],
    { from = 0, until = Infinity }: Manner,
    act: (step: string, now: { at: number; beats: number; left: number; chord: Chord }, i: number) => void,
  ) {
    const { meter } = this.song.piece;
    const length = meter / steps.length;
    for (let bar = from; bar < Math.min(until, section.beats / meter); bar++) {
      steps.forEach((step, i) => {
        if (step === "." || step === "-") return;
        const at = section.start + bar * meter + i * length;
        const now = section.chords.findLast((entry) => entry.at <= at + 1e-6)!;
        let held = 1;
        while (steps[i + held] === "-") held++;
        act(step, { at, beats: held * length, left: now.at + now.beats - at, chord: now.chord }, i);
      });
    }
  }

  /** Drum strokes, the pattern once a bar: x strikes, X accents, o is a ghost note, "." rests. */
  beat(section: Section, drum: number, pattern: string, manner: Manner = {}) {
    const { touch = 0.8 } = manner;
    this.steps(section, [...pattern], manner, (mark, { at, beats }) => {
      this.play(at, beats, drum, touch * strengths[mark]!, 0.003);
      if (drum === kick) this.song.kicks.push(this.notes.at(-1)!.at);
    });
  }
}

const strengths: Record<string, number> = { x: 1, X: 1.25, o: 0.45 };

/** The lowest key at or above `floor` with this pitch. */
const above = (floor: number, pitch: number) => floor + ((((pitch - floor) % 12) + 12) % 12);
