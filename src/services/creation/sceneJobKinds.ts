/*
 * Describes the three paid jobs that make a new version of a storyboard scene: their price, their
 * wording, when they are refused and how the result is made. The caller looks a job up by its mode
 * and calls `make`, which picks a source picture, runs the job, has the result stored and returns
 * a history entry. The two video jobs share `makeVideo` and differ in prompts and refusal. A
 * failed job gives undefined, while a failure to store rejects.
 */
import type { SceneHistoryEntry, StoryboardScene } from "@api/mvDrafts";
import type { MessageKey } from "@/locale";
import type { ImageToVideoParams } from "@/request/kling-lipsync";
import { downloadAndUpload } from "@/request/upload";
import { downloadVideo } from "@/request/videos";
import { pictureFormat } from "@/utils/aspectRatios";
import { hasLyric } from "@/utils/storyboard";
import { type JobOptions, runJob } from "./jobs";
import { currentEntry } from "./workingCopy";

export type SceneJobMode = "dynamic" | "lip" | "redraw";

interface SceneJobKind {
  points: number;
  /** The wording of the charge on the server. */
  description: string;
  /** Marks the versions that it makes. */
  tips: string;
  title: MessageKey;
  /** What each poll adds to the progress. */
  step: number;
  /**
   * Shown when the job itself fails. A redraw whose draft can't be saved shows
   * `other.generationFailed` instead.
   */
  failure: MessageKey;
  /** Why the job can't start for this scene. */
  refusal?(scene: StoryboardScene): MessageKey | undefined;
  /** Resolves with the new version, stored on the app server, or with undefined when the job has failed. Rejects when storing fails. */
  make(scene: StoryboardScene, aspectRatio: string, options: JobOptions): Promise<SceneHistoryEntry | undefined>;
}

/**
 * An empty `historyImage` counts as none. Video entries keep the picture they were made from, so
 * this finds a picture for them too.
 */
const sourcePicture = (scene: StoryboardScene) => scene.historyImage || currentEntry(scene).imageUrl;

async function makeVideo(scene: StoryboardScene, prompts: Pick<ImageToVideoParams, "prompt" | "negative_prompt">, options: JobOptions) {
  const image = sourcePicture(scene);
  // Asks for one of two lengths: a scene of 4 or 9.9 seconds gets 5, and one of exactly 10 seconds
  // gets 10.
  const duration = scene.time.endTime - scene.time.startTime < 10 ? 5 : 10;
  const params: ImageToVideoParams = { model_name: "kling-v3", mode: "pro", duration, ...prompts, cfg_scale: 0.5, image };
  const video = (await runJob("imageToVideo", params, options))?.data?.task_result?.videos?.[0];
  if (!video) return undefined;
  const { msg: videoUrl } = await downloadVideo({ url: video.url });
  // Rejects instead of returning undefined, since the job did succeed and only the storing went
  // wrong.
  if (!videoUrl) throw new Error("The stored video has no address");
  return { type: "video", imageUrl: image, videoUrl, videoId: video.id } as const;
}

async function imageRedraw(scene: StoryboardScene, aspectRatio: string, options: JobOptions) {
  const { size, hint } = pictureFormat(aspectRatio);
  // For 16:9 and the text "a lake" this gives "a lake，横版构图，16:9比例". Without a hint the text goes
  // out unchanged.
  const prompt = hint ? `${scene.desc}，${hint}` : scene.desc;
  // A scene with the singer is redrawn from the singer's own picture, if it has one, even when
  // `historyImage` is set.
  const reference = (scene.isCharacter && scene.characterImg) || sourcePicture(scene);
  const result = await runJob("textToImage", { prompt, size, revise: 0, logo_add: 1, images: [reference] }, options);
  const picture = result?.ResultImage?.[0];
  if (!picture) return undefined;
  // Without the mark, a picture of the singer couldn't be lip-synced.
  return { type: "image", imageUrl: await downloadAndUpload(picture), ...(scene.isCharacter && { isCharacter: true }) } as const;
}

export const sceneJobKinds: Record<SceneJobMode, SceneJobKind> = {
  dynamic: {
    points: 10,
    description: "mv创作-转动态",
    tips: "动态",
    title: "other.generatingVideo",
    step: 1,
    failure: "other.generationFailed",
    make: (scene, _, options) =>
      makeVideo(
        scene,
        { prompt: `${scene.desc}，让图片产生自然的动态效果`, negative_prompt: "静态，没有动态效果，不自然，模糊，失真" },
        options,
      ),
  },
  lip: {
    points: 10,
    description: "mv创作-对口型",
    tips: "口型",
    title: "other.generatingVideo",
    step: 1,
    failure: "other.lipSyncFailed",
    // The lyric is checked first, so a scene that lacks both a lyric and a singer is refused for
    // the lyric. Undefined lets the job start.
    refusal(scene) {
      if (!hasLyric(scene)) return "other.noLyricsInStoryboard";
      return scene.isCharacter ? undefined : "other.noFaceDetected";
    },
    make: (scene, _, options) => makeVideo(scene, { prompt: "开口说话" }, options),
  },
  redraw: {
    points: 5,
    description: "mv创作-页面重绘",
    tips: "重绘",
    title: "other.generatingImage",
    step: 10,
    failure: "other.storyboardGenerationError",
    make: imageRedraw,
  },
};
