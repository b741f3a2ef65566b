/*
 * Draws a video's first frame onto a canvas of the video's own size and stores it as a JPEG. A
 * failed or overlong load ends in a warning and undefined, while a rejection of `addressOf`
 * reaches the caller, as it comes before the `try`.
 */
import { addressOf, freeAddress, keepTemporary } from "./files";

const patience = 5000;

/** The path of a picture of a video's first frame; undefined when the browser can't decode the video. */
export async function firstFrame(path: string): Promise<string | undefined> {
  const video = document.createElement("video");
  const address = await addressOf(path);
  try {
    await loaded(video, address);
    const canvas = document.createElement("canvas");
    canvas.width = video.videoWidth;
    canvas.height = video.videoHeight;
    canvas.getContext("2d")!.drawImage(video, 0, 0);
    const still = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, "image/jpeg", 0.85));
    // `toBlob` gives null when the canvas can't be encoded, for example at a width of 0.
    return still ? keepTemporary(still, "still.jpg") : undefined;
  } catch (error) {
    console.warn("[media] a film gives no still picture", error);
    return undefined;
  } finally {
    video.removeAttribute("src");
    video.load();
    freeAddress(address);
  }
}

function loaded(video: HTMLVideoElement, address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    // The timer is never cleared: once the promise has settled, a late reject changes nothing.
    setTimeout(() => reject(new Error("timeout")), patience);
    video.addEventListener("loadeddata", () => resolve(), { once: true });
    video.addEventListener("error", () => reject(video.error), { once: true });
    video.muted = true;
    video.playsInline = true;
    video.preload = "auto";
    video.src = address;
  });
}
