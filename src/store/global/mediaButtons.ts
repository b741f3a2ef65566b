import { ref, shallowRef } from "vue";
import { pressMediaKey } from "@/kit/mediaSession";
import { type AvrcpModule, loadPlugin } from "@/kit/plugins";

interface ModuleReply {
  success: boolean;
  /** For a button JSON text with its action, for a failure the reason. */
  message: string;
}

/** The playback store's part for the buttons and the display of a car or a headset. Failures are only logged. */
export function mediaButtonState() {
  const avrcp = shallowRef<AvrcpModule | null>(null);
  /** Android only, and off at each start. */
  const carMode = ref(false);

  /** Logs a failure; returns whether the call succeeded. */
  function succeeded({ success, message }: ModuleReply, action: string) {
    if (!success) console.warn(`[media buttons] ${action} failed`, message ?? "");
    return success;
  }

  function setAvrcp(module: AvrcpModule | null) {
    avrcp.value = module;
  }

  function initAvrcp() {
    try {
      avrcp.value?.initialize((text) => {
        const reply: ModuleReply = JSON.parse(text);
        if (!succeeded(reply, "initialize")) return;
        const { action } = JSON.parse(reply.message);
        if (action === "play" || action === "pause" || action === "next" || action === "previous") pressMediaKey(action);
        else console.info(`[media buttons] "${action}" does nothing`);
      });
    } catch (error) {
      console.warn("[media buttons] initialize failed", error);
    }
  }

  function releaseAvrcp() {
    avrcp.value?.release((text) => succeeded(JSON.parse(text), "release"));
    setAvrcp(null);
  }

  /** Shows a line on the display. */
  function setLyric(text: string) {
    avrcp.value?.setLyric(text, (reply) => succeeded(JSON.parse(reply), "setLyric"));
  }

  /** Takes over the buttons of a car or a headset, or releases them. */
  function setCarMode(isOn: boolean) {
    carMode.value = isOn;
    if (!isOn) {
      releaseAvrcp();
      return;
    }
    if (!avrcp.value) setAvrcp(loadPlugin("AvrcpModule") ?? null);
    initAvrcp();
  }

  return { avrcp, carMode, setCarMode, setAvrcp, initAvrcp, releaseAvrcp, setLyric };
}
