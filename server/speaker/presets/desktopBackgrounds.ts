/*
 * Lists the desktop backgrounds on offer, with their names and pictures.
 */
import type { Preset } from "../types";

/**
 * The library sends each url as both thumbnail and original and leaves out the key, as the lyric
 * command takes a desktop picture by its address.
 */
export const desktopBackgrounds: Preset[] = [
  { key: "1", name: ["Morning fields", "晨野"], url: "/media/speaker/themes/meadow.png" },
  { key: "2", name: ["Dunes", "沙丘"], url: "/media/speaker/themes/wind.png" },
  { key: "3", name: ["Bright forest", "林间"], url: "/media/speaker/themes/forest.png" },
  { key: "4", name: ["Night town", "夜城"], url: "/media/speaker/themes/town.png" },
  { key: "5", name: ["Tide", "潮汐"], url: "/media/speaker/themes/waves.png" },
  { key: "6", name: ["Lily pond", "荷塘"], url: "/media/speaker/themes/pond.png" },
  { key: "7", name: ["Deep sea", "深海"], url: "/media/speaker/themes/whale.png" },
  { key: "8", name: ["Clouds", "云海"], url: "/media/speaker/themes/clouds.png" },
];
