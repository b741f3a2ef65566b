import type { SpeakerInfo } from "@/store/audio";

const gigabytes = (text: string) => Number(/\d+(\.\d+)?/.exec(text)?.[0]);

/** How much of the speaker's storage is used: as a text, and in percent. */
export function storageUse({ deviceStorage, freeStorage }: Pick<SpeakerInfo, "deviceStorage" | "freeStorage">) {
  if (!deviceStorage || !freeStorage) return { usedStorage: "0", waterHeight: 0 };
  const total = gigabytes(deviceStorage);
  const used = total - gigabytes(freeStorage);
  if (Number.isNaN(used)) return { usedStorage: "0 GB", waterHeight: 0 };
  return { usedStorage: `${used.toFixed(2)} GB`, waterHeight: total ? (used / total) * 100 : 0 };
}
