/*
 * Builds the official photo frame items from a local table of pictures and the shared list of
 * videos. Pictures come first.
 */
import { videos } from "../../media/videos";
import type { Wallpaper } from "../types";

/** The number in a picture's path picks its scene and colours. */
const pictures: [scene: number, english: string, chinese: string][] = [
  [14, "Pink Sail", "粉帆"],
  [24, "Misty Islands", "雾岛"],
  [7, "Lilac Leaves", "紫叶"],
  [23, "The Whale", "深海鲸"],
  [21, "Sunrise Waves", "朝日海波"],
  [29, "Northern Lights", "极光"],
  [1, "Still Life", "静物"],
  [13, "Ribbons", "流彩"],
];

export const wallpapers: Wallpaper[] = [
  ...pictures.map(([scene, ...name], index): Wallpaper => {
    // The key follows the row, not the scene: the first row gives `image-1` with
    // `/media/wallpapers/14.jpg`. A row inserted higher up shifts later keys, which carousels
    // store.
    return { key: `image-${index + 1}`, name, url: `/media/wallpapers/${scene}.jpg`, mediaType: "image" };
  }),
  ...videos.map(({ slug, file, titleEn, titleZh }, index): Wallpaper => {
    const [url, coverUrl] = [`/media/videos/${file}`, `/media/videos/${slug}.jpg`];
    return { key: `video-${index + 1}`, name: [titleEn, titleZh], url, coverUrl, mediaType: "video" };
  }),
];
