import { tagLabel } from "@/locale/tagLabel";
import { musicCreateStore } from "@/store/creation";
import { rhythmList } from "@/store/creation/songChoices";
import type { TagSelection } from "@/store/creation/types";

export type TagGroup = keyof TagSelection;

/** The tags of a group in the order of its dictionary, labelled in the app's language. */
export function tagChips(group: TagGroup) {
  const entries = musicCreateStore().instrumentalTags.find(({ value }) => value === group)?.list ?? rhythmList.value;
  return entries.map((entry) => ({
    group,
    value: entry.dictValue,
    label: tagLabel(entry),
  }));
}

/** Removes a chosen value, or adds it: at the end, or with `isSingle` in place of the one before. */
export function toggled(values: readonly string[] | undefined, value: string, isSingle = false): string[] {
  if (values?.includes(value)) return values.filter((other) => other !== value);
  return isSingle ? [value] : [...(values ?? []), value];
}
