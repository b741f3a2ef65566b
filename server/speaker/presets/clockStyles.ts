/*
 * Lists the clock faces on offer, each with a key, an English and a Chinese name and a picture.
 */
import type { Preset } from "../types";

/**
 * Speakers store the key as clockKey, so a changed key leaves them pointing at nothing.
 */
export const clockStyles: Preset[] = [
  { key: "1", name: ["Classic", "经典"], url: "/media/speaker/themes/classic.png" },
  { key: "2", name: ["Moonlight", "月光"], url: "/media/speaker/themes/moonlight.png" },
  { key: "3", name: ["Sunrise", "日出"], url: "/media/speaker/themes/sunrise.png" },
  { key: "4", name: ["Flip", "翻页"], url: "/media/speaker/themes/flip.png" },
  { key: "5", name: ["Orbit", "星轨"], url: "/media/speaker/themes/orbit.png" },
  { key: "6", name: ["Ripple", "涟漪"], url: "/media/speaker/themes/ripple.png" },
  { key: "7", name: ["Daydream", "云端"], url: "/media/speaker/themes/daydream.png" },
];
