import { settings } from "@/settings";

const ownHosts = new Set(
  [settings.baseUrl, settings.assetBaseUrl, settings.objectStoreAcceleratedUrl, settings.objectStoreRegionalUrl].map(
    (address) => new URL(address).host,
  ),
);

/**
 * Whether a file lies on the app's own servers. A picture from elsewhere in what a user has made
 * would tell its host who looks at it, and when.
 */
export const isOwnFile = (address: string) =>
  URL.canParse(address, settings.baseUrl) && ownHosts.has(new URL(address, settings.baseUrl).host);
