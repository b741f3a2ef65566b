import { computed, ref } from "vue";
import { hideLoading, showLoading, showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { type Countdown, useCountdown } from "./useCountdown";

interface VerificationCodeOptions {
  /** The number or address that stands in the form. */
  receiver: () => string;
  /** What is wrong with it, if anything is. */
  fault: () => MessageKey | undefined;
  /** Asks the server to send. It answers with a text when it has found a reason not to. */
  send: (receiver: string) => Promise<MessageKey | void>;
  /** Tells that the code is on its way. */
  sentText?: MessageKey;
  /** Forms that may not send one after the other share one. */
  countdown?: Countdown;
}

/** The "Get Code" button of a form. The code itself never comes to the phone but by message. */
export function useVerificationCode({
  receiver,
  fault,
  send,
  sentText = "other.verificationCodeSent",
  countdown = useCountdown(60),
}: VerificationCodeOptions) {
  /** Where the last code went to; empty until there is one. */
  const sentTo = ref("");

  const label = computed(() => {
    if (countdown.running.value) return translate("other.retryInXSeconds").replace("X", String(countdown.secondsLeft.value));
    return translate(sentTo.value ? "auth.codeRetry" : "other.getVerificationCode");
  });

  async function getCode() {
    const reason = fault() ?? (countdown.running.value ? "other.resendAfterCountdown" : undefined);
    if (reason) {
      showToast(translate(reason));
      return;
    }
    const to = receiver();
    showLoading(translate("other.fetchingVerificationCode"));
    try {
      const refusal = await send(to);
      if (!refusal) {
        sentTo.value = to;
        countdown.start();
      }
      showToast(translate(refusal ?? sentText));
    } catch {
      // The request layer has told the user why.
      hideLoading();
    }
  }

  return { sentTo, label, disabled: computed(() => countdown.running.value || !receiver()), getCode };
}
