import { pull } from "es-toolkit";
import { reactive } from "vue";
import type { StoryboardScene } from "@api/mvDrafts";
import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { isCurrentUser } from "@/storage";
import { mvCreateStore } from "@/store/creation";
import type { SceneJobEntry } from "@/store/creation/types";
import { loadUserPoint } from "../userPoints";
import { chargePoints, takePoints } from "./points";
import { type SceneJobMode, sceneJobKinds } from "./sceneJobKinds";
import { type WorkingCopy, addVersion, currentEntry } from "./workingCopy";

export const sceneJobsOf = (draftId: number) => mvCreateStore().loadingData.filter((job) => job.id === draftId);

export const sceneJobAt = (draftId: number, index: number) => sceneJobsOf(draftId).find((job) => job.index === index);

/** The picture that a job starts from. The current version may be a video that was made from it. */
const sourceEntry = (scene: StoryboardScene) =>
  scene.historyList.find(({ type, imageUrl }) => type === "image" && imageUrl === scene.historyImage) ?? currentEntry(scene);

/**
 * Takes the points and starts a job for the scene at `index`, as the edit popup has set it up.
 * Returns false, with a toast, when it can't start. The job needs no page.
 */
export function brisalGenerate(draft: WorkingCopy, index: number, mode: SceneJobMode): boolean {
  const scene = draft.storyboard.list[index]!;
  const kind = sceneJobKinds[mode];
  const refusal = sceneJobAt(draft.id, index) ? "other.taskGenerating" : kind.refusal?.(scene);
  if (refusal) showToast(translate(refusal));
  if (refusal || !takePoints(kind.points)) return false;
  if (mode !== "dynamic") sourceEntry(scene).isCharacter = Boolean(scene.isCharacter);
  void runSceneJob(draft, index, mode);
  return true;
}

/** The scene is busy until this ends. The server is charged only for a result that is saved. */
async function runSceneJob(draft: WorkingCopy, index: number, mode: SceneJobMode) {
  const { points, description, tips, title, step, failure, make } = sceneJobKinds[mode];
  const { id, userId, storyboard } = draft;
  const scene = { ...storyboard.list[index]! };
  const job = reactive<SceneJobEntry>({ id, index, progress: 0, title: translate(title) });
  const isWanted = () => isCurrentUser(userId);
  const fail = (message: MessageKey) => {
    if (isWanted()) showToast(translate(message));
  };

  mvCreateStore().loadingData.push(job);
  try {
    const version = await make(scene, storyboard.aspectRatio, {
      isWanted,
      onProgress: () => (job.progress = Math.min(job.progress + step, 99)),
      idInfo: { draftsId: id, mvId: scene.mvId },
    });
    job.progress = 100;
    if (!version) fail(failure);
    // While the job is listed, no refresh replaces the cached balance with one from before the charge.
    else if (await addVersion(draft, index, { ...version, tips }, scene.desc)) await chargePoints({ points, userId }, description);
    else fail("other.generationFailed");
  } catch (error) {
    console.warn("[music video] a scene's result could not be stored", error);
    fail("other.generationFailed");
  }
  pull(mvCreateStore().loadingData, [job]);
  // A failed job's points are still missing from the cached balance.
  void loadUserPoint();
}
