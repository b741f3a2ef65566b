import { showModal, showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";

/** The modal of a DAC page whose DAC isn't ready. */
export function showNotReady(text: MessageKey = "other.noAudioDeviceDetected") {
  void showModal({
    title: translate("music.friendlyReminder"),
    content: translate(text),
    confirmText: translate("showToast.confirm"),
    showCancel: false,
  });
}

export const askToConfirm = (title: MessageKey, text: MessageKey) =>
  showModal({
    title: translate(title),
    content: translate(text),
    confirmText: translate("showToast.confirm"),
    cancelText: translate("showToast.cancel"),
  });

export function showWriteFailure(error: unknown) {
  console.warn("[dac] a write failed", error);
  showToast(translate("other.saveProcessError"));
}

export const showResetResult = (isDone: boolean) =>
  showToast(translate(isDone ? "other.factoryResetSuccessful" : "other.factoryResetFailed"));
