/*
 * Pairs a fixed table of equaliser curves with names translated on call. A list keeps the language
 * it was built in, so another language needs a new call.
 */
import { type MessageKey, translate } from "@/locale";

/**
 * Callers receive these very arrays of gains, not copies, so an edit in place would change the
 * table for all of them.
 */
const presets: [key: string, name: MessageKey, gains: number[]][] = [
  ["pure", "other.pure", [0, 0, 0, 0, 0, 0, 0, 0, 0, 0]],
  ["pop", "music.pop", [4, 2, 0, -3, -6, -6, -3, 0, 1, 3]],
  ["dance", "music.dance", [7, 6, 3, 0, 0, -4, -6, -6, 0, 0]],
  ["blues", "music.blues", [3, 6, 8, 3, 2, 0, 4, 7, 9, 10]],
  ["classical", "music.classical", [0, 0, 0, 0, 0, 0, -6, -6, -6, -8]],
  ["jazz", "music.jazz", [0, 0, 0, 5, 5, 5, 0, 3, 4, 5]],
  ["electronic", "music.electronic", [6, 5, 0, -5, -4, 0, 6, 8, 8, 7]],
  ["rock", "music.rock", [7, 8, -4, 7, -2, 4, 5, 7, 9, 9]],
  ["country", "music.country", [5, 6, 2, -5, 1, 1, -5, 3, 8, 5]],
  ["custom", "music.custom", [0, 0, 0, 0, 0, 0, 0, 0, 0, 0]],
];

/** The named curves of the player's equaliser: ten gains in dB, lowest band first. */
export const equaliserPresets = () => presets.map(([key, name, eq]) => ({ key, name: translate(name), eq }));
