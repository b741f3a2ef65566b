import type { StsData } from "@api/cloudUpload";
import type { Id } from "@api/operation";
import { translate } from "@/locale";
import { getCosSts } from "@/request/cloudUpload";

/** In ms: how long before their end credentials are replaced, and the least time that they are reused. */
const margin = 60_000;
const defaultLifetime = 480_000;

let cached: { stsData: StsData; userId: string; reuseUntil: number } | undefined;

/** Epoch ms, or 0 when it is missing. Some servers count in seconds, some in ms. */
function inMs(time: number | undefined): number {
  const value = Number(time) || 0;
  return value > 1e12 ? value : value * 1000;
}

/** In ms. Both ends are by the server's clock, from which the phone's may differ. */
function lifetimeOf({ startTime, expiredTime }: StsData): number {
  return expiredTime ? inMs(expiredTime) - (inMs(startTime) || Date.now()) : defaultLifetime;
}

/** Temporary credentials for the user's uploads, cached in memory. */
export async function getStsCredentials(userId: Id): Promise<StsData> {
  if (cached?.userId === String(userId) && Date.now() < cached.reuseUntil) return cached.stsData;
  const { data, msg } = await getCosSts({ userId });
  const { tmpSecretId, tmpSecretKey, sessionToken } = data?.credentials ?? {};
  if (!tmpSecretId || !tmpSecretKey || !sessionToken) throw new Error(msg || translate("other.uploadCloudFailed"));
  if (!data.bucket || !data.cosRegion || !data.keyPrefix) throw new Error(translate("other.uploadCloudFailed"));
  const now = Date.now();
  cached = { stsData: data, userId: String(userId), reuseUntil: now + Math.max(margin, lifetimeOf(data) - margin) };
  return data;
}
