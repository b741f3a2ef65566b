import { collection } from "../core/records";

export const bucket = { name: "vornel-drive-1300000001", region: "ap-tamsel" };

/** Temporary credentials, as both the app server and the object store know them. */
export interface Grant {
  tmpSecretId: string;
  tmpSecretKey: string;
  sessionToken: string;
  userId: number;
  keyPrefix: string;
  /** Epoch seconds. */
  expiredTime: number;
}

interface StoredObject {
  key: string;
  /** Whose credentials wrote it. */
  userId: number;
  fileSize: number;
  playUrl: string;
  /** The drive's file that was made of it. */
  fileId?: number;
}

export const grants = collection<Grant>("objectStoreGrants", "tmpSecretId");
export const objects = collection<StoredObject>("storedObjects", "key");
