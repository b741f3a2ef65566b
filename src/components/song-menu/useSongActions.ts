import { ref } from "vue";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { setFavorite } from "@/services/favorites";
import { queueNext } from "@/services/player/openSong";
import { checkFavorite } from "@/request/library";
import { getSongDetail, setSongStatus } from "@/request/songs";
import { isLoggedIn } from "@/storage";
import type { MusicInfo } from "@api/songs";
import { ensureLoggedIn } from "@/services/navigation";
import { mayWriteMusic, saveSongFile } from "@/services/songDownload";
import { type SongMenuKey, isPublic } from "./entries";
import { promptLogin } from "@/services/promptLogin";
import { shareSong } from "./shareSong";

/** Where the lists differ. */
export interface SongActionOptions {
  /** Removes a song from the list on the server. */
  deletion?: (songId: number) => Promise<unknown>;
  /** Asks for confirmation before deleting. */
  confirmsDeletion?: boolean;
  /** Shows a login prompt to visitors, instead of opening the login page at once. */
  promptsLogin?: boolean;
  /** Opens without waiting for the favourite state. */
  opensAtOnce?: boolean;
  /** Lets the user choose between MP3 and WAV; otherwise it is the MP3. */
  offersFormats?: boolean;
  /** Entries that only show a "coming soon" toast in this list. */
  announced?: SongMenuKey[];
}

interface SongActionView {
  chooseFormat(song: MusicInfo): void;
  choosePlaylist(song: MusicInfo): void;
  onDeleted(songId: number): void;
}

/** The state of a list's song menu, and what its entries do. */
export function useSongActions(options: SongActionOptions, view: SongActionView) {
  const visible = ref(false);
  const selectData = ref<MusicInfo>({});
  const isCollection = ref(false);

  async function checkCollect({ songId }: MusicInfo): Promise<boolean> {
    const reply = await checkFavorite({ songId: songId! }).catch(() => undefined);
    // Stale reply: the menu may have been opened for another song.
    if (reply && selectData.value.songId === songId) isCollection.value = reply.data;
    return Boolean(reply);
  }

  async function open(song: MusicInfo) {
    selectData.value = song;
    isCollection.value = false;
    if (options.opensAtOnce) {
      visible.value = true;
      if (isLoggedIn()) await checkCollect(song);
    } else if ((await checkCollect(song)) && selectData.value.songId === song.songId) {
      visible.value = true;
    }
  }

  function close() {
    visible.value = false;
  }

  async function toggleFavorite(song: MusicInfo) {
    const removes = isCollection.value;
    if (!removes && !isLoggedIn()) {
      if (options.promptsLogin) await promptLogin();
      else ensureLoggedIn();
      return;
    }
    close();
    await setFavorite(song.songId!, !removes);
    showToast(translate(removes ? "order.unfavoriteSuccess" : "order.favoriteSuccess"));
    await checkCollect(song);
  }

  async function remove({ songId }: MusicInfo) {
    if (!options.deletion) return;
    if (options.confirmsDeletion) {
      close();
      const confirmed = await askToConfirm({
        title: translate("other.deleteSong"),
        content: translate("other.confirmSongDeletion"),
        confirmText: translate("showToast.confirmation"),
      });
      if (!confirmed) return;
    }
    await options.deletion(songId!);
    showToast(translate("other.deleteSuccess"));
    view.onDeleted(songId!);
    // It may have been opened for another song meanwhile.
    if (selectData.value.songId === songId) close();
  }

  async function toggleStatus(song: MusicInfo) {
    close();
    const status = isPublic(song) ? 30 : 20;
    await setSongStatus(song.songId!, status);
    song.status = status;
    showToast(translate("other.isSetTo") + translate(isPublic(song) ? "other.isPublic" : "other.isPrivate"));
  }

  async function download(song: MusicInfo) {
    if (!song.fileUrl && !song.songId) {
      showToast(translate("other.audioDownloadFailed"));
      return;
    }
    if (!options.offersFormats) {
      if (!(await mayWriteMusic())) return;
      close();
      const { fileUrl } = (await getSongDetail(song.songId!)).data;
      if (fileUrl) await saveSongFile(fileUrl, song.title ?? "");
      else showToast(translate("other.audioDownloadFailed"));
      return;
    }
    close();
    view.chooseFormat(song.fileUrl ? song : (await getSongDetail(song.songId!)).data);
  }

  const actions: Record<SongMenuKey, (song: MusicInfo) => unknown> = {
    collection: toggleFavorite,
    next(song) {
      queueNext(song);
      close();
    },
    addPlaylist(song) {
      close();
      view.choosePlaylist(song);
    },
    share(song) {
      shareSong(song);
      close();
    },
    detele: remove,
    download,
    status: toggleStatus,
  };

  async function changeMore(key: SongMenuKey) {
    if (options.announced?.includes(key)) {
      showToast(translate("showToast.featureInDevelopment"));
      return;
    }
    try {
      await actions[key](selectData.value);
    } catch (error) {
      // The request layer has shown the error; the list stays unchanged.
      console.warn(`[song] "${key}" failed`, error);
    }
  }

  return { visible, selectData, isCollection, open, changeMore };
}
