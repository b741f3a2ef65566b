import { definePort } from "./port";

/**
 * Android's bridge to the buttons and the display of a car or a headset. Every answer is JSON text;
 * that of `initialize` comes anew for each button.
 */
export interface AvrcpModule {
  initialize(answer: (text: string) => void): void;
  release(answer: (text: string) => void): void;
  /** Shows a line on the display. */
  setLyric(text: string, answer: (text: string) => void): void;
}

/** The native modules by their id. */
interface Plugins {
  AvrcpModule: AvrcpModule;
}

/** A phone may lack a module. */
export const plugins = definePort<{ load<Id extends keyof Plugins>(id: Id): Plugins[Id] | undefined }>("native modules", {
  load: () => undefined,
});
