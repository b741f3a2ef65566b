import { shallowRef } from "vue";
import { catchSecondTap } from "./doubleTap";
import { addressOf, freeAddress } from "./files";

/** What the full-screen picture viewer shows. */
export const preview = shallowRef<{ pictures: string[]; start: number } | null>(null);

/** Opens the full-screen picture viewer, at the first or the given picture. Takes paths and URLs. */
export async function previewImage(pictures: string[], start = 0) {
  if (pictures.length === 0) return;
  const addresses = await Promise.all(pictures.map(addressOf));
  closePreview();
  preview.value = { pictures: addresses, start };
  catchSecondTap();
}

/** The system's back press closes the viewer. */
export function closePreview(): boolean {
  const shown = preview.value;
  preview.value = null;
  if (shown) catchSecondTap();
  for (const address of shown?.pictures ?? []) freeAddress(address);
  return Boolean(shown);
}
