import type { StsData } from "@api/cloudUpload";
import type { Id } from "@api/operation";
import { translate } from "@/locale";
import { getCosSts } from "@/request/cloudUpload";

/** In ms: how long before their end credentials are replaced, and the least time that they are reused. */
const margin = 60_000;
const defaultLifetime = 480_000;

let cached: { stsData: StsData; userId: string; reuseUntil: number } | undefined;

/** Epoch ms. Some servers count in seconds, some in ms. */
function expiryOf({ expiredTime }: StsData, now: number): number {
  const time = Number(expiredTime);
  if (time > 1e12) return time;
  return time > 0 ? time * 1000 : now + defaultLifetime;
}

/** Temporary credentials for the user's uploads, cached in memory. */
export async function getStsCredentials(userId: Id): Promise<StsData> {
  if (cached?.userId === String(userId) && Date.now() < cached.reuseUntil) return cached.stsData;
  const { data, msg } = await getCosSts({ userId });
  const { tmpSecretId, tmpSecretKey, sessionToken } = data?.credentials ?? {};
  if (!tmpSecretId || !tmpSecretKey || !sessionToken) throw new Error(msg || translate("other.uploadCloudFailed"));
  if (!data.bucket || !data.cosRegion || !data.keyPrefix) throw new Error(translate("other.uploadCloudFailed"));
  const now = Date.now();
  cached = { stsData: data, userId: String(userId), reuseUntil: Math.max(now + margin, expiryOf(data, now) - margin) };
  return data;
}
