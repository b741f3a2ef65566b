/*
 * Deletes music on the server first and then takes its tracks out of the player. A rejected server
 * call leaves the player untouched and reaches the caller.
 */
import type { CloudMusicItem } from "@api/cloudDrive";
import type { Paging } from "@api/operation";
import { look } from "@/request/calls";
import { deleteCloudMusic, getCloudMusicList } from "@/request/cloudDrive";
import { isGone } from "@/request/isGone";
import * as songCalls from "@/request/songs";
import { cloudItemKey, normalizeCloudListResponse } from "./cloudDrive";
import { removeTracks } from "./player/steps";

export async function deleteCreatedSong(songId: number) {
  await songCalls.deleteCreatedSong(songId);
  removeTracks((track) => track.songId === songId);
}

/** Takes the files' keys (`cloudItemKey`). */
export async function deleteCloudFiles(keys: string[]) {
  // Serves the drive's files and the player's tracks alike, so both are matched by the same key.
  const isDeleted = (file: CloudMusicItem) => keys.includes(cloudItemKey(file));
  async function readDrive(page: Paging, options: typeof look) {
    const { list, total } = normalizeCloudListResponse(await getCloudMusicList(page, options));
    return { rows: list, total };
  }
  await deleteCloudMusic(keys, isGone(readDrive, isDeleted));
  // Tests the flag first, so that no other track is compared by a cloud key.
  removeTracks((track) => Boolean(track.isCloudMusic) && isDeleted(track));
}
