import { clamp, noop } from "es-toolkit";
import { ref } from "vue";
import type { Id } from "@api/operation";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { postFloatingLyrics, postLyricSetting } from "@/request/speaker";
import { requireSpeaker } from "@/services/speaker";
import { type SpeakerInfo, audioStore } from "@/store/audio";

const fontSizeRange = { min: 10, max: 110 };

/** Each change shows at once, is sent at once, and stays shown when its command fails. */
export function useFloatingLyrics() {
  const store = audioStore();
  /** The size comes from the input rather than a preset. */
  const isCustomFontSize = ref(false);

  /** What the speaker has accepted goes into its record. */
  function save(deviceId: string, command: Promise<unknown>, accepted: Partial<SpeakerInfo> = {}) {
    command.then(() => {
      if (store.deviceInfo.deviceId === deviceId) store.setDeviceInfo({ ...store.deviceInfo, ...accepted });
    }, noop);
  }

  function setFontSize(deviceId: string, fontSize: number) {
    store.lyric.textSize = fontSize;
    if (deviceId) save(deviceId, postFloatingLyrics({ deviceId, fontSize }), { currentFontSize: fontSize });
  }

  return {
    isCustomFontSize,

    changeSwitch: (open: boolean, deviceId: string) => save(deviceId, postFloatingLyrics({ deviceId, open })),

    changeFont(fontId: Id) {
      const deviceId = requireSpeaker();
      if (!deviceId || String(fontId) === String(store.lyric.fontSelect)) return;
      store.lyric.fontSelect = fontId;
      save(deviceId, postLyricSetting({ deviceId, fontId }), { currentFont: String(fontId) });
    },

    changeEffect(special: number) {
      const deviceId = requireSpeaker();
      if (!deviceId || special === Number(store.lyric.textEffects)) return;
      store.lyric.textEffects = special;
      save(deviceId, postFloatingLyrics({ deviceId, special }));
    },

    changeFontSize(size: number) {
      const deviceId = requireSpeaker();
      if (!deviceId) return;
      isCustomFontSize.value = false;
      setFontSize(deviceId, size);
    },

    /** Brings the typed size into range. Without a speaker it sends nothing, and doesn't say so. */
    fontSizeVerify() {
      const { min, max } = fontSizeRange;
      const typed = Number(store.lyric.textSize) || 0;
      if (typed < min) showToast(translate("other.minFontSize"));
      if (typed > max) showToast(translate("other.maxFontSize"));
      setFontSize(store.deviceInfo.deviceId, clamp(typed, min, max));
    },

    changeColor(color: string) {
      const deviceId = requireSpeaker();
      if (!deviceId) return;
      store.lyric.fontColor = color;
      save(deviceId, postLyricSetting({ deviceId, color }), { currentColor: color });
    },
  };
}
