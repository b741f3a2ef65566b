/*
 * Tells pictures from videos, for a whole page by its query and for a single preset by its own
 * data.
 */
import type { WallpaperPreset } from "@api/speakerModules";
import type { MediaKind } from "@/kit/media";
import { usePage } from "@/kit/usePage";

/** The frame's pages serve pictures or videos, as their query says. */
export function useContentType() {
  const isVideo = usePage<"pages/acoustic/module/frame-gallery">().query.type === "video";
  return isVideo ? ({ contentType: "video", kind: "video" } as const) : ({ contentType: "wallpaper", kind: "image" } as const);
}

export const emptyTexts = { image: "other.noWallpaperYet", video: "other.noVideoYet" } as const;

/**
 * A media type decides alone. Without one the url's extension does, so "a.MP4?x=1" is a video, and
 * anything else is an image.
 */
export function mediaKindOf({ mediaType, url }: WallpaperPreset): MediaKind {
  const isVideo = mediaType ? String(mediaType).toLowerCase() === "video" : /\.(mp4|webm|mov)(\?|$)/i.test(url ?? "");
  return isVideo ? "video" : "image";
}
