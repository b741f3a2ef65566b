import { reactive } from "vue";
import { pressMediaKey } from "@/kit/mediaSession";
import { plugins } from "@/kit/plugins";

type HeadsetKey = "play" | "pause" | "next" | "previous" | "toggle";

/** A headset with keys and a small display, or a car with both. */
export const headset = reactive({ display: "" });

/** What the app listens with while its car mode is on. */
let listener: ((text: string) => void) | undefined;

const success = (message = "") => JSON.stringify({ success: true, message });

/** With car mode on the keys go through the module, else through the phone's media keys, which know no "toggle". */
export function pressKey(key: HeadsetKey) {
  if (listener) listener(success(JSON.stringify({ action: key })));
  else if (key !== "toggle") pressMediaKey(key);
}

export function installHeadset() {
  const later = (answer: () => void) => setTimeout(answer, 20);
  const modules = {
    AvrcpModule: {
      initialize(answer: (text: string) => void) {
        listener = answer;
      },
      release(answer: (text: string) => void) {
        listener = undefined;
        headset.display = "";
        later(() => answer(success()));
      },
      setLyric(text: string, answer: (text: string) => void) {
        headset.display = text;
        later(() => answer(success()));
      },
    },
  };
  plugins.install({ load: (id) => modules[id] });
}
