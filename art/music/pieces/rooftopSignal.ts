/*
 * Writes a four-beat rap track into the song object passed to compose, next to the settings that
 * describe the piece. Parts are opened first, then sections are requested in playing order, and
 * small helpers layer riffs and drums onto the section they receive. One four-chord loop carries
 * the verses, hooks and marimba break, so melody strings have to fill four or eight bars to stay
 * aligned. Verses ride on the bare beat, while the hooks thicken it with claps, horns and strings.
 */
import { tape } from "../effects";
import { clap, closedHat, crash, kick, machineKit, openHat, snare } from "../instruments/drums";
import { marimba, piano } from "../instruments/keys";
import { man, woman } from "../instruments/sustained";
import { brassSynth, deepBass, strings } from "../instruments/synth";
import type { Piece, Section } from "../song";

/**
 * Note lengths must total four beats a bar: _ is half a beat and = a quarter, so the first bar is
 * 5 × 0.5 + 6 × 0.25 = 4. Its eleven notes match the eleven syllables of the first lyric line.
 */
const verse = `
  6_ 6= 6= 6_ 5_ 6_ 6= 6= 5_ 3= 5= / | 6_ 6= 6= 1'_ 6_ 6_ 5= 5= 3_ 5= 6= / |
  4_ 4= 4= 6_ 4_ 6_ 6= 5= 4_ 3= 2= / | 3_ 3= 3= 5_ 3_ 3_ 5= 5= 7_ 5= 3=`;
/**
 * The #5 falls in the G7 bars: in Eb it is B natural, the third of that chord, where a plain 5
 * would be Bb.
 */
const hook = `
  6_ 1'_ 6 6_ 1'_ 6 | 3_ 3_ 5_ 6- 0_ / | 4_ 6_ 4 4_ 6_ 4 | 3_ 3_ #5_ 7- 0_ / |
  6_ 1'_ 6 6_ 1'_ 6 | 1'_ 7_ 6_ 1'- 0_ / | 4_ 6_ 1' 1'_ 6_ 4 | 7_ 7_ #5_ 3- 0_`;

export const rooftopSignal: Piece = {
  slug: "rooftop-signal",
  titleEn: "Rooftop Signal",
  titleZh: "天台信号",
  style: "hip_hop/rap",
  mood: "workout_fitness",
  tempo: 94,
  meter: 4,
  key: "Eb3",
  room: { fade: 0.9, size: 0.4, dark: 5000 },
  loudness: -14.5,
  bright: 0.8,
  compose(song) {
    const voice = song.part(man, { level: -15, reverb: 0.1 });
    const crowd = song.part(woman, { level: -20, pan: 0.25, reverb: 0.25 });
    const keys = song.part(piano({ felt: 0.4 }), { level: -21, pan: -0.2, reverb: 0.2, effects: [tape] });
    const wood = song.part(marimba, { level: -24, pan: 0.35, reverb: 0.2 });
    const horns = song.part(brassSynth, { level: -21, reverb: 0.15 });
    const high = song.part(strings, { level: -26, reverb: 0.3 });
    const bass = song.part(deepBass, { level: -18, reverb: 0 });
    const drums = song.part(machineKit, { level: -16, reverb: 0.05 });

    const loop = "Cm | Ab | Fm | G7";
    const stairs = (section: Section) => keys.pick(section, "1+8 . 10 . 12 . 10 . 8 . 10 . 12 15 12 10", 48, { touch: 0.5, ring: 1 });
    const beat = (section: Section) => {
      drums.beat(section, kick, "x..x......x..x..");
      drums.beat(section, snare, "....x.......x...", { touch: 0.85 });
      drums.beat(section, closedHat, "x.x.x.xxx.x.x.x.", { touch: 0.5 });
      // Bass notes start on steps 0, 10 and 13 of 16, each shared with the kick, whose extra hit
      // on step 3 stays alone.
      bass.pick(section, "1 - - . . . . . . . 1 - . 8 . .", 29, { touch: 0.8 });
    };
    const shout = (section: Section) => {
      beat(section);
      // Claps double the snare on steps 4 and 12, so moving one pattern means moving the other.
      drums.beat(section, clap, "....x.......x...", { touch: 0.7 });
      drums.beat(section, openHat, "......x.......x.", { touch: 0.4 });
      drums.play(section.start, 1, crash, 0.7);
      horns.comp(section, "x.....x-..x-....", 55, { touch: 0.7 });
      high.hold(section, 67, { touch: 0.5 });
    };

    stairs(song.section("Cm | Ab"));
    const intro = song.section("Fm | G7");
    stairs(intro);
    // Four hits in a row on steps 12 to 15 push towards the next bar, and finally into the verse.
    drums.beat(intro, closedHat, "x.x.x.x.x.x.xxxx", { touch: 0.5 });

    const first = song.section(`${loop} | ${loop}`);
    stairs(first);
    beat(first);
    // The slash ends a lyric line. The verse string has three inside and none at its end, so the
    // join supplies the fourth and eight lines find eight phrases.
    voice.sing(first, `${verse} / | ${verse}`, [
      "闹钟还没响 鞋带已经系好",
      "城市在赖床 我先借条跑道",
      "第一层楼梯 踩碎昨天的吵",
      "第二层楼梯 借口统统甩掉",
      "别问我为啥 非得往上头爬",
      "平地的大风 吹不响我喇叭",
      "汗水砸地板 鼓点自己发芽",
      "心跳说快点 我说好啊出发",
    ]);

    const refrain = ["上天台 上天台 把手抬高", "这一格 信号满 谁都收到", "上天台 上天台 风在吼叫", "太阳它 刚起床 我已赶到"];
    const open = song.section(`${loop} | ${loop}`);
    shout(open);
    voice.sing(open, hook, refrain, { touch: 0.95 });
    crowd.melody(open, hook, { touch: 0.8, octave: 1 });

    const alone = song.section(loop);
    beat(alone);
    wood.melody(alone, "6_ 3'_ 1'_ 6_ 3'= 3'= 1'_ 6 | 6_ 4'_ 1'_ 6_ 4'= 4'= 1'_ 6 | 4_ 1'_ 6_ 4_ 1'= 1'= 6_ 4 | 3_ 7_ #5_ 3_ 7= 7= #5_ 3", {
      touch: 0.6,
      octave: 1,
    });

    const second = song.section(`${loop} | ${loop}`);
    stairs(second);
    beat(second);
    voice.sing(second, `${verse} / | ${verse}`, [
      "有人说算了 膝盖会先投降",
      "我说没关系 它也想晒太阳",
      "输过的比赛 我留着当收藏",
      "摔过的地方 长出新的胆量",
      "慢一点也行 只要不留原地",
      "喘口气也行 别把自己放弃",
      "路灯下班了 豆浆冒着热气",
      "整条街的风 都在给我打气",
    ]);

    const last = song.section(`${loop} | ${loop}`);
    shout(last);
    voice.sing(last, hook, refrain, { touch: 0.95 });
    crowd.melody(last, hook, { touch: 0.8, octave: 1 });

    const end = song.section("Cm | Cm");
    // The copy cuts the riff to the first of two bars; end itself keeps its eight beats. The
    // single key note at start + 4 then lands where the riff stops.
    stairs({ ...end, beats: 4 });
    drums.play(end.start, 1, crash, 0.8);
    drums.play(end.start, 1, kick, 0.9);
    bass.play(end.start, 3, 36, 0.8);
    keys.play(end.start + 4, 3, 48, 0.5);
  },
};
