/*
 * Asks before a preset is deleted and reports failed EQ calls. Failed additions have their own
 * entry, which handles the preset limit and passes other errors on to the general one.
 */
import { MAX_CUSTOM_LIMIT, MAX_CUSTOM_PRESETS } from "@api/eq";
import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { type EqPreset, getPresetTitle } from "./presets";

export const confirmDeletion = (preset: EqPreset) =>
  askToConfirm({
    title: translate("other.deletePreset"),
    content: translate("other.confirmDeletePreset", { name: getPresetTitle(preset) }),
  });

/** An expired session has already shown its own notice. */
export function showEqFailure(text: MessageKey, error: unknown) {
  console.warn(`[eq] ${text}`, error);
  // A thrown null or undefined has no code, so it gets the toast too.
  if ((error as { code?: unknown })?.code !== 401) showToast(translate(text));
}

export function showAddFailure(error: unknown) {
  // The limit is recognized by the error's message and isn't logged.
  if ((error as Error)?.message !== MAX_CUSTOM_LIMIT) return showEqFailure("other.addFailedRetry", error);
  showToast(translate("other.maxCustomPresetLimit", { count: MAX_CUSTOM_PRESETS }));
}
