import { definePort } from "./port";

/** The system clipboard. A refused read returns "". */
interface Clipboard {
  read(): Promise<string>;
  write(text: string): Promise<void>;
  /** iOS only: a change count, for skipping an unchanged clipboard. NaN elsewhere. */
  changeCount(): number;
}

export const clipboard = definePort<Clipboard>("clipboard", {
  read: () => navigator.clipboard.readText().catch(() => ""),
  write: (text) => navigator.clipboard.writeText(text),
  changeCount: () => Number.NaN,
});
