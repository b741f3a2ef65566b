import type { AppRoute } from "@/routes";
import { storage } from "@/storage";

/** Each of these ends on the youth home while the mode is on. */
const startPages: string[] = ["pages/guide/guide", "pages/guide/update-page", "pages/nfc-page/nfc-page"] satisfies AppRoute[];

/** In youth mode no other page opens, whatever asks for it: an expired session, a late reply, a share. */
export function youthModeAllows(route: string): boolean {
  return !storage.has("youth-mode") || route.startsWith("pages/personal-info/youth-mode/") || startPages.includes(route);
}
