/** Vibrates for `duration` ms, where it is supported. */
export const vibrate = (duration: number) => navigator.vibrate?.(duration);

export const vibrateShort = () => vibrate(15);
