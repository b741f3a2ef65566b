import { type Ref, computed, ref, watch } from "vue";
import { appProcess } from "@/kit/appProcess";
import { onPageShow } from "@/kit/usePage";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { formatFixedSize } from "@/utils/format";

/** The size of the app's cache as text, measured whenever it comes into view, and the way to clear it. */
export function useCache(isShown: Ref<boolean>) {
  const bytes = ref(0);

  async function measure() {
    bytes.value = await appProcess.use().cacheSize();
  }
  onPageShow(measure);
  watch(isShown, (shown) => {
    if (shown) void measure();
  });

  async function clearCache() {
    const confirmed = await askToConfirm({
      title: translate("settings.confirmClearCache"),
      content: translate("settings.clearCacheDescription"),
    });
    if (confirmed) await appProcess.use().clearCache().finally(measure);
  }

  return { cacheSize: computed(() => formatFixedSize(bytes.value, 2, "")), clearCache };
}
