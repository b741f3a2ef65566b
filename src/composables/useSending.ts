import { ref } from "vue";
import { hasDoubleTapBegun } from "@/kit/doubleTap";

/**
 * Prevents double submits: the button stays disabled until the reply has come and `pause` ms have passed.
 * A double tap sends once, even if its first half has been answered when the second comes.
 */
export function useSending() {
  const busy = ref(false);
  const disabled = ref(false);
  let begun = Number.NEGATIVE_INFINITY;

  async function send(work: () => Promise<unknown>, pause = 0) {
    if (busy.value || disabled.value || hasDoubleTapBegun(begun)) return;
    begun = performance.now();
    busy.value = true;
    disabled.value = pause > 0;
    setTimeout(() => (disabled.value = false), pause);
    try {
      await work();
    } catch (error) {
      // The request layer has told the user.
      console.warn("[sending] failed", error);
    } finally {
      busy.value = false;
    }
  }

  return { busy, disabled, send };
}
