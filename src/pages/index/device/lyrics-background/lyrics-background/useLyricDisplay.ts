/*
 * Holds the background, font and colour that the lyrics page shows, and exchanges them with the
 * speaker. Presets and echoes arrive through useSpeakerModule. An echo updates both the display
 * and the committed values, which stand for what the speaker has. A user's change updates the
 * display first and is sent only if it differs from the committed value.
 */
import { reactive, ref, shallowRef } from "vue";
import type { LyricEcho, SystemSettingEcho } from "@api/speakerModules";
import { useSpeakerModule } from "@/composables/useSpeakerModule";
import { useThemeChoice } from "@/composables/useThemeChoice";
import { postLyricSetting } from "@/request/speaker";
import { audioStore } from "@/store/audio";
import { isSameColour } from "@/utils/colour";
import { committedValue } from "@/utils/committedValue";
import { type SpeakerOption, activeKeyOf, themeListOf, toOptions } from "@/utils/speakerThemes";
import { keyText } from "@/utils/speakerValues";

export const fontColorList = ["more", "#ffffff", "#000000", "#FF6B6B", "#4ECDC4", "#FFD93D", "#9B59B6"];

export function useLyricDisplay(applySystemSetting: (echo: SystemSettingEcho) => void) {
  const store = audioStore();
  const backgrounds = useThemeChoice((preset) => preset.coverUrl || preset.url);
  const fontFamilyList = shallowRef<SpeakerOption[]>([]);
  const fontStyle = reactive({ fontKey: "", color: "#ffffff" });
  /** The highlighted entry of `fontColorList`. */
  const swatch = ref(fontStyle.color);
  // Kept apart from the displayed state, because a highlighted choice may have failed to reach the
  // speaker.
  const committed = { activeThemeKey: committedValue(""), font: committedValue(""), color: committedValue("") };

  const speaker = useSpeakerModule({
    tag: "lyrics-background",
    module: "lyric",
    presets: { type: "lyric_background", apply: backgrounds.applyPresets },
    applyEcho,
    applySystemSetting,
  });
  const send = speaker.commandSender("lyric control");

  function applyEcho(echo: LyricEcho) {
    backgrounds.applyReport(themeListOf(echo), activeKeyOf(echo));
    committed.activeThemeKey.report(activeKeyOf(echo));

    fontFamilyList.value = toOptions(echo.fontList);
    // Without a reported font, the first of the list is taken, but only while none is set. It is
    // then committed too, so tapping it sends nothing.
    const font = keyText(echo.activefont ?? echo.activeFont ?? echo.font) || (!fontStyle.fontKey && fontFamilyList.value[0]?.key);
    if (font) {
      fontStyle.fontKey = store.lyric.fontSelect = font;
      committed.font.report(font);
    }

    const color = keyText(echo.color);
    if (color) {
      fontStyle.color = color;
      // The swatch takes the list's own spelling, since the highlight is compared as plain text:
      // "#ffd93d" gives "#FFD93D".
      swatch.value = fontColorList.find((entry) => isSameColour(entry, color)) ?? "more";
      committed.color.report(color);
    }
  }

  function sendLyricControl(field: keyof typeof committed, value: string) {
    // The field name is also the key in the request, so the names in `committed` must be those the
    // speaker expects.
    const command = send((deviceId) => postLyricSetting({ deviceId, [field]: value }));
    void committed[field].track(value, command);
  }

  function commitActiveKey() {
    const key = backgrounds.items.value[backgrounds.index.value]?.presetKey;
    if (!key) return;
    backgrounds.activate(key);
    if (key !== committed.activeThemeKey.get()) sendLyricControl("activeThemeKey", key);
  }

  function changeFontFamily(key: string) {
    // Both must match: a font that is highlighted but was refused can be tapped again.
    if (key === fontStyle.fontKey && key === committed.font.get()) return;
    fontStyle.fontKey = store.lyric.fontSelect = key;
    sendLyricControl("font", key);
  }

  function changeColor(color: string) {
    // While "more" is highlighted, a listed colour passes this check even if the speaker has it,
    // so the highlight can move.
    if (color === swatch.value && isSameColour(color, committed.color.get())) return;
    fontStyle.color = swatch.value = color;
    sendLyricControl("color", color);
  }

  /** Takes the picker's colour. */
  function confirmColor(color: string) {
    fontStyle.color = color;
    // The wheel stays highlighted even for a listed colour, as the user chose it there.
    swatch.value = "more";
    if (!isSameColour(color, committed.color.get())) sendLyricControl("color", color);
  }

  return {
    speaker,
    backgroundList: backgrounds.items,
    currentIndex: backgrounds.index,
    fontFamilyList,
    fontStyle,
    swatch,
    commitActiveKey,
    changeFontFamily,
    changeColor,
    confirmColor,
  };
}
