/*
 * Supplies the fixed list of pictures that a speaker offers behind its lyrics, each stored under
 * its `key`.
 */
import type { Preset } from "../types";

/**
 * The first entry is special: `factoryState` gives its key to each new speaker, so reordering
 * changes what new speakers start with.
 */
export const lyricBackgrounds: Preset[] = [
  { key: "1", name: ["Dusk", "暮色"], url: "/media/speaker/themes/dusk.png" },
  { key: "2", name: ["Aurora", "极光"], url: "/media/speaker/themes/aurora.png" },
  { key: "3", name: ["Moon phases", "月相"], url: "/media/speaker/themes/moons.png" },
  { key: "4", name: ["Sail", "远帆"], url: "/media/speaker/themes/sail.png" },
  { key: "5", name: ["Ribbons", "流彩"], url: "/media/speaker/themes/ribbons.png" },
  { key: "6", name: ["Hollow", "幽谷"], url: "/media/speaker/themes/hollow.png" },
  { key: "7", name: ["Still lake", "静湖"], url: "/media/speaker/themes/lake.png" },
  { key: "8", name: ["Islands", "云屿"], url: "/media/speaker/themes/islands.png" },
  { key: "9", name: ["Clouds", "云海"], url: "/media/speaker/themes/clouds.png" },
];
