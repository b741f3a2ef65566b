import type { DeviceBindQr } from "@api/speaker";
import { showToast, withLoading } from "@/kit/dialogs";
import { guardTopPage, openPage, topPage } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { scanCode } from "@/kit/scanner";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { bindDevice, getDeviceBindings, unbindDevice } from "@/request/speaker";
import { storage } from "@/storage";
import { audioStore, noSpeaker } from "@/store/audio";
import { parseJson } from "@/utils/parseJson";

/** The speaker's id in a scanned text; undefined when the text is no speaker's code. */
function readBindQr(text: string): string | undefined {
  const deviceId = parseJson<DeviceBindQr | null>(text)?.deviceId;
  return typeof deviceId === "string" && deviceId ? deviceId : undefined;
}

/** After a failure. A lost attempt may have succeeded, and another phone of the user may have been faster. */
const isAmongBindings = async (deviceId: string) =>
  Boolean((await getDeviceBindings()).data?.some((binding) => binding.deviceId === deviceId));

/** Runs a change of the binding under the mask. The request layer has shown a failure by the time this returns false. */
async function changeBinding(change: () => Promise<void>, successText: string) {
  try {
    await withLoading(translate("showToast.loading"), change);
    showToast(successText);
    return true;
  } catch (error) {
    console.warn("[speaker] the binding wasn't changed", error);
    return false;
  }
}

/** Scans a speaker's QR code, binds it and makes it the current one. Returns its id, or undefined when nothing was bound. */
export async function bindSpeakerByScan(): Promise<string | undefined> {
  const text = await scanCode({ title: translate("other.scanQRCode"), closeLabel: translate("showToast.cancel") });
  if (text === undefined) return undefined;
  const deviceId = readBindQr(text);
  if (!deviceId) return void showToast(translate("other.noDeviceDetected"));
  const isBound = await changeBinding(async () => {
    await bindDevice({ deviceId }).catch(async (failure) => {
      if (!(await isAmongBindings(deviceId))) throw failure;
    });
    await audioStore().loadDeviceDetail(deviceId);
  }, translate("other.bindSuccess"));
  return isBound ? deviceId : undefined;
}

/** Asks, and then unbinds the current speaker. */
export async function unbindSpeaker() {
  const store = audioStore();
  const { deviceId } = store.deviceInfo;
  if (!(await askToConfirm({ title: translate("other.confirmUnbindDevice"), confirmText: translate("showToast.confirmation") }))) return;
  await changeBinding(async () => {
    await unbindDevice(deviceId, storage.get("user-id")).catch(async (failure) => {
      if (await isAmongBindings(deviceId)) throw failure;
    });
    store.setDeviceInfo(noSpeaker);
  }, translate("other.unbindSuccess"));
}

/** The page whose tap on a speaker model is being served. */
let asker: ReturnType<typeof topPage>;

/** A tap on a speaker model: opens the user's first speaker, or binds one first. Nothing opens once the user has left the page. */
export async function openOrBindSpeaker() {
  const page = topPage();
  if (page && page === asker) return;
  asker = page;
  const openIfOnTop = guardTopPage();
  const store = audioStore();
  try {
    const found = await store.loadFirstBinding();
    const boundId = found === "none" && (await openIfOnTop(bindSpeakerByScan));
    // The store lacks the new speaker when its detail couldn't be read.
    if (boundId && boundId !== store.deviceInfo.deviceId) store.setDeviceInfo({ deviceId: boundId });
    // Without a query the page follows the store, also through a later unbinding.
    if (boundId || found === "loaded") await openIfOnTop(() => openPage(pageUrl("pages/acoustic/acoustic")));
  } catch (error) {
    console.warn("[speaker] the bound speaker could not be read", error);
  } finally {
    if (asker === page) asker = undefined;
  }
}
