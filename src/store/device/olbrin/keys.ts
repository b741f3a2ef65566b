import { mapValues } from "es-toolkit";
import type { KeyMapping } from "@/kit/earbudPlugin";
import type { MessageKey } from "@/locale";
import type { GestureTable, Side } from "../headset/gestures";

const taps: MessageKey[] = ["other.singleClick", "other.doubleClick", "other.tripleClick", "other.longPress"];

/** What a key can do; the position is the function id. */
export const KEY_FUNCTIONS: MessageKey[] = [
  "other.noFunction",
  "other.callBack",
  "other.voiceAssistant",
  "other.prevTrack",
  "other.nextTrack",
  "other.volumeUp",
  "other.volumeDown",
  "other.playPause",
];

/** The earbuds number the taps of both sides in turn. The long presses start with functions that the user can't choose. */
export function createGestureTable(): GestureTable {
  const side = (value: Side, firstEvent: number, functions: number[]) => ({
    value,
    list: taps.map((tap, index) => ({ label: tap, event: firstEvent + 2 * index, value: functions[index]! })),
  });
  return { left: side("left", 1, [7, 3, 6, 10]), right: side("right", 2, [7, 4, 5, 9]) };
}

/** A copy of the table with the functions that the earbuds report. */
export function echoMappingToTarget(mappings: Record<string, KeyMapping>, table: GestureTable): GestureTable {
  const functionOf = (event: number) => Object.values(mappings).find(({ action }) => action === event)?.function;
  return mapValues(table, ({ value, list }) => ({
    value,
    list: list.map((entry) => ({ ...entry, value: functionOf(entry.event) ?? entry.value })),
  }));
}
