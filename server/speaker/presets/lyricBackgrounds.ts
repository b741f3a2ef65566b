import type { Preset } from "../types";

export const lyricBackgrounds: Preset[] = [
  { key: "1", name: ["Dusk", "暮色"], url: "/media/covers/920.jpg" },
  { key: "2", name: ["Tide", "潮汐"], url: "/media/covers/921.jpg" },
  { key: "3", name: ["Mist", "薄雾"], url: "/media/covers/922.jpg" },
  { key: "4", name: ["Starlight", "星光"], url: "/media/covers/923.jpg" },
  { key: "5", name: ["Paper", "纸笺"], url: "/media/covers/924.jpg" },
];
