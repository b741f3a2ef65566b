import { computed, onScopeDispose, watch } from "vue";
import type { RequestStatus } from "@/composables/useRequest";
import { type NewsSource, newsStore } from "@/store/news";
import { guardTaps } from "@/utils/guardTaps";

/** The rows of one tab, and when they are loaded. Nothing is loaded until the tab is active, and no first page that the store holds. */
export function useNewsList(source: NewsSource, isActive: () => boolean) {
  const news = newsStore();
  const rows = computed(() => news.tabsData.get(source.key)?.rows ?? []);
  const more = computed(() => news.tabsData.get(source.key)?.more ?? "loading");
  const status = computed((): RequestStatus => {
    if (rows.value.length > 0) return "ready";
    return more.value === "loading" || more.value === "failed" ? more.value : "empty";
  });

  /** A first load has finished, so becoming active loads nothing. */
  let initialized = false;
  /** Set once a timed load has failed too. From then on, a failed `loadMore` is retried after 3 s. */
  let retries = false;
  let retryTimer: ReturnType<typeof setTimeout> | undefined;
  let isDisposed = false;

  const loadNextPage = () => news.loadNewsList(source, rows.value.length === 0);

  /** The timed load: asks again for a first page that came empty, or for any page that failed. */
  async function loadData() {
    if (more.value === "loading" || (rows.value.length > 0 && more.value !== "failed")) return;
    if ((await loadNextPage()) === "failed") retries = true;
    initialized = true;
  }

  async function loadMore() {
    const outcome = await loadNextPage();
    if (outcome === "loaded") initialized = true;
    if (outcome !== "failed" || !retries || retryTimer || isDisposed) return;
    retryTimer = setTimeout(() => {
      retryTimer = undefined;
      void loadData();
    }, 3000);
  }

  news.rewind(source);
  watch(
    isActive,
    (active) => {
      if (active && !initialized && rows.value.length === 0) void loadMore();
    },
    { immediate: true },
  );
  const mountTimer = setTimeout(() => {
    if (isActive() && rows.value.length === 0) void loadData();
  }, 300);

  onScopeDispose(() => {
    isDisposed = true;
    clearTimeout(mountTimer);
    clearTimeout(retryTimer);
  });

  const loadAtBottom = guardTaps(loadMore, 500);
  function onScrollToLower() {
    if (rows.value.length > 0 && more.value !== "loading") loadAtBottom();
  }

  return { rows, more, status, loadMore, onScrollToLower };
}
