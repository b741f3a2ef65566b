import { useTemplateRef } from "vue";
import { events } from "@/events";
import { onPageHide, onPageShow, onPageUnload, usePage } from "@/kit/usePage";

export interface ConnectionPopup {
  open(): void;
  close(): void;
  getVisible(): boolean;
  /** Whether its device is connected. */
  isConnected?(): boolean;
}

interface Options {
  /** Closes the sheet when another page covers this one or the app goes to the back. */
  closeOnHide?: boolean;
  /** For a sheet whose opening starts a connection: it is opened also while it shows. */
  reopens?: boolean;
  /** The sheet's `ref` in the template. */
  refName?: string;
}

/**
 * Runs `open` when a device with this disconnect code is lost: on a covered page once the user is back, unless the device is too.
 * For as long as the page is loaded.
 */
export function onDeviceLost(code: number | "any", open: () => void, isConnected?: () => boolean | undefined) {
  const { isOnTop } = usePage();
  let isMissed = false;
  onPageUnload(
    events.on("deviceDisconnected", (lost) => {
      if (code !== "any" && Number(lost) !== code) return;
      if (isOnTop()) open();
      else isMissed = true;
    }),
  );
  onPageShow(() => {
    if (isMissed && !isConnected?.()) open();
    isMissed = false;
  });
}

/**
 * Opens the page's connection sheet, `<ConnectionSheet ref="connectionRef">`, when a device with this
 * disconnect code is lost. The back press closes it, as it does every sheet.
 */
export function useConnectionSheet(
  code: number | "any",
  { closeOnHide = false, reopens = false, refName = "connectionRef" }: Options = {},
) {
  const sheet = useTemplateRef<ConnectionPopup>(refName);
  function open() {
    // Commands that go out together each report the loss, and on iOS every opening starts the plugin.
    if (reopens || !sheet.value?.getVisible()) sheet.value?.open();
  }
  onDeviceLost(code, open, () => sheet.value?.isConnected?.());
  if (closeOnHide) onPageHide(() => sheet.value?.close());
  return sheet;
}
