import type { DeviceModel } from "@api/devices";
import { marks } from "../core/marks";
import { collection } from "../core/records";
import { seedModels } from "./seed";

export const deviceModels = collection<DeviceModel>("deviceModels", "modelId", seedModels);

/** The ids of the models that each user has connected, each model once. */
export const connectHistory = marks<number>("connectHistory");
