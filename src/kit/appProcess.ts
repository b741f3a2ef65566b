import { definePort } from "./port";

/** What the phone's system does for the app as a whole. */
interface AppProcess {
  /** In bytes. */
  cacheSize(): Promise<number>;
  clearCache(): Promise<void>;
  /** Ends the app: nothing of it runs on, and the next opening is a fresh start. */
  quit(): void;
}

export const appProcess = definePort<AppProcess>("app process");
