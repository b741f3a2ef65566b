import type { AppVersion } from "@api/appState";
import { systemInfo } from "@/kit/system";
import { getChannels, getPlatforms, getUpdateSwitch, getVersions } from "@/request/appState";
import { storage } from "@/storage";
import { userStore } from "@/store/user";
import { detectStoreChannel } from "./appStore";

interface UpdateCheckResult {
  hasUpdate: boolean;
  updateInfo?: AppVersion;
}

/** "1.0.00" counts as 1000: the digits joined. */
const versionNumber = (version: string) => Number(version.replace(/\D/g, ""));

function platformCodes(): string[] {
  if (systemInfo().platform === "ios") return ["ios"];
  return userStore().userIpCountry === "CN" ? ["android"] : ["googleplay", "playstore"];
}

async function latestVersion(): Promise<AppVersion | undefined> {
  const platforms = await getPlatforms();
  const platform = platformCodes()
    .map((code) => platforms.rows.find((row) => row.platformCode?.toLowerCase() === code))
    .find(Boolean);
  if (!platform?.platformId) return undefined;

  const channels = await getChannels({ platformId: platform.platformId });
  const code = detectStoreChannel();
  const channel = code ? channels.data.find((row) => row.channelCode?.toLowerCase() === code.toLowerCase()) : channels.data[0];
  if (!channel?.channelId) return undefined;

  const versions = await getVersions({ channelId: channel.channelId });
  return versions.data[0];
}

/** Asks whether the store that this phone updates from has a newer version. Never fails. */
export async function checkVersionUpdate(version: string): Promise<UpdateCheckResult> {
  try {
    const latest = await latestVersion();
    if (latest && versionNumber(version) < latest.versionCode) return { hasUpdate: true, updateInfo: latest };
  } catch (error) {
    console.info("[update] no answer to the version check", error);
  }
  return { hasUpdate: false };
}

/** Once a start: keeps a newer version for the landing tab, when the server wants the check at all. */
async function storeNewerVersion() {
  try {
    const reply = await getUpdateSwitch();
    const { updateInfo } = reply.data === "true" ? await checkVersionUpdate(systemInfo().appVersion) : {};
    if (updateInfo) storage.set("updateVersion", updateInfo);
    else storage.remove("updateVersion");
  } catch {
    // The request layer has shown the error; the version stored by an earlier start stays.
  }
}

let startCheck: Promise<void> | undefined;

export const getUpdateApp = () => (startCheck = storeNewerVersion());

/** The newer version that the check at the start has found. Waits for that check: the landing tab can be faster. */
export async function newerVersion() {
  await startCheck;
  return storage.get("updateVersion");
}
