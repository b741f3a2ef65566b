/*
 * Keeps the screen, the device and the server in step. A load fills the preset list, restores the
 * active preset and sends it to the device. After that, a selection waits for the server's answer
 * before it is shown and sent, whereas an edit reaches the device at once and the server through
 * the throttled writes. A report from the device can move the selection too, but doesn't write to
 * the server.
 */
import type { EqInitData } from "@api/eq";
import { computed, ref, shallowRef, watch } from "vue";
import { useRequest } from "@/composables/useRequest";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { createCustomEqPreset, deleteCustomEqPreset, getEqInit, unwrapEqInit } from "@/request/eq";
import { showAddFailure, showEqFailure } from "@/services/eq/notices";
import { type EqPreset, findPresetBySource, getPresetKey, isCustom, toUiPreset, toUiPresets } from "@/services/eq/presets";
import { normalizeActiveSelection } from "@/services/eq/replies";
import { screenLimits } from "@/services/eq/spec";
import { LAST_BUILT_IN_MODE, parseEqGains } from "@/utils/eqBands";
import type { EqDeviceAdapter } from "./adapter";
import { createPresetWrites, writesSettled } from "./presetWrites";

/** The presets of one model and the selected curve. Every selection and edit goes to both the adapter and the server. */
export function useEqScreen(adapter: EqDeviceAdapter, routeModelId?: string) {
  const modelId = adapter.getModelId?.(routeModelId) ?? null;
  // An adapter without `getModelId` belongs to the player, for which a null id is valid. For the
  // others a missing id must stop the load, or they would get the player's presets.
  const lacksModelId = Boolean(adapter.getModelId) && !modelId;
  const writes = createPresetWrites(modelId);

  const { data: init, status, reload } = useRequest(loadPresets);
  // Until the first load has answered, only the adapter's own limits count.
  const eqSpec = computed(() => screenLimits(init.value?.spec, adapter.defaultEqSpec));
  const zeroEq = () => parseEqGains([], eqSpec.value.bandCount);

  const presetList = ref<EqPreset[]>([]);
  const gains = shallowRef(zeroEq());
  const selectedPresetKey = ref("");
  /** The last choice, while the server hasn't answered it. */
  const activating = shallowRef<{ key: string }>();
  // A tapped preset is highlighted at once, while the curve and `currentPreset` stay with the old
  // one until the server has answered.
  const highlightedKey = computed(() => activating.value?.key ?? selectedPresetKey.value);
  const currentPreset = computed(() => presetList.value.find((preset) => getPresetKey(preset) === selectedPresetKey.value));
  /** Not while another preset is about to take its place: a drag would begin on one curve and end on the other. */
  const isEqEditable = computed(() => isCustom(currentPreset.value) && highlightedKey.value === selectedPresetKey.value);
  const customPresetCount = computed(() => presetList.value.filter(isCustom).length);

  async function loadPresets() {
    try {
      if (lacksModelId) throw new Error("No model id is known");
      // An answer read while a save is still under way could bring back the curve from before it.
      await writesSettled();
      return unwrapEqInit(await getEqInit(modelId));
    } catch (error) {
      // An error that carries a `msg` gets no toast here. Either way it is thrown again, so that
      // the request's status becomes failed.
      if (!(error as { msg?: string })?.msg) showToast(translate("other.loadPresetFailed"));
      throw error;
    }
  }

  // Changes the screen and the store's mirror but sends nothing; callers that want the device to
  // change send afterwards. The copy keeps `gains` from sharing an array with the preset.
  function show(preset: EqPreset, values = preset.eq) {
    selectedPresetKey.value = getPresetKey(preset);
    gains.value = [...values];
    adapter.updateDeviceState?.(preset, gains.value);
  }

  function presetOfDeviceMode() {
    const mode = adapter.getDeviceEqMode?.();
    // Compared with undefined, so that a mode of 0 is looked up as well.
    return mode === undefined ? undefined : adapter.findPresetByDeviceMode?.(presetList.value, mode);
  }

  function restoreSelection({ presets, active }: EqInitData = {}) {
    const { bandCount } = eqSpec.value;
    presetList.value = toUiPresets(presets, bandCount);
    // The server's choice comes first, then the preset of the device's mode, then the first in the
    // list. With an empty list nothing is shown or sent.
    const preset = findPresetBySource(presetList.value, active?.sourceType, active?.refId) ?? presetOfDeviceMode() ?? presetList.value[0];
    if (!preset) return;
    // Gains stored with the active selection win over the preset's own.
    show(preset, active?.gains ? parseEqGains(active.gains, bandCount) : preset.eq);
    adapter.onPageReady?.();
    adapter.syncToDevice(preset, gains.value);
  }

  /** A built-in mode moves the screen. A curve can't be told from its mode: the device gets the one on screen. */
  function agreeWithDevice() {
    const current = currentPreset.value;
    // A missing mode becomes NaN, which fails the comparison and so doesn't count as built-in.
    const isBuiltIn = Number(adapter.getDeviceEqMode?.()) <= LAST_BUILT_IN_MODE;
    const reported = isBuiltIn ? presetOfDeviceMode() : undefined;
    // If the reported preset is already on screen, there is nothing to do. A built-in mode without
    // a matching preset goes on like a custom curve, and the current one is sent again.
    if (!current || reported === current) return;
    if (reported) return show(reported);
    show(current, gains.value);
    adapter.syncToDevice(current, gains.value);
  }

  watch(init, (loaded) => restoreSelection(loaded));
  watch(() => adapter.lastEqReport?.(), agreeWithDevice);

  /** Tells the server, then shows and sends the preset unless a later choice has been made. Without `onFailure` a failure rejects. */
  async function activate(preset: EqPreset, onFailure?: (error: unknown) => undefined) {
    // A new object for each choice, compared by identity: two taps on the same preset stay
    // distinct although their keys are equal.
    const choice = { key: getPresetKey(preset) };
    activating.value = choice;
    try {
      // With `onFailure` the reply becomes undefined after a failure, and the preset is still
      // shown and sent with its own curve.
      const reply = await writes.activate(preset).catch(onFailure);
      if (activating.value !== choice) return;
      show(preset, normalizeActiveSelection(reply, eqSpec.value.bandCount)?.gains ?? preset.eq);
      adapter.syncToDevice(preset, gains.value);
    } finally {
      // An older choice that ends late must not clear the highlight of a newer one.
      if (activating.value === choice) activating.value = undefined;
    }
  }

  async function select(preset: EqPreset) {
    // Compared with the highlighted preset, not the selected one, so that while a tap on another
    // preset is unanswered the user can still tap back to the old one.
    if (getPresetKey(preset) === highlightedKey.value) return;
    await activate(preset, (error) => void showEqFailure("other.switchPresetFailed", error));
  }

  function changeCurve(values: number[], save: typeof writes.save) {
    const preset = currentPreset.value;
    if (!preset || !isCustom(preset)) return;
    // The preset in the list takes the new curve too, so selecting it again later doesn't bring
    // back the loaded one.
    preset.eq = [...values];
    show(preset);
    adapter.syncCustomGains(values);
    save(preset, values);
  }

  /** `onCreated` runs as soon as the preset exists, before it is selected. */
  async function addCustom(name: string, onCreated?: () => void) {
    try {
      const { data: id } = await createCustomEqPreset({ modelId, presetName: name, gains: zeroEq() });
      if (!id) return;
      const preset = toUiPreset({ id, name, type: "custom" }, eqSpec.value.bandCount);
      // After a lost answer, the list may have been read again with the new preset.
      const isNew = (other: EqPreset) => getPresetKey(other) === getPresetKey(preset);
      presetList.value = [...presetList.value.filter((other) => !isNew(other)), preset];
      onCreated?.();
      // Called without `onFailure`, so a failed selection is reported below as a failed addition.
      // The new preset stays in the list.
      await activate(preset);
      showToast(translate("other.addSuccess"));
    } catch (error) {
      showAddFailure(error);
    }
  }

  async function deletePreset(preset: EqPreset) {
    const key = getPresetKey(preset);
    try {
      await deleteCustomEqPreset(preset.id, modelId);
      // Only after the server has deleted the preset: if it refuses, a waiting save must still go
      // out. Otherwise that save would be sent for a preset that is gone.
      writes.drop(preset);
      presetList.value = presetList.value.filter((other) => getPresetKey(other) !== key);
      const fallback = presetList.value.find(({ type }) => type === "official") ?? presetList.value[0];
      // Deleting a preset that isn't highlighted leaves the selection alone.
      if (key === highlightedKey.value && fallback) await activate(fallback);
      showToast(translate("other.deleted"));
    } catch (error) {
      showEqFailure("other.deleteFailedRetry", error);
    }
  }

  return {
    status,
    reload,
    lacksModelId,
    eqSpec,
    presetList,
    highlightedKey,
    currentPreset,
    isEqEditable,
    customPresetCount,
    gains,
    select,
    addCustom,
    deletePreset,
    flushSave: writes.flush,
    edit: (values: number[]) => changeCurve(values, writes.save),
    // Bypasses the throttle and drops the waiting save, which would otherwise overwrite the flat
    // curve at the window's end.
    reset: () => changeCurve(zeroEq(), writes.saveNow),
  };
}
