import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";

type Check = [passes: unknown, complaint: MessageKey];

/** In ms: how long a button that starts paid work ignores further taps. */
export const tapPause = 1000;

/** Whether all checks pass. The first that fails shows its complaint. */
export function passes(...checks: Check[]): boolean {
  const failed = checks.find(([isPassed]) => !isPassed);
  if (failed) showToast(translate(failed[1]));
  return !failed;
}

/** The checks of an idea or of lyrics. */
export const longEnough = (text: string, whenEmpty: MessageKey): Check[] => [
  [text.trim(), whenEmpty],
  [text.trim().length >= 5, "other.minimumFiveCharacters"],
];
