import type { Preset } from "../types";

export const clockStyles: Preset[] = [
  { key: "1", name: ["Classic", "经典"], url: "/media/covers/930.jpg" },
  { key: "2", name: ["Minimal", "极简"], url: "/media/covers/931.jpg" },
  { key: "3", name: ["Digital", "数字"], url: "/media/covers/932.jpg" },
  { key: "4", name: ["Moon", "月相"], url: "/media/covers/933.jpg" },
];
