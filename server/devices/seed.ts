import type { DeviceModel } from "@api/devices";

export const MODEL_IDS = { qv5: 1, qv50: 2, mossane: 3, pendrelFulmix: 4, tiravo: 5, olbrin: 6, zantu: 7, ruvDesmaq: 8, speaker: 9 };

function headset(modelId: number, family: string, page: "bluetooth" | "control"): DeviceModel {
  const picture = `/static/devices/${family}-card.png`;
  return {
    modelId,
    deviceModelIcon: picture,
    deviceModelIconEn: picture,
    connection: "bluetooth",
    deviceModelPath: `/pages/vornel/bluetooth-headset/${family}/${page}`,
  };
}

/** A family whose control page starts no connection is entered through its pairing page. */
export const seedModels = (): DeviceModel[] => [
  headset(MODEL_IDS.mossane, "mossane", "bluetooth"),
  headset(MODEL_IDS.pendrelFulmix, "pendrel-fulmix", "bluetooth"),
  headset(MODEL_IDS.tiravo, "tiravo", "control"),
];
