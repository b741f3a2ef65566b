/*
 * Sends the cloud drive's requests, bringing the ids to delete into one form first.
 */
import { cloudDriveApi } from "@api/cloudDrive";
import type { Id } from "@api/operation";
import type { QueryValue } from "@/kit/url";
import { callsOf } from "./calls";

const calls = callsOf(cloudDriveApi);

export const { getCloudSpaceInfo, getCloudMusicList, searchCloudMusic, createCloudShare, accessCloudShare, saveCloudShare } = calls;
/**
 * `fileId` comes last, so that an entry of the same name in `query` can't replace it.
 */
export const getCloudMusicPlayUrl = (fileId: Id, query?: Record<string, QueryValue>) => calls.getCloudMusicPlayUrl({ ...query, fileId });

export function deleteCloudMusic(ids: Id | null | undefined | (Id | null | undefined)[], findOut?: () => Promise<boolean>) {
  // Takes one id or a list: [7, null, ""] becomes ["7"], while 0 stays, as "0".
  const fileIds = [ids]
    .flat()
    .map((id) => String(id ?? ""))
    .filter(Boolean);
  return calls.deleteCloudMusic({ fileIds }, { findOut });
}
