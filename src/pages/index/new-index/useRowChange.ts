import { debounce } from "es-toolkit";
import { nextTick, onScopeDispose, ref, watch } from "vue";
import { withLoading } from "@/kit/dialogs";
import { translate } from "@/locale";
import { pauseFeed, startCurrentRow } from "@/services/player/feed";
import type { HomeFeedItem } from "@/store/global/feed";
import { globalStore } from "@/store/global";
import { onUserChange } from "@/store/session";

/** In milliseconds. Rows that are swiped past faster than this don't start playing. */
const rowChangeDebounce = 200;
/** This many row changes, each within a second of the last, count as fast swiping. */
const burstLength = 3;

/** Plays the row that the pager stops at, and loads the next page at the feed's end. */
export function useRowChange() {
  const store = globalStore();
  /** The last page of the feed that was loaded. */
  let pageNum = 1;
  let lastSwiperChangeTime = 0;
  let swiperChangeCount = 0;
  const isFastSwiping = ref(false);
  let fastSwipeTimer: ReturnType<typeof setTimeout> | undefined;
  let loadDataTimer: ReturnType<typeof setTimeout> | undefined;

  function countChange() {
    const now = Date.now();
    swiperChangeCount = now - lastSwiperChangeTime < 1000 ? swiperChangeCount + 1 : 1;
    lastSwiperChangeTime = now;
    isFastSwiping.value = swiperChangeCount >= burstLength;
    clearTimeout(fastSwipeTimer);
    fastSwipeTimer = setTimeout(() => (isFastSwiping.value = false), 500);
  }

  function planNextPage() {
    clearTimeout(loadDataTimer);
    loadDataTimer = setTimeout(loadNextPage, isFastSwiping.value ? 800 : 200);
  }

  async function loadNextPage() {
    if (store.swiperCurrent !== store.homeList.length - 1) return;
    await nextTick();
    const page = pageNum + 1;
    if (await store.loadHomeData(page)) pageNum = page;
  }

  // Rows that are taken out can leave the one on screen as the last.
  watch(() => store.homeList.length, planNextPage);

  // The row, not its index: the list may be trimmed during the debounce.
  const changeRow = debounce((row: HomeFeedItem) => {
    const index = store.homeList.indexOf(row);
    if (index < 0) return;
    countChange();
    store.swiperCurrent = index;
    startCurrentRow();
    planNextPage();
  }, rowChangeDebounce);

  const swiperChange = (index: number) => changeRow(store.homeList[index]!);

  /** Takes the row on screen out of the feed. The next one plays, or at the end the one before. */
  function removeCurrentRow() {
    const isLast = store.swiperCurrent === store.homeList.length - 1;
    store.homeList.splice(store.swiperCurrent, 1);
    if (isLast && store.swiperCurrent > 0) {
      store.swiperCurrent -= 1;
      return;
    }
    startCurrentRow();
  }

  async function changeListenMode(mode: number | string) {
    if (String(mode) === String(store.listeningMode)) return;
    store.setListeningMode(mode);
    pauseFeed();
    if (await withLoading(translate("showToast.loading"), () => store.loadHomeData())) pageNum = 1;
    // The pager's own change plays the first row.
    if (store.swiperCurrent !== 0) store.swiperCurrent = 0;
    else startCurrentRow();
  }

  onUserChange((previous) => {
    if (previous) pageNum = 1;
  });

  onScopeDispose(() => {
    changeRow.cancel();
    clearTimeout(loadDataTimer);
    clearTimeout(fastSwipeTimer);
  });

  return { isFastSwiping, swiperChange, removeCurrentRow, changeListenMode };
}
