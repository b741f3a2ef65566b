import { delay } from "es-toolkit";

/** In ms. */
const pauseBetweenFrames = 150;
/** In px. Larger frames only take longer to search. */
const frameWidth = 640;

async function openCamera(): Promise<MediaStream | undefined> {
  try {
    return await navigator.mediaDevices.getUserMedia({ video: { facingMode: "environment" } });
  } catch (error) {
    console.info("[scanner] no camera", error);
    return undefined;
  }
}

function frameOf(video: HTMLVideoElement, context: CanvasRenderingContext2D): ImageData {
  const { canvas } = context;
  canvas.width = Math.min(video.videoWidth, frameWidth);
  canvas.height = (video.videoHeight * canvas.width) / video.videoWidth;
  context.drawImage(video, 0, 0, canvas.width, canvas.height);
  return context.getImageData(0, 0, canvas.width, canvas.height);
}

/** Shows the camera in the element until a QR code is in view, and returns its text. Undefined without a camera, and once aborted. */
export async function readCodeFromCamera(video: HTMLVideoElement, signal: AbortSignal): Promise<string | undefined> {
  const stream = await openCamera();
  if (!stream) return undefined;
  try {
    video.srcObject = stream;
    const { default: jsQR } = await import("jsqr");
    const context = document.createElement("canvas").getContext("2d", { willReadFrequently: true })!;
    while (!signal.aborted) {
      const frame = video.videoWidth > 0 ? frameOf(video, context) : undefined;
      const text = frame && jsQR(frame.data, frame.width, frame.height)?.data;
      if (text) return text;
      await delay(pauseBetweenFrames);
    }
    return undefined;
  } finally {
    for (const track of stream.getTracks()) track.stop();
  }
}
