/*
 * Connects the white noise cards and the sleep timer with the speaker and the audio store. The
 * presets fill the cards, and an echo then reorders them and reports the active noise and timer.
 * Picking a noise only marks it, while a cast sends it together with the timer. Timer changes made
 * by the user go out on their own, unless the speaker already has that value.
 */
import { computed, ref, shallowRef } from "vue";
import type { SleepTimer } from "@api/speaker";
import type { WhiteNoiseEcho, WhiteNoisePreset } from "@api/speakerModules";
import { useSending } from "@/composables/useSending";
import { useSpeakerModule } from "@/composables/useSpeakerModule";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { postWhiteNoiseSetting } from "@/request/speaker";
import { audioStore } from "@/store/audio";
import { committedValue } from "@/utils/committedValue";
import { activeKeyOf, applyThemeList, themeListOf } from "@/utils/speakerThemes";
import { keyText } from "@/utils/speakerValues";
import { noTimer, useSleepTimer } from "./useSleepTimer";

/**
 * Empty strings are skipped as well as missing fields, so the first name with text wins.
 */
const toCard = (preset: WhiteNoisePreset) => ({
  presetKey: keyText(preset.presetKey),
  title: preset.name || preset.noiseTitle || preset.title || "",
  artist: preset.artist || preset.musician || preset.author || "",
  image: preset.coverUrl || preset.url || preset.noiseCover || preset.noiseCoverChecked || preset.image || "",
  badge: preset.badge || "",
});

export type WhiteNoiseCard = ReturnType<typeof toCard>;

export function useWhiteNoise() {
  const store = audioStore();
  // The full list, kept because each echo's theme list is applied to all presets, not to the cards
  // left by an earlier echo.
  let presetSourceList: WhiteNoisePreset[] = [];
  const shownPresets = shallowRef<WhiteNoisePreset[]>([]);
  const displayList = computed(() => shownPresets.value.map(toCard));
  const selectedPresetKey = ref("");
  /** The choice hasn't been cast yet, so no report replaces it. */
  let hasPicked = false;
  const { busy: casting, send: cast } = useSending();
  const committedSleepTimer = committedValue<SleepTimer>(noTimer);

  const speaker = useSpeakerModule({
    tag: "white-noise",
    module: "white_noise",
    presets: { type: "white_noise", apply: applyPresetsList },
    applyEcho,
  });
  const send = speaker.commandSender("white noise control");
  const sleep = useSleepTimer((value) => {
    if (value !== committedSleepTimer.get()) void sendWhiteNoiseControl(value);
  });

  function applyPresetsList(presets: WhiteNoisePreset[]) {
    // Must come first: hasCard below reads displayList, which is computed from the shown presets.
    shownPresets.value = presetSourceList = presets;
    // Notes the timer as it stands now, so that applyReported can tell whether the user has
    // touched it before the echo came.
    sleep.startLoad();
    const { type } = store.whiteNoise;
    // A stored type of "0" counts as none, and noiseValue is used instead.
    const remembered = keyText(type && type !== "0" ? type : store.noiseValue);
    const hasCard = (key: string) => key && displayList.value.some(({ presetKey }) => presetKey === key);
    selectedPresetKey.value = [selectedPresetKey.value, remembered].find(hasCard) ?? "";
  }

  function applyEcho(echo: WhiteNoiseEcho) {
    shownPresets.value = applyThemeList(presetSourceList, themeListOf(echo)) ?? shownPresets.value;
    const activeKey = activeKeyOf(echo);
    // The active noise is recorded even if the user has picked another. Only the selection below
    // is protected.
    if (activeKey) store.whiteNoise.type = activeKey;
    if (activeKey && !hasPicked) selectedPresetKey.value = store.noiseValue = activeKey;
    // An empty string is a valid report and goes on, so this tests for null and undefined only.
    if (echo.sleepTimer === undefined || echo.sleepTimer === null) return;
    const reported = sleep.applyReported(echo.sleepTimer);
    if (reported !== undefined) committedSleepTimer.report(reported);
  }

  function sendWhiteNoiseControl(sleepTimer: SleepTimer, activeThemeKey?: string) {
    const command = send((deviceId) => postWhiteNoiseSetting({ deviceId, activeThemeKey, sleepTimer }));
    return committedSleepTimer.track(sleepTimer, command);
  }

  /** The choice reaches the speaker only with a cast. */
  function selectNoise({ presetKey }: WhiteNoiseCard) {
    if (!presetKey) return;
    selectedPresetKey.value = store.noiseValue = presetKey;
    hasPicked = true;
  }

  async function castToScreen() {
    // Held for the whole cast, as the user may pick another noise before the answer.
    const key = selectedPresetKey.value;
    if (!key) return showToast(translate("other.pleaseSelectWhiteNoise"));
    const sleepTimer = sleep.resolve();
    // The user has already been told about the invalid entry. An empty timer and -1 are valid and
    // go on.
    if (sleepTimer === undefined) return;
    await cast(async () => {
      store.setExclusiveSwitch("noiseSwitch");
      const { ok, isLatest } = await sendWhiteNoiseControl(sleepTimer, key);
      if (!ok || !isLatest) return;
      // If wind was picked while waves was being cast, wind is still uncast and must stay
      // protected from reports.
      hasPicked = selectedPresetKey.value !== key;
      store.whiteNoise = { open: true, type: key };
      store.noiseValue = key;
      showToast(translate("other.castToScreenSuccess"));
    });
  }

  return { speaker, sleep, displayList, selectedPresetKey, casting, selectNoise, castToScreen };
}
