import { ref } from "vue";

/** Sends a form once, however often its button is tapped: it waits for the answer, and for `pause` ms at least. */
export function useSending() {
  const busy = ref(false);
  const disabled = ref(false);

  async function send(work: () => Promise<unknown>, pause = 0) {
    if (busy.value || disabled.value) return;
    busy.value = true;
    disabled.value = pause > 0;
    setTimeout(() => (disabled.value = false), pause);
    try {
      await work();
    } catch {
      // The request layer has told the user why.
    } finally {
      busy.value = false;
    }
  }

  return { busy, disabled, send };
}
