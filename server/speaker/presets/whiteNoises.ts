import type { WhiteNoise } from "../types";

export const whiteNoises: WhiteNoise[] = [
  { key: "1", name: ["Rain", "雨声"], url: "/media/covers/910.jpg" },
  { key: "2", name: ["Waves", "海浪"], url: "/media/covers/911.jpg" },
  { key: "3", name: ["Forest", "森林"], url: "/media/covers/912.jpg" },
  { key: "4", name: ["Campfire", "篝火"], url: "/media/covers/913.jpg" },
  { key: "5", name: ["Brook", "溪流"], url: "/media/covers/914.jpg" },
  { key: "6", name: ["Summer night", "夏夜"], url: "/media/covers/915.jpg" },
];
