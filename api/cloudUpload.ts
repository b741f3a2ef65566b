import { type Data, type Id, get, post } from "./operation";

/** Temporary credentials for one user's part of a bucket. */
export interface StsData {
  credentials: { tmpSecretId: string; tmpSecretKey: string; sessionToken: string };
  bucket: string;
  cosRegion: string;
  /** Every object key that the user may write starts with it. */
  keyPrefix: string;
  /** Epoch seconds. */
  startTime?: number;
  expiredTime?: number;
}

interface UploadedSong {
  cosKey: string;
  title: string;
  artist: string;
  /** In seconds. */
  duration: number;
  /** In bytes. */
  fileSize: number;
}

/** A file goes straight to the object store. The app server hands out the credentials, and is told afterwards. */
export const cloudUploadApi = {
  getCosSts: get("/cos/sts", "reads").takes<{ userId: Id }>().answers<Data<StsData>>(),
  confirmCloudMusic: post("/cloud-music/confirm", "repeatable")
    .takes<{ userId: Id; items: UploadedSong[] }>()
    .answers<Data<{ fileIds: number[] }>>(),
};
