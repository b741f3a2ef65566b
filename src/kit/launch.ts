import { definePort } from "./port";

/** The link that started the app. The code that handles it clears it. */
export const launch = definePort<{ read(): string; write(text: string): void }>("launch link", {
  read: () => "",
  write: () => undefined,
});
