import { clamp } from "es-toolkit";
import { computed, ref, shallowRef } from "vue";
import type { SpeakerPreset, ThemeEntry } from "@api/speakerModules";
import { applyThemeList } from "@/utils/speakerThemes";
import { keyText } from "@/utils/speakerValues";

/** A row of a speaker's themes with one position highlighted. The presets say which exist; the speaker orders and names them. */
export function useThemeChoice(imageOf: (preset: SpeakerPreset) => string | undefined) {
  let presetSourceList: SpeakerPreset[] = [];
  const shown = shallowRef<SpeakerPreset[]>([]);
  const items = computed(() =>
    shown.value.map((preset) => ({ presetKey: keyText(preset.presetKey), name: preset.name, image: imageOf(preset) || "" })),
  );
  const index = ref(0);
  let moduleActiveKey = "";
  /** Another position is the user's own move, whose theme hasn't been sent yet. */
  let settledIndex = 0;

  /** Moves to the theme with this key, now and after each reload. Without such a theme the position stays. */
  function activate(key: string) {
    moduleActiveKey = key;
    const found = key ? items.value.findIndex(({ presetKey }) => presetKey === key) : -1;
    index.value = settledIndex = found >= 0 ? found : clamp(index.value, 0, Math.max(items.value.length - 1, 0));
  }

  function applyPresets(presets: SpeakerPreset[]) {
    shown.value = presetSourceList = presets;
    activate(moduleActiveKey);
  }

  function applyReport(themes: ThemeEntry[] | undefined, activeKey: string) {
    const chosenKey = index.value === settledIndex ? undefined : items.value[index.value]?.presetKey;
    shown.value = applyThemeList(presetSourceList, themes) ?? shown.value;
    activate(chosenKey ?? activeKey);
  }

  return { items, index, activate, applyPresets, applyReport };
}
