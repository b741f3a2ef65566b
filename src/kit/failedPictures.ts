import { watch } from "vue";
import { appInFront } from "./appLife";
import { topPage } from "./pages";

/** In ms. A picture that goes on failing rests twice as long each time, since it may be missing. */
const firstRest = 2000;
const longestRest = 60_000;

/** The pictures that have failed, each with the end of its rest. */
const failed = new Map<HTMLImageElement, number>();
/** The last rest of each, and the address that it was for. */
const rests = new WeakMap<EventTarget, { src: string; rest: number }>();

function noteFailure({ target }: Event) {
  if (!(target instanceof HTMLImageElement)) return;
  const { src } = target;
  const last = rests.get(target);
  const rest = last?.src === src ? Math.min(last.rest * 2, longestRest) : firstRest;
  rests.set(target, { src, rest });
  failed.set(target, Date.now() + rest);
}

function retry(mayRest = true) {
  const addresses = new Map<HTMLImageElement, string>();
  for (const [picture, until] of failed) {
    if (picture.isConnected && mayRest && until > Date.now()) continue;
    failed.delete(picture);
    if (!picture.isConnected) continue;
    addresses.set(picture, picture.src);
    // As long as an element has a failed picture, WebKit doesn't ask for it again.
    picture.removeAttribute("src");
    // It has been in view, so it doesn't wait until it is again.
    picture.loading = "eager";
  }
  for (const [picture, src] of addresses) picture.src = src;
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
  document.addEventListener("load", ({ target }) => target && rests.delete(target), true);
  window.addEventListener("online", retryOnline);
  watch([topPage, appInFront], () => retry());
}
