/*
 * Describes an electronic song in C that grows and thins out by stacking layers. `compose` sets up
 * the parts, and an inner helper covers each section with as many layers as its energy number asks
 * for. Verses run at 1, choruses at 2, and the opening at 0. The voice is added on top, and the
 * ending bypasses the helper to fade down to arpeggio and pad.
 */
import { duck, echo, ensemble } from "../effects";
import { closedHat, clap, kick, machineKit, openHat } from "../instruments/drums";
import { woman } from "../instruments/sustained";
import { airPad, pluckSynth, sawBass } from "../instruments/synth";
import type { Piece, Section } from "../song";

/**
 * Lines start with a half-beat rest, so the singer enters just after the downbeat. The first has
 * nine notes for "The city folds its wings behind me".
 */
const verse = `
  0_ 6,_ 1_ 2_ 3_ 3_ 5_ 3_ | 2 1- 0 / | 0_ 3_ 5_ 3_ 5_ 6_ 5_ 3_ | 2-- 0 / |
  0_ 6,_ 1_ 2_ 3_ 5_ 6_ 5_ | 6 1'- 0 / | 0_ 1'_ 7_ 6_ 5_ 3_ 5_ 3_ | 2-- 0`;
const chorus = `
  6 6 1'- | 7 7 2'- / | 1' 7 6 5 | 6 5 3- / |
  6 6 1'- | 7 7 2'- / | 3' 2' 1' 5 | 2' 1' 1'-`;

export const northboundLights: Piece = {
  slug: "northbound-lights",
  titleEn: "Northbound Lights",
  titleZh: "向北的灯火",
  style: "electronic",
  mood: "driving_travel",
  tempo: 112,
  meter: 4,
  key: "C4",
  room: { fade: 2.4, size: 0.9, dark: 5200 },
  loudness: -15,
  bright: 0.8,
  compose(song) {
    const voice = song.part(woman, { level: -15, reverb: 0.35, effects: [ensemble(0.35), echo(0.75, 0.35, 0.18)] });
    const arpeggio = song.part(pluckSynth, { level: -22, reverb: 0.25, effects: [echo(0.75, 0.45, 0.35), duck(0.4)] });
    const bass = song.part(sawBass, { level: -20, reverb: 0, effects: [duck(0.7)] });
    const pad = song.part(airPad, { level: -25, reverb: 0.4, effects: [duck(0.55)] });
    const drums = song.part(machineKit, { level: -17, reverb: 0.06 });

    // Early returns stack the layers: 0 gives arpeggio and pad, 1 adds bass, kick and closed hat,
    // 2 adds clap and open hat. The arpeggio also gets stronger, with a touch of 0.35, 0.45 and
    // 0.55.
    const drive = (section: Section, energy: number) => {
      arpeggio.pick(section, "1 5 8 10 12 8 5 8 1 5 8 10 15 12 10 8", 57, { touch: 0.35 + energy * 0.1 });
      pad.hold(section, 55);
      if (energy < 1) return;
      bass.pick(section, "1 1 1 1 1 1 8 1", 33, { touch: 0.7 });
      drums.beat(section, kick, "x...x...x...x...");
      drums.beat(section, closedHat, "..x...x...x...xo", { touch: 0.55 });
      if (energy < 2) return;
      drums.beat(section, clap, "....x.......x...", { touch: 0.7 });
      drums.beat(section, openHat, "..x...x...x...x.", { touch: 0.4 });
    };

    const road = "Am | F | C | G";
    const lift = "F | G | Am | Em | F | G | C | %";
    drive(song.section(road), 0);

    const first = song.section(`${road} | ${road}`);
    drive(first, 1);
    voice.sing(first, verse, [
      "The city folds its wings behind me",
      "The wipers keep a patient time",
      "I said goodbye at every exit",
      "and meant it at the county line",
    ]);
    const refrain = [
      "Northbound lights, northbound lights",
      "string the dark like beads of rain",
      "Hold the road, hold the road",
      "till the sky learns blue again",
    ];
    const open = song.section(lift);
    drive(open, 2);
    voice.sing(open, chorus, refrain, { touch: 0.92 });

    drive(song.section(road), 1);

    const second = song.section(`${road} | ${road}`);
    drive(second, 1);
    voice.sing(second, verse, [
      "The radio finds half a love song",
      "The static hums the other part",
      "I packed a coat, a cup, a promise",
      "and left some room for what might start",
    ]);
    // Four bars longer than the first chorus. The extra melody below fills them, with two more
    // lyric lines, and ends on 6, the A of the closing Am, where the plain chorus ends on 1 over
    // C.
    const last = song.section(`${lift} | F | G | Am | %`);
    drive(last, 2);
    voice.sing(
      last,
      `${chorus} / | 6 6 1'- | 7 7 2'- / | 1' 7 6 5 | 3 5 6-`,
      [...refrain, "Northbound lights, northbound lights", "someone's left the porch light on"],
      { touch: 0.92 },
    );
    const out = song.section("F | G | Am");
    // Eight notes to the bar instead of sixteen halve the pace. Stopping at 2 leaves the third bar
    // to the pad alone.
    arpeggio.pick(out, "1 5 8 10 12 8 5 8", 57, { touch: 0.35, until: 2 });
    pad.hold(out, 55);
  },
};
