/*
 * Describes a bright pop song in D that alternates light verses with full choruses. One inner
 * helper supplies drums and bass, and the verse, chorus and build-up helpers all start from it and
 * add their own colours. Tunes are shared strings, so both verses, build-ups and choruses differ
 * in words or strength but not in notes. The ending combines the instrumental hook with the last
 * line of the chorus.
 */
import { duck, echo, ensemble } from "../effects";
import { clap, closedHat, crash, kick, machineKit, snare, tambourine } from "../instruments/drums";
import { squareLead, woman } from "../instruments/sustained";
import { brassSynth, pluckSynth, roundBass, superSaw } from "../instruments/synth";
import type { Piece, Section } from "../song";

/**
 * Starts with a half-beat pickup, and each following line takes its own pickup from the end of the
 * bar before, after the `/`. So "We" comes ahead of the beat and "cut" lands on it, eight
 * syllables to a line.
 */
const verse = `3_ |
  5. 3_ 5 3 | 6_ 5_ 3- 0_ / 3_ | 6. 5_ 6 5 | 3_ 2_ 2- 0_ / 3_ |
  5. 3_ 5 6 | 1'_ 6_ 6- 0_ / 3_ | 6. 6_ 5 3 | 2_ 3_ 5- 0`;
const rise = "4_ 4_ 6_ 6_ 1' 1' | 2'-- 0 / | 1' 7 6 7 | 2'-- 0";
const chorus = `
  1' 1'_ 7_ 1'_ 2'_ 1' | 5-- 0 / | 6 6_ 5_ 6_ 1'_ 7 | 6-- 0 / |
  1' 1'_ 7_ 1'_ 2'_ 3' | 2'-- 0 / | 1' 1'_ 7_ 6_ 5_ 7 | 1'-- 0`;
/**
 * Follows the chords of `room`: the third bar moves from 5 to 4, the root of G, and the fourth
 * spells out A with 5, 7 and 2. It would clash over other chords.
 */
const hook = "0_ 5_ 1'_ 5_ 2'_ 1'_ 5 | 0_ 5_ 1'_ 5_ 3'_ 2'_ 1' | 0_ 4_ 1'_ 4_ 2'_ 1'_ 6 | 0_ 5_ 7_ 2'_ 5'- ";

export const paperSatellites: Piece = {
  slug: "paper-satellites",
  titleEn: "Paper Satellites",
  titleZh: "纸卫星",
  style: "pop",
  mood: "joyful",
  tempo: 124,
  meter: 4,
  key: "D4",
  room: { fade: 1.4, size: 0.6, dark: 6000 },
  loudness: -14.5,
  bright: 0.8,
  compose(song) {
    const voice = song.part(woman, { level: -15, reverb: 0.24, effects: [ensemble(0.35)] });
    const lead = song.part(squareLead, { level: -21, pan: 0.2, reverb: 0.25, effects: [echo(0.5, 0.35, 0.25)] });
    const chords = song.part(brassSynth, { level: -20, reverb: 0.15, effects: [ensemble(0.5), duck(0.3)] });
    const wall = song.part(superSaw, { level: -21, reverb: 0.2, effects: [duck(0.45)] });
    const blips = song.part(pluckSynth, { level: -24, pan: -0.25, reverb: 0.2, effects: [echo(0.75, 0.3, 0.3)] });
    const bass = song.part(roundBass, { level: -20, reverb: 0 });
    const drums = song.part(machineKit, { level: -17, reverb: 0.08 });

    // Bass and basic drums live here because verse, build-up and chorus share them; a change is
    // heard in nearly the whole song.
    const beat = (section: Section) => {
      drums.beat(section, kick, "x.....x.x.......");
      drums.beat(section, snare, "....x.......x...");
      drums.beat(section, closedHat, "x.x.x.x.x.x.x.xo", { touch: 0.5 });
      bass.pick(section, "1 1 8 1 1 8 1 8", 33, { touch: 0.75 });
    };
    const light = (section: Section) => {
      beat(section);
      blips.pick(section, "8 10 12 15 12 10 8 12", 50, { touch: 0.5 });
    };
    const bright = (section: Section) => {
      beat(section);
      // The clap falls on the same steps as the snare, thickening those two strokes rather than
      // adding new ones.
      drums.beat(section, clap, "....x.......x...", { touch: 0.7 });
      drums.beat(section, tambourine, "..x...x...x...x.", { touch: 0.5 });
      drums.play(section.start, 1, crash, 0.7);
      chords.comp(section, "x--x--x-", 57, { touch: 0.6 });
      wall.hold(section, 57, { touch: 0.5 });
    };
    const room = "D | Bm | G | A";
    const sky = "D | A | Bm | G | D | A | G A | D";

    const intro = song.section(room);
    light(intro);
    lead.melody(intro, hook, { touch: 0.6, octave: 1 });

    const first = song.section(`${room} | ${room}`);
    light(first);
    voice.sing(first, verse, [
      "We cut the stars from magazines",
      "and taped them up above your bed",
      "You said the dark was just a screen",
      "for movies running in our heads",
    ]);
    // Creates its own section, so calling it places the four-bar build-up at that point. It has to
    // come right before the chorus section is requested.
    const climb = (lines: string[]) => {
      const section = song.section("G | A | Bm | A");
      beat(section);
      wall.comp(section, "xxxxxxxx", 57, { touch: 0.5 });
      voice.sing(section, rise, lines, { touch: 0.85 });
    };
    const refrain = [
      "We are paper satellites",
      "folded out of Friday nights",
      "Spin me round above the town",
      "Leave on all the kitchen lights",
    ];
    climb(["Turn the volume up, up, up", "till the ceiling lifts"]);
    const open = song.section(sky);
    bright(open);
    voice.sing(open, chorus, refrain, { touch: 0.92 });

    const second = song.section(`${room} | ${room}`);
    light(second);
    voice.sing(second, verse, [
      "Your brother's cardboard, silver tape",
      "a radio from Grandpa's time",
      "We built a rocket out of rain",
      "and launched it off the washing line",
    ]);
    climb(["Turn the volume up, up, up", "till the roof forgets"]);
    const last = song.section(sky);
    bright(last);
    voice.sing(last, chorus, refrain, { touch: 0.95 });

    const end = song.section(`${room} | G A | D`, 0.9);
    // Six bars make 24 beats, but the copy states 20, the five bars before the final D. `end`
    // itself keeps its full length for the lead, the voice and the held chord.
    bright({ ...end, beats: 20 });
    lead.melody(end, `${hook} | 0--- | 1'---`, { touch: 0.6, octave: 1 });
    // Four bars of rest let the hook play first. Then the chorus's closing phrase returns over the
    // same G A and D that it had there, seven notes for seven syllables.
    voice.sing(end, "0--- | 0--- | 0--- | 0--- | 1' 1'_ 7_ 6_ 5_ 7 | 1'---", ["Leave on all the kitchen lights"], { touch: 0.9 });
    wall.hold({ ...end, chords: end.chords.slice(-1) }, 57, { touch: 0.5 });
  },
};
