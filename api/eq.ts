import { type Data, type Id, del, get, post, put } from "./operation";

/** Custom presets that a user may keep for one device model. */
export const MAX_CUSTOM_PRESETS = 3;
/** The `message` of the refusal of one more. */
export const MAX_CUSTOM_LIMIT = "MAX_CUSTOM_LIMIT";

export const EqSourceType = { official: 1, override: 2, custom: 3 } as const;

/** The limits of a band editor: gains in dB, frequencies in Hz. */
export interface EqSpec {
  minGain: number;
  maxGain: number;
  step: number;
  bandCount: number;
  minFreq: number;
  maxFreq: number;
  freqStep: number;
  minQ: number;
  maxQ: number;
  qStep?: number;
  supportedFilters: string[];
}

/** Lists may also arrive as text or under other names; `src/utils/eqBands.ts` reads every form. */
export interface EqBandLists {
  gains?: number[];
  freqs?: number[];
  qvalues?: number[];
  filters?: string[];
}

export interface ServerPreset extends EqBandLists {
  id: Id;
  name?: string;
  /** The catalogue key of the title, which wins over `name`. */
  titleKey?: string | null;
  templateKey?: string | null;
  iconUrl?: string;
  /** A key of `EqSourceType`. */
  type?: string;
  sortOrder?: number;
  /** The device's built-in mode that a preset without gains selects. */
  deviceMode?: Id | null;
  eqMode?: Id | null;
}

export interface EqActiveSelection extends EqBandLists {
  sourceType?: Id;
  refId?: Id;
}

export interface EqInitData {
  spec?: Partial<EqSpec>;
  presets?: ServerPreset[];
  active?: EqActiveSelection;
}

/** `modelId` is null for the app's own player. */
export interface CustomPresetBody extends EqBandLists {
  modelId: number | null;
  presetName: string;
  gains: number[];
}

export const eqApi = {
  getEqInit: get("/eq/app/init", "reads").takes<{ modelId?: number }>().answers<Data<EqInitData>>(),
  activateEqPreset: post("/eq/app/active", "repeatable")
    .takes<{ modelId: number | null; sourceType: number; refId: Id }>()
    .answers<Data<Pick<EqInitData, "active">>>(),
  createCustomEqPreset: post("/eq/app/custom", "once").takes<CustomPresetBody>().answers<Data<Id | undefined>>(),
  updateCustomEqPreset: put("/eq/app/custom/:id", "repeatable").takes<CustomPresetBody>(),
  deleteCustomEqPreset: del("/eq/app/custom/:id", "remembered"),
};
