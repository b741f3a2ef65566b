import { appStateApi } from "@api/appState";
import { callsOf } from "./calls";

const calls = callsOf(appStateApi);

export const { getUpdateSwitch, getPlatforms, getChannels, getVersions } = calls;

/** The app's start waits for these, so they get a short timeout and no retry. */
const failFast = { timeout: 5000, MAX_RETRIES: 0 };
export const getMaintenanceStatus = () => calls.getMaintenanceStatus({}, failFast);
export const getIpRegion = () => calls.getIpRegion({}, failFast);
