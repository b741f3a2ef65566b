import { readonly, ref } from "vue";

type Handler = () => void;

const front = ref(true);
const handlers = { show: new Set<Handler>(), hide: new Set<Handler>() };

/** Whether the app is in the foreground. */
export const appInFront = readonly(front);

/** Called every time the app comes to the front, its start included. */
export function onAppShow(handler: Handler): () => void {
  handlers.show.add(handler);
  return () => handlers.show.delete(handler);
}

/** Runs once: now, or when the app next comes to the front. */
export function whenInFront(handler: Handler) {
  if (front.value) return handler();
  const stopListening = onAppShow(() => {
    stopListening();
    handler();
  });
}

export function onAppHide(handler: Handler): () => void {
  handlers.hide.add(handler);
  return () => handlers.hide.delete(handler);
}

function run(handlersToRun: Set<Handler>) {
  for (const handler of [...handlersToRun]) handler();
}

export function launchApp() {
  run(handlers.show);
  let leftWithWindow = false;
  document.addEventListener("visibilitychange", () => {
    if (document.visibilityState === "hidden") {
      leftWithWindow = front.value;
      moveApp(false);
    } else if (leftWithWindow) {
      // An app that was in the background before the window was hidden stays there.
      moveApp(true);
    }
  });
}

/** Moves the app to the foreground or the background. */
export function moveApp(toFront: boolean) {
  if (front.value === toFront) return;
  front.value = toFront;
  run(toFront ? handlers.show : handlers.hide);
}
