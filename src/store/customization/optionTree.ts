import { type CustomOption, type OptionGroup, faceplateColourGroupId, faceplateSorts, partTypes, shellSorts } from "@api/customization";
import { type ColourScheme, type DesignState, type IndexName, type PartGroup, faceplateModes, logoModes } from "./state";

function withScheme(
  groups: OptionGroup[],
  source: OptionGroup | undefined,
  sorts: Partial<Record<keyof ColourScheme, number>>,
): PartGroup[] {
  const list = (sort?: number) => source?.secondLevel.filter((option) => Number(option.sort) === sort) ?? [];
  const color = { opacity: list(sorts.opacity), appearance: list(sorts.appearance), colors: list(sorts.colors) };
  return groups.map((group, index) => (index === 0 ? { ...group, color } : group));
}

function emptyInputs(group: OptionGroup | undefined, field: "exti" | "image") {
  if (!group) return;
  group.firstLevel.exti = "";
  for (const option of group.secondLevel) option[field] = "";
}

/** The lists that each index points into. */
export function listsByIndex({ customList, cavityList, logoList }: DesignState) {
  const [faceplate, shell] = [customList[0]?.color, cavityList[0]?.color];
  return {
    customOpacityCurrent: faceplate?.opacity ?? [],
    customAppearanceCurrent: faceplate?.appearance ?? [],
    customColorCurrent: faceplate?.colors ?? [],
    customDefaultCurrent: customList[faceplateModes.preset]?.secondLevel ?? [],
    cavityOpacityCurrent: shell?.opacity ?? [],
    cavityColorCurrent: shell?.colors ?? [],
    logoDefaultCurrent: logoList[logoModes.preset]?.secondLevel ?? [],
  } satisfies Partial<Record<IndexName, CustomOption[]>>;
}

export type OptionIndexName = keyof ReturnType<typeof listsByIndex>;

/** Splits `dataList` into the lists of the earphone's parts. The choices stay, as far as the new lists reach. */
export function initData(state: DesignState) {
  const groups = state.dataList.map((group) => ({ ...group, secondLevel: group.secondLevel ?? [] }));
  const groupsOf = (typeId: number) => groups.filter(({ firstLevel }) => Number(firstLevel.typeId) === typeId);

  const colourGroup = groups.find(({ firstLevel }) => Number(firstLevel.optionId) === faceplateColourGroupId);
  state.customList = withScheme(groupsOf(partTypes.faceplate), colourGroup, faceplateSorts);
  state.cavityList = withScheme(groupsOf(partTypes.shell), groupsOf(partTypes.shell).at(-1), shellSorts);
  state.logoList = groupsOf(partTypes.logo);
  state.privateMold = groupsOf(partTypes.privateMold)[0] ?? state.privateMold;

  emptyInputs(state.customList[faceplateModes.picture], "image");
  emptyInputs(state.logoList[logoModes.letters], "exti");
  emptyInputs(state.logoList[logoModes.pictures], "image");

  const lists = { ...listsByIndex(state), customCurrent: state.customList, cavityCurrent: state.cavityList, logoCurrent: state.logoList };
  for (const [name, list] of Object.entries(lists) as [IndexName, unknown[]][]) {
    if (list.length > 0 && state[name] >= list.length) state[name] = 0;
  }
}
