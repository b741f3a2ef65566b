/*
 * Carries one chosen picture from its local file through the upload to its translated copy.
 * `takePhoto` starts a fresh record and fills in the server address and the base64 text together;
 * `confirmTranslate` sends that text and puts the reply into the same record. Both hold on to the
 * record they began with and compare it with `photo.value` before they show a toast, so work for a
 * replaced picture ends silently.
 */
import { computed, onScopeDispose, ref } from "vue";
import type { TargetLanguage } from "@api/photoTranslation";
import { showToast } from "@/kit/dialogs";
import { fileAt } from "@/kit/files";
import { chooseImage, chooseSystemMedia } from "@/kit/media";
import { isAndroid } from "@/kit/system";
import { translate } from "@/locale";
import { translatePhoto } from "@/request/photoTranslation";
import { uploadToServer } from "@/request/upload";

/**
 * A rejection and an empty result both become undefined, so the caller has a single case to check.
 */
async function choosePhoto(): Promise<string | undefined> {
  try {
    if (isAndroid()) return (await chooseSystemMedia({ count: 1, mediaType: ["image"] })).filePaths[0];
    return (await chooseImage({ count: 1, capture: ["camera"] }))[0]?.url;
  } catch (error) {
    console.info("[photo translation] no picture was chosen", error);
    return undefined;
  }
}

async function readBase64(path: string): Promise<string> {
  const file = await fileAt(path);
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    // From `data:image/png;base64,AAAA` this keeps `AAAA`. A result without the marker gives an
    // empty string, which `confirmTranslate` doesn't send.
    reader.onload = () => resolve(String(reader.result).split(";base64,")[1] ?? "");
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file!);
  });
}

const noPhoto = () => ({
  /** Its address on the server. */
  photoPath: "",
  photoBase64: "",
  /** The translated picture, a JPEG. */
  translateBase64: "",
  uploading: false,
  translating: false,
});

export function usePhotoTranslation() {
  /** Each picture gets a record of its own, so that a late reply lands in one that is no longer shown. */
  const photo = ref(noPhoto());
  const targetLang = ref<TargetLanguage>("zh");
  const clear = () => void (photo.value = noPhoto());
  onScopeDispose(clear);

  async function takePhoto() {
    const path = await choosePhoto();
    if (!path) return;
    clear();
    // Read after `clear`, so this is the new record's reactive proxy, and writing to it updates
    // the view.
    const taken = photo.value;
    taken.uploading = true;
    try {
      // When either half rejects, neither field is assigned, and a picture that is only half ready
      // can't be sent for translation.
      [taken.photoPath, taken.photoBase64] = await Promise.all([uploadToServer(path), readBase64(path)]);
    } catch (error) {
      console.warn("[photo translation] the picture could not be uploaded or read", error);
      if (taken === photo.value) showToast(translate("other.uploadFailed"));
    }
    taken.uploading = false;
  }

  function retake() {
    clear();
    return takePhoto();
  }

  async function confirmTranslate() {
    const sent = photo.value;
    if (!sent.photoBase64 || sent.translating) return;
    sent.translating = true;
    let target: TargetLanguage;
    let reply: Awaited<ReturnType<typeof translatePhoto>> | undefined;
    // If "zh" was sent and the other language is chosen before the reply, the reply is dropped and
    // a second request goes out. A failure or a replaced picture ends the loop.
    do {
      target = targetLang.value;
      reply = await translatePhoto({ imageBase64: sent.photoBase64, target }).catch(() => undefined);
      // The user may have chosen the other language meanwhile.
    } while (reply && sent === photo.value && target !== targetLang.value);
    sent.translating = false;
    if (reply?.imageBase64) sent.translateBase64 = reply.imageBase64;
    else if (sent === photo.value) showToast(translate("other.translationFailed"));
  }

  const shownPicture = computed(() => {
    const { translateBase64, photoPath } = photo.value;
    return translateBase64 ? `data:image/jpeg;base64,${translateBase64}` : photoPath;
  });

  return { photo, targetLang, shownPicture, takePhoto, retake, confirmTranslate };
}
