import { readonly, ref } from "vue";

type Handler = () => void;

const front = ref(true);
const showHandlers = new Set<Handler>();

/** Whether the app is in the foreground. */
export const appInFront = readonly(front);

/** Called every time the app comes to the front, its start included. */
export function onAppShow(handler: Handler): () => void {
  showHandlers.add(handler);
  return () => showHandlers.delete(handler);
}

/** Runs once: now, or when the app next comes to the front. */
export function whenInFront(handler: Handler) {
  if (front.value) return handler();
  const stopListening = onAppShow(() => {
    stopListening();
    handler();
  });
}

function runShowHandlers() {
  for (const handler of [...showHandlers]) handler();
}

export function launchApp() {
  runShowHandlers();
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
  if (toFront) runShowHandlers();
}
