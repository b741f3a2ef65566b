/*
 * Writes a swung vocal jazz tune in eight-bar blocks, with a piano solo in the middle and a short
 * tag. The play closure supplies the rhythm section for a section, and the eight closure wraps it
 * with a new section and a sung melody. Main blocks use the default chords and tune, while bridges
 * pass both replacements together. Piano is split into two parts at the same stereo position, one
 * for chords and a louder one for melody.
 */
import { closedHat, jazzKit, kick, rim, ride, swish } from "../instruments/drums";
import { piano } from "../instruments/keys";
import { uprightBass } from "../instruments/strings";
import { woman } from "../instruments/sustained";
import { walk } from "../patterns";
import type { Piece, Section } from "../song";

/**
 * Altered notes follow the chords: #1 is E natural, the third of C7b9 in the third bar, and b7 is
 * Db, which belongs to both Bbm7 and Eb7 in the fifth.
 */
const tune = `
  5 3 5_ 6_ 5_ 3_ | 2- 0- / | 3 2 3_ 5_ 3_ #1_ | 2- 0- / |
  5 b7 1'_ b7_ 5_ 3_ | 6- 0- / | 2 4 3_ 2_ 1_ 7,_ | 1- 0-`;
const bridge = `
  3 5 7_ 6_ 5_ 3_ | 6- 0- / | 4 3 2_ 3_ 4_ 6_ | 1'- 0- / |
  1' b6 4_ b6_ 1'_ b6_ | 5- 0- / | 3 5 6_ 5_ 3_ 1_ | 2- 0-`;
/**
 * The sixth bar mixes divisions: four half-beat notes make 2 beats, the three notes marked t share
 * 1, and the final 4 takes 1, giving 4.
 */
const solo = `
  0_ 5_ 1'_ 3'_ 2'_ 1'_ 6_ 5_ | 6_ 1'_ 4_ 6_ 5_ #4_ 4_ 2_ | 3_ 5_ 7_ 2'_ #1'_ 3_ 5_ b7_ | 6- 0_ 5_ 4_ 2_ |
  4'_ 2'_ b7_ 5_ 1'_ b7_ 5_ 3_ | 4_ 6_ 1'_ 3'_ 2't_ 1't_ b6t_ 4 | 2_ 4_ 6_ 1'_ 7_ b6_ 5_ 4_ | 3_ 5_ 1'- 0`;

export const secondCup: Piece = {
  slug: "second-cup",
  titleEn: "Second Cup",
  titleZh: "第二杯",
  style: "jazz",
  mood: "coffee_time",
  tempo: 144,
  meter: 4,
  key: "Eb4",
  swing: { unit: 1, at: 0.64 },
  room: { fade: 0.9, size: 0.45, dark: 5200 },
  loudness: -18,
  bright: 0.5,
  compose(song) {
    const voice = song.part(woman, { level: -16, reverb: 0.22 });
    const hands = song.part(piano(), { level: -22, pan: 0.15, reverb: 0.16 });
    const fingers = song.part(piano(), { level: -17, pan: 0.15, reverb: 0.18 });
    const bass = song.part(uprightBass, { level: -20, pan: -0.1, reverb: 0.06 });
    const drums = song.part(jazzKit, { level: -25, reverb: 0.14 });

    const play = (section: Section) => {
      walk(song, bass, section, 31);
      // The choice is drawn once per call, so one section keeps the same chord rhythm throughout
      // and another may get the other.
      hands.comp(section, song.random.chance(0.5) ? ".x-....x" : "x-.x....", 55, { touch: 0.45 });
      drums.beat(section, ride, "x.xxx.xx", { touch: 0.5 });
      drums.beat(section, closedHat, "..x...x.", { touch: 0.5 });
      drums.beat(section, swish, "x.x.x.x.", { touch: 0.5 });
      drums.beat(section, kick, "x...o...", { touch: 0.35 });
      drums.beat(section, rim, ".......o", { touch: 0.5 });
    };
    // Seven bars only. The eighth, Eb6, is appended where the string is used, and without it the
    // eight-bar tune would outlast its chords.
    const turn = "Ebmaj7 Cm7 | Fm7 Bb7 | Gm7 C7b9 | Fm7 Bb7 | Bbm7 Eb7 | Abmaj7 Abm6 | Fm7 Bb7";
    // Chords and melody default separately, so a caller who changes one should check that the
    // other still fits. Four lyric lines are needed for the four phrases of either melody.
    const eight = (lines: string[], bars = `${turn} | Eb6`, melody = tune) => {
      const section = song.section(bars);
      play(section);
      voice.sing(section, melody, lines);
    };
    const between = "Gm7 | C7 | Fm7 | % | Abm6 | Eb/G | C7 | Fm7 Bb7";

    const intro = song.section("Ebmaj7 Cm7 | Fm7 Bb7 | Gm7 C7b9 | Fm7 Bb7");
    play(intro);
    fingers.melody(intro, "0_ 5_ 3_ 5_ 1' 6_ 5_ | 4_ 6_ 5- 0 | 0_ 5_ 3_ 5_ b7 6_ 5_ | 4_ 2_ 5-  0", { touch: 0.55, octave: 1 });

    eight([
      "Second cup, the spoon goes round",
      "Steam writes letters on the glass",
      "You read out the rainy news",
      "I just watch the minutes pass",
    ]);
    eight(["Saucer moons on tabletops", "sugar like a little snow", "You say we should make a plan", "I say, darling, take it slow"]);
    eight(
      ["Buses come and buses leave", "Someone's late and someone's proud", "We have got the quiet chairs", "in the middle of the crowd"],
      between,
      bridge,
    );
    eight(["Second cup, the light moves on", "from your elbow to your hand", "If tomorrow telephones", "say I have a better plan"]);

    const chorus = song.section(`${turn} | Eb6`);
    play(chorus);
    // The solo runs over the same eight bars of chords as the tune, with no voice.
    fingers.melody(chorus, solo, { touch: 0.62 });

    eight(
      ["Every clock inside this town", "has a place it needs to be", "Let them hurry, let them ring", "None of them is timing me"],
      between,
      bridge,
    );
    eight([
      "Second cup, and then a third",
      "Chairs go up and lights go low",
      "You say, maybe one more hour",
      "I say, darling, take it slow",
    ]);

    const tag = song.section("Fm7 Bb7 | Gm7 C7b9 | Fm7 Bb7 | Eb69", 0.72);
    // The walking line loses the final Eb69 because the bass plays one long note there instead.
    walk(song, bass, { ...tag, chords: tag.chords.slice(0, -1) }, 31);
    // Three bars of four beats put the last bar at offset 12; 3.5 beats stop just short of its
    // end.
    bass.play(tag.start + 12, 3.5, 39, 0.6);
    hands.hold(tag, 55, { touch: 0.42, strum: 0.02 });
    drums.beat(tag, swish, "x.x.x.x.", { touch: 0.5, until: 3 });
    // Two silent bars come first, then the closing phrase of the main tune, so the voice returns
    // on the tag's third bar.
    voice.sing(tag, "0--- | 0--- | 2 4 3_ 2_ 1_ 7,_ | 1--", ["I say, darling, take it slow"]);
    fingers.melody(tag, "0_ 2'_ 1'_ 6_ 5_ 4_ 2 | 0_ 3'_ 2'_ 7_ b7_ 5_ 3 | 0--- | 0 5_ 1'_ 3'-", { touch: 0.45 });
  },
};
