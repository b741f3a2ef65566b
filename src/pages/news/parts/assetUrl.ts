import { settings } from "@/settings";

/** The server names a picture by a web address, or by a path in the object store. */
export const assetUrl = (address: string) => (address.startsWith("http") ? address : settings.assetBaseUrl + address);
