/*
 * Writes a slow meditation piece of 2 + 16 + 3 bars with flute, bowls, bells, harp and pads over a
 * sea sound. The three sections are created before any notes, because one loop gives them a common
 * bed and the sea needs the position of the last one. The flute melody, harp and bells belong only
 * to the long middle section.
 */
import { sea } from "../instruments/drums";
import { bell, bowl } from "../instruments/keys";
import { harp } from "../instruments/strings";
import { flute } from "../instruments/sustained";
import { airPad, warmPad } from "../instruments/synth";
import type { Piece } from "../song";

const breath = `
  3- 5- | 6--- | 5 3 2- | 3--- | 6- 1'- | 2'--- | 1' 6 5- | 6--- |
  0--- | 3'- 2' 1' | 2'--- | 6 1' 5- | 0--- | 3 5 6- | 5 3 2- | 1---`;

export const stillWater: Piece = {
  slug: "still-water",
  titleEn: "Still Water",
  titleZh: "静水",
  style: "instrumental",
  mood: "meditation",
  tempo: 54,
  meter: 4,
  key: "C5",
  room: { fade: 5, size: 1.2, dark: 3600 },
  loudness: -22,
  bright: 0.2,
  compose(song) {
    const reed = song.part(flute, { level: -20, reverb: 0.6 });
    const bowls = song.part(bowl, { level: -21, reverb: 0.4 });
    const chimes = song.part(bell, { level: -31, pan: 0.3, reverb: 0.7 });
    const strings = song.part(harp, { level: -25, pan: -0.2, reverb: 0.5 });
    const sky = song.part(airPad, { level: -23, reverb: 0.4 });
    const ground = song.part(warmPad, { level: -24, reverb: 0.3 });
    const shore = song.part(sea, { level: -33, reverb: 0 });

    const still = song.section("Csus2 | %");
    const air = song.section(
      "Csus2 | Am7 | Fmaj9 | Csus2 | Am7 | Dm9 | Fmaj9 | Am7 | Csus2 | Am7 | Dm9 | Fmaj9 | Csus2 | Am7 | G7sus4 | Csus2",
    );
    const rest = song.section("Fmaj9 | Csus2 | Csus2", 0.8);

    for (const section of [still, air, rest]) {
      sky.hold(section, 55, { touch: 0.5 });
      ground.pick(section, "1 - - -", 36, { touch: 0.5 });
      // Dividing beats by four gives the bar count, and the step of two strikes the bowl in
      // alternate bars. The three-bar ending gets strikes in bars 0 and 2.
      for (let bar = 0; bar < section.beats / 4; bar += 2) bowls.pick(section, "1 . . .", 48, { touch: 0.6, from: bar, until: bar + 1 });
    }
    reed.melody(air, breath, { touch: 0.5 });
    // Counting from zero, this covers bars 4 to 14, so the flute begins without the harp and the
    // sixteenth bar is left clear.
    strings.pick(air, ". 5 8 9 12 . . .", 48, { touch: 0.3, ring: 4, from: 4, until: 15 });
    // Bars 8 and 12 are whole-bar rests in the flute line and bar 3 is one held note, so the bell
    // falls where the melody stands still.
    for (const bar of [3, 8, 12]) chimes.pick(air, ". . 8 .", 72, { touch: 0.4, from: bar, until: bar + 1 });
    // One note spans the whole piece: its length is the end of the last section, 84 beats, so it
    // has to come after all sections exist.
    shore.play(0, rest.start + rest.beats, 0, 0.8);
  },
};
