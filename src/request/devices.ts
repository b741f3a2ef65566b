import { SupportPlatform, devicesApi } from "@api/devices";
import { systemInfo } from "@/kit/system";
import { callsOf } from "./calls";

export const { addConnectHistory, getBrandList, getBrandModels, getCategoryModels, getConnectHistoryList } = callsOf(devicesApi);

/** How the model lists name this phone's platform. */
export const supportPlatform = (): SupportPlatform => SupportPlatform[systemInfo().platform];
