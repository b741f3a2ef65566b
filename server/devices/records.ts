import type { DeviceBrand } from "@api/devices";
import { marks } from "../core/marks";
import { collection } from "../core/records";
import { type ModelRecord, seedBrands, seedConnectHistory, seedModels } from "./seed";

export const deviceBrands = collection<DeviceBrand>("deviceBrands", "brandId", seedBrands);

export const deviceModels = collection<ModelRecord>("deviceModels", "modelId", seedModels);

/** The ids of the models that each user has connected, each model once. */
export const connectHistory = marks<number>("connectHistory", seedConnectHistory);
