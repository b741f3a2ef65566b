import { useTemplateRef } from "vue";
import { events } from "@/events";
import { onPageHide, onPageUnload } from "@/kit/usePage";

export interface ConnectionPopup {
  open(): void;
  close(): void;
  getVisible(): boolean;
}

interface Options {
  /** Closes the sheet when another page covers this one or the app goes to the back. */
  closeOnHide?: boolean;
  /** For a sheet whose opening starts a connection: it is opened also while it shows. */
  reopens?: boolean;
  /** The sheet's `ref` in the template. */
  refName?: string;
}

/** Runs when a device with this disconnect code is lost, for as long as the page is loaded. */
export function onDeviceLost(code: number | "any", handler: () => void) {
  onPageUnload(
    events.on("deviceDisconnected", (lost) => {
      if (code === "any" || Number(lost) === code) handler();
    }),
  );
}

/**
 * Opens the page's connection sheet, `<ConnectionSheet ref="connectionRef">`, when a device with this
 * disconnect code is lost, also while the page is covered. The back press closes it, as it does every sheet.
 */
export function useConnectionSheet(
  code: number | "any",
  { closeOnHide = false, reopens = false, refName = "connectionRef" }: Options = {},
) {
  const sheet = useTemplateRef<ConnectionPopup>(refName);
  onDeviceLost(code, () => {
    // Commands that go out together each report the loss, and on iOS every opening starts the plugin.
    if (reopens || !sheet.value?.getVisible()) sheet.value?.open();
  });
  if (closeOnHide) onPageHide(() => sheet.value?.close());
  return sheet;
}
