/*
 * Builds the starting data for brands, device models and one example user's history. `model` joins
 * a brand and a category into a flat record, so names, ids and connection types are written once.
 * The seeds are functions, so a call builds fresh arrays.
 */
import type { DeviceBrand, DeviceModel } from "@api/devices";
import { exampleUser } from "../users/seed";

/**
 * The two keys serve to filter the lists and are removed before a row is sent.
 */
export interface ModelRecord extends DeviceModel {
  brandId: number;
  modelCategoryId: number;
}

/**
 * The equaliser seeds and the tests refer to models by these ids too, so they must stay unique and
 * keep their meaning.
 */
export const MODEL_IDS = { qv5: 1, qv50: 2, mossane: 3, pendrelFulmix: 4, tiravo: 5, olbrin: 6, zantu: 7, ruvDesmaq: 8, speaker: 9 };

/**
 * A key here also becomes the `brandCode` and part of the icon's file name: `ruv` needs
 * `brand-ruv.png`.
 */
const brands = {
  vornel: { brandId: 1, brandName: "Vornel" },
  pendrel: { brandId: 2, brandName: "Péndrel" },
  ruv: { brandId: 3, brandName: "R.U.V" },
  tessary: { brandId: 4, brandName: "Tessary" },
};

export const seedBrands = (): DeviceBrand[] =>
  Object.entries(brands).map(([code, brand]) => ({ ...brand, brandCode: code, brandIcon: `/static/devices/brand-${code}.png` }));

/**
 * `as const` keeps each `connection` a literal type instead of a plain string.
 */
const categories = {
  headset: { modelCategoryId: 1, connection: "bluetooth" },
  dac: { modelCategoryId: 2, connection: "usb" },
  speaker: { modelCategoryId: 3, connection: "mqtt" },
} as const;

function model(
  modelId: number,
  brand: keyof typeof brands,
  name: string,
  category: keyof typeof categories,
  card: string,
  deviceModelPath: string,
): ModelRecord {
  // The brand's name leads the model's: "tessary" with "Q8" gives "Tessary Q8". Passing the brand
  // in `name` as well would double it.
  const { brandId, brandName } = brands[brand];
  const picture = `/static/devices/${card}-card.png`;
  return {
    modelId,
    modelName: `${brandName} ${name}`,
    brandId,
    ...categories[category],
    deviceModelIcon: picture,
    deviceModelIconEn: picture,
    deviceModelPath,
  };
}

const headsets = "/pages/vornel/bluetooth-headset";

/** A family whose control page starts no connection is entered through its pairing page, "bluetooth". */
export const seedModels = (): ModelRecord[] => [
  model(MODEL_IDS.mossane, "vornel", "Mossane", "headset", "mossane", `${headsets}/mossane/bluetooth`),
  model(MODEL_IDS.tiravo, "vornel", "Tiravo", "headset", "tiravo", `${headsets}/tiravo/control`),
  model(MODEL_IDS.olbrin, "vornel", "Brelli", "headset", "olbrin", `${headsets}/olbrin/control`),
  model(MODEL_IDS.pendrelFulmix, "pendrel", "Fulmix", "headset", "pendrel-fulmix", `${headsets}/pendrel-fulmix/bluetooth`),
  model(MODEL_IDS.ruvDesmaq, "ruv", "Desmaq", "headset", "ruv-desmaq", `${headsets}/ruv-desmaq/control`),
  model(MODEL_IDS.zantu, "vornel", "Zantu", "dac", "zantu", "/pages/vornel/usb/zantu/bluetooth"),
  model(MODEL_IDS.qv5, "vornel", "QV5", "dac", "qv5", "/pages/vornel/dac/qv5/adjust"),
  model(MODEL_IDS.qv50, "vornel", "QV50", "dac", "qv50", "/pages/index/device/adjust/adjust"),
  model(MODEL_IDS.speaker, "tessary", "Q8", "speaker", "tessary-q8", "/pages/acoustic/acoustic"),
];

/** Oldest first. */
export const seedConnectHistory = () =>
  [MODEL_IDS.qv50, MODEL_IDS.speaker, MODEL_IDS.pendrelFulmix, MODEL_IDS.mossane].map((thing) => ({ userId: exampleUser.userId, thing }));
