import { reactive } from "vue";
import { pressMediaKey } from "@/kit/mediaSession";
import type { AvrcpModule } from "@/kit/plugins";

/** A headset with keys and a small display, or a car with both. */
export const headset = reactive({ display: "" });

/** The app's key listener while its car mode is on. */
let listener: ((text: string) => void) | undefined;

const success = (message = "") => JSON.stringify({ success: true, message });

/** With car mode on the keys go through the module, else through the phone's media keys. */
export function pressKey(key: Parameters<typeof pressMediaKey>[0]) {
  if (listener) listener(success(JSON.stringify({ action: key })));
  else pressMediaKey(key);
}

const later = (answer: () => void) => setTimeout(answer, 20);

export const avrcpModule: AvrcpModule = {
  initialize(answer) {
    listener = answer;
  },
  release(answer) {
    listener = undefined;
    headset.display = "";
    later(() => answer(success()));
  },
  setLyric(text, answer) {
    headset.display = text;
    later(() => answer(success()));
  },
};
