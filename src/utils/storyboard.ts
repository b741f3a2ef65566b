import type { MvStoryboard, StoryboardScene } from "@api/mvDrafts";
import { parseJson } from "./parseJson";

/** A draft's content. Undefined when it is no storyboard. */
export function parseStoryboard(content: string): MvStoryboard | undefined {
  const storyboard = parseJson<MvStoryboard | null>(content);
  return Array.isArray(storyboard?.list) ? storyboard : undefined;
}

export const hasPicture = (scene: StoryboardScene) => Boolean(scene.historyList?.[0]?.imageUrl);

/** The storyboard's writer puts "无" where nothing is sung. */
export const hasLyric = ({ lyric }: StoryboardScene) => Boolean(lyric) && lyric !== "无";

/** Whether it has scenes, and each its picture. Only then can it be edited. */
export const isComplete = (storyboard?: MvStoryboard) => Boolean(storyboard?.list.length && storyboard.list.every(hasPicture));
