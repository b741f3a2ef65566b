import { onPageHide, onPageShow, onPageUnload } from "@/kit/usePage";

/**
 * Runs `poll` at every show of the page, and then every `period` ms until it resolves with true or the page is hidden.
 * While a poll is pending no other starts, so that a slow server isn't asked ever more often.
 */
export function usePagePolling(poll: () => Promise<boolean>, period: number) {
  let timer: ReturnType<typeof setInterval> | undefined;
  let isPending = false;

  async function tick() {
    if (isPending) return;
    isPending = true;
    const isDone = await poll().finally(() => (isPending = false));
    if (isDone) stopPolling();
  }

  function startPolling() {
    stopPolling();
    timer = setInterval(tick, period);
    void tick();
  }

  const stopPolling = () => clearInterval(timer);

  onPageShow(startPolling);
  onPageHide(stopPolling);
  onPageUnload(stopPolling);
}
