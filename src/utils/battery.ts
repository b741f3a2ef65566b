/** A battery level as a device reports it: percent, or -1, nothing or the empty text when it doesn't know. */
export type BatteryLevel = number | "" | null | undefined;

export const isBatteryKnown = (level: BatteryLevel): level is number => typeof level === "number" && level >= 0;

export const isBatteryLow = (level: BatteryLevel) => isBatteryKnown(level) && level <= 30;

/** How far a gauge is filled, in percent. */
export const batteryFill = (level: BatteryLevel) => (isBatteryKnown(level) ? Math.min(level, 100) : 0);
