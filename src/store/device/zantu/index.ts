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
import { ConnectStatus, DISCONNECT_CODES } from "../status";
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
  const confirmWith = (text: MessageKey) => whenAccepted(() => toast(text));

  const showGains = (gains: number[] = []) => sliderList.value.forEach((band, index) => (band.value = gains[index] ?? 0));
  const gainsText = () => info.value.gains.map(roundGain).join(",");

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
    setEQ: () => plugin.value?.setEQ(gainsText(), whenAccepted()),
    setSoundMode: () => plugin.value?.setSoundMode(info.value.soundMode, confirmWith("other.soundModeSetSuccess")),
    setMicVolume: () => plugin.value?.setMicVolume(info.value.MICVolume, confirmWith("other.micSetSuccess")),
    setNoise: () => plugin.value?.setNoiseReduction(info.value.noiseReduction, confirmWith("other.noiseReductionCtrlSetSuccess")),
  };
});
