/*
 * Turns a saved design back into the wizard's current choices. applyCustomConfig first makes the
 * design's model current, because positions are looked up in the option lists of that model, and
 * then hands each part its own entries by typeId. A part finds its mode from its entries, and
 * after that either picks positions in lists or copies typed letters and pictures into the
 * options. The helpers write straight into the store, which they receive as state.
 */
import { type CustomDesign, type CustomOption, type DesignEntry, type OptionGroup, inputOptionIds, partTypes } from "@api/customization";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { isOwnFile } from "@/request/ownFiles";
import type { CustomizationStore } from "@/store/customization";
import { type OptionIndexName, listsByIndex } from "@/store/customization/optionTree";
import { type DesignState, faceplateModes, logoModes, shellModes } from "@/store/customization/state";

/**
 * Ids can be numbers or text: a spuId of "3" has to match 3.
 */
const isSame = (a: unknown, b: unknown) => String(a) === String(b);
const indexIn = (options: CustomOption[], entries: DesignEntry[]) =>
  options.findIndex((option) => entries.some(({ optionId }) => isSame(optionId, option.optionId)));

/** The group of the first entry that one of the groups has. */
const modeOf = (groups: OptionGroup[], entries: DesignEntry[]) =>
  entries.map((entry) => groups.findIndex((group) => indexIn(group.secondLevel, [entry]) >= 0)).find((mode) => mode >= 0);

/** A list that has none of the entries keeps its choice. */
function choose(state: DesignState, entries: DesignEntry[], ...names: OptionIndexName[]) {
  for (const name of names) {
    const index = indexIn(listsByIndex(state)[name], entries);
    // Position 0 is a real choice; only -1 means not found.
    if (index >= 0) state[name] = index;
  }
}

/**
 * The position in ids is the side and picks the option in secondLevel, while the entry is found by
 * its id. A side without an entry keeps its field, and a picture that isn't an own file becomes
 * empty.
 */
function fillIn(group: OptionGroup | undefined, entries: DesignEntry[], ids: readonly number[], field: "exti" | "image") {
  for (const [side, id] of ids.entries()) {
    const [option, entry] = [group?.secondLevel[side], entries.find(({ optionId }) => isSame(optionId, id))];
    const value = entry?.optionValue ?? "";
    if (option && entry) option[field] = field === "image" && !isOwnFile(value) ? "" : value;
  }
}

function restoreFaceplate(state: DesignState, entries: DesignEntry[]) {
  const mode = modeOf(state.customList, entries);
  if (mode === undefined) {
    // A design without faceplate entries stays silent. The message is for entries that no group
    // offers now.
    if (entries.length > 0) showToast(translate("other.customPanelRemoved"));
    return;
  }
  state.customCurrent = mode;
  if (mode === faceplateModes.colour) choose(state, entries, "customAppearanceCurrent", "customOpacityCurrent", "customColorCurrent");
  else if (mode === faceplateModes.picture) fillIn(state.customList[mode], entries, inputOptionIds.faceplatePictures, "image");
  else choose(state, entries, "customDefaultCurrent");
}

function restoreShell(state: DesignState, entries: DesignEntry[]) {
  const mode = modeOf(state.cavityList, entries);
  // Mode 0 counts as found, so only undefined falls back to the current mode.
  state.cavityCurrent = mode ?? state.cavityCurrent;
  if (mode === shellModes.colour) choose(state, entries, "cavityOpacityCurrent", "cavityColorCurrent");
}

function restoreLogo(state: DesignState, entries: DesignEntry[]) {
  const mode = modeOf(state.logoList, entries);
  if (mode === undefined) return;
  state.logoCurrent = mode;
  if (mode === logoModes.letters) fillIn(state.logoList[mode], entries, inputOptionIds.logoLetters, "exti");
  else if (mode === logoModes.pictures) fillIn(state.logoList[mode], entries, inputOptionIds.logoPictures, "image");
  else choose(state, entries, "logoDefaultCurrent");
}

function restorePrivateMold(state: DesignState, [entry]: DesignEntry[]) {
  const { firstLevel } = state.privateMold;
  // Unlike in the other parts, a missing entry resets the choice here.
  state.privateMoldNav = entry && firstLevel ? "private" : "no";
  if (entry && firstLevel) firstLevel.exti = entry.optionValue ?? "";
}

/**
 * Makes a shared or ordered design the current one. Parts that are no longer offered keep their choice.
 * Returns false without a model, when the model's options can't be loaded, and when the design is no longer wanted by then.
 */
export async function applyCustomConfig(
  store: CustomizationStore,
  { spuId, customDetail }: CustomDesign,
  isWanted = () => true,
): Promise<boolean> {
  if (!spuId || !isWanted()) return false;
  // One position for each series, -1 where it lacks the model: a spuId found second in the second
  // series gives [-1, 1], so seriesIndex is 1.
  const positions = store.category.map((series) => (series.customSpuList ?? []).findIndex((model) => isSame(model.spuId, spuId)));
  const seriesIndex = positions.findIndex((position) => position >= 0);
  if (seriesIndex >= 0 && !(await store.selectModel(seriesIndex, positions[seriesIndex]!))) return false;
  // The wish can lapse while the options load, so it is asked again before the parts are written.
  if (!isWanted()) return false;

  const entriesOf = (part: number) => (Array.isArray(customDetail) ? customDetail.filter(({ typeId }) => isSame(typeId, part)) : []);
  restoreFaceplate(store, entriesOf(partTypes.faceplate));
  restoreShell(store, entriesOf(partTypes.shell));
  restoreLogo(store, entriesOf(partTypes.logo));
  restorePrivateMold(store, entriesOf(partTypes.privateMold));
  return true;
}
