import { type Data, type Id, type Paging, type Rows, del, get, post } from "./operation";

/** An audio file in a user's cloud drive. */
export interface CloudFileRow {
  fileId: number;
  title: string;
  artist: string;
  fileName: string;
  /** In bytes. */
  fileSize: number;
  /** In seconds. */
  duration: number;
  createTime: string;
}

/** A file as the app accepts it: any field may be missing, and `id` may stand in for `fileId`. */
export interface CloudMusicItem extends Partial<Omit<CloudFileRow, "fileId">> {
  fileId?: Id;
  id?: Id;
}

/** Some replies hold the share in `data`, some beside `code`, under either spelling. */
export interface CloudShareRecord {
  extractCode?: string;
  extract_code?: string;
  shareUrl?: string;
  share_url?: string;
  url?: string;
}

export interface CloudShareCodes {
  shareCode: string;
  extractCode: string;
}

export interface CloudShareInfo {
  title: string;
  fileCount: number;
  items: CloudFileRow[];
}

export const cloudDriveApi = {
  /** In bytes. */
  getCloudSpaceInfo: get("/cloud-space/info", "reads").takes<{ userId?: Id }>().answers<Data<{ totalSize: number; maxSize: number }>>(),
  getCloudMusicList: get("/cloud-music/list", "reads").takes<Paging & { userId?: Id }>().answers<Rows<CloudFileRow>>(),
  searchCloudMusic: get("/cloud-music/search", "reads")
    .takes<Paging & { keyword: string }>()
    .answers<Data<{ cloudMusics: Rows<CloudFileRow> }>>(),
  getCloudMusicPlayUrl: get("/cloud-music/:fileId/play-url", "reads").answers<Data<{ playUrl: string }>>(),
  deleteCloudMusic: del("/cloud-music", "remembered").takes<{ fileIds: string[] }>(),

  /** With `expireDays` 0 the share never expires. */
  createCloudShare: post("/cloud-share/create", "once")
    .takes<{ fileIds: Id[]; expireDays: number }>()
    .answers<Data<CloudShareRecord & CloudShareCodes & { shareUrl: string }> & CloudShareRecord>(),
  accessCloudShare: post("/cloud-share/access", "reads").takes<CloudShareCodes>().answers<Data<CloudShareInfo>>(),
  /** Copies the shared files into the user's own drive. */
  saveCloudShare: post("/cloud-share/save", "repeatable").takes<CloudShareCodes>(),
};
