import { cloneDeep, isEqual } from "es-toolkit";
import { reactive } from "vue";
import type { MvStoryboard, SceneHistoryEntry, StoryboardScene } from "@api/mvDrafts";
import type { Id } from "@api/operation";
import { getMvDraft } from "@/request/mvDrafts";
import { storage } from "@/storage";
import { isComplete, parseStoryboard } from "@/utils/storyboard";
import { saveDraft } from "./draftSaves";

/** A draft while it is edited. Its editors and its running jobs share one, so that no save takes out another job's result. Reactive. */
export interface WorkingCopy {
  id: number;
  songId: Id;
  userId?: Id;
  /** Replaced at every load: don't keep its scenes across an `await`. */
  storyboard: MvStoryboard;
}

/** By draft id. A copy lives as long as an editor or a job holds it. */
const copies = new Map<number, WeakRef<WorkingCopy>>();
let savedVersionCount = 0;

/** The version of a scene that counts. */
export const currentEntry = ({ historyList, historyIndex }: StoryboardScene) => historyList[historyIndex] ?? historyList[0]!;

/** Loads a draft anew. Resolves with undefined unless every scene has its picture. */
export async function loadWorkingCopy(draftId: Id): Promise<WorkingCopy | undefined> {
  const userId = storage.get("user-id");
  const countBefore = savedVersionCount;
  const { data } = await getMvDraft(draftId);
  // The reply may be older than a version that was saved meanwhile.
  if (savedVersionCount !== countBefore) return loadWorkingCopy(draftId);
  const storyboard = parseStoryboard(data.content);
  if (!storyboard || !isComplete(storyboard)) return undefined;

  const loaded = { id: Number(draftId), songId: data.songId, userId, storyboard };
  const copy = Object.assign(copies.get(loaded.id)?.deref() ?? reactive(loaded), loaded);
  copies.set(copy.id, new WeakRef(copy));
  return copy;
}

/**
 * Makes `entry` the current version of the scene at `index`, with the description that it was made from, and saves the draft.
 * Resolves with whether it was saved; if not, the working copy stays without it.
 */
export async function addVersion(copy: WorkingCopy, index: number, entry: SceneHistoryEntry, desc: string): Promise<boolean> {
  function addTo(storyboard: MvStoryboard) {
    const scene = storyboard.list[index]!;
    // A load during the save may have brought it already.
    const known = scene.historyList.findIndex((other) => isEqual(other, entry));
    scene.historyIndex = known < 0 ? scene.historyList.push(entry) - 1 : known;
    scene.desc = desc;
    return storyboard;
  }

  if (!(await saveDraft(copy, () => addTo(cloneDeep(copy.storyboard))))) return false;
  // Nothing may be awaited before this: the draft's next save reads the copy right away.
  addTo(copy.storyboard);
  savedVersionCount += 1;
  return true;
}
