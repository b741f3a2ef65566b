/*
 * Starts recording the microphone and gives a `Recording`, whose `filePath` settles after its
 * `stop`; on Android, the plugin's callbacks are turned into those promises.
 */
import { type RecordPlugin, loadPlugin } from "@/kit/plugins";
import { type Recording, startRecorder } from "@/kit/recorder";
import { isAndroid } from "@/kit/system";
import { parseJson } from "@/utils/parseJson";

let plugin: RecordPlugin | undefined;

/**
 * An empty path counts as no path.
 */
const filePathIn = (answer: string) => parseJson<{ filePath?: string }>(answer)?.filePath || undefined;

async function startOnAndroid(): Promise<Recording> {
  const recorder = (plugin ??= loadPlugin("ot-record"));
  if (!recorder) throw new Error("This phone has no recorder plugin");
  await new Promise<void>((started) => recorder.startRecording({}, () => started()));
  // A promise runs its executor at once, so `ended` is assigned before anybody can call `stop`.
  let ended: (path: string | undefined) => void;
  return {
    filePath: new Promise((resolve) => (ended = resolve)),
    stop: () => recorder.stopRecording({}, (answer) => ended(filePathIn(answer))),
  };
}

/** Records the microphone with the platform's own means. Rejects when it can't. */
export const startRecording = () =>
  isAndroid() ? startOnAndroid() : startRecorder({ format: "aac", sampleRate: 44_100, numberOfChannels: 1, encodeBitRate: 128_000 });
