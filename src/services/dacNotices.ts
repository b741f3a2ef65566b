/*
 * Shows the outcomes of DAC work as modals and toasts in the user's language. Callers pass message
 * keys or a flag, and the text is translated at the moment of showing.
 */
import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { askToConfirm, showReminder } from "@/locale/modals";

/** The modal of a DAC page whose DAC isn't ready. */
export const showNotReady = (text: MessageKey = "other.noAudioDeviceDetected") => showReminder(translate(text));

export const confirmDacAction = (title: MessageKey, text: MessageKey) =>
  askToConfirm({ title: translate(title), content: translate(text) });

export function showWriteFailure(error: unknown) {
  // The error itself goes to the console alone.
  console.warn("[dac] a write failed", error);
  showToast(translate("other.saveProcessError"));
}

export const showResetResult = (isDone: boolean) =>
  showToast(translate(isDone ? "other.factoryResetSuccessful" : "other.factoryResetFailed"));
