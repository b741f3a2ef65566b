/*
 * Checks on four versions of one scene how pictures and videos share a history and which version
 * an edit leaves current.
 */
import { expect, test } from "vitest";
import type { StoryboardScene } from "@api/mvDrafts";
import { type SceneEdit, applyEdit, currentPictureIndex, pictureHistory } from "./sceneEdit";

/**
 * Each video follows its picture and has the same `imageUrl`, which links the two.
 */
const historyList = [
  { type: "image", imageUrl: "a.png" },
  { type: "video", imageUrl: "a.png" },
  { type: "image", imageUrl: "b.png" },
  { type: "video", imageUrl: "b.png" },
];
const sceneAt = (historyIndex: number) => ({ historyList, historyIndex }) as StoryboardScene;

test("pictures keep their place among the videos, and a video stands for the picture that it was made from", () => {
  expect(pictureHistory(sceneAt(0)).map(({ index }) => index)).toEqual([0, 2]);
  expect([0, 1, 2, 3].map((index) => currentPictureIndex(sceneAt(index)))).toEqual([0, 0, 2, 2]);
});

// Version 3 is a video and stays current; version 2 is a picture and gives way to the edit's 0.
test.each([
  { current: 3, kept: 3 },
  { current: 2, kept: 0 },
])("a job from picture 0 leaves version $kept current instead of $current", ({ current, kept }) => {
  const scene = sceneAt(current);
  applyEdit(scene, { desc: "waves", historyIndex: 0 } as SceneEdit);
  expect(scene).toMatchObject({ desc: "waves", historyIndex: kept });
});
