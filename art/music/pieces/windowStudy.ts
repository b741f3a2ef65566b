/*
 * Writes a solo piano study: a theme stated twice with different endings, a minor middle, an
 * ornamented return and a slow close. Right and left hands are separate parts so that the melody
 * can sit louder than the broken chords. Theme and chord strings stop before the ending, which is
 * then added to match in both hands.
 */
import { piano } from "../instruments/keys";
import type { Piece } from "../song";

const theme = `3- 2_ 3_ 5_ 3_ | 2- 7,_ 1_ 2_ 5,_ | 1- 6,_ 7,_ 1_ 3_ | 7,- 5,- | 6,- 1_ 2_ 4_ 6_ | 5. 3_ 1- |`;
const question = `${theme} 2_ 3_ 4 3_ 2_ 1 | 2-- 0`;
const answer = `${theme} 4_ 3_ 2 7,_ 1_ 2 | 1--- `;
/**
 * Written out in full because it alters the theme from inside: the three t= notes share half a
 * beat, and the third and fourth bars sound an octave higher.
 */
const ornamented = `3. 2t= 3t= 2t= 1_ 3_ 5_ 3_ | 2- 7,_ 1_ 2_ 5_ | 1'- 6_ 7_ 1'_ 3'_ | 7- 5- | 6- 1'_ 7_ 6_ 4_ | 5. 3_ 1- | 4_ 3_ 2 7,_ 1_ 2 | 1---`;

/**
 * Raised notes are chord thirds: #5 is B natural over G7/B and #4 is A natural over F7/A. The
 * final 4 falls a step to the 3 that opens the return.
 */
const middle = `3_ 6_ 6 5_ 6_ 1' | 7_ 6_ #5- 3 | 2_ 4_ 4 3_ 4_ 6 | 5_ 4_ 3-- | 1_ 4_ 4 3_ 4_ 6 | 5_ 4_ 3- 1 | 2_ 3_ #4 6_ 5_ #4 | 5-- 4`;

export const windowStudy: Piece = {
  slug: "window-study",
  titleEn: "Window Study",
  titleZh: "窗边练习曲",
  style: "classical",
  mood: "focus_study",
  tempo: 80,
  meter: 4,
  key: "Eb5",
  room: { fade: 2.1, size: 0.8, dark: 4600 },
  loudness: -19,
  bright: 0,
  compose(song) {
    const right = song.part(piano(), { level: -16, reverb: 0.3 });
    const left = song.part(piano(), { level: -20.5, reverb: 0.3 });
    const bars = "Eb | Bb/D | Cm | Gm/Bb | Ab | Eb/G | Fm7";
    const flow = "1 5 8 10 12 10 8 5";

    const opening = song.section(`${bars} | Bb7`);
    right.melody(opening, question, { touch: 0.55 });
    left.pick(opening, flow, 41, { touch: 0.38, ring: 4 });

    // No bar line stands before Bb7 here, so it shares the seventh bar with Fm7 and Eb becomes the
    // eighth. In the opening, Bb7 had a bar to itself.
    const reply = song.section(`${bars} Bb7 | Eb`);
    right.melody(reply, answer, { touch: 0.62 });
    left.pick(reply, flow, 41, { touch: 0.42, ring: 4 });

    const minor = song.section("Cm | G7/B | Fm | Cm/G | Ab | Eb/G | F7/A | Bb7sus4 Bb7", 0.86);
    right.melody(minor, middle, { touch: 0.75 });
    left.pick(minor, "1 5 8 12 10 8 5 8", 36, { touch: 0.5, ring: 4 });

    const again = song.section(`${bars} Bb7 | Eb`);
    right.melody(again, ornamented, { touch: 0.58 });
    left.pick(again, flow, 41, { touch: 0.4, ring: 4 });

    const close = song.section("Abm6/Eb | Eb | Eb", 0.6);
    right.melody(close, "b6_ 1'_ 4'_ 1'_ b6_ 4_ 2 | 3- 1- | 1'---", { touch: 0.42 });
    left.pick(close, flow, 39, { touch: 0.34, ring: 4, until: 2 });
    // Picking stops after two bars, and offset 8 starts one low note at the third, held for its
    // four beats under the final 1'.
    left.play(close.start + 8, 4, 39, 0.35);
  },
};
