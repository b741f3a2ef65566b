import type { IconName } from "../app-icon/icons";

export interface SheetEntry<Key extends string> {
  key: Key;
  label: string;
  icon: IconName;
  /** "on" marks what is switched on, "danger" what deletes. */
  tone?: "on" | "danger";
}
