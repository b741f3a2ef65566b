import { computed, shallowRef, watch } from "vue";
import { useRequest } from "@/composables/useRequest";
import { useSending } from "@/composables/useSending";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { showNotReady, showWriteFailure } from "@/services/dacNotices";
import { dacPresets } from "@/services/eq/dacPresets";
import { type EqPreset, findPresetBySource, getPresetTitle, isCustom } from "@/services/eq/presets";
import { mergePresetWithActive } from "@/services/eq/replies";
import { DEFAULT_EQ_SPEC } from "@/services/eq/spec";
import type { Band } from "@/utils/dacCurve";
import { DEFAULT_EQ_FREQS, DEFAULT_EQ_Q, DEFAULT_FILTER } from "@/utils/eqBands";

/** All that the band editor knows of a DAC. */
export interface BandEditorDevice {
  isReady(): boolean;
  /** Plays the bands without storing them. Runs when the preset has loaded, and after every edit. */
  updateDevice(bands: Band[]): void;
  /** Runs once, after the first `updateDevice`. */
  onPresetLoaded?(): void;
  /** Resolves with true once the flash holds the bands, and with false when the outcome is unknown. Rejects on a failure. */
  saveToFlash(bands: Band[]): Promise<boolean>;
}

type Query = Partial<Record<"modelId" | "sourceType" | "refId" | "key" | "title", string>>;

const defaultBands = DEFAULT_EQ_FREQS.map((freq): Band => ({ freq, gain: 0, q: DEFAULT_EQ_Q, filter: DEFAULT_FILTER }));

function pickRoutePreset(presets: EqPreset[], { sourceType, refId, key }: Query) {
  if (sourceType && refId) return findPresetBySource(presets, sourceType, refId);
  return key ? presets.find(({ templateKey, id }) => templateKey === key || String(id) === key) : undefined;
}

const showLoadFailure = () => showToast(translate("other.loadPresetFailed"));

/** The bands of the preset that the query names. Every edit goes to both the DAC and the server. */
export function useBandEditor(device: BandEditorDevice, query: Query) {
  const presets = dacPresets(query.modelId);
  const { data: loaded, status, reload } = useRequest(loadPreset, { isEdited: true });
  const { busy: isSaving, send } = useSending();

  const bands = shallowRef(defaultBands);
  const eqSpec = computed(() => loaded.value?.spec ?? DEFAULT_EQ_SPEC);
  const isCustomEditable = computed(() => isCustom(loaded.value?.preset));
  /** The query's title is in the language in which the page was opened. */
  const title = computed(() => getPresetTitle({ title: query.title ?? "", titleKey: loaded.value?.preset.titleKey ?? null }));

  async function loadPreset() {
    const { spec, presetList, active } = await presets.load();
    const preset = pickRoutePreset(presetList, query);
    return preset && { spec, preset, lists: mergePresetWithActive(preset, active, spec.bandCount) };
  }

  watch(status, (now) => {
    if (now === "failed" || now === "empty") showLoadFailure();
  });
  watch(loaded, (result) => {
    if (!result) return;
    const { freqs, gains, qValues, filters } = result.lists;
    bands.value = freqs.map((freq, index) => ({ freq, gain: gains[index]!, q: qValues[index]!, filter: filters[index]! }));
    device.updateDevice(bands.value);
    device.onPresetLoaded?.();
  });

  function persistCustomGains() {
    if (!isCustomEditable.value) return;
    presets
      .update(loaded.value!.preset, bands.value, eqSpec.value)
      .catch((error) => console.warn("[dac] an edit could not be saved", error));
  }

  function edit(index: number, change: Partial<Band>) {
    if (!isCustomEditable.value) return;
    bands.value = bands.value.with(index, { ...bands.value[index]!, ...change });
    device.updateDevice(bands.value);
    persistCustomGains();
  }

  async function save() {
    // The table holds its flat defaults then, which must not overwrite the flash.
    if (!loaded.value) return showLoadFailure();
    persistCustomGains();
    presets.activate(loaded.value.preset).catch((error) => console.warn("[dac] a preset could not be activated", error));
    if (!device.isReady()) return showNotReady("other.saveProcessError");
    try {
      if (await device.saveToFlash(bands.value)) showToast(translate("other.saveToDevice"), { icon: "success" });
    } catch (error) {
      showWriteFailure(error);
    }
  }

  return { status, reload, title, bands, eqSpec, isCustomEditable, isSaving, edit, save: () => send(save) };
}
