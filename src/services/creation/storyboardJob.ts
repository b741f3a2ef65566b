import { delay, remove } from "es-toolkit";
import type { MvCharacter, MvStoryboard, StoryboardScene, WrittenScene } from "@api/mvDrafts";
import type { MusicInfo } from "@api/songs";
import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { showReminder } from "@/locale/modals";
import { type StoryboardRequest, generateStoryboard } from "@/request/deepseek/storyboard";
import { downloadAndUpload } from "@/request/upload";
import { isCurrentUser } from "@/storage";
import { mvCreateStore } from "@/store/creation";
import { pictureFormat } from "@/utils/aspectRatios";
import { loadUserPoint } from "../userPoints";
import { type DraftTarget, saveDraft } from "./draftSaves";
import { runJob } from "./jobs";
import { type TakenPoints, chargePoints } from "./points";
import { userReturns } from "./userReturns";

export interface StoryboardOrder extends StoryboardRequest {
  selectSong: MusicInfo & { songId: number };
  character: MvCharacter;
  aspectRatio: string;
}

const mostAttempts = 3;
/** In ms, times the number of failed attempts. */
const retryPause = 1000;
/** In percent, for each poll: the picture service reports no progress. */
const progressStep = 20;

/**
 * Has the scenes written and drawn, saves them into one draft as they come, and charges once the last picture is saved.
 * It outlives its page but not a restart, shows every message itself, and never rejects.
 */
export const generateMV = (order: StoryboardOrder, taken: TakenPoints) => new StoryboardJob(order, taken).run();

/** Ends the job that is still filling this draft, if there is one. Nothing is charged. */
export function stopStoryboardJob(draftId: number) {
  remove(mvCreateStore().storyboardJobs, (job) => job.draftId === draftId);
}

/** Throws when the chat AI has left out what the pictures or the editor need. */
function sceneOf(written: WrittenScene): StoryboardScene {
  const { desc, time, isCharacter } = written;
  if (typeof desc !== "string" || !(time?.endTime > time?.startTime)) throw new Error("A scene lacks its description or its times");
  return { ...written, historyIndex: 0, historyList: [{ imageUrl: "", type: "image", progress: 0, isCharacter: Boolean(isCharacter) }] };
}

class StoryboardJob {
  private readonly id = crypto.randomUUID();
  private readonly store = mvCreateStore();
  private readonly draft: DraftTarget;
  private scenes: StoryboardScene[] = [];

  constructor(
    private readonly order: StoryboardOrder,
    private readonly taken: TakenPoints,
  ) {
    this.draft = { songId: order.selectSong.songId, userId: taken.userId };
  }

  async run() {
    const { id, store } = this;
    store.storyboardJobs.push({ id });
    store.mvTaskList.push({
      id,
      type: "storyboard",
      title: translate("other.mvStoryboardInProduction"),
      desc: translate("other.focusingOnStoryboard"),
    });
    const failure = await this.fillDraft().catch((error: unknown): MessageKey => {
      console.warn("[storyboard] the job has failed", error);
      return "other.generationFailed";
    });
    if (failure && this.isWanted()) showToast(translate(failure));
    this.removeCard();
    remove(store.storyboardJobs, (job) => job.id === id);
    // A failed job's points are still missing from the cached balance.
    void loadUserPoint();
  }

  private entry = () => this.store.storyboardJobs.find((job) => job.id === this.id);
  private isWanted = () => isCurrentUser(this.taken.userId) && Boolean(this.entry());
  private removeCard = () => remove(this.store.mvTaskList, (card) => card.id === this.id);

  /** This and the two steps below resolve with the message of their failure, if they have failed. */
  private async fillDraft(): Promise<MessageKey | undefined> {
    this.scenes = (await generateStoryboard(this.order)).map(sceneOf);
    for (const scene of this.scenes) {
      const failure = await this.drawScene(scene);
      if (failure) return failure;
    }
    if (this.scenes.length > 0) await chargePoints(this.taken, "mv创作-生成分镜");
    return undefined;
  }

  private async drawScene(scene: StoryboardScene): Promise<MessageKey | undefined> {
    let failure = await this.attempt(scene);
    for (let attempts = 1; failure && attempts < mostAttempts && this.isWanted(); attempts += 1) {
      await delay(retryPause * attempts);
      failure = await this.attempt(scene);
    }
    if (failure && this.draft.id) {
      // Otherwise the draft would show this scene as being drawn for ever.
      scene.historyList[0]!.progress = 0;
      if (this.isWanted()) await this.save();
      else if (!isCurrentUser(this.taken.userId)) void userReturns(this.taken.userId).then(() => this.save());
    }
    return failure;
  }

  private async attempt(scene: StoryboardScene): Promise<MessageKey | undefined> {
    if (!this.isWanted()) return "other.generationFailed";
    const version = scene.historyList[0]!;
    const params = { prompt: scene.desc, size: pictureFormat(this.order.aspectRatio).size, revise: 0, logo_add: 1 } as const;
    const onProgress = () => {
      version.progress = Math.min((version.progress ?? 0) + progressStep, 99);
      void this.save({ mayGiveWay: true });
    };
    const picture = (await runJob("textToImage", params, { isWanted: this.isWanted, onProgress }))?.ResultImage?.[0];
    if (!picture || !this.isWanted()) return "other.contentGenerationSensitiveElement";

    version.imageUrl = await downloadAndUpload(picture).catch(() => "");
    if (version.imageUrl && this.isWanted() && (await this.save())) return undefined;
    version.imageUrl = "";
    return "other.generationFailed";
  }

  private storyboard = (): MvStoryboard => {
    const { selectSong, character, title, aspectRatio } = this.order;
    return { list: this.scenes, selectSong, character, image: this.scenes[0]?.historyList[0]?.imageUrl || undefined, title, aspectRatio };
  };

  /** The first save that succeeds ends the card: from then on the draft shows the progress. */
  private async save(options?: { mayGiveWay: boolean }): Promise<boolean> {
    const isSaved = await saveDraft(this.draft, this.storyboard, options);
    const entry = this.entry();
    if (isSaved && entry && !entry.draftId && this.isWanted()) {
      entry.draftId = this.draft.id;
      this.removeCard();
      showReminder(translate("other.storyboardGenerated"), translate("showToast.confirmation"));
    }
    return isSaved;
  }
}
