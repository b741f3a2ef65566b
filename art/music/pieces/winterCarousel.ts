/*
 * Writes a waltz that turns between a sixteen-bar minor verse and a sixteen-bar major chorus, with
 * music box passages at both ends. One helper lays the bass, guitar and percussion under a
 * section, and the voice, accordion line, clarinet or music box is added after it. The two chord
 * rows are strings kept outside compose, so repeats share them and the last chorus can change just
 * its final bar.
 */
import { ensemble } from "../effects";
import { jazzKit, swish, tambourine } from "../instruments/drums";
import { musicBox } from "../instruments/keys";
import { nylonGuitar, uprightBass } from "../instruments/strings";
import { clarinet, harmonica, woman } from "../instruments/sustained";
import type { Piece, Section } from "../song";

const minor = "Gm | % | D7 | % | D7 | % | Gm | % | Cm | % | Gm | % | D7 | % | Gm | %";
/**
 * The closing D7 leads back to the Gm that starts the minor row.
 */
const major = "Bb | % | F7 | % | F7 | % | Bb | % | Eb | % | Bb | % | F7 | % | Bb | D7";

/**
 * In Bb, #5 is F#, the third of D7, which gives the minor verse its pull towards Gm.
 */
const verse = `
  6 #5 6 | 1' 7 6 | 3-- | 0-- / | 7 6 7 | 2' 1' 7 | 6-- | 0-- / |
  2' 1' 2' | 3' 2' 1' | 6-- | 0-- / | 3 #5 7 | 2' 7 #5 | 6-- | 0--`;
const chorus = `
  0 5 6 | 1'-- | 0 6 7 | 2'-- / | 0 7 1' | 2'-- | 0 1' 2' | 3'-- / |
  4' 3' 2' | 1' 2' 6 | 5-- | 0-- / | 2' 1' 7 | 6 7 2' | 1'-- | 0--`;
const turning = `
  6_ 7_ 1'_ 7_ 6_ #5_ | 6 1' 3' | 2'_ 3'_ 2'_ 7_ #5_ 7_ | 3-- | #5_ 6_ 7_ 6_ #5_ 3_ | #5 7 2' | 1'_ 2'_ 1'_ 7_ 6_ 1'_ | 3'-- |
  4'_ 3'_ 2'_ 1'_ 2'_ 4'_ | 6' 4' 2' | 3'_ 2'_ 1'_ 7_ 1'_ 3'_ | 6-- | 7_ 1'_ 2'_ 1'_ 7_ #5_ | 3 #5 7 | 6_ 3_ 6_ 1'_ 3'_ 1'_ | 6--`;

export const winterCarousel: Piece = {
  slug: "winter-carousel",
  titleEn: "Winter Carousel",
  titleZh: "冬天的旋转木马",
  style: "world_music",
  mood: "winter_sunshine",
  tempo: 172,
  meter: 3,
  key: "Bb3",
  room: { fade: 1.5, size: 0.65, dark: 5200 },
  loudness: -17.5,
  bright: 0.5,
  compose(song) {
    const voice = song.part(woman, { level: -16, reverb: 0.25 });
    const accordion = song.part(harmonica, { level: -19, pan: 0.2, reverb: 0.22, effects: [ensemble(0.9, 2.2)] });
    const reed = song.part(clarinet, { level: -23, pan: -0.3, reverb: 0.28 });
    const box = song.part(musicBox, { level: -24, pan: -0.2, reverb: 0.35 });
    const guitar = song.part(nylonGuitar, { level: -22, pan: -0.15, reverb: 0.12 });
    const bass = song.part(uprightBass, { level: -21, reverb: 0.05 });
    const bells = song.part(jazzKit, { level: -33, reverb: 0.2 });

    const waltz = (section: Section) => {
      // Even bars play the root and odd bars the fifth, so a chord lasting two bars gets both. The
      // count comes from beats, which lets a shortened copy of a section stop the bass as well.
      for (let bar = 0; bar < section.beats / 3; bar++)
        bass.pick(section, bar % 2 ? "5 . ." : "1 . .", 34, { from: bar, until: bar + 1, touch: 0.7 });
      guitar.comp(section, ".xx", 53, { touch: 0.5, strum: 0.01 });
      bells.beat(section, tambourine, "x..", { touch: 0.5 });
      bells.beat(section, swish, ".xx", { touch: 0.4 });
    };

    // No variable is needed because nothing else plays in these four bars; the waltz joins in the
    // next section.
    box.melody(song.section("Gm | % | D7 | %"), "6 3 6 | 1'_ 7_ 6 3 | #5 3 #5 | 7--", { touch: 0.45, octave: 2 });
    const intro = song.section("D7 | % | Gm | %");
    box.melody(intro, "#5_ 6_ 7 #5 | 2' 7 #5 | 6 1' 3' | 6--", { touch: 0.45, octave: 2 });
    waltz(intro);

    const one = song.section(minor);
    waltz(one);
    voice.sing(one, verse, ["广场的雪刚刚好", "木马一匹匹奔跑", "你把围巾分一半", "白气绕着灯光绕"]);

    const spin = ["转一圈 是去年", "转两圈 是童年", "转到第三圈 时间", "停在你睫毛上面"];
    const warm = song.section(major);
    waltz(warm);
    voice.sing(warm, chorus, spin, { touch: 0.9 });
    // Only even-numbered chord entries remain. With one entry a bar, the clarinet moves every two
    // bars and skips the D7 at index 15.
    reed.hold({ ...warm, chords: warm.chords.filter((_, i) => i % 2 === 0) }, 58, { touch: 0.5 });

    const dance = song.section(minor);
    waltz(dance);
    accordion.melody(dance, turning, { touch: 0.75, octave: 1 });

    const two = song.section(minor);
    waltz(two);
    voice.sing(two, verse, ["糖炒栗子烫着手", "冬阳落在你肩头", "音乐盒快要停了", "我们谁也不想走"]);
    // Silent for two bars, then answering in the next two while the voice holds its last note and
    // rests. Twelve bars are written, so the verse's final line is left without a reply.
    accordion.melody(two, "0-- | 0-- | 0 #5_ 7_ 2'_ 3'_ | 2'-- | 0-- | 0-- | 0 3_ 6_ 1'_ 3'_ | 3'-- | 0-- | 0-- | 0 1'_ 7_ 6_ 1'_ | 3'--", {
      touch: 0.6,
    });

    // Swaps the trailing D7 for Bb so the final chorus closes at home. The $ limits the match to
    // the end, and the shared string stays as it was.
    const again = song.section(major.replace(/D7$/, "Bb"));
    waltz(again);
    voice.sing(again, chorus, spin, { touch: 0.92 });
    accordion.melody(again, "3-- | 5-- | 4-- | 2-- | 2-- | 4-- | 5-- | 5-- | 6-- | 6-- | 5-- | 3-- | 4-- | 2-- | 3-- | 3--", {
      touch: 0.5,
      octave: 1,
    });

    const end = song.section("Bb | % | F7 | % | Bb | Bb", 0.62);
    box.melody(end, "5 3 5 | 1'_ 7_ 6 5 | 4 2 4 | 7-- | 1'-- | 1'--", { touch: 0.38, octave: 2 });
    // Twelve beats are four bars, so the last two Bb bars belong to the music box alone.
    waltz({ ...end, beats: 12 });
  },
};
