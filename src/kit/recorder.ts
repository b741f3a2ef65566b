import { keepTemporary } from "./files";

interface RecorderSettings {
  /** Used where the browser can write it; otherwise the browser chooses. */
  format?: "aac";
  /** In Hz. */
  sampleRate?: number;
  numberOfChannels?: number;
  /** In bit/s. */
  encodeBitRate?: number;
}

export interface Recording {
  stop(): void;
  /** Resolves when the recording has ended, also by itself: with the file's path, or undefined after an error. */
  filePath: Promise<string | undefined>;
}

const mimeTypes = { aac: "audio/mp4;codecs=mp4a.40.2" };

/** Resolves once the microphone is being recorded, and rejects when it can't be. */
export async function startRecorder({ format, sampleRate, numberOfChannels, encodeBitRate }: RecorderSettings = {}): Promise<Recording> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: { sampleRate, channelCount: numberOfChannels } });
  const releaseMicrophone = () => stream.getTracks().forEach((track) => track.stop());
  try {
    const mimeType = format && MediaRecorder.isTypeSupported(mimeTypes[format]) ? mimeTypes[format] : undefined;
    const recorder = new MediaRecorder(stream, { mimeType, audioBitsPerSecond: encodeBitRate });
    const filePath = fileOf(recorder).finally(releaseMicrophone);
    recorder.start();
    return { stop: () => recorder.stop(), filePath };
  } catch (error) {
    releaseMicrophone();
    throw error;
  }
}

function fileOf(recorder: MediaRecorder) {
  return new Promise<string | undefined>((resolve) => {
    recorder.addEventListener("error", () => resolve(undefined));
    // Without a time slice, all the data comes in one piece at the end.
    recorder.addEventListener("dataavailable", ({ data }) => {
      const extension = /webm|ogg/.exec(data.type)?.[0] ?? "m4a";
      resolve(data.size > 0 ? keepTemporary(data, `recording.${extension}`) : undefined);
    });
  });
}
