/*
 * Asks the phone's owner for the USB permission of a simulated device and writes the answer to
 * that device. The returned promise carries no answer, so callers read `permission` once it has
 * settled.
 */
import { watch } from "vue";
import { systemText } from "../language";
import { type SystemQuestion, askSystem, dismissQuestion } from "../systemSheet";
import type { SimulatedDevice } from "./device";

export type UsbPermission = "pending" | "granted" | "refused";
type UsbDevice = SimulatedDevice & { permission: UsbPermission };

/**
 * The questions now open, by device. A second request for the same device gets the first one's
 * promise.
 */
const openRequests = new Map<UsbDevice, Promise<void>>();

/** Shows the system's question for the USB permission, once at a time. Dismissed, it leaves the permission pending. */
export function requestUsbPermission(device: UsbDevice) {
  async function ask() {
    const question: SystemQuestion<UsbPermission> = {
      kind: "dialog",
      title: systemText(`Allow VornelMusic to use the USB device ${device.name}?`, `允许 VornelMusic 使用 USB 设备 ${device.name} 吗？`),
      options: [
        { label: systemText("Allow", "允许"), value: "granted", tone: "primary" },
        { label: systemText("Refuse", "拒绝"), value: "refused" },
      ],
      cancelValue: "pending",
    };
    // The question loses its point once the panel sets the permission or the device is plugged in
    // or out.
    const stopWatching = watch([() => device.permission, () => device.inReach], () => dismissQuestion(question));
    const answer = await askSystem(question);
    stopWatching();
    openRequests.delete(device);
    // Skipping "pending" keeps a permission that the panel has set meanwhile.
    if (answer !== "pending") device.permission = answer;
  }
  // `ask` runs as far as its `await` before the entry is set, so its `delete` comes later and no
  // settled request stays in the map.
  if (!openRequests.has(device)) openRequests.set(device, ask());
  return openRequests.get(device)!;
}
