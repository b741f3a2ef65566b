import { MAX_CUSTOM_LIMIT, MAX_CUSTOM_PRESETS } from "@api/eq";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { type EqPreset, getPresetTitle } from "./presets";

export const confirmDeletion = (preset: EqPreset) =>
  askToConfirm({
    title: translate("other.deletePreset"),
    content: translate("other.confirmDeletePreset", { name: getPresetTitle(preset) }),
  });

export function showAddFailure(error: unknown) {
  const isOverLimit = (error as Error)?.message === MAX_CUSTOM_LIMIT;
  showToast(isOverLimit ? translate("other.maxCustomPresetLimit", { count: MAX_CUSTOM_PRESETS }) : translate("other.addFailedRetry"));
}
