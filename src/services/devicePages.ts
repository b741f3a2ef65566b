import type { DeviceModel } from "@api/devices";
import { showToast } from "@/kit/dialogs";
import { buildUrl } from "@/kit/url";
import { translate } from "@/locale";
import { familyFromEqPath } from "@/store/device/families";
import { resolveModelId } from "@/store/device/modelIds";
import { toModelId } from "@/store/device/modelIdState";
import { ensureLoggedIn, jump } from "./navigation";
import { openOrBindSpeaker } from "./speakerBinding";

function appendModelId(url: string, id: unknown): string {
  return !url || url.includes("modelId=") ? url : buildUrl(url, { modelId: toModelId(id) });
}

/** Opens the page that the server names for a model, and remembers the id for the page's family. */
export function openDeviceModelPage(path: string, id: unknown) {
  if (path) void jump(appendModelId(path, resolveModelId(path, id)));
}

/** A tap on a model's card, in any device list. Resolves once the device's page is open, or won't open. */
export async function connectDevice({ connection, deviceModelPath, modelId }: DeviceModel) {
  if (!ensureLoggedIn()) return;
  if (connection === "mqtt") await openOrBindSpeaker();
  else if ((connection === "bluetooth" || connection === "usb") && deviceModelPath) openDeviceModelPage(deviceModelPath, modelId);
  else showToast(translate("showToast.featureInDevelopment"));
}

/** A device page remembers the id that it was opened with; without one, the known id returns to the store. */
export function syncRouteModelId(query: { modelId?: string } | undefined, pagePath: string) {
  resolveModelId(pagePath, query?.modelId);
}

/** Adds the family's model id to the address of an EQ page. Every other address stays as it is. */
export function withEqModelId(url: string, id?: unknown): string {
  const family = familyFromEqPath(url);
  return family ? appendModelId(url, resolveModelId(family, id)) : url;
}
