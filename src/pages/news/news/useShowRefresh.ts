import { debounce } from "es-toolkit";
import { onScopeDispose } from "vue";
import { onPageShow } from "@/kit/usePage";
import { guardTaps } from "@/utils/guardTaps";

/** 500 ms after each show, asks `findRefresh` what to refresh, and runs that 300 ms later, at most once a second. */
export function useShowRefresh(findRefresh: () => (() => void) | undefined) {
  const refreshSoon = debounce((refresh: () => void) => refresh(), 300);
  const refreshTabComponent = guardTaps(refreshSoon, 1000);
  const check = debounce(() => {
    const refresh = findRefresh();
    if (refresh) refreshTabComponent(refresh);
  }, 500);

  onPageShow(check);
  onScopeDispose(() => {
    check.cancel();
    refreshSoon.cancel();
  });
}
