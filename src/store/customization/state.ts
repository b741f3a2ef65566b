import type { CustomCategory, CustomModel, CustomOption, OptionGroup } from "@api/customization";

/** A part's modes are the positions of its groups. */
export const faceplateModes = { colour: 0, picture: 1, preset: 2 } as const;
export const shellModes = { colour: 0 } as const;
export const logoModes = { letters: 0, pictures: 1, preset: 2 } as const;

/** The position of the appearance that adds no finish. */
export const noFinish = 3;

export interface ColourScheme {
  opacity: CustomOption[];
  /** The finishes; a shell has none. */
  appearance: CustomOption[];
  colors: CustomOption[];
}

export interface PartGroup extends OptionGroup {
  /** On the first group of the faceplate and of the shell. */
  color?: ColourScheme;
}

/** "custom" is the faceplate and "cavity" the shell. Each "…Current" is a position in a list. */
export const initialState = () => ({
  category: [] as CustomCategory[],
  categoryCurrent: 0,
  /** The models of the current series. */
  typeList: [] as CustomModel[],
  typeCurrent: 0,
  /** The current model's option tree. What the user types or uploads is kept in its options. */
  dataList: [] as OptionGroup[],

  customList: [] as PartGroup[],
  customCurrent: faceplateModes.colour as number,
  customOpacityCurrent: 0,
  customAppearanceCurrent: noFinish,
  customColorCurrent: 0,
  customDefaultCurrent: 0,
  customTipsShow: false,

  cavityList: [] as PartGroup[],
  cavityCurrent: shellModes.colour as number,
  cavityOpacityCurrent: 0,
  cavityColorCurrent: 0,

  logoList: [] as PartGroup[],
  logoCurrent: logoModes.preset as number,
  logoDefaultCurrent: 0,
  logoTipsShow: false,

  privateMold: {} as Partial<OptionGroup>,
  privateMoldNav: "no" as "no" | "private",
});

export type DesignState = ReturnType<typeof initialState>;

export type IndexName = Extract<keyof DesignState, `${string}Current`>;
