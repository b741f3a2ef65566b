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

type InputField = "exti" | "image";

/** The groups that the user fills in, with the field of their choices that takes it. Notes and the phone number are the group's own `exti`. */
const inputGroups = ({
  customList,
  logoList,
  privateMold,
}: DesignState): [group: Partial<OptionGroup> | undefined, field: InputField][] => [
  [customList[faceplateModes.picture], "image"],
  [logoList[logoModes.letters], "exti"],
  [logoList[logoModes.pictures], "image"],
  [privateMold, "exti"],
];

/** What the user has typed and uploaded, by the option that holds it. */
export function inputsOf(state: DesignState) {
  const inputs = new Map<CustomOption, string | undefined>();
  for (const [group, field] of inputGroups(state)) {
    if (group?.firstLevel) inputs.set(group.firstLevel, group.firstLevel.exti);
    for (const option of group?.secondLevel ?? []) inputs.set(option, option[field]);
  }
  return inputs;
}

export type Inputs = ReturnType<typeof inputsOf>;

/** The old option with its new record, since an upload for it may be under way. Its input stays if it has changed since `before`. */
function renewed(option: CustomOption, old: CustomOption | undefined, field: InputField, before: Inputs) {
  const input = old && old[field] !== before.get(old) ? old[field] : "";
  return Object.assign(old ?? option, option, { [field]: input });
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

/**
 * Splits `dataList` into the lists of the earphone's parts. The choices stay, as far as the new lists reach.
 * So does what the user has entered since the load began, when the inputs were those of `before`.
 */
export function initData(state: DesignState, before: Inputs) {
  const oldGroups = inputGroups(state);
  const groups = state.dataList.map((group) => ({ ...group, secondLevel: group.secondLevel ?? [] }));
  const groupsOf = (typeId: number) => groups.filter(({ firstLevel }) => Number(firstLevel.typeId) === typeId);

  const colourGroup = groups.find(({ firstLevel }) => Number(firstLevel.optionId) === faceplateColourGroupId);
  state.customList = withScheme(groupsOf(partTypes.faceplate), colourGroup, faceplateSorts);
  state.cavityList = withScheme(groupsOf(partTypes.shell), groupsOf(partTypes.shell).at(-1), shellSorts);
  state.logoList = groupsOf(partTypes.logo);
  state.privateMold = groupsOf(partTypes.privateMold)[0] ?? state.privateMold;

  for (const [index, [group, field]] of inputGroups(state).entries()) {
    const [old] = oldGroups[index]!;
    // A tree without a private mold leaves the earlier one.
    if (!group?.firstLevel || group === old) continue;
    group.firstLevel = renewed(group.firstLevel, old?.firstLevel, "exti", before);
    group.secondLevel = group.secondLevel?.map((option, side) => renewed(option, old?.secondLevel?.[side], field, before));
  }

  const lists = { ...listsByIndex(state), customCurrent: state.customList, cavityCurrent: state.cavityList, logoCurrent: state.logoList };
  for (const [name, list] of Object.entries(lists) as [IndexName, unknown[]][]) {
    if (list.length > 0 && state[name] >= list.length) state[name] = 0;
  }
}
