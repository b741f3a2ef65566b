/*
 * Describes a fast rock song in G with two distorted rhythm guitars, a lead guitar, bass, drums
 * and a singer. `compose` defines small helpers on two levels: some lay a playing style over a
 * given section, others request a section, pick a style and add the words. Because the latter
 * create their section when called, the order of the calls near the end is the form of the song.
 * Intro, solo and ending are written out directly.
 */
import { amplifier } from "../effects";
import { closedHat, crash, highTom, kick, lowTom, openHat, rockKit, snare } from "../instruments/drums";
import { electricGuitar, fingerBass } from "../instruments/strings";
import { man } from "../instruments/sustained";
import type { Piece, Section } from "../song";

/**
 * The opening half beat is a pickup, sung ahead of bar one: "They" falls on it and "told" on the
 * downbeat. Eight full bars follow, matching the eight chords of the section, so extra beats here
 * would push the words off the chords.
 */
const verse = `5_ |
  6_ 6_ 6_ 5_ 6_ 1'_ 6_ / 5_ | 6_ 5_ 3_ 2_ 3- | 0--- | 0-- 0_ / 5_ |
  6_ 6_ 6_ 5_ 6_ 1'_ 2'_ / 1'_ | 6_ 5_ 3_ 5_ 6- | 0--- | 0---`;
const rise = "1'_ 1'_ 6- 0 | 2'_ 2'_ 7- 0 / | 1' 1' 1'_ 7_ 6 | 2'-- 0";
/**
 * The last bar holds only 3.5 beats: 1 + 0.5 + 0.5 + 0.75 + 0.25 + 0.5. The missing half beat is
 * where `chorus` inserts the pickup to the repeat, so filling the bar up here would shift the
 * second half late.
 */
const half = "1' 7_ 1'_ 2' 1' / | 2' 1'_ 7_ 5_. 0= 0_ / 5_ | 6 5_ 6_ 1' 6_ / 6_ | 1' 7_ 6_ 1'_. 0= 0_";
const chorus = `5_ | ${half} / 5_ | ${half}`;
/**
 * Each bar circles the root of its chord: low 6 is E for the two Em bars, low 4 is C and low 5 is
 * D. Changing the chords of `storm` means changing this too.
 */
const riff = "6,_ 6,_ 1_ 6,_ 2_ 6,_ 3_ 2_ | 6,_ 6,_ 1_ 6,_ 5_ 3_ 2_ 1_ | 4,_ 4,_ 6,_ 4,_ 1_ 4,_ 2_ 1_ | 5,_ 5,_ 7,_ 5,_ 2_ 3_ 2_ 7,_";
const solo = `
  6'- 5'_ 6'_ 3'_ 5'_ | 3' 2'_ 3'_ 1'_ 2'_ 6 | 6_ 1'_ 4'_ 3'_ 1' 6 | 2'_ 3'_ 5'_ 3'_ 2'- |
  6' 1'' 6'_ 5'_ 3' | 5'_ 6'_ 5'_ 3'_ 2'_ 3'_ 5' | 6'_ 4'_ 1'_ 4'_ 6' 1'' | 7'_ 6'_ 5'_ 7'_ 2''-`;

