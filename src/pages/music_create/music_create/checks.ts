import type { MessageKey } from "@/locale";
import { checkForm } from "@/services/checkForm";

/** In ms: how long a button that starts paid work ignores further taps. */
export const tapPause = 1000;

/** Whether an idea or lyrics are long enough. Otherwise it shows a toast. */
export const checkLength = (text: string, whenEmpty: MessageKey) =>
  checkForm([!text.trim(), whenEmpty], [text.trim().length < 5, "other.minimumFiveCharacters"]);
