/*
 * Tries the app server first and turns to the geolocation service when that call fails or names no
 * region. Only the first source supplies `ip` and `location`.
 */
import { request } from "@/kit/http";
import { settings } from "@/settings";
import { getIpRegion } from "./appState";

interface IpCountryResult {
  /** ISO 3166, two letters. */
  countryCode: string;
  ip?: string;
  location?: string;
  source: "backend" | "ipify";
}

/** Which country the phone's address lies in: the app server knows, else a public service. */
export async function getCommonIP(): Promise<IpCountryResult> {
  try {
    const { regionCode, ip, location } = await getIpRegion();
    // Lands in the catch below, so an empty region takes the same way as a failed call.
    if (!regionCode) throw new Error("getCommonIP invalid response");
    return { countryCode: regionCode, ip, location, source: "backend" };
  } catch (failure) {
    console.warn("getCommonIP fail, fallback to getUserIP:", failure);
    const { countryCode } = await getUserIP();
    // When the second source names no country either, the caller gets the first failure; when
    // `getUserIP` itself rejects, its own error goes out instead.
    if (!countryCode) throw failure;
    return { countryCode, source: "ipify" };
  }
}

async function getUserIP(): Promise<{ countryCode?: string }> {
  const { status, data } = await request<{ countryCode?: string }>({
    url: `${settings.ipGeolocationUrl}/json`,
    data: { fields: "countryCode" },
    timeout: 5000,
  });
  if (status !== 200) throw new Error(`API Error: ${status}`);
  return data;
}
