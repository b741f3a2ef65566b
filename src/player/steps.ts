import type { PlayMode } from "@/store/music";

/** The index of the row that follows, or precedes, another one in a play mode. */
export function stepIndex(mode: PlayMode, index: number, length: number, direction: "next" | "previous" = "next"): number {
  if (mode === 1 || length === 0) return index;
  if (mode === 2) return Math.floor(Math.random() * length);
  if (direction === "next") return index >= length - 1 ? 0 : index + 1;
  return index <= 0 ? length - 1 : index - 1;
}
