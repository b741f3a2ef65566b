import { isAndroid } from "@/kit/system";

/** A second in the unit of the player and its schedule: milliseconds on Android, seconds on iOS. */
export const playerSecond = () => (isAndroid() ? 1000 : 1);
