/*
 * Defines what each model's equaliser can do and which presets it starts with. One table of
 * ten-band curves feeds `officials`, and `headset` and `dac` fit those curves to narrower ranges,
 * coarser steps or fewer bands. The result is a map by model id, and a model without an entry
 * there, such as the speaker, has no equaliser.
 */
import type { EqSpec, ServerPreset } from "@api/eq";
import { MODEL_IDS } from "../devices/seed";
import { exampleUser } from "../users/seed";
import type { CustomPreset } from "./types";

/** The app's own player, in place of a model id. */
export const PLAYER = 0;

/** Each sound with the catalogue key of its title and its curve for ten bands and ±12 dB. */
const sounds = {
  pure: ["other.pure", [0, 0, 0, 0, 0, 0, 0, 0, 0, 0]],
  pop: ["music.pop", [-1, 0.5, 2, 3.5, 4.5, 3.5, 1.5, 0, -0.5, -1]],
  rock: ["music.rock", [5.5, 4.5, 2.5, -1, -2.5, -1, 2, 4, 5, 5]],
  bass: ["other.bassBoost", [8, 7, 5, 2.5, 0.5, 0, 0, 0, 0, 0]],
  vocal: ["other.vocal", [-3, -2.5, -1.5, 1, 4, 5, 4.5, 2.5, 0, -1.5]],
  classical: ["music.classical", [4, 3.5, 2.5, 1.5, -1, -1, 0, 2, 3, 4]],
  jazz: ["music.jazz", [3.5, 2.5, 1, 2, -1.5, -1.5, 0, 1.5, 3, 3.5]],
  electronic: ["music.electronic", [6.5, 5.5, 1.5, 0, -3, 1.5, 0.5, 1.5, 5, 6]],
  surround: ["other.surround71", []],
  standard: ["other.standardMode", []],
  footsteps: ["other.footstepBoost", []],
} satisfies Record<string, [titleKey: string, gains: number[]]>;

/**
 * Derived from the table, so a misspelt sound in a preset list fails type checking.
 */
type Sound = keyof typeof sounds;

export interface EqModel {
  spec: Partial<EqSpec> & Pick<EqSpec, "minGain" | "maxGain" | "step" | "bandCount">;
  presets: ServerPreset[];
}

/**
 * An id is the sound's place in `sounds` plus one, so bass is 4 on every model that has it. Stored
 * selections refer to these ids: add new sounds at the end, since inserting one shifts the ids
 * after it. `details` is spread last and supplies what differs by model, such as zantu's
 * `deviceMode` of 0, 2, 4 and 6 by position.
 */
function officials(names: Sound[], details: (gains: number[], position: number) => Partial<ServerPreset>): ServerPreset[] {
  return names.map((name, position) => ({
    id: Object.keys(sounds).indexOf(name) + 1,
    type: "official",
    name,
    titleKey: sounds[name][0],
    templateKey: name,
    iconUrl: `/media/eq/${name}.png`,
    sortOrder: position,
    ...details(sounds[name][1], position),
  }));
}

const graphic = (minGain: number, maxGain: number) => ({ minGain, maxGain, step: 0.5, bandCount: 10 });
const deviceSounds: Sound[] = ["pure", "pop", "rock", "bass", "vocal"];

/** A curve with too little room above it is lowered as a whole, which keeps its shape. */
function headset(minGain: number, maxGain: number): EqModel {
  // Curves are first scaled to three quarters, rounded to steps of 0.5. Bass starts at 8, 7, 5,
  // which gives 6, 5.5, 4. With a maximum of 2 the excess is 4, so the result starts 2, 1.5, 0.
  // The excess is never negative, so a curve with room to spare isn't raised. Nothing clamps at
  // `minGain`.
  const presets = officials(deviceSounds, (gains) => {
    const gentle = gains.map((gain) => Math.round(gain * 1.5) / 2);
    const excess = Math.max(Math.max(...gentle) - maxGain, 0);
    return { gains: gentle.map((gain) => gain - excess) };
  });
  return { spec: graphic(minGain, maxGain), presets };
}

const octaves = [31, 62, 125, 250, 500, 1000, 2000, 4000, 8000, 16_000];

function dac(freqs: number[]): EqModel {
  // Counts octaves above 31 Hz: 100 Hz is about 1.69 octaves up, so it takes the gain at index 2,
  // that of 125 Hz. Each frequency must land on 0 to 9. 20 Hz would give -1, and its gain would be
  // NaN.
  const nearestBand = (frequency: number) => Math.round(Math.log2(frequency / octaves[0]!));
  const bandLimits = { minFreq: 20, maxFreq: 20_000, minQ: 0.1, maxQ: 5, supportedFilters: ["PK", "LS", "HS", "LPF", "HPF"] };
  // The step is 1, so halves are cut towards zero: 5.5 becomes 5 and -2.5 becomes -2.
  return {
    spec: { minGain: -10, maxGain: 10, step: 1, bandCount: freqs.length, ...bandLimits },
    presets: officials(deviceSounds, (gains) => ({
      gains: freqs.map((frequency) => Math.trunc(gains[nearestBand(frequency)]!)),
      freqs,
      qvalues: freqs.map(() => 0.75),
      filters: freqs.map(() => "PK"),
    })),
  };
}

/** The limits and official presets, by model id. A preset without gains selects one of the device's built-in modes. */
export const eqModels = new Map<number, EqModel>([
  [PLAYER, { spec: graphic(-12, 12), presets: officials([...deviceSounds, "classical", "jazz", "electronic"], (gains) => ({ gains })) }],
  [MODEL_IDS.mossane, headset(-6, 2)],
  [MODEL_IDS.pendrelFulmix, headset(-6, 2)],
  [MODEL_IDS.tiravo, headset(-6, 6)],
  [MODEL_IDS.olbrin, { spec: graphic(-12, 12), presets: officials([...deviceSounds, "classical"], () => ({})) }],
  [
    MODEL_IDS.zantu,
    {
      spec: graphic(-6, 6),
      presets: officials(["surround", "bass", "standard", "footsteps"], (_, position) => ({ deviceMode: position * 2 })),
    },
  ],
  [MODEL_IDS.qv5, dac([100, 250, 500, 1000, 2000])],
  [MODEL_IDS.qv50, dac(octaves)],
]);

/**
 * These skip the checks that a request's preset passes, so their lists must fit the model by hand:
 * ten entries here, within its range.
 */
export const seedCustomPresets = (): CustomPreset[] => [
  { id: 1, userId: exampleUser.userId, modelId: PLAYER, name: "Evening", gains: [4, 5, 3, 1, 0, -1, -2, -1, 1.5, 3] },
  { id: 2, userId: exampleUser.userId, modelId: MODEL_IDS.mossane, name: "Commute", gains: [2, 1.5, 0, -2, -3, -2, -0.5, 0.5, -1, -2] },
  {
    id: 3,
    userId: exampleUser.userId,
    modelId: MODEL_IDS.qv50,
    name: "Studio",
    gains: [3, 2, 0, -2, -1, 0, 2, 4, -2, 2],
    freqs: octaves,
    qvalues: [0.75, 0.75, 1, 1.25, 0.75, 0.75, 1.5, 2, 2.5, 0.75],
    filters: ["LS", "PK", "PK", "PK", "PK", "PK", "PK", "PK", "PK", "HS"],
  },
];
