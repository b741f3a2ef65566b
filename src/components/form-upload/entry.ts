import type { PickedMedia } from "@/kit/media";

/** One picture or video of a form. The form submits each entry's `url`. */
export interface UploadEntry extends PickedMedia {
  /** The server's address; while the file is being sent, its path on the phone. */
  url: string;
  status?: "uploading" | "success";
  message?: string;
  /** Where the picked file lies on the phone; absent for what came from the server. */
  path?: string;
  /** Whole percent of what has been sent. */
  progress?: number;
}

export const hasPendingUploads = (entries: UploadEntry[]) => entries.some(({ status }) => status === "uploading");
