/** What each permission lets an app do: Android's without their prefix, then those of iOS. */
const purposes: Record<string, string> = {
  ACCESS_FINE_LOCATION: "use your location",
  BLUETOOTH_CONNECT: "connect to Bluetooth devices",
  BLUETOOTH_SCAN: "find Bluetooth devices",
  CALL_PHONE: "make phone calls",
  CAMERA: "use the camera",
  READ_EXTERNAL_STORAGE: "read your files",
  READ_MEDIA_AUDIO: "access your music and audio",
  READ_MEDIA_IMAGES: "access your photos",
  READ_MEDIA_VIDEO: "access your videos",
  RECORD_AUDIO: "record audio",
  WRITE_EXTERNAL_STORAGE: "save files",

  Bluetooth: "use Bluetooth",
  MEDIA_LIBRARY: "access your media library",
  Microphone: "use the microphone",
  Photos: "add to your photos",
};

/** The title of the system's permission dialog. */
export function permissionQuestion(permission: string) {
  const name = permission.replace("android.permission.", "");
  return `Allow VornelMusic to ${purposes[name] ?? `use ${name}`}?`;
}
