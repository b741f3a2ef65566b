/*
 * Holds what can be done with cloud files outside the list itself: queueing, confirming a
 * deletion, and downloading. A download first needs a play address, which is requested for each
 * file, and the permission to write music. One file reports its problem to the user directly,
 * while a batch only counts what was saved and leaves the message to its caller.
 */
import type { CloudMusicItem } from "@api/cloudDrive";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { getCloudMusicPlayUrl } from "@/request/cloudDrive";
import { buildCloudPlayItem, cloudItemKey } from "@/services/cloudDrive";
import { queueNext } from "@/services/player/openSong";
import { downloadCloudFile, mayWriteMusic, saveSongFile } from "@/services/songDownload";

const parallelDownloads = 2;

export function nextPlay(file: CloudMusicItem) {
  const { fileId, title, artist, nickName, isCloudMusic } = buildCloudPlayItem(file);
  queueNext({ fileId, title, artist, nickName, isCloudMusic, albumid: 3 });
}

export const confirmDeletion = (content: string) =>
  askToConfirm({
    title: translate("other.deleteFromCloudDrive"),
    content,
    confirmText: translate("showToast.confirmation"),
  });

/**
 * A failed request gives undefined, so callers handle it just like a reply without an address.
 */
const playUrlOf = async (file: CloudMusicItem) => (await getCloudMusicPlayUrl(cloudItemKey(file)).catch(() => undefined))?.data?.playUrl;

export async function downloadOne(file: CloudMusicItem) {
  const url = await playUrlOf(file);
  if (!url) showToast(translate("other.audioDownloadFailed"));
  else if (await mayWriteMusic({ offersSettings: false })) await saveSongFile(url, file.title ?? "");
}

/** Downloads files two at a time, in their order. Returns how many were saved. */
export async function downloadMany(files: CloudMusicItem[]): Promise<number> {
  // Asked once, before any worker starts. A refusal or an error saves nothing, and no address is
  // requested.
  if (!(await mayWriteMusic({ offersSettings: false }).catch(() => false))) return 0;
  // The workers share one iterator, so no file is taken twice.
  const waiting = files.values();
  let saved = 0;

  async function work() {
    for (const file of waiting) {
      const url = await playUrlOf(file);
      // The catch turns an error into a file that isn't counted, so the worker goes on with the
      // next one.
      if (url && (await downloadCloudFile(url, file.title ?? "").catch(() => false))) saved += 1;
    }
  }

  // With five files the workers take 1 and 2, and whichever finishes first takes 3.
  await Promise.all(Array.from({ length: parallelDownloads }, work));
  return saved;
}
