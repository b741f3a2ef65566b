/*
 * Builds the language and the time zone from the same `useChoice` and adds two switches, all fed
 * by one speaker module. An echo flows in through `applyEcho` to the lists, the selection and the
 * audio store, without sending anything. A change by the user flows out through
 * `sendSystemSetting` and is shown before the speaker answers. The choices are created before
 * `send` exists, which works because their callbacks read it only when a choice is made.
 */
import { computed, reactive, ref } from "vue";
import type { SystemSettingBody } from "@api/speaker";
import type { ThemeEntry } from "@api/speakerModules";
import { useSpeakerModule } from "@/composables/useSpeakerModule";
import { postSystemSetting } from "@/request/speaker";
import { audioStore } from "@/store/audio";
import { toOptions } from "@/utils/speakerThemes";
import { isBlank } from "@/utils/speakerValues";

export interface ChoiceOption {
  value: string;
  label: string;
}

/** One of the options that the speaker offers. `store` gets each option that becomes the selected one. */
function useChoice(store: (option: ChoiceOption) => void, send: (key: string) => Promise<boolean>) {
  const options = ref<ChoiceOption[]>([]);
  const selectedKey = ref("");
  // Undefined while the selected key is in none of the options.
  const selected = computed(() => options.value.find(({ value }) => value === selectedKey.value));
  /** The selected option is shown, but the speaker hasn't taken it. */
  let hasFailed = false;

  function select(key: string) {
    selectedKey.value = key;
    hasFailed = false;
    // A key without a matching option is remembered, but the store keeps its former value.
    if (selected.value) store(selected.value);
  }

  function applyEcho(list: ThemeEntry[] | undefined, key: unknown) {
    // A missing or empty list leaves the old options in place.
    if (Array.isArray(list) && list.length > 0)
      options.value = toOptions(list).map(({ key, name }) => ({ value: key, label: name || key }));
    // Comes after the options, so that the key is looked up in the new list.
    if (!isBlank(key)) select(String(key));
  }

  async function choose({ value }: ChoiceOption) {
    if (value === selectedKey.value && !hasFailed) return;
    select(value);
    const ok = await send(value);
    // The user may have chosen again in the meantime. If A fails after B was picked, B must not be
    // marked as failed.
    if (value === selectedKey.value) hasFailed = !ok;
  }

  return reactive({ options, selected, applyEcho, choose });
}

export type Choice = ReturnType<typeof useChoice>;

/** The speaker's language, time zone and their two switches. Each change is sent at once and stays shown after a failure. */
export function useLanguageTime() {
  const store = audioStore();
  const language = useChoice(store.setLanguage, (key) => sendSystemSetting({ selectedLangKey: key }));
  const timezone = useChoice(
    (option) => store.setTimezone({ ...option, utc: "" }),
    (key) => sendSystemSetting({ timezoneList: [key] }),
  );
  const switches = reactive({ autoCalibrateTime: false, autoConfirmTimezoneNet: false });

  const speaker = useSpeakerModule({
    tag: "language-time",
    module: "SystemSetting",
    applyEcho(echo) {
      language.applyEcho(echo.langList, echo.selectedLangKey);
      // `timezoneList` wins whenever it is an array, even an empty one, and then the options stay
      // as they are.
      timezone.applyEcho(Array.isArray(echo.timezoneList) ? echo.timezoneList : echo.timezoneLists, echo.selectedTimeZoneKey);
      // A field that the echo lacks keeps the switch as it is, while an explicit false turns it
      // off.
      switches.autoCalibrateTime = Boolean(echo.autoCalibrateTime ?? switches.autoCalibrateTime);
      switches.autoConfirmTimezoneNet = Boolean(echo.autoConfirmTimezoneNet ?? switches.autoConfirmTimezoneNet);
    },
  });
  const send = speaker.commandSender("system setting");

  async function sendSystemSetting(fields: Omit<SystemSettingBody, "deviceId">): Promise<boolean> {
    return (await send((deviceId) => postSystemSetting({ deviceId, ...fields }))).ok;
  }

  // Resolves to false when the command failed; the switch isn't turned back.
  function setSwitch(name: keyof typeof switches, isOn: boolean) {
    switches[name] = isOn;
    return sendSystemSetting({ [name]: isOn });
  }

  return { language, timezone, switches, setSwitch };
}
