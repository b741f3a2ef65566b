/*
 * Records a clip from the microphone on a tap, counts its seconds and puts the file into the store
 * after a second tap. `start` wraps `record`, which waits through the whole recording, from the
 * permission to the file's path, while `stop` only asks the recorder to finish. Each wait is
 * followed by a comparison of `run`, since a discard can't cancel what is under way and only makes
 * it stale.
 */
import dayjs from "dayjs";
import { noop } from "es-toolkit";
import { computed, onScopeDispose, ref } from "vue";
import { showToast } from "@/kit/dialogs";
import type { Recording } from "@/kit/recorder";
import { useSound } from "@/kit/useSound";
import { translate } from "@/locale";
import { musicCreateStore } from "@/store/creation";
import { allowMicrophone } from "@/services/microphone";
import { startRecording } from "./startRecording";

const leastSeconds = 6;

/** Drops the recording and its uploaded copy. */
export function clearAudioInfo() {
  Object.assign(musicCreateStore(), { audioInfo: null, continueClipUrl: "" });
}

/** Records the reference clip into the store's `audioInfo`. */
export function useRecording() {
  const state = ref<"idle" | "starting" | "recording" | "stopping">("idle");
  const seconds = ref(0);
  let timer: ReturnType<typeof setInterval> | undefined;
  let recording: Recording | undefined;
  /** Incremented by a discard, to drop the answers that are still on their way. */
  let run = 0;

  const isRecord = computed({
    get: () => state.value === "recording",
    // Another sound has started.
    set: (wanted) => {
      if (wanted || state.value !== "recording") return;
      if (seconds.value < leastSeconds) discard();
      else stop();
    },
  });
  // Empty keys keep a press from starting the music during a recording.
  useSound(isRecord, { returnsKeys: true, keys: { play: noop, pause: noop } });

  function reset() {
    clearInterval(timer);
    state.value = "idle";
    seconds.value = 0;
  }

  async function record() {
    const thisRun = run;
    if (!(await allowMicrophone()) || thisRun !== run) return;
    clearAudioInfo();
    const started = await startRecording();
    // A discard while starting has no recorder to stop yet, so the late one is stopped here;
    // otherwise the microphone would stay open.
    if (thisRun !== run) return started.stop();

    recording = started;
    state.value = "recording";
    timer = setInterval(() => (seconds.value += 1), 1000);
    const filePath = await started.filePath;
    if (thisRun !== run) return;
    if (!filePath) throw new Error("The recorder has left no file");
    // Has to come before the `reset` in `start`, which zeroes `seconds`.
    musicCreateStore().audioInfo = { filePath, endTime: seconds.value, title: dayjs().format("YYYYMMDDHHmm") };
  }

  async function start() {
    const thisRun = run;
    state.value = "starting";
    try {
      await record();
    } catch (error) {
      console.warn("[recording] the microphone could not be recorded", error);
      if (thisRun === run) showToast(translate("music.recordingFailedRetry"));
    }
    if (thisRun === run) reset();
  }

  function stop() {
    state.value = "stopping";
    recording?.stop();
  }

  /** Ends a recording under way and throws it away. */
  function discard() {
    run += 1;
    // While stopping, the recorder has already been told; raising `run` is enough to drop its
    // answer.
    if (state.value === "recording") recording?.stop();
    reset();
  }
  onScopeDispose(discard);

  function toggle() {
    if (state.value === "idle") void start();
    else if (state.value !== "recording") return;
    else if (seconds.value < leastSeconds) showToast(translate("other.durationLessThan6s"));
    else stop();
  }

  return { isRecord, seconds, toggle, discard };
}
