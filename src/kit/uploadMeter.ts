import { definePort } from "./port";

/** A browser counts as sent whatever its socket buffers have taken, which on a slow line is megabytes too early. */
interface UploadMeter {
  /** Reports the whole percent of an opened request that has arrived. Returns false when it knows no more than the browser. */
  follow(request: XMLHttpRequest, url: string, onProgress: (percent: number) => void): boolean;
}

export const uploadMeter = definePort<UploadMeter>("upload meter", { follow: () => false });
