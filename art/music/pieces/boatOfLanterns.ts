/*
 * Describes a song in D whose zither and pad run under nearly everything, while voice, flute and
 * fiddle take turns with the tune. `compose` builds the parts, then requests sections in playing
 * order and passes each to an inner helper before adding melodies. The closing section skips that
 * helper and is written out by hand. A separate function supplies the zither sweep that opens the
 * piece.
 */
import { block, jazzKit, lowTom } from "../instruments/drums";
import { guzheng } from "../instruments/strings";
import { dizi, erhu, woman } from "../instruments/sustained";
import { airPad } from "../instruments/synth";
import type { Piece, Section, Song } from "../song";

const verse = `
  3 5_ 6_ 1' 6_ 5_ | 6--- / | 5 3_ 5_ 6 5_ 3_ | 2--- / |
  3 5_ 6_ 1' 2'_ 1'_ | 6--- / | 2 3_ 5_ 3 2_ 1_ | 6,---`;
const chorus = `
  6 1'_ 2'_ 3' 2'_ 1'_ | 2'--- / | 3' 2'_ 1'_ 6 5_ 3_ | 6--- / |
  6 1'_ 6_ 5 3_ 5_ | 2--- / | 3 5_ 6_ 5 3_ 2_ | 1---`;
/**
 * Four bars without words, shared by two players over the same chords: the flute an octave up in
 * the intro, the fiddle at written pitch in the interlude. A change here alters both.
 */
const river = "6- 5= 6= 1'_ 6_ 5_ | 3- 5= 6= 5_ 3 | 2. 3_ 5_ 6_ 1'_ 6_ | 6,-- 0";

export const boatOfLanterns: Piece = {
  slug: "boat-of-lanterns",
  titleEn: "A Boat of Lanterns",
  titleZh: "一船灯",
  style: "chinese_style",
  mood: "missing",
  tempo: 82,
  meter: 4,
  key: "D4",
  room: { fade: 2.3, size: 0.9, dark: 4800 },
  loudness: -18,
  bright: 0.5,
  compose(song) {
    const voice = song.part(woman, { level: -16, reverb: 0.32 });
    const zither = song.part(guzheng, { level: -19, pan: -0.2, reverb: 0.28 });
    const flute = song.part(dizi, { level: -19, pan: 0.25, reverb: 0.4 });
    const fiddle = song.part(erhu, { level: -23, pan: 0.15, reverb: 0.4 });
    const mist = song.part(airPad, { level: -28, reverb: 0.4 });
    const drums = song.part(jazzKit, { level: -27, reverb: 0.35 });

    // Zither and pad sound either way; `full` only decides whether the drums join.
    const play = (section: Section, full: boolean) => {
      zither.pick(section, "1 5 8 9 10 12 10 9", 38, { touch: 0.55, ring: 3 });
      mist.hold(section, 54);
      if (!full) return;
      drums.beat(section, lowTom, "x.....x.", { touch: 0.6 });
      drums.beat(section, block, "....x...", { touch: 0.4 });
    };
    // Ends on Bm, matching the verse's last note, the low 6 (B in D). The chorus chords below end
    // on D, matching its closing 1.
    const shore = "Bm | Gadd9 | D | Asus4 | Bm | Em7 | A | Bm";
    const water = "G | A | F#m | Bm | G | A | Em7 A | D";

    const intro = song.section("Bm | F#m | Em7 | Bm");
    sweepStrings(song, intro.start, (at, key) => zither.play(at, 2, key, 0.4));
    play(intro, false);
    flute.melody(intro, river, { touch: 0.7, octave: 1 });

    const first = song.section(shore);
    play(first, false);
    voice.sing(first, verse, ["渡口风停了一更", "水面浮起一船灯", "你说等桥头花落", "便与我同看秋深"]);

    const open = song.section(water);
    play(open, true);
    voice.sing(open, chorus, ["一盏灯照你来路", "一盏灯照我归舟", "若问相思有多重", "压得那月亮低头"], { touch: 0.88 });
    // The fiddle rests in odd bars and plays in even ones, where the singer holds the last
    // syllable of a line, so the two don't compete.
    fiddle.melody(open, "0--- | 0 5_ 6_ 7 6_ 5_ | 0--- | 0 3_ 5_ 6- | 0--- | 0 2_ 3_ 5- | 0--- | 0 3_ 5_ 1'-", { touch: 0.6 });

    const alone = song.section("Bm | F#m | Em7 | Bm");
    play(alone, true);
    fiddle.melody(alone, river, { touch: 0.8 });

    const second = song.section(shore);
    play(second, true);
    voice.sing(second, verse, ["青石巷数尽雨声", "信纸黄了三两层", "你说等桥头花开", "我等成白发的人"]);
    flute.melody(second, "0--- | 0 1'_ 2'_ 3'- | 0--- | 0 6_ 5_ 2- | 0--- | 0 5_ 6_ 2'- | 0--- | 0---", { touch: 0.5 });

    const last = song.section(water);
    play(last, true);
    voice.sing(last, chorus, ["一盏灯照你来路", "一盏灯照我归舟", "江水若懂得回头", "我便不再问渡口"], { touch: 0.9 });

    const end = song.section("Gadd9 | D", 0.7);
    zither.pick(end, "1 5 8 9 10 12 15 17", 38, { touch: 0.4, ring: 4 });
    flute.melody(end, "0 6_ 5_ 3 2 | 1---", { touch: 0.55, octave: 1 });
    mist.hold(end, 54);
  },
};

/** A glissando over all strings, from the highest to the lowest. */
function sweepStrings(song: Song, at: number, play: (at: number, key: number) => void) {
  // Semitone steps of a five-note scale, repeated in three octaves to give fifteen strings.
  const strings = [0, 2, 4, 7, 9];
  // Counts down from string 14: the first key is 50 + 24 + 9 = 83, the last 50. Steps of 0.07
  // spread the sweep over just under one beat, and the small random delay is too short to swap
  // neighbours.
  for (let i = 0; i < 15; i++) play(at + i * 0.07 + song.random() * 0.01, 50 + 12 * Math.floor((14 - i) / 5) + strings[(14 - i) % 5]!);
}
