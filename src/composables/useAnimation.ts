import { reactive } from "vue";

/** Flags that a screen shows as short animations: an icon pops when it is tapped. */
export function useAnimation() {
  const states = reactive<Record<string, boolean>>({});

  function hasKey(key: string, operation: string): boolean {
    if (!key) console.warn(`${operation}: key is required`);
    return Boolean(key);
  }

  const getAnimationState = (key: string) => hasKey(key, "getAnimationState") && Boolean(states[key]);

  function setAnimationState(key: string, value: boolean) {
    if (hasKey(key, "setAnimationState")) states[key] = value;
  }

  /** Sets the flag for a moment. A second call meanwhile doesn't prolong it. */
  function triggerAnimation(key: string, ms = 200) {
    if (!hasKey(key, "triggerAnimation")) return;
    states[key] = true;
    setTimeout(() => (states[key] = false), ms);
  }

  function clearAllAnimations() {
    for (const key of Object.keys(states)) states[key] = false;
  }

  return { getAnimationState, setAnimationState, triggerAnimation, clearAllAnimations };
}
