/*
 * Turns a filled form into an image job and saves the finished picture for the user who ordered
 * it. A text prompt has to pass a word check and then a prompt check, while a reference picture
 * goes straight on. Both ways end in `submit`, which puts a card into the store, queues the job
 * and handles its reply. The card is more than a display: once it is gone from the store, the
 * picture is no longer wanted. As the user may change during any wait, the id taken at the start
 * is compared again afterwards.
 */
import type { DrawingFields } from "@api/drawings";
import type { ImageJobReply } from "@api/imageJobs";
import { events } from "@/events";
import { hideLoading, showLoading, showToast, unlessDismissed } from "@/kit/dialogs";
import { guardTopPage, openPage } from "@/kit/pages";
import { type MessageKey, translate } from "@/locale";
import { checkImagePrompt } from "@/request/deepseek/checks";
import { saveDrawing } from "@/request/drawings";
import { recordViolation } from "@/request/moderation";
import type { ImageJobParams } from "@/request/music-create/imageJobs";
import { downloadAndUpload } from "@/request/upload";
import { isCurrentUser, storage } from "@/storage";
import { drawingStore, emptyImageForm, emptyTextForm } from "@/store/drawing";
import { pictureFormat } from "@/utils/aspectRatios";
import { ensureLoggedIn } from "../navigation";
import { managerAddTaskList } from "./jobs";
import { runForUser } from "./userReturns";
import { passesWordCheck } from "./wordCheck";

/**
 * `job` is what the service gets, with the hint in its prompt; `record` is what the user's list
 * keeps, with the words as typed but trimmed. `save` adds the picture's address.
 */
interface DrawingOrder {
  job: Pick<ImageJobParams, "prompt" | "size" | "images">;
  record: Omit<DrawingFields, "inputImageUrl">;
  /** The form's fields once the order has been taken. */
  emptyForm: object;
  /** Shown when the service makes no picture. */
  failureText: MessageKey;
}

/** How long the mask stays after a job has been queued, in ms. */
const submitTime = 1000;

export async function textToImageGeneration() {
  if (!ensureLoggedIn()) return;
  const { tiTextValue, tiAspectRatio } = drawingStore();
  const prompt = tiTextValue.trim();
  if (!prompt) return showToast(translate("other.pleaseEnterKeywords"));

  const openIfOnTop = guardTopPage();
  const userId = storage.get("user-id");
  // The prompt check can leave a violation record, so it is asked only about words that have
  // passed the first check.
  if (!(await passesWordCheck(prompt)) || !isCurrentUser(userId)) return;
  if (!(await passesPromptCheck(prompt)) || !isCurrentUser(userId)) return;

  // For "9:16" the hint is "竖版构图，9:16比例" and the size "720:1280"; a ratio without a hint leaves
  // the prompt as it is.
  const { size, hint } = pictureFormat(tiAspectRatio);
  openIfOnTop(() =>
    submit({
      job: { prompt: hint ? `${hint}，${prompt}` : prompt, size },
      record: { taskType: "text_to_image", inputText: prompt, paramet: { aspect_ratio: tiAspectRatio } },
      emptyForm: emptyTextForm(),
      failureText: "other.generationFailed",
    }),
  );
}

export async function imageToImageGeneration() {
  if (!ensureLoggedIn()) return;
  const { referenceImage, styleValue, styleList } = drawingStore();
  const [reference] = referenceImage;
  if (!reference) return showToast(translate("other.pleaseSelectImageFirst"));
  // Until then its `url` is a path on the phone.
  if (reference.status === "uploading") return showToast(translate("showToast.uploading"));
  const style = styleList.find(({ value }) => value === styleValue);
  if (!style) return;

  const { size, hint } = pictureFormat("1:1");
  submit({
    job: { prompt: `${style.prompt}，${hint}`, size, images: [reference.url] },
    record: { taskType: "image_to_image", paramet: { referenceImage: reference.url, styleValue } },
    emptyForm: emptyImageForm(),
    failureText: "other.invalidImageSize",
  });
}

/**
 * Only 0 lets the prompt through. Undefined ends the order without toast or record, 1 is shown and
 * recorded with the prompt, and any other value is recorded as a check that failed.
 */
async function passesPromptCheck(prompt: string): Promise<boolean> {
  const store = drawingStore();
  store.btnDisabled = true;
  const verdict = await unlessDismissed(translate("other.sensitiveContentDetection"), () => checkImagePrompt(prompt));
  store.btnDisabled = false;
  if (verdict === 0) return true;
  if (verdict === undefined) return false;

  if (verdict === 1) showToast(translate("other.imageGenTextIllegal"));
  const violationContent =
    verdict === 1 ? `文生图DeepSeek检测发现敏感内容：${prompt}` : "文生图DeepSeek API检测提示词是否含有敏感内容的过程中，请求状态失败";
  // Not awaited, and its failure is dropped: the prompt is refused whether or not the record
  // arrives.
  recordViolation({ violationContent }).catch(() => undefined);
  return false;
}

/** Queues the job and opens the log, where its card shows until it has ended. */
function submit({ job, record, emptyForm, failureText }: DrawingOrder) {
  const store = drawingStore();
  const userId = storage.get("user-id");
  const uuid = crypto.randomUUID();

  showLoading(translate("other.creationTaskGenerating"));
  store.btnDisabled = true;
  store.drawingData.push({ uuid, title: translate("other.aiGenerating"), desc: translate("other.estimatedTenSeconds") });
  const confirmation = setTimeout(() => {
    // Comes before the look at the user, so the button is freed even when the form is left as it
    // is.
    store.btnDisabled = false;
    if (!isCurrentUser(userId)) return hideLoading();
    Object.assign(store, emptyForm);
    showToast(translate("other.taskSubmitted"));
  }, submitTime);
  void openPage("/pages/ai/drawing-master/making-image");

  // Looks the card up by its id each time, because the list is replaced whenever a job ends.
  const isWanted = () => store.drawingData.some((card) => card.uuid === uuid);

  /** The picture belongs to the user who ordered it, so it waits while nobody is logged in. Another user's login drops it. */
  async function save({ ResultImage = [] }: ImageJobReply) {
    // Copying and saving are two separate runs, so a change of user during the copying still
    // prevents the save.
    const inputImageUrl = await runForUser(userId, isWanted, () => downloadAndUpload(ResultImage[0]!));
    if (!inputImageUrl) return;
    await runForUser(userId, isWanted, () => saveDrawing({ ...record, inputImageUrl }));
    if (isCurrentUser(userId)) events.emit("refreshMakingImageList");
  }

  function fail(text: MessageKey) {
    // Returning here leaves the timer running; if it is still due and the user is still away, it
    // frees the button and hides the mask.
    if (!isCurrentUser(userId)) return;
    // A job that is refused at once must not be confirmed after its failure, and its form stays filled.
    clearTimeout(confirmation);
    store.btnDisabled = false;
    showToast(translate(text));
  }

  managerAddTaskList("textToImage", { ...job, revise: 0, logo_add: 1 }, async (reply) => {
    try {
      if (reply) await save(reply);
      else fail(failureText);
    } catch (error) {
      console.warn("[drawing] a finished picture could not be saved", error);
      fail("other.generationFailed");
    }
    // Must come after the save, which would take a missing card as a sign to stop. Success,
    // failure and a dropped picture all end here.
    store.drawingData = store.drawingData.filter((card) => card.uuid !== uuid);
  });
}
