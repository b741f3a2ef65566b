import { onPageHide, onPageShow, onPageUnload } from "@/kit/usePage";

/**
 * Runs `poll` at every show of the page (unless `immediate` is false), and then every `period` ms until it resolves with true
 * or the page is hidden. While a poll is pending no other starts, so that a slow server isn't asked ever more often.
 */
export function usePagePolling(poll: () => Promise<boolean | void> | void, period: number, { immediate = true } = {}) {
  let timer: ReturnType<typeof setInterval> | undefined;
  let isPending = false;

  /** Does nothing while the polling is stopped. */
  async function pollNow() {
    if (isPending || !timer) return;
    isPending = true;
    try {
      if (await poll()) stopPolling();
    } finally {
      isPending = false;
    }
  }

  function startPolling() {
    stopPolling();
    timer = setInterval(pollNow, period);
    if (immediate) void pollNow();
  }

  function stopPolling() {
    clearInterval(timer);
    timer = undefined;
  }

  onPageShow(startPolling);
  onPageHide(stopPolling);
  onPageUnload(stopPolling);

  return { pollNow };
}
