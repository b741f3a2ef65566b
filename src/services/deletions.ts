import type { CloudMusicItem } from "@api/cloudDrive";
import type { Paging } from "@api/operation";
import type { MusicInfo } from "@api/songs";
import { deleteCloudMusic, getCloudMusicList } from "@/request/cloudDrive";
import { isGone } from "@/request/isGone";
import * as songCalls from "@/request/songs";
import { storage } from "@/storage";
import { globalStore } from "@/store/global";
import { cloudItemKey, normalizeCloudListResponse } from "./cloudDrive";
import { keepIndex } from "./player/steps";

/** A deleted track would end the music when its turn comes. The one that plays now goes on to its end. */
function removeFromPlayer(isDeleted: (track: MusicInfo) => boolean) {
  const store = globalStore();
  const stays = (track: MusicInfo) => !isDeleted(track);
  store.musicQueue = store.musicQueue.filter(stays);
  if (store.musicListData.every(stays)) return;
  // If the current track is deleted, this is the row before it, so that "next" leads to the row after it.
  const index = store.musicListData.slice(0, keepIndex() + 1).filter(stays).length - 1;
  store.setMusicListData(store.musicListData.filter(stays));
  storage.set("musicIndex", index);
}

export async function deleteCreatedSong(songId: number) {
  await songCalls.deleteCreatedSong(songId);
  removeFromPlayer((track) => track.songId === songId);
}

/** Takes the files' keys (`cloudItemKey`). */
export async function deleteCloudFiles(keys: string[]) {
  const isDeleted = (file: CloudMusicItem) => keys.includes(cloudItemKey(file));
  async function readDrive(page: Paging) {
    const { list, total } = normalizeCloudListResponse(await getCloudMusicList(page));
    return { rows: list, total };
  }
  await deleteCloudMusic(keys, isGone(readDrive, isDeleted));
  removeFromPlayer((track) => Boolean(track.isCloudMusic) && isDeleted(track));
}
