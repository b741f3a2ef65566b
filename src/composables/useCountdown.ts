import { computed, onScopeDispose, ref } from "vue";
import { serverNow } from "@/locale/serverClock";

/** Counts whole seconds down. It reads a clock, because timers are throttled in the background, and the phone's may be set meanwhile. */
export function useCountdown(seconds = 0) {
  const secondsLeft = ref(0);
  let end = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function tick() {
    const rest = end - serverNow();
    secondsLeft.value = Math.max(Math.ceil(rest / 1000), 0);
    if (rest > 0) timer = setTimeout(tick, rest % 1000 || 1000);
  }

  function start(length = seconds) {
    clearTimeout(timer);
    end = serverNow() + length * 1000;
    tick();
  }

  onScopeDispose(() => clearTimeout(timer));

  return { secondsLeft, running: computed(() => secondsLeft.value > 0), start };
}

export type Countdown = ReturnType<typeof useCountdown>;
