/*
 * Describes a duet in F in which a woman and a man sing a verse each and then join in two
 * choruses. The tunes are kept as separate strings for the upper and lower voice, and `compose`
 * glues them together per chorus, so bar lines and `/` marks at the joints matter. Piano alone
 * carries the opening, strings enter with the second verse, and the inner helper adds bass and
 * drums from the first chorus on.
 */
import { closedHat, jazzKit, kick, rim } from "../instruments/drums";
import { piano } from "../instruments/keys";
import { fingerBass } from "../instruments/strings";
import { cello, man, woman } from "../instruments/sustained";
import { strings } from "../instruments/synth";
import type { Piece, Section } from "../song";

const verse = `
  3_ 3_ 2_ 3_ 5 3 | 2-- 0 / | 1_ 1_ 7,_ 1_ 3 1 | 7,-- 0 / |
  6,_ 1_ 1_ 6,_ 1 4 | 3-- 0 / | 2_ 2_ 1_ 2_ 4 3 | 2-- 0`;
/**
 * Ends in `/ |` because another phrase is always appended: the `/` closes the second lyric line
 * and the bar line opens the next bar.
 */
const ours = "4_ 4_ 5_ 6- 0_ | 5_ 4_ 5- 0 / | 3_ 3_ 5_ 7- 0_ | 7_ 6_ 6- 0 / |";
/**
 * Same rhythm as the upper tune, note for note. Its digits look higher, but the man's part is
 * played with `octave: -1`, so 6 against 4 sounds below it.
 */
const below = "6_ 6_ 7_ 1'- 0_ | 7_ 6_ 7- 0 | 5_ 5_ 7_ 5- 0_ | 5_ 3_ 3- 0 |";
const cloud = "6_ 6_ 5_ 4_ 4 6 | 5-- 0";
const cloudBelow = "4_ 4_ 3_ 2_ 2 4 | 2-- 0";

export const halfTheSky: Piece = {
  slug: "half-the-sky",
  titleEn: "Half the Sky",
  titleZh: "半片天空",
  style: "ballad",
  mood: "touching",
  tempo: 80,
  meter: 4,
  key: "F4",
  room: { fade: 2.2, size: 0.85, dark: 4600 },
  loudness: -18,
  bright: 0.6,
  compose(song) {
    const she = song.part(woman, { level: -16, pan: -0.12, reverb: 0.3 });
    const he = song.part(man, { level: -16.5, pan: 0.12, reverb: 0.3 });
    const keys = song.part(piano(), { level: -20, reverb: 0.25 });
    const bow = song.part(cello, { level: -20, pan: 0.2, reverb: 0.35 });
    const hall = song.part(strings, { level: -25, reverb: 0.35 });
    const bass = song.part(fingerBass, { level: -23, reverb: 0.03 });
    const drums = song.part(jazzKit, { level: -25, reverb: 0.2 });

    const near = "F | C/E | Dm | Am | Bb | F/A | Gm7 | C";
    const far = "Bb | C | Am | Dm | Gm7 | C | F | F";
    const full = (section: Section) => {
      keys.pick(section, "1+8 5 10 12 8+12 5 10 12", 41, { touch: 0.52, ring: 2 });
      hall.hold(section, 60, { touch: 0.55 });
      bass.pick(section, "1 - - . 1 - 5 -", 29, { touch: 0.65 });
      drums.beat(section, kick, "x.....x.", { touch: 0.5 });
      drums.beat(section, rim, "..x...x.", { touch: 0.5 });
      drums.beat(section, closedHat, "xxxxxxxx", { touch: 0.35 });
    };

    const intro = song.section("F | Bb C");
    keys.pick(intro, "1 5 8 10 12 10 8 5", 41, { touch: 0.42, ring: 4 });

    const first = song.section(near);
    keys.pick(first, "1 5 8 10 12 10 8 5", 41, { touch: 0.42, ring: 4 });
    she.sing(first, verse, ["你说南方下过雨", "我这里晴得刚好", "隔着一千公里路", "共用同一个拂晓"], { touch: 0.65 });

    const second = song.section(near);
    keys.pick(second, "1 5 8 10 12 10 8 5", 41, { touch: 0.48, ring: 4 });
    hall.hold(second, 60, { touch: 0.45 });
    he.sing(second, verse, ["我把车票叠成船", "放在你那边的海", "等哪天顺风顺水", "它会替我先到来"], { touch: 0.7, octave: -1 });

    const refrain = ["半片天空你看着", "半片天空我守着"];
    const open = song.section(far);
    full(open);
    // Four bars, two bars and one bar make seven of the section's eight, leaving the last F bar
    // free of singing.
    she.sing(open, `${ours} ${cloud} / | 5 3_ 2_ 3_ 1.`, [...refrain, "云飘过来的时候", "还是温热的"], { touch: 0.85 });
    he.melody(open, `${below} ${cloudBelow} | 3 1_ 7,_ 1_ 5,.`, { touch: 0.75, octave: -1 });

    const alone = song.section("Dm | Am | Bb | C");
    full(alone);
    bow.melody(alone, "6 1'_ 3'_ 2'. 1'_ | 7 5- 3_ 5_ | 6 1'_ 4'_ 3'. 1'_ | 2'-- 0", { touch: 0.75, octave: -1 });

    const last = song.section(`${far} `);
    full(last);
    she.sing(last, `${ours} ${cloud} / | 0 5_ 6_ 5- | 3_ 2_ 2_ 1- 0_`, [...refrain, "我把左边留给你", "合起来 就是晴天"], { touch: 0.9 });
    // Nothing is appended here, so the trailing bar line is cut off.
    he.melody(last, below.replace(/\|$/, ""), { touch: 0.8, octave: -1 });
    // The man's line is split in three because only the middle has words. Four bars last 16 beats,
    // so this starts at 16, against her 我把左边留给你; its two bars end at 24, where the next call takes
    // over and fills up to 32.
    he.sing({ ...last, start: last.start + 16 }, cloudBelow, ["我把右边留给你"], { touch: 0.85, octave: -1 });
    he.melody({ ...last, start: last.start + 24 }, "0 3_ 4_ 3- | 1_ 7,_ 7,_ 5,- 0_", { touch: 0.8, octave: -1 });

    const end = song.section("Bb | Bbm6 | F", 0.65);
    // Picking stops after two bars so that the last chord, cut out with `slice(-1)` below, can be
    // held alone.
    keys.pick(end, "1 5 8 10 12 10 8 5", 41, { touch: 0.36, ring: 4, until: 2 });
    keys.hold({ ...end, chords: end.chords.slice(-1) }, 53, { touch: 0.35, strum: 0.05 });
    // The flat 6 is D flat, the note that makes the second chord minor; a plain 6 would clash with
    // it.
    bow.melody(end, "4'- 3' 1' | 2'- b6- | 5---", { touch: 0.55, octave: -1 });
    hall.hold(end, 60, { touch: 0.4 });
  },
};
