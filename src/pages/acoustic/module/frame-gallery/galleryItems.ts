/*
 * Narrows a speaker's presets to one media kind, in their given order, and fills the gaps in them
 * so that a list can show, select, send and delete them.
 */
import type { Id } from "@api/operation";
import type { WallpaperPreset } from "@api/speakerModules";
import type { MediaKind } from "@/kit/media";
import { isBlank, keyText } from "@/utils/speakerValues";
import { uniqueId } from "@/utils/uniqueId";
import { mediaKindOf } from "../parts/frameMedia";

export interface GalleryItem {
  id: Id;
  /** Without one, the item can't be sent to the screen. */
  presetKey: string;
  url: string;
  poster: string;
  isCustom: boolean;
  /** Without one, the item can't be deleted. */
  resourceId?: Id;
}

/**
 * An item without an id goes by its key, so a blank id with the key 3 gives "3". With neither, it
 * gets a new id at each call, which doesn't survive a reload.
 */
export function galleryItems(presets: WallpaperPreset[], kind: MediaKind): GalleryItem[] {
  return presets
    .filter((preset) => mediaKindOf(preset) === kind)
    .map((preset) => ({
      id: isBlank(preset.id) ? keyText(preset.presetKey) || uniqueId() : preset.id,
      presetKey: keyText(preset.presetKey),
      url: preset.url || "",
      poster: preset.coverUrl || "",
      isCustom: Boolean(preset.custom || preset.isCustom || preset.source === "custom"),
      resourceId: preset.id ?? preset.resourceId,
    }));
}
