import { type HeadsetId, headsetPage } from "@/components/device-connection/headsetProducts";
import { translate } from "@/locale";
import { type Gesture, KEY_FUNCTIONS, type Side } from "@/store/device/headset/gestures";

const Tap = { single: 1, double: 2, triple: 3, fourTimes: 4, hold: 5 };

/** How the key pages of the headset families differ. */
interface HeadsetKeys {
  /** Otherwise the page follows the mode that the headset reports. */
  switchesMode: boolean;
  pickerUrl: string;
  /** The function ids that the picker offers, by kind of tap. */
  offered: Record<number, number[]>;
  shows?(gesture: Gesture, isCustomMode: boolean): boolean;
  /** A function that the headset reports for this tap, but doesn't carry out. */
  isIdle?(gesture: Gesture): boolean;
}

const offered = {
  [Tap.single]: [0, 1],
  [Tap.double]: [0, 2, 3, 5, 6],
  [Tap.triple]: [0, 2, 3, 5, 6],
  [Tap.fourTimes]: [0, 8],
  [Tap.hold]: [0, 4, 7],
};

export const headsetKeys: Record<HeadsetId, HeadsetKeys> = {
  mossane: { switchesMode: true, pickerUrl: headsetPage("mossane", "key-custom-list"), offered },
  tiravo: { switchesMode: false, pickerUrl: headsetPage("mossane", "key-custom-list?family=tiravo"), offered },
  "pendrel-fulmix": {
    switchesMode: true,
    pickerUrl: headsetPage("pendrel-fulmix", "key-custom-list"),
    offered: { ...offered, [Tap.hold]: [0, 4] },
    shows: ({ event }, isCustomMode) => event !== Tap.fourTimes && (event !== Tap.hold || isCustomMode),
    isIdle: ({ event, value }) => event === Tap.hold && value === 7,
  },
};

const functionLabel = (id: number) => translate(KEY_FUNCTIONS[id] ?? "order.none");

export const showLabel = (family: HeadsetId, gesture: Gesture) => functionLabel(headsetKeys[family].isIdle?.(gesture) ? 0 : gesture.value);

export const offeredFunctions = (family: HeadsetId, event: number) =>
  (headsetKeys[family].offered[event] ?? []).map((value) => ({ label: functionLabel(value), value }));

/** The headset's code of a kind of tap on one earbud. */
export const getAction = (side: Side, event: number) => event - 1 + (side === "left" ? 0 : 10);
