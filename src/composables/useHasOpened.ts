import { delay } from "es-toolkit";
import { ref } from "vue";
import { onPageReady } from "@/kit/usePage";

/** In ms. The opening animation is over by then. */
const openingTime = 400;

/** Turns true when the page has opened, for what isn't seen at first and would hold the opening up. */
export function useHasOpened() {
  const hasOpened = ref(false);
  onPageReady(async () => {
    await delay(openingTime);
    hasOpened.value = true;
  });
  return hasOpened;
}
