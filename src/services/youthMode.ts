import { startPages } from "@/routes";
import { storage } from "@/storage";

/**
 * In youth mode no other page opens, whatever asks for it: an expired session, a late reply, a share.
 * Each start page ends on the youth home then.
 */
export function youthModeAllows(route: string): boolean {
  return !storage.has("youth-mode") || route.startsWith("pages/personal-info/youth-mode/") || startPages.includes(route);
}