export const loudAsTheWeather: Piece = {
  slug: "loud-as-the-weather",
  titleEn: "Loud as the Weather",
  titleZh: "和天气一样响",
  style: "rock",
  mood: "exciting",
  tempo: 148,
  meter: 4,
  key: "G3",
  room: { fade: 1.1, size: 0.5, dark: 5000 },
  loudness: -14,
  bright: 0.8,
  compose(song) {
    const voice = song.part(man, { level: -14.5, reverb: 0.18 });
    const left = song.part(electricGuitar, { level: -20, pan: -0.75, reverb: 0.08, effects: [amplifier(14)] });
    const right = song.part(electricGuitar, { level: -20, pan: 0.75, reverb: 0.08, effects: [amplifier(11, 3800)] });
    const lead = song.part(electricGuitar, { level: -17, pan: 0.1, reverb: 0.25, effects: [amplifier(18, 3600)] });
    const bass = song.part(fingerBass, { level: -19, reverb: 0, effects: [amplifier(1.6, 2200)] });
    const drums = song.part(rockKit, { level: -15.5, reverb: 0.12 });

    const guitars = (section: Section, pattern: string, touch: number) => {
      // Both sides play the same notes, panned far apart; their different amplifier settings keep
      // them from sounding identical.
      for (const side of [left, right]) side.pick(section, pattern, 40, { touch });
      bass.pick(section, "1 1 1 1 1 1 1 1", 28, { touch: 0.75 });
    };
    const tight = (section: Section) => {
      guitars(section, "1+5 1 1 1+5 1 1 1+5 1", 0.6);
      drums.beat(section, kick, "x..x....x.x.....");
      drums.beat(section, snare, "....x.......x...");
      drums.beat(section, closedHat, "x.x.x.x.x.x.x.x.", { touch: 0.55 });
    };
    const wide = (section: Section) => {
      guitars(section, "1+5+8 - - 1+5+8 - - 1+5+8 -", 0.85);
      drums.beat(section, kick, "x.....x.x.x.....");
      drums.beat(section, snare, "....X.......X...");
      drums.beat(section, openHat, "x...x...x...x...", { touch: 0.6 });
      drums.play(section.start, 1, crash, 0.85);
      // Marks the halfway point. A 32-beat section gets crashes at 0 and 16, while one of 16 beats
      // or fewer gets just the first, as the second would fall past its end.
      if (section.beats > 16) drums.play(section.start + 16, 1, crash, 0.7);
    };
    const storm = "Em | % | C | D";
    const open = "G | D | Em | C | G | D | Em | C";

    const intro = song.section(storm);
    for (const side of [left, right]) side.melody(intro, riff, { touch: 0.7 });
    drums.beat(intro, kick, "x...x...x...x...");
    drums.beat(intro, lowTom, "..x...x...x...xx", { touch: 0.6, from: 2 });

    const sing = (lines: string[]) => {
      const section = song.section(`${storm} | ${storm}`);
      tight(section);
      voice.sing(section, verse, lines);
    };
    const build = () => {
      const section = song.section("C | D | C | D");
      guitars(section, "1+5 1+5 1+5 1+5 1+5 1+5 1+5 1+5", 0.65);
      drums.beat(section, kick, "x...x...x...x...");
      drums.beat(section, snare, "x.x.x.x.x.x.x.x.", { touch: 0.5, until: 3 });
      // The last bar becomes a fill handed from drum to drum. Snare strokes thicken up to the
      // twelfth of sixteen steps, the high tom takes the next two and the low tom the final two.
      // The steady snare above stops at 3 to make room.
      drums.beat(section, snare, "x.x.x.x.xxxx....", { touch: 0.7, from: 3 });
      drums.beat(section, highTom, "............xx..", { touch: 0.8, from: 3 });
      drums.beat(section, lowTom, "..............xx", { touch: 0.8, from: 3 });
      voice.sing(section, rise, ["Here it comes, here it comes", "rolling over the roofs"], { touch: 0.88 });
    };
    const refrain = () => {
      const section = song.section(open);
      wide(section);
      voice.sing(
        section,
        chorus,
        [
          "Be loud as the weather",
          "wild as the rain",
          "We'll fall down together",
          "and get up again",
          "Be loud as the weather",
          "sing out of key",
          "The sky never whispers",
          "and neither will we",
        ],
        { touch: 0.95 },
      );
    };

    sing([
      "They told us, keep the windows shut",
      "and speak in indoor tones",
      "But there was thunder in my gut",
      "and lightning in my bones",
    ]);
    build();
    refrain();
    sing([
      "The streetlights shook, the sirens sang",
      "The river jumped its bed",
      "We played the drums on garbage cans",
      "and let the sky go red",
    ]);
    build();
    refrain();

    const alone = song.section(`${storm} | ${storm}`);
    wide(alone);
    lead.melody(alone, solo, { touch: 0.85 });
    refrain();

    const end = song.section("Em | Em");
    // Passing only the first of the two Em chords makes the guitars strike once and not again in
    // the second bar. The copy leaves `end` itself unchanged.
    for (const side of [left, right]) side.hold({ ...end, chords: end.chords.slice(0, 1) }, 40, { touch: 0.9 });
    bass.play(end.start, 6, 28, 0.8);
    drums.play(end.start, 1, crash, 0.95);
    drums.play(end.start, 1, kick, 0.95);
  },
};
