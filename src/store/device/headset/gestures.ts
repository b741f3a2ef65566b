import type { MessageKey } from "@/locale";

export type Side = "left" | "right";

/** A kind of tap (`event`, from 1) with the id of its function (`value`). */
export interface Gesture {
  label: MessageKey;
  event: number;
  value: number;
}

export type GestureTable = Record<Side, { value: Side; list: Gesture[] }>;

const taps: MessageKey[] = ["other.singleClick", "other.doubleClick", "other.tripleClick", "other.fourClick", "other.longPress2s"];

/** What a key can do; the position is the function id. */
export const KEY_FUNCTIONS: MessageKey[] = [
  "other.noFunction",
  "other.playPause",
  "other.volumeUp",
  "other.volumeDown",
  "other.voiceAssistant",
  "other.nextTrack",
  "other.prevTrack",
  "other.standardTransparent",
  "other.gameModeToggle",
];

/** What taps do during a call. The user can't change it. */
export const CALL_GESTURES = [
  { label: "other.singleClickLeftRight", value: "other.answerOrHangUp" },
  { label: "other.doubleClickLeftRight", value: "other.rejectCall" },
] as const;

/** In display order; `value` is the headset's code, `config` the field of its information that holds the mode's keys. */
export const KEY_MODES = [
  { name: "other.simpleOperation", value: 0, config: "simpleGestureConfig" },
  { name: "other.standardOperation", value: 2, config: "standardGestureConfig" },
  { name: "music.custom", value: 1, config: "customGestureConfig" },
] as const;

export function createGestureTable(hold: Record<Side, number>): GestureTable {
  const side = (value: Side, functions: number[]) => ({
    value,
    list: taps.map((tap, index) => ({ label: tap, event: index + 1, value: functions[index]! })),
  });
  return { left: side("left", [1, 6, 0, 8, hold.left]), right: side("right", [1, 5, 0, 8, hold.right]) };
}

const rightOffset = 16;

/** Fills the table from the headset's interleaved form, [left, right + 16, …]. A malformed one changes nothing. */
export function updateGestureValues(config: number[], table: GestureTable) {
  const left = config.filter((_, index) => index % 2 === 0);
  const right = config.filter((_, index) => index % 2 === 1).map((value) => value - rightOffset);
  if (left.some((value) => value >= 10) || right.some((value) => value < 0)) {
    console.warn("[headset] malformed key configuration", config);
    return;
  }
  table.left.list.forEach((entry, index) => (entry.value = left[index] ?? entry.value));
  table.right.list.forEach((entry, index) => (entry.value = right[index] ?? entry.value));
}
