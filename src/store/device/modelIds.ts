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

const storeOfFamily = (family: DeviceFamily) => stores[family]();

function getStoredModelId(familyOrPath: string): number | undefined {
  const family = familyOf(familyOrPath);
  return family && toModelId(storage.get(`device_model_id_${family}`));
}

/** Keeps the id in the family's store and in storage, where it outlasts a restart and a logout. */
function rememberModelId(familyOrPath: string, id: unknown): boolean {
  const modelId = toModelId(id);
  const family = familyOf(familyOrPath);
  if (!modelId || !family) return false;
  storeOfFamily(family).setModelId(modelId);
  storage.set(`device_model_id_${family}`, modelId);
  return true;
}

/** The id to work with: the given one, else the store's, else the stored one. Whichever it is, it is remembered. */
export function resolveModelId(familyOrPath: string, id?: unknown): number | undefined {
  const family = familyOf(familyOrPath);
  if (!family) return toModelId(id);
  const modelId = toModelId(id) ?? storeOfFamily(family).getModelId() ?? getStoredModelId(family);
  rememberModelId(family, modelId);
  return modelId;
}
