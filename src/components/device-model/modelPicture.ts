import type { DeviceModel } from "@api/devices";
import type { Locale } from "@/locale";

/** The first address of the language's own picture, or of the other language's when it has none. */
export function modelPicture({ deviceModelIcon, deviceModelIconEn }: DeviceModel, locale: Locale): string {
  const addresses = locale === "zh-Hans" ? deviceModelIcon || deviceModelIconEn : deviceModelIconEn || deviceModelIcon;
  return (addresses ?? "").split(",")[0]!.trim();
}
