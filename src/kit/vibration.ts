/** A short vibration, where it is supported. */
export const vibrateShort = () => navigator.vibrate?.(15);
