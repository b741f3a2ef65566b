import { isEqual } from "es-toolkit";
import { reactive } from "vue";
import type { SleepTimer } from "@api/speaker";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";

/** In minutes. */
export const sleepPresetList = [15, 30, 45, 60, 90, 120];
export const noTimer = -1;

/** The whole minutes of an entry. For one outside 1 to 480 it tells the user, and returns undefined. */
function checkMinutes(entry: string | number) {
  const minutes = Number(entry);
  if (minutes >= 1 && minutes <= 480) return Math.trunc(minutes);
  showToast(translate("other.sleepMinutesInvalid"));
  return undefined;
}

export type SleepTimerControls = ReturnType<typeof useSleepTimer>;

/** The switch, chips and custom entry of the sleep timer. `onChange` gets each value that the user sets. */
export function useSleepTimer(onChange: (value: SleepTimer) => void) {
  const state = reactive({ sleepEnabled: false, sleepMinutes: 30, isCustomMode: false, customMinutesInput: "" });
  let shownAtLoad = { ...state };

  function show(sleepMinutes: number, isCustomMode = !sleepPresetList.includes(sleepMinutes)) {
    Object.assign(state, { sleepMinutes, isCustomMode, customMinutesInput: isCustomMode ? String(sleepMinutes) : "" });
  }

  return {
    state,

    startLoad: () => void (shownAtLoad = { ...state }),

    /**
     * Shows the timer that the speaker has reported and returns it. Undefined for an invalid value, such as 0,
     * and when the user has changed the timer since the load: the report may be older, and would interrupt their typing.
     */
    applyReported(reported: number | string): SleepTimer | undefined {
      if (!isEqual({ ...state }, shownAtLoad)) return undefined;
      const minutes = Math.trunc(Number(reported));
      state.sleepEnabled = minutes !== noTimer;
      if (minutes === noTimer) return noTimer;
      if (reported === "") {
        show(state.sleepMinutes, false);
        return "";
      }
      if (!Number.isFinite(minutes) || minutes <= 0) return undefined;
      show(minutes);
      return minutes;
    },

    /** The timer that goes with a cast; undefined, after a toast, when the entry is invalid. */
    resolve(): SleepTimer | undefined {
      if (!state.sleepEnabled) return noTimer;
      if (!state.isCustomMode) return checkMinutes(state.sleepMinutes);
      return state.customMinutesInput === "" ? "" : checkMinutes(state.customMinutesInput);
    },

    onSleepSwitchChange(isOn: boolean) {
      state.sleepEnabled = isOn;
      onChange(isOn ? state.sleepMinutes : noTimer);
    },

    selectPreset(minutes: number) {
      show(minutes);
      onChange(minutes);
    },

    enableCustomMode() {
      state.isCustomMode = true;
      state.customMinutesInput ||= String(state.sleepMinutes);
    },

    onCustomMinutesInput(text: string) {
      state.customMinutesInput = text;
    },

    onCustomMinutesBlur() {
      // Removing the field blurs it too.
      if (!state.sleepEnabled || !state.isCustomMode) return;
      const minutes = checkMinutes(state.customMinutesInput);
      show(minutes ?? state.sleepMinutes, true);
      if (minutes) onChange(minutes);
    },
  };
}
