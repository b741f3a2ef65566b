/*
 * Describes a twelve-bar blues in A for voice and harmonica over a small band. An inner helper
 * requests a section, has the whole rhythm section play it and returns it, so the caller can lay
 * tunes over the same bars. Intro, two sung rounds and the solo between them go through that
 * helper; the two-bar ending is written out separately. The bass line comes from `walk`, which
 * chooses its notes from the chords.
 */
import { amplifier, sway } from "../effects";
import { closedHat, jazzKit, kick, ride, snare } from "../instruments/drums";
import { organ } from "../instruments/keys";
import { electricGuitar, fingerBass } from "../instruments/strings";
import { harmonica, man } from "../instruments/sustained";
import { walk } from "../patterns";
import type { Piece } from "../song";

const twelve = "A7 | D7 | A7 | % | D7 | % | A7 | % | E7 | D7 | A7 | E7";
const lament = `5,_ |
  b3_ 1_ b3_ 1_ 4_ b3_ 0 / | 1_ 1_ b3_ 1_ b7,_ 5,_ 1 | 0--- | 0- 0_ / 5,_ 5,_ 5,_ |
  b3_ 1_ b3_ 1_ 4_ b3_ 0 / | 1_ 1_ b3_ 1_ b7,_ 5,_ 1 | 0--- | 0-- 0_ / 5,_ |
  4_ 4_ 2_ 4_ 5_ 4_ 0_ / 4_ | b3_ 1_ b3_ 1_ b7,_ 5,_ 1 | 0--- | 0---`;
/**
 * Twelve bars that mostly fill the singer's gaps. The last run climbs to 2, which is B in A, and
 * so fits the E7 that leads into another round.
 */
const reply = `
  0--- | 0- 0_ 5_ b7_ 1'_ | b3'_ 1'_ b7_ 5_ 4t_ b3t_ 1t_ 1 | 0---  |
  0--- | 0- 0_ 1'_ b3'_ 4'_ | b3' 1'_ b7_ 5- | 0--- |
  0--- | 0--- | 5_ b3_ 4t_ b3t_ 1t_ 1 0 | 0_ 5,_ 6,_ 7,_ 2-`;
const solo = `
  0_ 5_ b7_ 1'_ b3'- | b3'_ 1'_ 6_ 1'_ 4- | 0_ b3_ 4_ #4_ 5 b7_ 5_ | 1'-- 0 |
  0_ 1'_ b3'_ 4'_ b3' 1' | 6_ 1'_ b3'_ 1'_ 6 4 | 5_ b7_ 1'_ b7_ 5_ b3_ 1 | 0- 5t_ 6t_ b7t_ 7 |
  2'_ 7_ 5_ 7_ 4'- | b3'_ 1'_ 6_ 4_ 1'- | 5_ b3_ 4t_ b3t_ 1t_ 1 0 | 0_ 5,_ 6,_ 7,_ 2-`;

export const lastBusBlues: Piece = {
  slug: "last-bus-blues",
  titleEn: "Last Bus Blues",
  titleZh: "末班车蓝调",
  style: "blues",
  mood: "lonely",
  tempo: 94,
  meter: 4,
  key: "A3",
  swing: { unit: 1, at: 0.66 },
  room: { fade: 1, size: 0.45, dark: 4200 },
  loudness: -17,
  bright: 0.4,
  compose(song) {
    const voice = song.part(man, { level: -16, reverb: 0.18 });
    const harp = song.part(harmonica, { level: -18, pan: 0.2, reverb: 0.25 });
    const guitar = song.part(electricGuitar, { level: -22, pan: -0.3, reverb: 0.14, effects: [amplifier(2.2, 3600)] });
    const keys = song.part(organ, { level: -29, pan: 0.35, reverb: 0.2, effects: [sway(0.4, 6)] });
    const bass = song.part(fingerBass, { level: -20, reverb: 0 });
    const drums = song.part(jazzKit, { level: -21, reverb: 0.1 });

    const round = (bars = twelve) => {
      const section = song.section(bars);
      guitar.pick(section, "1+5 1+5 1+6 1+5 1+5 1+5 1+6 1+5", 45, { touch: 0.5 });
      keys.hold(section, 57, { touch: 0.4 });
      // With 33 as floor, an intro E7 starts on 40. The next root, D, is 38, so the bar goes 40,
      // then 44 and 47 in random order, then 37 or 39.
      walk(song, bass, section, 33);
      drums.beat(section, kick, "x...x...", { touch: 0.6 });
      drums.beat(section, snare, "..x...x.", { touch: 0.6 });
      drums.beat(section, ride, "x.xxx.xx", { touch: 0.45 });
      drums.beat(section, closedHat, "..x...x.", { touch: 0.4 });
      return section;
    };

    // These are the last four chords of the twelve, so the intro leads into the first round just
    // as one round leads into another.
    const intro = round("E7 | D7 | A7 | E7");
    harp.melody(intro, "2'_ 7_ 5_ 7_ 4'- | b3'_ 1'_ 6_ 4_ 1'- | 5_ b3_ 4t_ b3t_ 1t_ 1- | 0---", { touch: 0.7 });

    const first = round();
    harp.melody(first, reply, { touch: 0.6 });
    voice.sing(first, lament, [
      "The last bus left at midnight",
      "took my good luck and my change",
      "I said the last bus left at midnight",
      "took my good luck and my change",
      "Now me and that old lamppost",
      "are standing, talking in the rain",
    ]);

    harp.melody(round(), solo, { touch: 0.78 });

    // The final round must settle on A7 instead of leading on. The `$` matters because E7 also
    // stands in bar nine, which has to stay.
    const second = round(twelve.replace(/E7$/, "A7"));
    // Drops the closing run too, since its 7 (G sharp) belongs to E7 and would rub against A7. The
    // pattern must match the end of the string exactly; otherwise nothing is replaced and the run
    // stays.
    harp.melody(second, reply.replace(/0_ 5,_ 6,_ 7,_ 2-$/, "0---"), { touch: 0.6 });
    voice.sing(second, lament, [
      "My baby wrote a letter",
      "but forgot to write the end",
      "Oh yes, my baby wrote a letter",
      "but forgot to write the end",
      "I read it to the moonlight",
      "The moon said, read it once again",
    ]);

    const end = song.section("Bb9 | A9", 0.7);
    guitar.hold(end, 45, { touch: 0.55, strum: 0.03 });
    keys.hold(end, 57, { touch: 0.4 });
    bass.pick(end, "1 - - -", 33, { touch: 0.6 });
    drums.beat(end, ride, "x...", { touch: 0.5 });
    harp.melody(end, "b2'- 0 b7_ 6_ | 1'---", { touch: 0.6 });
  },
};
