import { definePort } from "./port";

/** The link that started the app. Whoever has used it up empties it. */
export const launch = definePort<{ read(): string; write(text: string): void }>("launch link", {
  read: () => "",
  write: () => undefined,
});
