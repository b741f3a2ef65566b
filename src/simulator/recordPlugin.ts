import type { RecordPlugin } from "@/kit/plugins";
import { type Recording, startRecorder } from "@/kit/recorder";

/** Android's recorder plugin, on the browser's microphone. Without one it still starts, and stops without a file. */
export function createRecordSession(): RecordPlugin {
  let current: Promise<Recording | undefined> | undefined;
  return {
    startRecording(_options, started) {
      current = startRecorder().catch(() => undefined);
      void current.then(() => started());
    },
    async stopRecording(_options, answer) {
      const recording = await current;
      recording?.stop();
      answer(JSON.stringify({ filePath: await recording?.filePath }));
    },
  };
}
