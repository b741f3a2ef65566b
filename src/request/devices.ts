import { devicesApi } from "@api/devices";
import { callsOf } from "./calls";

export const { addConnectHistory, getConnectHistoryList } = callsOf(devicesApi);
