import { computed, ref, shallowRef } from "vue";
import type { EarbudPlugin } from "@/kit/earbudPlugin";
import { translate } from "@/locale";
import { settings } from "@/settings";
import { storage } from "@/storage";
import { DEFAULT_BAND_COUNT } from "@/utils/eqBands";
import type { Side } from "../headset/gestures";
import { createModelId } from "../modelIdState";
import { ConnectStatus } from "../status";
import { KEY_FUNCTIONS, createGestureTable } from "./keys";

const colours = ["white", "black"] as const;
type EarbudColor = (typeof colours)[number];

const asColour = (value: unknown) => colours.find((colour) => colour === value);
const picture = (colour: EarbudColor, part = "") => `${settings.devicePictureFolder}/olbrin-${colour}${part}.png`;

/** Each voice introduces itself in its own language. */
const voices = [
  { name: "English", value: 0, title: "Brelli character", desc: "Voice prompt" },
  { name: "中文", value: 1, title: "布蕾莉角色", desc: "提示音" },
  { name: "粵語", value: 2, title: "布蕾麗角色", desc: "提示音" },
];

export function createState() {
  const olbEarbudColor = ref(asColour(storage.get("olbrin_earbud_color")) ?? "white");
  return {
    ...createModelId(),
    olbIcon: settings.olbIcon,
    olbBluetoothPlugin: shallowRef<EarbudPlugin | null>(null),
    /** The plugin has reported itself ready. */
    olbIsInited: ref(false),
    olbConnectStatus: ref<ConnectStatus>(ConnectStatus.notConnected),
    /** As last read. A page writes a field here and then calls the command that sends it. */
    olbDeviceInfo: ref({
      deviceName: "Vornel Brelli",
      dualModeCode: 0,
      leftDeviceBattery: -1,
      rightDeviceBattery: -1,
      /** 0 normal, 1 game. */
      workModeCode: 0,
      flashLightCode: 0,
      eqMode: 0,
      gains: Array<number>(DEFAULT_BAND_COUNT).fill(0),
      languageCode: 0,
      version: undefined as string | undefined,
    }),
    /** The last answer about the EQ, a new one after each connection. */
    olbEqReport: shallowRef<{ eqMode: number }>(),
    /** 1 while the earbuds ring. */
    findDeviceCode: ref(0),
    olbGestures: ref(createGestureTable()),
    /** The side that the key page shows. */
    olbGestureValue: ref<Side>("left"),
    buttonList: computed(() => KEY_FUNCTIONS.map((label, value) => ({ label: translate(label), value }))),
    languageList: computed(() => voices),

    /** The earbuds don't report their finish, so the user picks it. */
    olbEarbudColor,
    olbEarbudColorOptions: computed(() => colours.map((key) => ({ key, image: picture(key), label: translate(`other.${key}Earbud`) }))),
    olbEarbudImage: computed(() => picture(olbEarbudColor.value)),
    olbEarbudLeftImage: computed(() => picture(olbEarbudColor.value, "-left")),
    setOlbEarbudColor(colour: string) {
      olbEarbudColor.value = asColour(colour) ?? olbEarbudColor.value;
    },
    saveOlbEarbudColor: () => storage.set("olbrin_earbud_color", olbEarbudColor.value),
  };
}

export type OlbrinState = ReturnType<typeof createState>;
