/*
 * Asks the chat service for a verdict on a song or an image prompt. While a request is out, it
 * stands in `sensitiveRequests`, through which it can be marked for sending again. Failures end as
 * the verdict 500 with a toast, not as a rejection.
 */
import { delay } from "es-toolkit";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { type PendingCheck, sensitiveRequests } from "../moderation";
import { answerOf, longTimeout, sendChat, showChatUnreachable } from "./chat";
import { imageCheckPrompt, songCheckPrompt } from "./checkPrompts";

/** 0: compliant. 1: a violation. 500: no verdict. */
export type CheckVerdict = 0 | 1 | 500;

/**
 * Two retries make three attempts.
 */
const maxRetries = 2;
/** In ms. */
const retryDelay = 1000;

/** The last 0 or 1 that stands alone: the model may think aloud before it. */
export function parseCheckVerdict(answer: string): CheckVerdict {
  const digit = answer.match(/\b[01]\b/g)?.at(-1);
  return digit ? (Number(digit) as 0 | 1) : 500;
}

async function check(prompt: string, retries = 0): Promise<CheckVerdict> {
  const task = sendChat(prompt, { model: "deepseek-reasoner", temperature: 1, timeout: longTimeout });
  const pending: PendingCheck = { task, sendAgain: false };
  sensitiveRequests.add(pending);
  try {
    // Leaves the set before the outcome is handled, so a finished check isn't sent again; a
    // repeated one registers itself anew.
    const response = await task.finally(() => sensitiveRequests.delete(pending));
    const verdict = parseCheckVerdict(answerOf(response));
    // Any other status gives 500 as well, since `answerOf` then returns the empty text.
    if (response.status !== 200) showToast(translate("other.errorMessage"), { duration: 2000 });
    else if (verdict === 500) showChatUnreachable();
    return verdict;
  } catch (failure) {
    // Stands before the retry test because an interrupted request could also count as an abort.
    // Starting from 0 keeps the retries unspent.
    if (pending.sendAgain) return check(prompt);
    // Other failures, such as no connection, give up at once.
    if (retries < maxRetries && /abort|timeout/.test(String(failure))) {
      console.info(`[moderation] retry ${retries + 1} of ${maxRetries}`);
      await delay(retryDelay);
      return check(prompt, retries + 1);
    }
    console.warn("[moderation] no answer", failure);
    showChatUnreachable();
    return 500;
  }
}

export function checkSongContent(title: string, lyrics: string) {
  const prompt = songCheckPrompt(title, lyrics);
  console.info("[moderation] checking a song", prompt);
  return check(prompt);
}

export const checkImagePrompt = (prompt: string) => check(imageCheckPrompt(prompt));
