import { delay, once } from "es-toolkit";
import { watch } from "vue";
import { topRoute } from "./kit/pages";
import { entryPage } from "./routes";

/** In ms. A start that hangs must not hold everything else back. */
const longestWait = 3000;

/** Resolves when the page that follows the entry page has been painted. For work that would slow the start down. */
export const afterFirstScreen = once(async () => {
  await new Promise((resolve) => {
    watch(() => topRoute() !== "" && `/${topRoute()}` !== entryPage, resolve, { once: true });
    setTimeout(resolve, longestWait);
  });
  await new Promise(requestAnimationFrame);
  await delay(20);
});
