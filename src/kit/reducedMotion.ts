/** Whether the user has asked the phone for less motion. Style sheets ask with `prefers-reduced-motion`. */
export const prefersReducedMotion = () => matchMedia("(prefers-reduced-motion: reduce)").matches;
