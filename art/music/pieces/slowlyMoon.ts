/*
 * Writes a lullaby in three-beat bars: a music box introduction, two sung verses, a music box
 * interlude, a third verse and a slow ending. Harp and two pads form one rocking accompaniment
 * that a helper lays under a section. Melodies and chords are both assembled from a shared six-bar
 * opening plus a two-bar ending, and the two endings have to be chosen as a pair.
 */
import { harp } from "../instruments/strings";
import { musicBox } from "../instruments/keys";
import { woman } from "../instruments/sustained";
import { airPad, warmPad } from "../instruments/synth";
import type { Piece, Section } from "../song";

/**
 * Ends with a bar line on purpose, so either two-bar ending can be attached directly to make eight
 * bars.
 */
const opening = "5_ 3_ 5 6 | 5-- / | 3_ 2_ 3 5 | 3-- / | 6,_ 1_ 2 3 | 1-- / |";
const question = `${opening} 2_ 3_ 2 1 | 2--`;
const answer = `${opening} 2_ 3_ 2 7, | 1--`;
const ticking = "1'_ 5_ 6 5 | 3-- | 1'_ 5_ 6 1' | 5-- | 6_ 4_ 5 6 | 1'-- | 7_ 6_ 5 7 | 1'--";

export const slowlyMoon: Piece = {
  slug: "slowly-moon",
  titleEn: "Slowly, Moon",
  titleZh: "月亮慢慢走",
  style: "children",
  mood: "sleep",
  tempo: 72,
  meter: 3,
  key: "Eb4",
  room: { fade: 3.4, size: 1, dark: 3800 },
  loudness: -22,
  bright: 0.2,
  compose(song) {
    const voice = song.part(woman, { level: -17, reverb: 0.45 });
    const box = song.part(musicBox, { level: -21, pan: 0.2, reverb: 0.4 });
    const strings = song.part(harp, { level: -22, pan: -0.15, reverb: 0.35 });
    const sky = song.part(airPad, { level: -25, reverb: 0.5 });
    const ground = song.part(warmPad, { level: -26, reverb: 0.3 });

    const path = "Ebadd9 | % | Cm7 | % | Abmaj7 | % |";
    const rock = (section: Section) => {
      strings.pick(section, "1 5 9 10 9 5", 39, { touch: 0.42, ring: 3 });
      sky.hold(section, 58, { touch: 0.5 });
      ground.pick(section, "1 - -", 39, { touch: 0.5 });
    };
    // The question melody stops on 2, an F, which fits a closing Bb chord; the answer stops on 1,
    // which fits Eb. Swapping one without the other leaves the last note against the wrong
    // harmony.
    const sing = (lines: string[], end: string, melody: string) => {
      const section = song.section(`${path} ${end}`);
      rock(section);
      voice.sing(section, melody, lines, { touch: 0.48 });
    };

    const intro = song.section("Ebadd9 | % | Abmaj7 | Bb7sus4");
    rock(intro);
    box.melody(intro, "1'_ 5_ 6 5 | 3-- | 1'_ 6_ 5 4 | 2--", { touch: 0.4, octave: 1 });

    sing(["月亮慢慢走", "走过小河口", "星星提着灯", "跟在它身后"], "Bb7sus4 | Bb", question);
    sing(["风儿轻轻摇", "摇着芦苇草", "小船靠了岸", "它也睡着了"], "Bb7sus4 | Eb", answer);

    const alone = song.section(`${path} Bb7sus4 | Eb`);
    rock(alone);
    box.melody(alone, ticking, { touch: 0.38, octave: 1 });

    sing(["宝贝闭上眼", "梦里有花田", "明天的太阳", "会亲你的脸"], "Bb7sus4 | Eb", answer);

    const end = song.section("Abmaj7 | Abm6 | Ebadd9 | Eb", 0.6);
    // Nine of the twelve beats are accompanied, so in the fourth bar the music box holds its last
    // note with no new harp or pad notes.
    rock({ ...end, beats: 9 });
    box.melody(end, "1'_ 6_ 5 4 | 2'-- | 1'_ 5_ 3 1 | 1'--", { touch: 0.3, octave: 1 });
  },
};
