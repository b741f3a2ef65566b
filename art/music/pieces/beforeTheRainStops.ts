/*
 * Describes a slow song in D as plain settings plus a `compose` function that writes the music
 * into the song it is given. `compose` turns instruments into parts, then requests one section
 * after another and lets the parts fill each. An inner helper lays the accompaniment, and melody
 * and words go on top. Sections are requested in playing order, and the background noise comes
 * last because its length depends on where the final section ends.
 */
import { sway, tape } from "../effects";
import { closedHat, crackle, dustyKit, kick, rain, snare } from "../instruments/drums";
import { rhodes, vibraphone } from "../instruments/keys";
import { fingerBass, nylonGuitar } from "../instruments/strings";
import { woman } from "../instruments/sustained";
import type { Piece, Section } from "../song";

/**
 * Digits are scale degrees, `_` cuts a note to half a beat and `/` closes a sung line. Six halves
 * and one full beat make four beats, and those seven notes carry the seven characters of 伞忘在你家门口.
 */
const verse = `
  6_ 6_ 5_ 6_ 1'_ 6_ 5 / | 5_ 5_ 3_ 5_ 6_ 5_ 3 / | 2_ 2_ 1_ 2_ 3_ 5_ 6 / | 5_ 3_ 2_ 3_ 5_ 3_ 2`;
/**
 * Two bars serve one lyric line. Four notes, a rest and six notes match 雨停之前 and 让我再走一段, so the
 * space in the words falls on the rest.
 */
const chorus = `
  5_ 6_ 1'_ 6- 0_ | 5_ 5_ 3_ 5_ 6 3 / | 2_ 3_ 5_ 3_ 2 0 | 1_ 2_ 3_ 5_ 2- / |
  5_ 6_ 1'_ 6- 0_ | 5_ 5_ 3_ 5_ 6 3 / | 2_ 3_ 5_ 6_ 1' 0 | 7_ 6_ 5_ 6_ 5-`;

export const beforeTheRainStops: Piece = {
  slug: "before-the-rain-stops",
  titleEn: "Before the Rain Stops",
  titleZh: "雨停之前",
  style: "r_b",
  mood: "rainy_walk",
  tempo: 78,
  meter: 4,
  key: "D4",
  swing: { unit: 0.5, at: 0.57 },
  room: { fade: 1.3, size: 0.6, dark: 3600 },
  loudness: -17,
  bright: 0.4,
  compose(song) {
    const voice = song.part(woman, { level: -16, reverb: 0.25 });
    const keys = song.part(rhodes, { level: -20, reverb: 0.15, effects: [sway(), tape] });
    const guitar = song.part(nylonGuitar, { level: -24, pan: 0.4, reverb: 0.2, effects: [tape] });
    const bells = song.part(vibraphone, { level: -23, pan: -0.35, reverb: 0.3, effects: [tape] });
    const bass = song.part(fingerBass, { level: -20, reverb: 0 });
    const drums = song.part(dustyKit, { level: -19, reverb: 0.06 });
    const dust = song.part(crackle, { level: -44, reverb: 0 });
    const street = song.part(rain, { level: -40, reverb: 0 });

    const groove = (section: Section, full = true) => {
      keys.comp(section, "x--.x-.x-.x--.x-", 54, { touch: 0.5, strum: 0.008 });
      if (!full) return;
      bass.pick(section, "1 - - . . . 1 . . 5 - . 8 . 5 .", 28, { touch: 0.7 });
      drums.beat(section, kick, "x......x..x.....");
      drums.beat(section, snare, "....x.......x..o", { touch: 0.75 });
      drums.beat(section, closedHat, "x.x.x.xox.x.x.x.", { touch: 0.5 });
    };
    const loop = "Gmaj9 | F#m7 B7b9 | Em9 | A13";

    groove(song.section("Gmaj9 | F#m7 B7b9"), false);

    const first = song.section(`${loop} | ${loop}`);
    groove(first);
    // The verse has four bars and the section eight, so it is sung twice. The added `/` ends the
    // fourth line; without it eight lyric lines would meet only seven phrases.
    voice.sing(first, `${verse} / | ${verse}`, [
      "伞忘在你家门口",
      "我假装没有回头",
      "路灯在水里摇晃",
      "像昨天不肯退后",
      "鞋尖沾一点夜色",
      "耳机里旧歌很轻",
      "每一个红灯都慢",
      "慢得像有你在听",
    ]);

    const refrain = ["雨停之前 让我再走一段", "把没说的话 都说给路面", "雨停之前 别急着变晴天"];
    const open = song.section(`${loop} | ${loop}`);
    groove(open);
    guitar.pick(open, ". . 8 10 12 10 8 .", 50, { ring: 2 });
    voice.sing(open, chorus, [...refrain, "我怕一放晴 就没了遮掩"], { touch: 0.88 });

    const alone = song.section(loop);
    groove(alone);
    bells.melody(alone, "0_ 5_ 6_ 1'_ 3' 2'_ 1'_ | 7_ 5_ 3- 0 | 0_ 2_ 3_ 5_ 1' 7_ 6_ | 5_ 6_ 2-  0", { touch: 0.5, octave: 1 });

    const second = song.section(loop);
    groove(second);
    voice.sing(second, verse, ["便利店门铃响过", "热咖啡递到手中", "我忽然想告诉你", "这城市也会心疼"]);

    const last = song.section(`${loop} | ${loop}`);
    groove(last);
    guitar.pick(last, ". . 8 10 12 10 8 .", 50, { ring: 2 });
    voice.sing(last, chorus, [...refrain, "等天亮以后 我再说再见"], { touch: 0.88 });

    const end = song.section("Gmaj9 | Dmaj9", 0.75);
    keys.hold(end, 54, { touch: 0.45, strum: 0.03 });
    bells.melody(end, "0_ 5_ 6_ 1'_ 3'- | 5--- ", { touch: 0.4, octave: 1 });

    // Must follow the last `song.section` call, since it reads `end`. The sections total 36 bars
    // of four beats, so laid end to end both layers last 144 beats from the very start.
    for (const layer of [dust, street]) layer.play(0, end.start + end.beats, 0, 0.8);
  },
};
