import { computed, ref } from "vue";
import { showToast, withLoading } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { isOutcomeUnknown } from "@/request/lostAnswer";
import { type Countdown, useCountdown } from "./useCountdown";

interface VerificationCodeOptions {
  /** The phone number or e-mail address in the form. */
  receiver: () => string;
  /** Its validation error, if any. */
  fault: () => MessageKey | undefined;
  /** Requests the code. Returns an error text when it is refused. */
  send: (receiver: string) => Promise<MessageKey | void>;
  /** The toast shown once the code is sent. */
  sentText?: MessageKey;
  /** Forms with a common cooldown pass the same countdown. */
  countdown?: Countdown;
}

/** The "Get Code" button of a form. The code itself arrives only by SMS or e-mail. */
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

  let isAsking = false;

  async function getCode() {
    const reason = fault() ?? (countdown.running.value ? "other.resendAfterCountdown" : undefined);
    if (reason) {
      showToast(translate(reason));
      return;
    }
    // The mask can be left before the reply has come, and each request sends a message.
    if (isAsking) return;
    isAsking = true;
    const to = receiver();
    try {
      const refusal = await withLoading(translate("other.fetchingVerificationCode"), () => send(to));
      if (!refusal) {
        sentTo.value = to;
        countdown.start();
      }
      showToast(translate(refusal ?? sentText));
    } catch (error) {
      // The request layer has shown the error. A code that arrives all the same is good.
      if (isOutcomeUnknown(error)) sentTo.value = to;
    } finally {
      isAsking = false;
    }
  }

  return { sentTo, label, disabled: computed(() => countdown.running.value || !receiver()), getCode };
}
