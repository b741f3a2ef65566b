/*
 * Words the question that asks for a permission, in English and Chinese, from a table of purposes.
 */
import { systemText } from "./language";

/** What each permission lets an app do: Android's without their prefix, then those of iOS. */
const purposes: Record<string, [english: string, chinese: string]> = {
  ACCESS_FINE_LOCATION: ["use your location", "使用您的位置信息"],
  BLUETOOTH_CONNECT: ["connect to Bluetooth devices", "连接蓝牙设备"],
  BLUETOOTH_SCAN: ["find Bluetooth devices", "查找蓝牙设备"],
  CALL_PHONE: ["make phone calls", "拨打电话"],
  CAMERA: ["use the camera", "使用相机"],
  READ_EXTERNAL_STORAGE: ["read your files", "读取您的文件"],
  READ_MEDIA_AUDIO: ["access your music and audio", "访问您的音乐和音频"],
  READ_MEDIA_IMAGES: ["access your photos", "访问您的照片"],
  READ_MEDIA_VIDEO: ["access your videos", "访问您的视频"],
  RECORD_AUDIO: ["record audio", "录音"],
  WRITE_EXTERNAL_STORAGE: ["save files", "保存文件"],

  Bluetooth: ["use Bluetooth", "使用蓝牙"],
  MEDIA_LIBRARY: ["access your media library", "访问您的媒体库"],
  Microphone: ["use the microphone", "使用麦克风"],
  Photos: ["add to your photos", "添加照片"],
};

/** The title of the system's permission dialog. */
export function permissionQuestion(permission: string) {
  // "android.permission.CAMERA" becomes "CAMERA" and asks to "use the camera". The iOS names have
  // no such prefix and pass unchanged.
  const name = permission.replace("android.permission.", "");
  // A permission that the table lacks still gets a question, with its bare name in it:
  // "android.permission.NFC" asks to "use NFC".
  const [english, chinese] = purposes[name] ?? [`use ${name}`, `使用 ${name}`];
  return systemText(`Allow VornelMusic to ${english}?`, `允许 VornelMusic ${chinese}吗？`);
}
