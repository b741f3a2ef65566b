import { shallowRef } from "vue";
import { allowOperation } from "./operationPermissions";
import { definePort } from "./port";

export interface OfferedCode {
  /** The text of the button that scans it. */
  label: string;
  text: string;
  /** The address of its picture. */
  picture: string;
}

/** A code that can be scanned without a camera. A phone has none; the simulator offers its panel's. */
export const offeredCode = definePort<{ get(): Promise<OfferedCode | undefined> }>("offered code", { get: async () => undefined });

interface ScannerTexts {
  title: string;
  closeLabel: string;
}

/** The scan that is under way. */
export const scan = shallowRef<(ScannerTexts & { resolve(text?: string): void }) | null>(null);

/** Scans a QR code with the camera. Returns its text, or undefined when the user cancels or refuses the camera. */
export async function scanCode(texts: ScannerTexts): Promise<string | undefined> {
  if (!(await allowOperation("scanCode"))) return undefined;
  endScan();
  return new Promise((resolve) => (scan.value = { ...texts, resolve }));
}

/** Without a text it cancels. Returns whether a scan was under way. */
export function endScan(text?: string): boolean {
  const ended = scan.value;
  scan.value = null;
  ended?.resolve(text);
  return Boolean(ended);
}
