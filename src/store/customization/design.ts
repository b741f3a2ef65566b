/*
 * Turns the positions and inputs in the design state into the options chosen for each part, their
 * price and their short entries. `chosenOptions` gathers the parts; a part's mode decides whether
 * indexes are followed through `optionAt` or the user's own input is taken. Nothing here writes to
 * the state.
 */
import { compact, sum } from "es-toolkit";
import type { CustomOption, DesignEntry } from "@api/customization";
import { toCents } from "@api/price";
import { type OptionIndexName, listsByIndex } from "./optionTree";
import { type DesignState, type PartGroup, faceplateModes, logoModes, shellModes } from "./state";

/** The option that an index points at. */
export const optionAt = (state: DesignState, name: OptionIndexName): CustomOption | undefined => listsByIndex(state)[name][state[name]];

/**
 * An index into a list that is empty or too short yields undefined, which `compact` drops, so the
 * result can be shorter than `names`.
 */
const optionsAt = (state: DesignState, ...names: OptionIndexName[]) => compact(names.map((name) => optionAt(state, name)));

/**
 * Copies the option, so that the input doesn't overwrite the state's own `optionValue`. Without an
 * input the value becomes an empty string, and the option still counts as chosen and priced.
 */
const filledIn = (option: CustomOption, field: "exti" | "image") => ({ ...option, optionValue: option[field] ?? "" });

const leftAndRight = (group: PartGroup | undefined, field: "exti" | "image") =>
  group?.secondLevel.slice(0, 2).map((option) => filledIn(option, field)) ?? [];

function faceplateOptions(state: DesignState) {
  const { customCurrent: mode, customList } = state;
  if (mode === faceplateModes.colour) return optionsAt(state, "customOpacityCurrent", "customAppearanceCurrent", "customColorCurrent");
  return mode === faceplateModes.picture ? leftAndRight(customList[mode], "image") : optionsAt(state, "customDefaultCurrent");
}

function logoOptions(state: DesignState) {
  const { logoCurrent: mode, logoList } = state;
  if (mode === logoModes.letters) return leftAndRight(logoList[mode], "exti");
  return mode === logoModes.pictures ? leftAndRight(logoList[mode], "image") : optionsAt(state, "logoDefaultCurrent");
}

/** By part, in the order of a design. An option that the user fills in has that input as its `optionValue`. */
export function chosenOptions(state: DesignState) {
  // With "no" this is false, and without a `firstLevel` it is undefined; either way the part stays
  // empty and adds nothing to the price.
  const mold = state.privateMoldNav === "private" && state.privateMold.firstLevel;
  return {
    faceplate: faceplateOptions(state),
    shell: state.cavityCurrent === shellModes.colour ? optionsAt(state, "cavityOpacityCurrent", "cavityColorCurrent") : [],
    logo: logoOptions(state),
    privateMold: mold ? [filledIn(mold, "exti")] : [],
  };
}

/** In yuan. Added in cents, so that 0.1 and 0.2 make 0.3. */
export const priceOf = (items: { price?: number }[]) => sum(items.map(({ price }) => toCents(price))) / 100;

export const entryOf = ({ typeId, optionId, optionValue }: CustomOption): DesignEntry => ({ typeId, optionId, optionValue });
