/*
 * Writes an acoustic verse-and-chorus ballad with a harmonica break and a slow close. Two closures
 * do most of the work: one lays down the accompaniment for a section, the other creates a section,
 * accompanies it and sings over it. The arrangement grows by a flag that keeps the opening and
 * first verse to guitar alone before bass and shaker join. Sections come out in the order the
 * calls are made, so moving a call moves that part of the song.
 */
import { shaker, jazzKit } from "../instruments/drums";
import { steelGuitar, uprightBass } from "../instruments/strings";
import { harmonica, man, violin } from "../instruments/sustained";
import type { Piece, Section } from "../song";

/**
 * The first bar holds only a one-beat pickup and the last only three beats, and together they make
 * one full bar: 1 + 7 × 4 + 3 = 32 beats, the length of eight bars. Lengthening the final note
 * would break that sum.
 */
const verse = "5, | 3 2 1 2 | 3 5 5 / 6 | 6 5 4 3 | 5-- / 5 | 6 6 5 3 | 4 3 1 / 1 | 2 2 3 2 | 1--";
const chorus = "5 | 1' 1' 6 4 | 5 3 5 / 5 | 7 7 6 5 | 6-- / 6 | 1' 1' 6 4 | 5 3 1 / 1 | 2 3 2 7, | 1--";
const reel =
  "5_ 6_ | 1' 6_ 5_ 3_ 5_ 3 | 2_ 3_ 5- 5_ 6_ | 1'_ 2'_ 1'_ 6_ 4 6 | 5-- 3_ 5_ | 6 5_ 3_ 5 1' | 6_ 5_ 4- 3 | 2_ 3_ 5_ 3_ 2 7, | 1--";

export const saltOnTheGate: Piece = {
  slug: "salt-on-the-gate",
  titleEn: "Salt on the Gate",
  titleZh: "门上的盐",
  style: "acoustic",
  mood: "nostalgic",
  tempo: 160,
  meter: 4,
  key: "G3",
  room: { fade: 1.1, size: 0.5, dark: 5000 },
  loudness: -18,
  bright: 0.6,
  compose(song) {
    const voice = song.part(man, { level: -16, reverb: 0.18 });
    const guitar = song.part(steelGuitar, { level: -19, pan: -0.2, reverb: 0.14 });
    const harp = song.part(harmonica, { level: -19, pan: 0.2, reverb: 0.28 });
    const fiddle = song.part(violin, { level: -24, pan: 0.35, reverb: 0.3 });
    const bass = song.part(uprightBass, { level: -22, reverb: 0.04 });
    const hand = song.part(jazzKit, { level: -32, reverb: 0.1 });

    const home = "G | % | C | G | Em | C | D | G";
    const away = "C | G | D | Em | C | G | D | G";
    const play = (section: Section, full: boolean) => {
      guitar.pick(section, "1+10 . 5 8 1 10 5 8", 43, { touch: 0.5, ring: 2 });
      // Leaving here keeps bass and shaker out; the guitar pattern above is common to both cases.
      if (!full) return;
      bass.pick(section, "1 - 5 -", 31, { touch: 0.6 });
      hand.beat(section, shaker, "x.xxx.xx", { touch: 0.5 });
    };
    // Returns its section so a caller can add another instrument to the same bars, as the last
    // chorus does with the fiddle. The melody needs as many slash-separated phrases as there are
    // lyric lines, four here.
    const sing = (bars: string, melody: string, lines: string[], full = true) => {
      const section = song.section(bars);
      play(section, full);
      voice.sing(section, melody, lines);
      return section;
    };

    play(song.section("G | % | C | G"), false);
    sing(
      home,
      verse,
      ["My father built a wooden gate", "that never learned to close", "He said the sea comes in at night", "and asks for all it owes"],
      false,
    );
    sing(home, verse, [
      "My mother hung her shirts to dry",
      "like sails without a ship",
      "We counted boats instead of sheep",
      "with salt on every lip",
    ]);
    // Both choruses open with these two lines and differ only in the two that follow.
    const leave = ["So leave it open, leave it wide", "The tide will know the way"];
    sing(away, chorus, [...leave, "There's salt upon the gate tonight", "that wasn't there today"]);

    const alone = song.section(home);
    play(alone, true);
    harp.melody(alone, reel, { touch: 0.7, octave: 1 });

    sing(home, verse, [
      "Now strangers rent the yellow house",
      "They've painted out the blue",
      "But still I heard the hinges sing",
      "the way they used to do",
    ]);
    const last = sing(away, chorus, [...leave, "I've salt upon my hands tonight", "I'll carry it away"]);
    fiddle.hold(last, 67, { touch: 0.5 });

    const end = song.section(`${home} | G`, 0.7);
    // Nine bars are 36 beats, so the copy stops the accompaniment after 32.
    play({ ...end, beats: end.beats - 4 }, true);
    // Only the last chord is kept, giving the guitar one strummed G in place of picking in the
    // ninth bar.
    guitar.hold({ ...end, chords: end.chords.slice(-1) }, 43, { touch: 0.45, strum: 0.04 });
    harp.melody(end, reel, { touch: 0.6, octave: 1 });
    fiddle.hold(end, 67, { touch: 0.4 });
  },
};
