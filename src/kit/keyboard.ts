import { shallowRef } from "vue";

/** How much of the app the on-screen keyboard covers, in px. 0 as well where the phone shrinks the app to make room. */
export const keyboardHeight = shallowRef(0);

const viewport = globalThis.visualViewport;

function measure() {
  const covered = innerHeight - viewport!.offsetTop - viewport!.height * viewport!.scale;
  // A smaller height is the browser's toolbar, not a keyboard.
  keyboardHeight.value = covered > 80 ? Math.round(covered) : 0;
}

viewport?.addEventListener("resize", measure);
viewport?.addEventListener("scroll", measure);
