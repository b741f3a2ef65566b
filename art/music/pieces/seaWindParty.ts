/*
 * Writes a dance track that alternates sung stretches with instrumental ones. The party closure
 * makes three sections in a row, a light verse, a snare build and a loud drop, and the play
 * closure makes one led by the synth melody. Both lean on two groove helpers, calm and dance,
 * which only add notes to a section someone else created. Since the closures create sections as
 * they run, the calls near the end of compose set the form: intro, party, play, party, play, final
 * hit.
 */
import { duck, echo, ensemble, sweep } from "../effects";
import { clap, closedHat, crash, kick, machineKit, openHat, shaker, snare } from "../instruments/drums";
import { marimba } from "../instruments/keys";
import { ukulele } from "../instruments/strings";
import { woman } from "../instruments/sustained";
import { pluckSynth, sawBass, stab, superSaw } from "../instruments/synth";
import type { Piece, Section } from "../song";

/**
 * Most phrases start with a half-beat rest, so the voice enters just after the downbeat. The first
 * phrase has 5 + 2 = 7 notes for the seven syllables of its line.
 */
const verse = `
  0_ 3_ 5_ 6_ 5 6 | 5 6- 0 / | 0_ 5_ 5_ 3_ 2 3 | 2-- 0 / |
  0_ 3_ 5_ 6_ 1' 6 | 5 6- 0 / | 0_ 5_ 5_ 3_ 5 7 | 2'-- 0`;
/**
 * The second half repeats the first one scale step higher (4 to 5, 6 to 7, 1' to 2'), following
 * the build's chords from Gb up to Ab.
 */
const rise = "4_ 4_ 6- 0_ 1'_ | 1'_ 1'_ 6- 0 / | 5_ 5_ 7- 0_ 2'_ | 2'_ 2'_ 7- 0";
const drop = `
  6_ 6_ 5_ 6_ 1' 2' | 1'-- 0 / | 3' 2' 1' 5 | 2'-- 0 / |
  6_ 6_ 5_ 6_ 1' 2' | 1'-- 0 / | 3' 2' 1' 7 | 5-- 0`;
/**
 * The opening bar places notes at half-beat steps 0, 1, 3, 4, 6 and 7, a 3 + 3 + 2 grouping that
 * pulls against the even kick.
 */
const wave = `
  6_ 3'_ 0_ 6_ 2'_ 0_ 1'_ 2'_ | 6_ 3'_ 0_ 6_ 2'_ 1'_ 6 | 5_ 3'_ 0_ 5_ 2'_ 0_ 1'_ 2'_ | 5_ 2'_ 0_ 5_ 7 2' |
  6_ 3'_ 0_ 6_ 2'_ 0_ 1'_ 2'_ | 6_ 3'_ 0_ 6_ 5'_ 3'_ 1' | 3'_ 5'_ 0_ 3'_ 2'_ 0_ 1'_ 3'_ | 2'- 7-`;

