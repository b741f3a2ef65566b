import { defineStore } from "pinia";
import { ref } from "vue";
import { settings } from "@/settings";
import { useQV50Store } from "./qv50";

const filter = (key: string, code: number, kind: string, desc: string) => ({
  key,
  code,
  name: `${key}:${kind}`,
  desc,
  img: `${settings.dacPictureFolder}/filter-${key.toLowerCase()}.png`,
});

export type DacFilter = ReturnType<typeof filter>;

const filterList = [
  filter("FAST-LL", 1, "陡降-低延迟滤波器", "声音厚实有力，温暖舒适，适配人声与慢节奏音乐。"),
  filter("FAST-PC", 2, "陡降-相位补偿滤波器", "还原自然声音，适合节奏紧凑、激昂澎湃的音乐。"),
  filter("SLOW-LL", 3, "缓降-低延迟滤波器", "提高声场和细节表现，适合交响乐等的场景。"),
  filter("SLOW-PC", 4, "缓降-相位补偿滤波器", "声音清晰自然，还原度高，监听风格突出。"),
  filter("NON-OS", 5, "非过渡采样滤波器", "采样率与信号频率匹配，保持信号的原始特征。"),
];

/** The QV50's digital filters, and the one in use. */
export const useFilterModelStore = defineStore("useFilterModelStore", () => {
  const dac = useQV50Store();
  /** Empty while the DAC hasn't named it. */
  const selectFilter = ref("");
  let lastAccepted = "";

  const setFilter = (key: string) => void (selectFilter.value = key);

  /** Each page that shows the filter asks for it: nothing tells that the DAC has been unplugged since. */
  async function readFilter() {
    const before = selectFilter.value;
    const reply = await dac.call("readFilterWorkMode").catch((error) => void console.warn("[qv50] the filter wasn't read", error));
    // A filter that was chosen meanwhile is newer.
    if (selectFilter.value === before) setFilter((lastAccepted = filterList.find(({ code }) => code === reply?.value)?.key ?? ""));
  }

  /** Shows the choice at once. When the DAC refuses it, takes it back and rejects. */
  async function sendFilter({ key, code }: DacFilter) {
    setFilter(key);
    dac.readBack("readFilterWorkMode");
    try {
      await dac.call("setFilterWorkMode", code);
      lastAccepted = key;
    } catch (error) {
      if (selectFilter.value === key) setFilter(lastAccepted);
      throw error;
    }
  }

  return { filterList, selectFilter, setFilter, readFilter, sendFilter };
});
