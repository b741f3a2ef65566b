import { definePort } from "./port";

/** The phone's own clipboard. A read that the user refuses answers with the empty text. */
interface Clipboard {
  read(): Promise<string>;
  write(text: string): Promise<void>;
  /** iOS counts the changes, so that an app can leave an unchanged clipboard alone. NaN where nobody counts. */
  changeCount(): number;
}

export const clipboard = definePort<Clipboard>("clipboard", {
  read: () => navigator.clipboard.readText().catch(() => ""),
  write: (text) => navigator.clipboard.writeText(text),
  changeCount: () => Number.NaN,
});
