import { storage } from "@/storage";
import { type DeviceFamily, familyOf } from "./families";
import { mossaneDeviceStore, pendrelFulmixDeviceStore, tiravoDeviceStore } from "./headsets";
import { toModelId } from "./modelIdState";
import { olbrinDeviceStore } from "./olbrin";
import { zantuDeviceStore } from "./zantu";

interface FamilyStore {
  getModelId(): number | null;
  setModelId(value: unknown): void;
}

const stores: Record<DeviceFamily, () => FamilyStore> = {
  mossane: mossaneDeviceStore,
  olbrin: olbrinDeviceStore,
  tiravo: tiravoDeviceStore,
  zantu: zantuDeviceStore,
  "pendrel-fulmix": pendrelFulmixDeviceStore,
};

/**
 * The id to work with: the given one, else the store's, else the stored one. Whichever it is, it is kept in both,
 * since the storage outlasts a restart and a logout.
 */
export function resolveModelId(familyOrPath: string, id?: unknown): number | undefined {
  const family = familyOf(familyOrPath);
  if (!family) return toModelId(id);
  const store = stores[family]();
  const storageKey = `device_model_id_${family}` as const;
  const modelId = toModelId(id) ?? store.getModelId() ?? toModelId(storage.get(storageKey));
  if (modelId) {
    store.setModelId(modelId);
    storage.set(storageKey, modelId);
  }
  return modelId;
}
