import { defineStore } from "pinia";
import { ref, shallowRef } from "vue";
import { events } from "@/events";
import { showToast } from "@/kit/dialogs";
import { closeCoveredPages, pagesInDocument, replacePage, topRoute } from "@/kit/pages";
import { loadPlugin } from "@/kit/plugins";
import { ZANTU_CODES, type ZantuAnswer, type ZantuPlugin } from "@/kit/zantuPlugin";
import { type MessageKey, translate } from "@/locale";
import { settings } from "@/settings";
import { EQ_BAND_LABELS, roundGain } from "@/utils/eqBands";
import { parseJson } from "@/utils/parseJson";
import { recordConnection, recordForNextUser } from "../connectHistory";
import { createModelId } from "../modelIdState";
import { ConnectStatus, DISCONNECT_CODES, onConnected } from "../status";
import { getUsbPermission } from "./usbPermission";

export const ZANTU_CONTROL_PAGE = "/pages/vornel/usb/zantu/control";

/** The pages that give way to the control page once the adapter is connected. */
const connectingRoutes = ["pages/vornel/usb/zantu/bluetooth", "pages/adjust-page/zantu-eq-adjust"];

/** An answer that can't be read counts as a failure. */
const parseAnswer = (answer: unknown): Partial<ZantuAnswer> => Object(typeof answer === "string" ? parseJson(answer) : answer);

const toast = (text: MessageKey) => showToast(translate(text));

/** The USB gaming adapter. A caller writes a field of `zantuDeviceInfo`, and then calls the action that sends it. */
export const zantuDeviceStore = defineStore("zantu-device", () => {
  const { modelId, getModelId, setModelId } = createModelId();
  const plugin = shallowRef<ZantuPlugin | null>(null);
  const status = ref<ConnectStatus>(ConnectStatus.notConnected);
  const info = ref({ soundMode: 0, gains: EQ_BAND_LABELS.map(() => 0), MICVolume: 1, noiseReduction: 0 });
  const sliderList = ref(EQ_BAND_LABELS.map((label) => ({ label, value: 0 })));
  recordForNextUser(status, modelId);

  function zantuInitPlugin() {
    try {
      plugin.value ??= loadPlugin("ostrel_zntu") ?? null;
    } catch (error) {
      console.warn("[zantu] the plugin could not be loaded", error);
    }
  }

  function connectDevice() {
    if (!plugin.value) return console.info("[zantu] no plugin to connect with");
    status.value = ConnectStatus.connecting;
    plugin.value.connect((text) => {
      if (parseAnswer(text).code !== ZANTU_CODES.success) {
        status.value = ConnectStatus.notConnected;
        return toast("other.connectionFailed");
      }
      status.value = ConnectStatus.connected;
      toast("other.connectedSuccessfully");
      recordConnection(modelId.value);
      if (connectingRoutes.includes(topRoute())) openControlPage();
    });
  }

  function openControlPage() {
    // The EQ page was opened from a control page, which would lie under the new one.
    void closeCoveredPages(pagesInDocument.filter(({ route }) => `/${route.path}` === ZANTU_CONTROL_PAGE));
    void replacePage(ZANTU_CONTROL_PAGE);
  }

  /** What a connect button does. A refused permission ends it without a message. */
  async function askAndConnect() {
    try {
      if (await getUsbPermission()) connectDevice();
    } catch (error) {
      console.info("[zantu] no connection was started", error);
      status.value = ConnectStatus.notConnected;
    }
  }

  function resetState(code?: number) {
    status.value = ConnectStatus.notConnected;
    events.emit("deviceDisconnected", DISCONNECT_CODES.zantu);
    toast(code === ZANTU_CODES.notConnected ? "other.deviceNotConnected" : "other.noMatchedUsbDeviceFound");
  }

  /** The callback of a command. */
  const whenAccepted = (onSuccess?: (data: ZantuAnswer["data"]) => void) => (text: string) => {
    const { code, data } = parseAnswer(text);
    if (code === ZANTU_CODES.success) onSuccess?.(data);
    else resetState(code);
  };

  type Command = (plugin: ZantuPlugin, callback: (text: string) => void) => void;
  const commands = {
    soundMode: (adapter, callback) => adapter.setSoundMode(info.value.soundMode, callback),
    eq: (adapter, callback) => adapter.setEQ(info.value.gains.map(roundGain).join(","), callback),
    micVolume: (adapter, callback) => adapter.setMicVolume(info.value.MICVolume, callback),
    noise: (adapter, callback) => adapter.setNoiseReduction(info.value.noiseReduction, callback),
  } satisfies Record<string, Command>;

  /** What the user has set in this run of the app, the latest last. Only the curve could be read, and the EQ screen doesn't show that. */
  const chosen = new Set<Command>();

  function choose(command: Command, successText?: MessageKey) {
    chosen.delete(command);
    chosen.add(command);
    if (plugin.value) command(plugin.value, whenAccepted(successText && (() => toast(successText))));
  }

  onConnected(status, () => chosen.forEach((command) => command(plugin.value!, whenAccepted())));

  const showGains = (gains: number[] = []) => sliderList.value.forEach((band, index) => (band.value = gains[index] ?? 0));

  return {
    zantuModelId: modelId,
    zantuPlugin: plugin,
    zantuConnectStatus: status,
    zantuDeviceInfo: info,
    zantuIcon: settings.zantuIcon,
    sliderList,
    getModelId,
    setModelId,
    zantuInitPlugin,
    getUsbPermission,
    connectDevice,
    askAndConnect,
    resetState,
    showGains,
    getEQ: () => plugin.value?.getEQ(whenAccepted((data) => showGains(data?.bands))),
    setEQ: () => choose(commands.eq),
    setSoundMode: () => choose(commands.soundMode, "other.soundModeSetSuccess"),
    setMicVolume: () => choose(commands.micVolume, "other.micSetSuccess"),
    setNoise: () => choose(commands.noise, "other.noiseReductionCtrlSetSuccess"),
  };
});
