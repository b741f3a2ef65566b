import type { StoryboardScene } from "@api/mvDrafts";
import { currentEntry } from "@/services/creation/workingCopy";

/** What the edit popup writes into a scene. */
export type SceneEdit = Pick<StoryboardScene, "desc" | "isCharacter" | "characterImg" | "historyImage" | "historyIndex">;

/** A scene's pictures, each with its index among all versions. */
export const pictureHistory = (scene: StoryboardScene) =>
  scene.historyList.flatMap(({ type, imageUrl }, index) => (type === "image" && imageUrl ? { index, imageUrl } : []));

/** The index of the current picture or, for a video, of the picture that it was made from. */
export function currentPictureIndex(scene: StoryboardScene) {
  const { type, imageUrl } = currentEntry(scene);
  if (type === "image") return scene.historyList.indexOf(currentEntry(scene));
  return pictureHistory(scene).find((picture) => picture.imageUrl === imageUrl)?.index ?? 0;
}

/** Sets the scene up for a job. A paid video stays its current version until the job's result is saved. */
export function applyEdit(scene: StoryboardScene, edit: SceneEdit) {
  const isVideo = currentEntry(scene).type === "video";
  Object.assign(scene, edit, isVideo && { historyIndex: scene.historyIndex });
}
