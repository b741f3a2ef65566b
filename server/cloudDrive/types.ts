import type { CloudFileRow } from "@api/cloudDrive";

export interface CloudFile extends CloudFileRow {
  userId: number;
  playUrl: string;
}

export interface CloudShare {
  shareCode: string;
  extractCode: string;
  /** Who shares. */
  userId: number;
  fileIds: number[];
  /** Epoch ms; 0 for a share that stays open. */
  expires: number;
}
