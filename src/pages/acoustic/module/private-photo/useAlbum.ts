/*
 * Holds a private album in memory: the demo pictures first, then what the user picks and uploads.
 * An entry is measured before it joins the list, so its ratio is known from the start. Each change
 * assigns a new array, because a shallowRef doesn't notice changes inside the old one.
 */
import { delay } from "es-toolkit";
import { shallowRef } from "vue";
import { type PictureSource, pickPicture } from "@/components/picture-source/pickPicture";
import { showToast, unlessDismissed } from "@/kit/dialogs";
import { isCancelled } from "@/kit/media";
import { translate } from "@/locale";
import { uploadToServer } from "@/request/upload";
import { uniqueId } from "@/utils/uniqueId";
import { artworkPicture, scenePicture } from "../parts/showcase";
import { measureRatio } from "./waterfall";

export interface AlbumEntry {
  id: string;
  image: string;
  /** Height over width. */
  ratio: number;
}

const demoPictures = [scenePicture, artworkPicture, "/static/new-ui/123.png", "/static/new-ui/1.png"];

const entryOf = async (image: string): Promise<AlbumEntry> => ({ id: uniqueId(), image, ratio: await measureRatio(image) });

/** The private album. It starts with demo pictures and lives as long as its page. */
export function useAlbum() {
  const list = shallowRef<AlbumEntry[]>([]);
  // The demo pictures appear together once all are measured, in front of anything added meanwhile.
  void Promise.all(demoPictures.map(entryOf)).then((entries) => (list.value = [...entries, ...list.value]));

  async function add(source: PictureSource) {
    try {
      const path = await pickPicture(source);
      const entry = await unlessDismissed(translate("showToast.uploading"), async () => {
        const address = await uploadToServer(path);
        // The delay runs beside the measuring, so this step takes at least a second after the
        // upload.
        return (await Promise.all([entryOf(address), delay(1000)]))[0];
      });
      if (!entry) return;
      list.value = [...list.value, entry];
      showToast("上传成功");
    } catch (error) {
      if (isCancelled(error)) return;
      console.warn("[private-photo] add", error);
    }
  }

  function remove(entries: AlbumEntry[]) {
    // Entries are compared as objects, so callers must pass those from the list, not copies.
    list.value = list.value.filter((entry) => !entries.includes(entry));
  }

  return { list, add, remove };
}