export const seaWindParty: Piece = {
  slug: "sea-wind-party",
  titleEn: "Sea Wind Party",
  titleZh: "海风派对",
  style: "dance",
  mood: "party",
  tempo: 126,
  meter: 4,
  key: "Db4",
  room: { fade: 1.6, size: 0.7, dark: 6000 },
  loudness: -13.5,
  bright: 0.8,
  compose(song) {
    const voice = song.part(woman, { level: -15, reverb: 0.28, effects: [ensemble(0.35), echo(0.5, 0.25, 0.15)] });
    const island = song.part(marimba, { level: -21, pan: 0.25, reverb: 0.2 });
    const lead = song.part(superSaw, { level: -18, reverb: 0.25, effects: [echo(0.75, 0.3, 0.2), duck(0.35)] });
    const strum = song.part(ukulele, { level: -23, pan: -0.35, reverb: 0.15 });
    const chords = song.part(stab, { level: -20, reverb: 0.2, effects: [duck(0.5)] });
    const rising = song.part(superSaw, { level: -23, reverb: 0.2, effects: [sweep(500, 7000, 32), duck(0.4)] });
    const blips = song.part(pluckSynth, { level: -25, pan: -0.3, reverb: 0.25, effects: [echo(0.75, 0.4, 0.35)] });
    const bass = song.part(sawBass, { level: -19, reverb: 0, effects: [duck(0.6, 0.2)] });
    const drums = song.part(machineKit, { level: -15.5, reverb: 0.05 });

    const beach = "Bbm | Gb | Db | Ab";
    const calm = (section: Section) => {
      drums.beat(section, kick, "x...x...x...x...", { touch: 0.75 });
      drums.beat(section, shaker, "x.xxx.xxx.xxx.xx", { touch: 0.5 });
      strum.comp(section, "x.xx.xx.", 60, { touch: 0.5, strum: 0.012 });
      island.pick(section, "8 . 12 8 . 10 . 12", 53, { touch: 0.6 });
      // Eight steps a bar put these notes on the odd steps, between the kicks, which fall on the
      // beat.
      bass.pick(section, ". 1 . 1 . 1 . 8", 34, { touch: 0.65 });
    };
    const dance = (section: Section) => {
      drums.beat(section, kick, "x...x...x...x...", { touch: 0.95 });
      drums.beat(section, clap, "....x.......x...", { touch: 0.85 });
      drums.beat(section, openHat, "..x...x...x...x.", { touch: 0.55 });
      // Closed hats fill the twelve steps that the open hat leaves free; the gaps at 2, 6, 10 and
      // 14 are its hits. Change the two patterns together.
      drums.beat(section, closedHat, "xx.xxx.xxx.xxx.x", { touch: 0.4 });
      drums.play(section.start, 1, crash, 0.8);
      bass.pick(section, ". 1 1 . 1 1 . 1 . 1 1 . 1 1 8 1", 34, { touch: 0.8 });
      chords.comp(section, "x..x..x...x..x..", 58, { touch: 0.7 });
    };

    const intro = song.section(beach);
    calm(intro);
    blips.pick(intro, "8 10 12 15 12 10 8 12", 58, { touch: 0.5 });

    // Adds 8 + 4 + 8 = 20 bars per call. It expects four verse lines and two build lines, while
    // the drop's words are fixed and so return in both rounds.
    const party = (lines: string[], call: string[]) => {
      const section = song.section(`${beach} | ${beach}`);
      calm(section);
      voice.sing(section, verse, lines);

      const build = song.section("Gb | % | Ab | %");
      rising.comp(build, "xxxxxxxx", 58, { touch: 0.6 });
      // The roll tightens from four hits a bar to eight, then twelve. Positions count bars from
      // zero and until is exclusive, so these ranges meet without overlapping.
      drums.beat(build, snare, "x...x...x...x...", { touch: 0.5, until: 2 });
      drums.beat(build, snare, "x.x.x.x.x.x.x.x.", { touch: 0.6, from: 2, until: 3 });
      // The last four steps are empty, leaving one beat without snare before the drop.
      drums.beat(build, snare, "xxxxxxxxxxxx....", { touch: 0.7, from: 3 });
      voice.sing(build, rise, call, { touch: 0.85 });

      const high = song.section(`${beach} | ${beach}`);
      dance(high);
      blips.pick(high, "8 10 12 15 12 10 8 12", 58, { touch: 0.5 });
      voice.sing(high, drop, ["跟着海风跳跳跳", "烦恼都退潮", "今晚月亮不睡觉", "陪我们胡闹"], { touch: 0.95 });
    };
    // No voice here: the synth lead takes the tune over the same eight bars of chords and the same
    // groove as the drop.
    const play = () => {
      const section = song.section(`${beach} | ${beach}`);
      dance(section);
      lead.melody(section, wave, { touch: 0.75, octave: 1 });
    };

    party(["太阳落进汽水瓶", "气泡冒到天边", "拖鞋丢在沙滩上", "谁也不想上岸"], ["潮水说 再近一点", "心跳说 再快一点"]);
    play();
    party(["灯串挂上椰子树", "星星跟着眨眼", "陌生的人手牵手", "转成一个圆圈"], ["浪花说 再高一点", "夜晚说 再长一点"]);
    play();

    // A single bar with one chord stab, kick and crash, all on its first beat, ends the track.
    const end = song.section("Bbm");
    chords.comp(end, "x...", 58, { touch: 0.8 });
    drums.play(end.start, 1, kick, 0.9);
    drums.play(end.start, 1, crash, 0.8);
  },
};
