import { computed, ref } from "vue";
import { showToast } from "@/kit/dialogs";
import { removeFile } from "@/kit/files";
import { UnreadableDocument, chooseDocument, isCancelled } from "@/kit/media";
import { translate } from "@/locale";
import { uploadAudio } from "@/request/speaker";
import { uploadToServer } from "@/request/upload";
import { isCurrentUser, storage } from "@/storage";

export interface AudioEntry {
  name: string;
  /** Unique, even for a file that is picked twice. */
  path: string;
  /** In bytes; 0 when the picker gives none. */
  size: number;
  status: "pending" | "uploading" | "done" | "error";
  /** In percent. */
  progress: number;
  /** Empty until the app server has the file. */
  url: string;
}

const audioExtensions = ["mp3", "wav", "aac", "flac", "m4a", "ogg", "wma"];
const isAudio = (name: string) => audioExtensions.includes(name.split(".").at(-1)!.toLowerCase());

async function uploadAudioFile(entry: AudioEntry, isSameUser: () => boolean) {
  entry.status = "uploading";
  try {
    entry.url = await uploadToServer(entry.path, (percent) => (entry.progress = percent));
    // `uploadAudio` takes no device id, so after a change of user the file would go to the new user's speaker.
    if (!isSameUser()) throw new Error("The user has changed");
    await uploadAudio({ cosUrl: entry.url });
    entry.status = "done";
  } catch (error) {
    console.warn("[audio-upload] upload failed", error);
    entry.status = "error";
  }
}

/** Picks audio files and sends them to the speaker, one after another. */
export function useAudioUpload() {
  /** Waiting or failed, in the order picked. */
  const fileList = ref<AudioEntry[]>([]);
  const uploadedList = ref<AudioEntry[]>([]);
  const isUploading = ref(false);

  async function chooseAudio() {
    try {
      const file = await chooseDocument("audio/*");
      const name = file.name || `audio_${Date.now()}.mp3`;
      if (isAudio(name)) return void fileList.value.push({ ...file, name, status: "pending", progress: 0, url: "" });
      showToast(translate("other.audioUploadUnsupported"));
      void removeFile(file.path);
    } catch (error) {
      if (isCancelled(error)) return;
      showToast(translate(error instanceof UnreadableDocument ? "other.audioUploadUnreadable" : "other.audioUploadNoPicker"));
    }
  }

  const nextPending = () => fileList.value.find(({ status }) => status === "pending");

  const canUpload = computed(() => !isUploading.value && nextPending() !== undefined);

  async function startUpload() {
    if (!canUpload.value) return;
    const userId = storage.get("user-id");
    const isSameUser = () => isCurrentUser(userId);
    let failures = 0;
    isUploading.value = true;
    // The list is read anew each time: files can be picked and removed during the run.
    for (let entry = nextPending(); entry && isSameUser(); entry = nextPending()) {
      await uploadAudioFile(entry, isSameUser);
      if (entry.status === "error") failures += 1;
    }
    isUploading.value = false;

    const done = fileList.value.filter(({ status }) => status === "done");
    uploadedList.value.push(...done);
    fileList.value = fileList.value.filter(({ status }) => status !== "done");
    if (failures > 0) showToast(translate("other.audioUploadFailed", { count: failures }));
    else if (done.length > 0) showToast(translate("other.audioUploadSucceeded", { count: done.length }), { icon: "success" });
  }

  function remove(entry: AudioEntry) {
    for (const list of [fileList, uploadedList]) list.value = list.value.filter(({ path }) => path !== entry.path);
    void removeFile(entry.path);
  }

  return { fileList, uploadedList, isUploading, canUpload, chooseAudio, startUpload, remove };
}
