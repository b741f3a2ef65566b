import { clamp } from "es-toolkit";
import type { Id } from "@api/operation";

export interface MediaItem {
  id?: Id;
  url: string;
  /** The cover of a video. */
  poster?: string;
}

/** A position in the list, or an item. */
export type PreviewTarget = number | Pick<MediaItem, "id">;

export function resolveStartIndex(list: MediaItem[], target?: PreviewTarget): number {
  if (typeof target === "number") return clamp(target, 0, list.length - 1);
  const id = target?.id;
  if (id === undefined) return 0;
  const index = list.findIndex((item) => item.id === id);
  return Math.max(index, 0);
}
