/*
 * Takes a file from the picker to the speaker: it is picked, checked, uploaded, registered as a
 * custom preset and shown by a reload. `addMedia` drives these steps and turns their failures into
 * messages. The checks come before the mask, so a refused file costs no upload.
 */
import { BackType } from "@api/speaker";
import { type PictureSource, pickPicture } from "@/components/picture-source/pickPicture";
import { showToast, withLoading } from "@/kit/dialogs";
import { type MediaKind, type PickedMedia, chooseMedia, isCancelled } from "@/kit/media";
import { translate } from "@/locale";
import { addCustomPreset } from "@/request/speaker";
import { uploadToServer } from "@/request/upload";
import { controlErrorMsg, knownSpeaker } from "@/services/speaker";
import { refusalOf, thumbnailOf } from "./fileChecks";

export type MediaSource = PictureSource | "video";

/**
 * What differs between the two kinds: the step's name in the log, the text of the mask, and the
 * preset's name and type.
 */
const kinds = {
  image: { step: "add wallpaper", mask: "showToast.uploading", namePrefix: "艺术壁纸_", backType: BackType.picture },
  video: { step: "add video", mask: "other.videoUploading", namePrefix: "视觉律动_", backType: BackType.video },
} as const;
const pickSteps = { album: "choose image", camera: "take photo", video: "chooseVideo" };

async function pick(source: MediaSource): Promise<PickedMedia | undefined> {
  try {
    // One video is taken even if the picker returns several; an empty result ends the addition
    // quietly. A picture comes with its address alone.
    return source === "video" ? (await chooseMedia({ accept: "video" }))[0] : { url: await pickPicture(source) };
  } catch (error) {
    // Cancelling is a choice and not a failure, so it is neither logged nor shown.
    if (isCancelled(error)) return undefined;
    console.warn(`[frame-gallery] ${pickSteps[source]}`, error);
    if (source === "video") showToast(controlErrorMsg(error));
    return undefined;
  }
}

/** A video whose cover can't be uploaded goes without. */
async function uploadCover(video: PickedMedia) {
  const thumbnail = thumbnailOf(video);
  return thumbnail && uploadToServer(thumbnail).catch(() => undefined);
}

/** Returns false when the user has given up before the speaker was asked. */
async function createPreset(deviceId: string, file: PickedMedia, kind: MediaKind, isWanted: () => boolean) {
  const { namePrefix, backType } = kinds[kind];
  const url = await uploadToServer(file.url);
  // A picture is its own cover and is uploaded once; a video needs a second upload for its cover.
  const coverUrl = kind === "image" ? url : await uploadCover(file);
  // The last point at which giving up has an effect. Once the request below is sent, the preset
  // counts as added.
  if (!isWanted()) return false;
  await addCustomPreset({ deviceId, resourceType: "wallpaper", url, backType, name: namePrefix + Date.now(), coverUrl });
  return true;
}

/** Lets the user pick a file and makes it a custom preset of the speaker. `reload` runs under the mask. Never rejects. */
export async function addMedia(source: MediaSource, deviceId: string, reload: () => Promise<void>) {
  const kind = source === "video" ? "video" : "image";
  const file = await pick(source);
  if (!file) return;
  const refusal = await refusalOf(file.url, kind);
  if (refusal) return showToast(translate(refusal));
  // Checked ahead of the mask and the uploads, so that no file is sent without a speaker to show
  // it.
  if (!knownSpeaker(deviceId)) return;

  try {
    const isAdded = await withLoading(translate(kinds[kind].mask), async (isWanted) => {
      // False skips both the reload and the success message.
      if (!(await createPreset(deviceId, file, kind, isWanted))) return false;
      await reload();
      return true;
    });
    if (isAdded) showToast(translate("other.applySuccess"));
  } catch (error) {
    // `Object(error)` below lets even a thrown null or undefined be asked for its `msg`.
    console.warn(`[frame-gallery] ${kinds[kind].step}`, error);
    // The request layer has shown the server's message.
    if (!Object(error).msg) showToast(controlErrorMsg(error));
  }
}
