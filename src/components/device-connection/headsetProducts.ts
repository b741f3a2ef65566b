import type { MessageKey } from "@/locale";
import { settings } from "@/settings";
import { type HeadsetStore, mossaneDeviceStore, pendrelFulmixDeviceStore, tiravoDeviceStore } from "@/store/device/headsets";

export type HeadsetId = "mossane" | "tiravo" | "pendrel-fulmix";

/** How the shared screens present a headset family. */
interface HeadsetProduct {
  useStore(): HeadsetStore;
  wordmark: string;
  /** Stands in for a device name that the headset hasn't reported. */
  name: string;
  /** The headset's own name is never shown while pairing. */
  fixedName?: boolean;
  /** "showcase" presents the product and closes once connected; "request" asks whether to pair, and stays. */
  sheet: "showcase" | "request";
  /** The pages of the family that its showcase leads to. */
  links: { label: MessageKey; page: string }[];
  /** The colour of the light behind its pictures. */
  tint: string;
}

export const headsetProducts: Record<HeadsetId, HeadsetProduct> = {
  mossane: {
    useStore: mossaneDeviceStore,
    wordmark: "Mossane",
    name: "Mossane TWS",
    sheet: "showcase",
    links: [{ label: "other.manual", page: "manual" }],
    tint: "#b7c6a5",
  },
  tiravo: { useStore: tiravoDeviceStore, wordmark: "Tiravo", name: "Vornel Tiravo", sheet: "request", links: [], tint: "#a9aecd" },
  "pendrel-fulmix": {
    useStore: pendrelFulmixDeviceStore,
    wordmark: "Péndrel Fulmix",
    name: "Péndrel Fulmix",
    fixedName: true,
    sheet: "showcase",
    links: [
      { label: "other.productStory", page: "product-story" },
      { label: "other.manual", page: "manual" },
    ],
    tint: "#e4a988",
  },
};

export function pairingName(family: HeadsetId): string {
  const { fixedName, name, useStore } = headsetProducts[family];
  return (!fixedName && useStore().deviceInfo.deviceName) || name;
}

export const headsetPage = (family: HeadsetId | "olbrin", page: string) => `/pages/vornel/bluetooth-headset/${family}/${page}`;

/** Without a part: the case with both earbuds. */
export const headsetPicture = (family: string, part?: "left" | "right" | "case") =>
  `${settings.devicePictureFolder}/${family}${part ? `-${part}` : ""}.png`;
