import type { Wallpaper } from "../types";

export const wallpapers: Wallpaper[] = [
  { key: "image-1", name: ["Far hills", "远山"], url: "/media/covers/940.jpg", mediaType: "image" },
  { key: "image-2", name: ["Still water", "静水"], url: "/media/covers/941.jpg", mediaType: "image" },
  { key: "image-3", name: ["Morning", "清晨"], url: "/media/covers/942.jpg", mediaType: "image" },
  { key: "image-4", name: ["Afterglow", "余晖"], url: "/media/covers/943.jpg", mediaType: "image" },
  { key: "image-5", name: ["Garden", "花园"], url: "/media/covers/944.jpg", mediaType: "image" },
  { key: "video-1", name: ["Evening Tide", "晚潮"], url: "/media/videos/tide.mp4", coverUrl: "/media/videos/tide.jpg", mediaType: "video" },
  {
    key: "video-2",
    name: ["Lanterns", "河灯"],
    url: "/media/videos/lanterns.mp4",
    coverUrl: "/media/videos/lanterns.jpg",
    mediaType: "video",
  },
  {
    key: "video-3",
    name: ["Rain", "雨窗"],
    url: "/media/videos/rain-window.mp4",
    coverUrl: "/media/videos/rain-window.jpg",
    mediaType: "video",
  },
];
