/*
 * Carries out what the user can do with a local song: play, queue, upload or delete it. Playing
 * and uploading first look whether the audio file still exists. If it is gone, both lead to the
 * same question, which ends with the song removed from the store or marked as unavailable there.
 */
import type { MusicInfo } from "@api/songs";
import { showToast } from "@/kit/dialogs";
import { fileAt } from "@/kit/files";
import type { OpenIfOnTop } from "@/kit/pages";
import { isAndroid } from "@/kit/system";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { displayArtist } from "@/locale/artist";
import { isUploadPending, uploadLocalItemToCloud, uploadObstacle } from "@/services/cloudUpload/queue";
import { openLocalFileInPlayer, queueNext } from "@/services/player/openSong";
import { localMusicStore } from "@/store/localMusic";
import type { LocalMusicItem } from "@/store/localMusic/items";

export const confirmRemoval = (content: string) => askToConfirm({ title: translate("other.notification"), content });

async function checkLocalAudioExists(path: string): Promise<boolean> {
  // Only Android can open a content URI to find out.
  if (path.startsWith("content://") && !isAndroid()) return true;
  return Boolean(await fileAt(path));
}

async function handleMissingLocalAudio(song: LocalMusicItem) {
  const store = localMusicStore();
  if (await confirmRemoval(translate("other.localAudioFileNotFound"))) await store.remove([song]);
  else await store.markUnavailable(song);
}

export async function playSong(song: LocalMusicItem, isOnTop: () => boolean) {
  if (song.unavailable) return showToast(translate("other.localAudioUnavailable"));
  // A missing or zero duration is taken as the sign of encrypted audio, and is refused before the
  // file is looked up.
  if (!song.duration) return showToast(translate("other.encryptedAudioNotSupported"));
  const exists = await checkLocalAudioExists(song.path);
  // The user may have left during the lookup, and neither the player nor the question should open
  // over another page.
  if (!isOnTop()) return;
  if (exists) await openLocalFileInPlayer({ name: song.name, path: song.path, albumId: song.album_id ?? 1 });
  else await handleMissingLocalAudio(song);
}

function buildQueueItem({ path, name, artist }: LocalMusicItem): MusicInfo {
  // There is no `songId`, and that is how the heart in `useFavorite` recognises a local song.
  return { path, musicUrl: path, fileUrl: path, title: name, name, nickName: displayArtist(artist), albumid: 1, isLocalMusic: true };
}

export function queueSong(song: LocalMusicItem) {
  queueNext(buildQueueItem(song));
}

export const canUploadNow = (song: LocalMusicItem) => !uploadObstacle(song) && !isUploadPending(song.path);

/** The queue says itself why it refuses a song. */
export async function startCloudUpload(song: LocalMusicItem, openIfOnTop: OpenIfOnTop) {
  // The file is looked up only for a song that the queue would take. A refused one goes straight
  // to the queue for its message, even if its file is gone.
  if (canUploadNow(song) && !(await checkLocalAudioExists(song.path))) await openIfOnTop(() => handleMissingLocalAudio(song));
  else await uploadLocalItemToCloud(song);
}

export function deleteSongs(songs: LocalMusicItem[]) {
  // Not awaited, so the toast appears and `handleBatchDelete` clears its selection before the
  // store is done.
  void localMusicStore().remove(songs);
  showToast(translate("other.deleteSuccess"));
}
