import { createAdapters } from "./playerAdapters";
import { definePort } from "./port";
import type { PlayerAdapters } from "./playerTypes";

/**
 * The phone's one audio player. Its API differs between Android and iOS. Only the player host
 * drives it; other modules send events to the host.
 */

let browserAdapters: PlayerAdapters | undefined;

export const audioPlayer = definePort<{ adapters(): PlayerAdapters }>("audio player", {
  adapters: () => (browserAdapters ??= createAdapters(new Audio())),
});
