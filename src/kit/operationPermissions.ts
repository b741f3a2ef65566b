import { permissions } from "./permissions";
import { isAndroid, systemInfo } from "./system";

interface Check {
  /** Asked for one after the other. */
  permissions: string[];
  /** One of them is enough. */
  any?: boolean;
  /** The first API level that lets every app do it. */
  freeFrom?: number;
}

const location: Check = { permissions: ["ACCESS_FINE_LOCATION"] };
const saving: Check = { permissions: ["WRITE_EXTERNAL_STORAGE"], freeFrom: 29 };

/** What Android lets an app do only with the user's permission. */
const androidPermissionChecks = {
  startBluetoothDevicesDiscovery: { permissions: ["ACCESS_FINE_LOCATION", "BLUETOOTH_SCAN", "BLUETOOTH_CONNECT"] },
  scanCode: { permissions: ["CAMERA", "READ_MEDIA_IMAGES"], any: true },
  album: { permissions: ["READ_MEDIA_IMAGES"] },
  camera: { permissions: ["CAMERA"] },
  chooseFile: { permissions: [] },
  chooseImage: { permissions: ["CAMERA", "READ_MEDIA_IMAGES"], any: true },
  chooseVideo: { permissions: ["CAMERA", "READ_MEDIA_VIDEO"], any: true },
  saveImageToPhotosAlbum: saving,
  saveVideoToPhotosAlbum: saving,
  getLocation: location,
  startLocationUpdate: location,
  makePhoneCall: { permissions: ["CALL_PHONE"] },
  getRecorderManager: { permissions: ["RECORD_AUDIO"] },
} satisfies Record<string, Check>;

export type PhoneOperation = keyof typeof androidPermissionChecks;

/** Pictures and films have permissions of their own from this API level on; before it they need none here. */
const mediaPermissionLevel = 33;

const explanations = new Map<PhoneOperation, string>();
let refusalHandler = () => {};

/** Sets the text that shows while Android asks for the permissions of an operation. */
export function explainOperation(operation: PhoneOperation, text: string) {
  explanations.set(operation, text);
}

/** Sets what the user sees when an operation ends because its permissions are refused. */
export function onOperationRefused(handler: () => void) {
  refusalHandler = handler;
}

/** 1: allowed. -1: refused. 0: the phone couldn't be asked. */
export async function checkOperation(operation: PhoneOperation): Promise<1 | -1 | 0> {
  const check: Check = androidPermissionChecks[operation];
  const { apiLevel } = systemInfo();
  if (check.freeFrom && apiLevel >= check.freeFrom) return 1;
  const text = explanations.get(operation);
  const answers: boolean[] = [];
  try {
    for (const name of check.permissions) {
      const isImplicit = name.startsWith("READ_MEDIA_") && apiLevel < mediaPermissionLevel;
      const request = () => permissions.use().request(`android.permission.${name}`, text ? { title: "", content: text } : undefined);
      answers.push(isImplicit || (await request()) === 1);
    }
  } catch (error) {
    console.warn(`[permissions] ${operation}`, error);
    return 0;
  }
  return (check.any ? answers.includes(true) : !answers.includes(false)) ? 1 : -1;
}

/** Asks for what an operation needs, before it begins. With `quiet`, the caller explains a refusal itself. */
export async function allowOperation(operation: PhoneOperation, { quiet = false } = {}): Promise<boolean> {
  if (!isAndroid()) return true;
  const answer = await checkOperation(operation);
  if (answer === -1 && !quiet) refusalHandler();
  return answer === 1;
}
