import { watch } from "vue";
import { appInFront } from "./appLife";
import { topPage } from "./pages";

/** A picture that still fails after so many answers of its server is missing there. */
const mostRetries = 3;

/** The pictures that haven't loaded, each with the origin of its server. */
const failed = new Map<HTMLImageElement, string>();
const retries = new WeakMap<EventTarget, number>();

function noteFailure({ target }: Event) {
  if (!(target instanceof HTMLImageElement)) return;
  const server = /^https?:\/\/[^/]+/.exec(target.src)?.[0];
  if (server && (retries.get(target) ?? 0) < mostRetries) failed.set(target, server);
}

function noteSuccess({ target }: Event) {
  failed.delete(target as HTMLImageElement);
  retries.delete(target!);
}

/** Waits for any answer first, so that a long outage uses up no retry. */
async function retryFrom(server: string) {
  await fetch(server, { method: "HEAD", mode: "no-cors", cache: "no-store" });
  for (const [picture, itsServer] of failed) {
    if (itsServer !== server) continue;
    failed.delete(picture);
    retries.set(picture, (retries.get(picture) ?? 0) + 1);
    // The browser loads a picture anew when it gets its address again.
    const { src } = picture;
    picture.src = src;
  }
}

function retryAll() {
  for (const picture of failed.keys()) if (!picture.isConnected) failed.delete(picture);
  for (const server of new Set(failed.values())) retryFrom(server).catch(() => undefined);
}

/**
 * The browser doesn't ask again for a picture that has failed, and tab pages stay open as long as the app. So every `<img>` gets
 * another try when the user comes to a page or back to the app, and when the network is back.
 */
export function retryFailedPictures() {
  // These events don't bubble.
  document.addEventListener("error", noteFailure, true);
  document.addEventListener("load", noteSuccess, true);
  window.addEventListener("online", retryAll);
  watch([topPage, appInFront], retryAll);
}
