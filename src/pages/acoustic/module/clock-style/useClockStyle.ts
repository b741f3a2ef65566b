/*
 * Keeps the clock faces and the active one in step with the speaker. Echoes come in through
 * `applyEcho`, while a tap goes through `changeStyle`, which shows the face first and sends the
 * command afterwards.
 */
import type { ClockEcho } from "@api/speakerModules";
import { useSpeakerModule } from "@/composables/useSpeakerModule";
import { useThemeChoice } from "@/composables/useThemeChoice";
import { postClockStyle } from "@/request/speaker";
import { activeKeyOf, themeListOf } from "@/utils/speakerThemes";

export function useClockStyle() {
  const { items: clockStyleList, index: activeIndex, ...faces } = useThemeChoice((preset) => preset.url || preset.coverUrl);
  // The key last echoed or last shown by a tap, so it can run ahead of the speaker's answer.
  let committedActiveKey = "";

  const speaker = useSpeakerModule({
    tag: "clock-style",
    module: "clock",
    presets: { type: "clock", apply: faces.applyPresets },
    applyEcho,
  });
  const send = speaker.commandSender("clock style");

  function applyEcho(echo: ClockEcho) {
    committedActiveKey = activeKeyOf(echo);
    faces.applyReport(themeListOf(echo) ?? echo.listKey, committedActiveKey);
  }

  function show(index: number, key: string) {
    activeIndex.value = index;
    committedActiveKey = key;
    faces.activate(key);
  }

  /** Shows the face at once, and the one before it again when the command fails. */
  async function changeStyle(index: number) {
    const activeThemeKey = clockStyleList.value[index]?.presetKey;
    if (index === activeIndex.value || !activeThemeKey || activeThemeKey === committedActiveKey) return;
    // Has to be taken before `show` overwrites both values.
    const before = [activeIndex.value, committedActiveKey] as const;
    show(index, activeThemeKey);
    const { ok, isLatest } = await send((deviceId) => postClockStyle({ deviceId, activeThemeKey }));
    // An older command's failure must not undo a newer tap. After quick taps on B and C, a failure
    // of C brings back B.
    if (!ok && isLatest) show(...before);
  }

  return { speaker, clockStyleList, activeIndex, changeStyle };
}
