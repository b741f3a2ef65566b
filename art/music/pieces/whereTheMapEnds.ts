/*
 * Writes an orchestral song that rises from a cello introduction through two verses and two
 * choruses to a thin ending. Two helpers set the scale: soft gives harp and pad, and grand calls
 * soft before adding strings, brass and drums. Verses use one eight-bar chord row and choruses
 * another, while a four-bar climb links the first pair. Voices and solo lines are then placed on
 * top of the section just accompanied.
 */
import { crash, lowTom, rockKit, kick, highTom } from "../instruments/drums";
import { celesta, piano } from "../instruments/keys";
import { harp } from "../instruments/strings";
import { cello, man, violin, woman } from "../instruments/sustained";
import { brassSynth, strings, warmPad } from "../instruments/synth";
import type { Piece, Section } from "../song";

/**
 * Dotted notes last 1.5 beats, so the opening bar is 1.5 + 0.5 + 1 + 1 = 4. Its phrase carries
 * seven notes for the seven syllables of the first line.
 */
const verse = `
  6. 6_ 1' 7 | 6. 5_ 6- / | 5. 5_ 6 5 | 3. 2_ 2- / |
  6. 6_ 1' 2' | 3'. 2'_ 1'- / | 2'. 1'_ 6 4 | 3. 2_ 3-`;
const chorus = `
  3'. 2'_ 1'- | 2'. 1'_ 7- / | 1' 1'_ 1'_ 2' 1'_ 1'_ | 7-- 0 / |
  3'. 2'_ 1'- | 2'. 1'_ 7- / | 2' 2'_ 1'_ 7 6_ 5_ | 6-- 0`;
const call = "6,- 3- | 2 1 7,- | 6,- 1 4 | 3---";

export const whereTheMapEnds: Piece = {
  slug: "where-the-map-ends",
  titleEn: "Where the Map Ends",
  titleZh: "地图之外",
  style: "film_soundtrack",
  mood: "healing",
  tempo: 94,
  meter: 4,
  key: "B3",
  room: { fade: 3.2, size: 1.1, dark: 4600 },
  loudness: -17,
  bright: 0.6,
  compose(song) {
    const voice = song.part(woman, { level: -16, reverb: 0.4 });
    const choir = song.part(man, { level: -22, reverb: 0.6 });
    const low = song.part(cello, { level: -18, pan: 0.2, reverb: 0.4 });
    const high = song.part(violin, { level: -21, pan: -0.3, reverb: 0.45 });
    const hall = song.part(strings, { level: -21, reverb: 0.4 });
    const horns = song.part(brassSynth, { level: -22, pan: 0.15, reverb: 0.45 });
    const plucked = song.part(harp, { level: -23, pan: -0.25, reverb: 0.35 });
    const stars = song.part(celesta, { level: -26, pan: 0.3, reverb: 0.5 });
    const keys = song.part(piano({ felt: 0.5 }), { level: -22, reverb: 0.35 });
    const ground = song.part(warmPad, { level: -25, reverb: 0.3 });
    const drums = song.part(rockKit, { level: -20, reverb: 0.45 });

    // These two rows are both eight bars long, matching the verse and chorus melodies laid over
    // them. The seventh bar of the second row holds two chords, C#m and F#, so they share its four
    // beats.
    const valley = "G#m | E | B | F# | G#m | E | C#m | D#";
    const ridge = "E | F# | G#m | D#m | E | F# | C#m F# | G#m";
    const soft = (section: Section) => {
      plucked.pick(section, "1 5 8 10 12 10 8 5", 42, { touch: 0.45, ring: 3 });
      ground.hold(section, 49, { touch: 0.5 });
    };
    const grand = (section: Section) => {
      // Harp and pad carry on under the full texture, so a change to soft also changes the
      // choruses.
      soft(section);
      hall.comp(section, "xxxxxxxx", 56, { touch: 0.6 });
      horns.hold(section, 52, { touch: 0.65 });
      drums.beat(section, kick, "x.....x.", { touch: 0.8 });
      // Hits on steps 0, 3 and 6 of 8 form a 3 + 3 + 2 rhythm; the kick joins the first and last
      // of them.
      drums.beat(section, lowTom, "x..x..x.", { touch: 0.75 });
      drums.beat(section, highTom, "......xx", { touch: 0.5 });
      drums.play(section.start, 1, crash, 0.7);
    };

    const dawn = song.section("G#m | E | C#m | D#");
    ground.hold(dawn, 49, { touch: 0.5 });
    keys.pick(dawn, "8 . 12 . 10 . 12 .", 56, { touch: 0.4, ring: 2 });
    low.melody(dawn, call, { touch: 0.7 });

    const first = song.section(valley);
    soft(first);
    voice.sing(
      first,
      verse,
      ["Where the map ends, I begin", "past the inked-in mountain line", "Wind has signed no treaties here", "Every unnamed star is mine"],
      { touch: 0.62 },
    );

    const climb = song.section("G#m | E | C#m | D#");
    soft(climb);
    hall.comp(climb, "xxxxxxxx", 56, { touch: 0.5 });
    high.melody(climb, "6- 3'- | 2' 1' 7- | 6- 1' 4' | 3'---", { touch: 0.75, octave: 1 });
    // Toms wait until the third of four bars, building towards the chorus that follows.
    drums.beat(climb, lowTom, "x..x..x.", { touch: 0.6, from: 2 });

    const refrain = ["Carry me, carry me", "over the edge of the known", "Carry me, carry me", "All that is lost is on loan"];
    const open = song.section(ridge);
    grand(open);
    voice.sing(open, chorus, refrain, { touch: 0.9 });
    // The long notes follow the chords: 4, 5 and 6 are the roots of E, F# and G#m, and the 5 in
    // the fourth bar is the third of D#m.
    choir.melody(open, "4--- | 5--- | 6--- | 5--- | 4--- | 5--- | 6- 5- | 6---", { touch: 0.7 });

    const second = song.section(valley);
    soft(second);
    hall.hold(second, 56, { touch: 0.4 });
    voice.sing(
      second,
      verse,
      ["Lay the compass in the grass", "Let the needle dream of home", "I have carried you this far", "You were never quite alone"],
      { touch: 0.7 },
    );
    // Only the second half of a bar has notes, at steps 4, 6 and 7, above the sustained strings.
    stars.pick(second, ". . . . 15 . 17 19", 56, { touch: 0.4 });

    const last = song.section(ridge);
    grand(last);
    voice.sing(last, chorus, refrain, { touch: 0.95 });
    choir.melody(last, "4--- | 5--- | 6--- | 5--- | 4--- | 5--- | 6- 5- | 6---", { touch: 0.8 });
    // For six bars the violin holds the fifth of the chord, such as 1' (B) over E and 2' (C#) over
    // F#, which adds height without doubling the choir's notes.
    high.melody(last, "1'--- | 2'--- | 3'--- | 7--- | 1'--- | 2'--- | 4'- 2'- | 1'---", { touch: 0.7, octave: 1 });

    const dusk = song.section("E | C#m | B | B", 0.7);
    // Accompaniment covers three of the four bars, so the last has only the held cello and celesta
    // notes.
    soft({ ...dusk, beats: 12 });
    // Starts like the introduction's cello line, but settles on 1 over the closing B chords
    // instead of ending on 3.
    low.melody(dusk, "6,- 3- | 2 1 6,- | 5,- 1- | 1---", { touch: 0.6 });
    stars.melody(dusk, "0- 1'_ 3'. | 0- 6_ 4'. | 0- 5_ 3'. | 1'---", { touch: 0.35, octave: 1 });
  },
};
