/*
 * Builds picture addresses under the asset base: "idea" ends in `/creation/idea.png`.
 */
import { settings } from "@/settings";

export const creationPicture = (name: "idea" | "cover" | "recording" | "making") => `${settings.assetBaseUrl}/creation/${name}.png`;
