import { nextTick, readonly, ref, watch } from "vue";
import type { ModuleType, Modules, PresetType, Presets, SystemSettingEcho } from "@api/speakerModules";
import { showToast, withLoading } from "@/kit/dialogs";
import { onPageReturn, usePage } from "@/kit/usePage";
import { locale, translate } from "@/locale";
import { getDevicePresets, pickModuleData, pickPresets, requestModuleEcho } from "@/request/speaker";
import { controlErrorMsg, knownSpeaker, requireSpeaker } from "@/services/speaker";
import { isCurrentUser, storage } from "@/storage";
import { audioStore } from "@/store/audio";
import { keepServerWords } from "./serverWords";

interface ModuleOptions<Module extends ModuleType, Preset extends PresetType> {
  /** The page's name in the log. */
  tag: string;
  module: Module;
  /** Copies the speaker's report into the page. */
  applyEcho: (echo: Modules[Module]) => void;
  /** With presets the mask lasts until they are shown, and the echo follows. Without, it lasts until the echo. */
  presets?: { type: Preset; apply: (presets: Presets[Preset][]) => void };
  /** With this, "SystemSetting" is read after the page's own module. */
  applySystemSetting?: (echo: SystemSettingEcho) => void;
  /** The latest read of the page's own module has failed. */
  onEchoFailure?: () => void;
  /** The speaker comes from the query alone, and the store is left as it is. */
  queryOnly?: boolean;
  /** Without a speaker, the binding page follows the toast. */
  offersBinding?: boolean;
}

interface CommandResult {
  /** False after a failure, and when nothing was sent. */
  ok: boolean;
  /** No later command of its kind has been sent meanwhile, and the user is still the same. */
  isLatest: boolean;
}

export type SpeakerModule = ReturnType<typeof useSpeakerModule>;

/** What every page that shows and changes one of the speaker's modules does. It loads at once, and again at each return to the page. */
export function useSpeakerModule<Module extends ModuleType, Preset extends PresetType = PresetType>(
  options: ModuleOptions<Module, Preset>,
) {
  const { tag, presets, offersBinding = false } = options;
  const { query, isOnTop } = usePage<"pages/acoustic/acoustic">();
  const store = options.queryOnly ? undefined : audioStore();
  const deviceId = query.id || store?.deviceInfo.deviceId || "";
  const deviceName = query.name || store?.deviceInfo.deviceName || "";
  const userId = storage.get("user-id");
  const keepWords = keepServerWords();

  const loadingModule = ref(false);
  const loadFailed = ref(false);
  const syncingFromDevice = ref(false);
  let moduleEchoSeq = 0;
  let commandCount = 0;
  /** Resolves once every command so far has been answered. */
  let commandsAnswered: Promise<unknown> | undefined;

  const ensureDeviceBound = () => Boolean((offersBinding ? requireSpeaker : knownSpeaker)(deviceId));

  /** A report that was asked for before a command would undo it on the page, so it is asked for again. */
  async function requestReport(type: ModuleType, isLatest: () => boolean) {
    for (;;) {
      if (commandsAnswered) await commandsAnswered;
      const before = commandCount;
      const reply = await requestModuleEcho({ deviceId, type });
      if (before === commandCount || !isLatest()) return reply;
    }
  }

  async function readModule<Type extends ModuleType>(type: Type, apply: (echo: Modules[Type]) => void, isLatest: () => boolean) {
    try {
      const echo = pickModuleData(await requestReport(type, isLatest), type);
      if (echo && isLatest()) {
        syncingFromDevice.value = true;
        apply(echo);
      }
      return true;
    } catch (error) {
      if (isLatest()) console.warn(`[${tag}] ${type} timeout/fail`, error);
      return false;
    } finally {
      void nextTick(() => (syncingFromDevice.value = false));
    }
  }

  /** Reads the speaker's state without a mask. True when the page's own module has answered. Never rejects. */
  async function fetchModuleEcho() {
    const seq = (moduleEchoSeq += 1);
    const isLatest = () => seq === moduleEchoSeq && isCurrentUser(userId);
    const answered = await readModule(options.module, options.applyEcho, isLatest);
    if (!answered && isLatest()) options.onEchoFailure?.();
    if (options.applySystemSetting && isLatest()) await readModule("SystemSetting", options.applySystemSetting, isLatest);
    return answered;
  }

  async function loadPresets({ type, apply }: NonNullable<typeof presets>) {
    try {
      apply(pickPresets(await getDevicePresets(deviceId, type), type));
      void fetchModuleEcho();
      return true;
    } catch (error) {
      console.warn(`[${tag}] load presets`, error);
      keepWords(error);
      showToast(controlErrorMsg(error));
      return false;
    }
  }

  /** One load at a time, under the mask. True when what the mask waited for has arrived. */
  async function loadModuleState() {
    if (!ensureDeviceBound() || loadingModule.value) return false;
    loadingModule.value = true;
    const loaded = await withLoading(translate("showToast.loading"), () => (presets ? loadPresets(presets) : fetchModuleEcho()));
    loadingModule.value = false;
    loadFailed.value = !loaded;
    return loaded;
  }

  /**
   * Returns the sender of one kind of command. It sends nothing without a speaker or while an echo is applied,
   * shows the failure of the latest command only, and never rejects.
   */
  function commandSender(kind: string) {
    let latest = 0;
    return async (request: (deviceId: string) => Promise<unknown>): Promise<CommandResult> => {
      if (!ensureDeviceBound() || syncingFromDevice.value) return { ok: false, isLatest: true };
      const seq = (latest += 1);
      const isLatest = () => seq === latest && isCurrentUser(userId);
      const command = request(deviceId);
      commandCount += 1;
      commandsAnswered = Promise.allSettled([commandsAnswered, command]);
      try {
        await command;
        return { ok: true, isLatest: isLatest() };
      } catch (error) {
        if (isLatest()) {
          console.warn(`[${tag}] ${kind}`, error);
          showToast(controlErrorMsg(error));
        }
        return { ok: false, isLatest: isLatest() };
      }
    };
  }

  if (deviceId) store?.selectSpeaker(deviceId, deviceName);
  void loadModuleState();

  function reload() {
    if (deviceId) void loadModuleState();
  }
  onPageReturn(reload);
  // The speaker's reports and presets come translated. A covered page reads them on its return.
  watch(locale, () => {
    if (isOnTop()) reload();
  });

  return {
    deviceId,
    deviceName,
    loadingModule: readonly(loadingModule),
    /** The last load got no presets or, on a page without presets, no echo. */
    loadFailed: readonly(loadFailed),
    /** Set from applying an echo until the page has been drawn with it. */
    syncingFromDevice: readonly(syncingFromDevice),
    ensureDeviceBound,
    loadModuleState,
    fetchModuleEcho,
    commandSender,
  };
}
