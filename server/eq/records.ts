import { collection } from "../core/records";
import { seedCustomPresets } from "./seed";
import type { CustomPreset } from "./types";

export const customPresets = collection<CustomPreset>("eqCustomPresets", "id", seedCustomPresets);

/** One for each user and model. It holds no gains, which an edit of the preset would make stale. */
export const activePresets = collection<{ key: string; sourceType: number; refId: number }>("eqActivePresets", "key");

export const activeKey = (userId: number, modelId: number) => `${userId}_${modelId}`;
