import type { Wording } from "../core/operation";

export interface Model {
  spuId: number;
  name: Wording;
  description: Wording;
  /** In yuan, as all prices here. */
  basePrice: number;
  privateMoldPrice: number;
  /** Names its 3D file and its picture. */
  shape: "custom" | "universal" | "compact";
  colour: string;
}

export interface Series {
  categoryId: number;
  name: Wording;
  models: Model[];
}

export interface Choice {
  optionId: number;
  name: Wording;
  price: number;
  /** A design takes one choice of each `sort` in a group. */
  sort: number;
  colour?: string;
  image?: string;
  /** What the user fills in. */
  input?: "picture" | "letters" | "phone";
}

export interface Group {
  typeId: number;
  /** The group itself. Without `choices` it is what a design chooses. */
  head: Choice;
  choices: Choice[];
}
