import { clamp } from "es-toolkit";
import type { StsData } from "@api/cloudUpload";
import { uploadFile } from "@/kit/transfer";
import { settings } from "@/settings";
import { prepareUploadFile, removeCacheFile } from "./prepareFile";

export type OnProgress = (percent: number) => void;

interface CosUpload {
  /** As `resolveUploadPath` returns it. */
  uploadPath: string;
  stsData: StsData;
  cosKey: string;
  /** In bytes. */
  fileSize: number;
  contentUri?: string;
  onProgress: OnProgress;
}

/** Passes on the first value and 100, and any other only 3 points above the last or 120 ms after it. */
export function createProgressThrottle(onProgress: OnProgress): OnProgress {
  let last = { percent: -Infinity, at: 0 };
  return (value) => {
    const percent = clamp(Math.round(value), 0, 100);
    if (percent < 100 && percent - last.percent < 3 && Date.now() - last.at < 120) return;
    last = { percent, at: Date.now() };
    onProgress(percent);
  };
}

function bucketUrl({ bucket, cosRegion }: StsData): string {
  const { cosDomain } = settings;
  const name = `${bucket}.cos.${cosRegion}`;
  return cosDomain.startsWith("/") ? `${cosDomain}/${name}/` : `https://${name}.${cosDomain}/`;
}

async function postObjectUpload(path: string, { stsData, cosKey, fileSize }: CosUpload, report: OnProgress) {
  // Loaded on demand, since it brings the hash library along.
  const { buildPostObjectForm } = await import("./postObjectForm");
  const { status, data } = await uploadFile({
    url: bucketUrl(stsData),
    path,
    fields: buildPostObjectForm(stsData, cosKey, fileSize),
    onProgress: (percent) => report(clamp(percent, 20, 99)),
  });
  if (status !== 200 && status !== 204) throw new Error(data.slice(0, 300) || `PostObject HTTP ${status}`);
  report(100);
}

/** Stores a file of the phone in the bucket under `cosKey`. */
export async function uploadFileToCos(upload: CosUpload): Promise<void> {
  const report = createProgressThrottle(upload.onProgress);
  report(9);
  const { absolutePath, shouldRemoveCache } = await prepareUploadFile(upload.uploadPath, report, upload.contentUri);
  try {
    report(20);
    await postObjectUpload(absolutePath, upload, report);
  } finally {
    if (shouldRemoveCache) await removeCacheFile(absolutePath);
  }
}
