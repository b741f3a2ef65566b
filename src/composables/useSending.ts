import { ref } from "vue";

/** Prevents double submits: the button stays disabled until the reply has come and `pause` ms have passed. */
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
    } catch (error) {
      // The request layer has told the user.
      console.warn("[sending] failed", error);
    } finally {
      busy.value = false;
    }
  }

  return { busy, disabled, send };
}
