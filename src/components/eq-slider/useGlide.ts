import { isEqual } from "es-toolkit";
import { onScopeDispose, shallowRef, watch } from "vue";

/** In ms. */
const duration = 220;

/** Follows a list of numbers smoothly, or at once while `isDirect` holds. */
export function useGlide(target: () => number[], isDirect: () => boolean) {
  const shown = shallowRef(target());
  let frame = 0;

  watch(target, (to) => {
    cancelAnimationFrame(frame);
    const from = shown.value;
    // After a drag the host hands back the values that are shown already.
    if (isEqual(from, to)) return;
    if (isDirect() || from.length !== to.length) {
      shown.value = to;
      return;
    }
    const started = performance.now();
    frame = requestAnimationFrame(function step() {
      const remaining = Math.max(1 - (performance.now() - started) / duration, 0) ** 3;
      shown.value = to.map((value, index) => value + (from[index]! - value) * remaining);
      if (remaining > 0) frame = requestAnimationFrame(step);
    });
  });
  onScopeDispose(() => cancelAnimationFrame(frame));

  return shown;
}
