/** A short tick under the finger, where the phone can. */
export const vibrateShort = () => navigator.vibrate?.(15);
