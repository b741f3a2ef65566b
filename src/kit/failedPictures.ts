import { watch } from "vue";
import { appInFront } from "./appLife";
import { topPage } from "./pages";

/** In ms. A picture that goes on failing rests twice as long each time, since it may be missing. */
const firstRest = 2000;
const longestRest = 60_000;

/** The pictures that haven't loaded, with the address that failed and the end of their rest. */
const failed = new Map<EventTarget, { src: string; rest: number; until: number }>();

function noteFailure({ target }: Event) {
  if (!(target instanceof HTMLImageElement)) return;
  const { src } = target;
  const last = failed.get(target);
  const rest = last?.src === src ? Math.min(last.rest * 2, longestRest) : firstRest;
  failed.set(target, { src, rest, until: Date.now() + rest });
}

function retry(mayRest = true) {
  for (const [picture, { until }] of failed) {
    if (!(picture instanceof HTMLImageElement) || !picture.isConnected) failed.delete(picture);
    else if (!mayRest || until <= Date.now()) {
      // The browser loads a picture anew when it gets its address again.
      const { src } = picture;
      picture.src = src;
    }
  }
}

/** A phone that has just reconnected may lose the first tries. */
function retryOnline() {
  retry(false);
  setTimeout(retry, 2 * firstRest);
}

/**
 * The browser doesn't ask again for a picture that has failed, and tab pages stay open as long as the app. So every `<img>` gets
 * another try when the user comes to a page or back to the app, and when the network is back.
 */
export function retryFailedPictures() {
  // These events don't bubble.
  document.addEventListener("error", noteFailure, true);
  document.addEventListener("load", ({ target }) => target && failed.delete(target), true);
  window.addEventListener("online", retryOnline);
  watch([topPage, appInFront], () => retry());
}
