/*
 * Serves constant demo content through a Pinia store: one speaker, its settings and two lists of
 * sounds with their pictures, with no actions to change them. The title, `mac` and asset folder
 * are read from the settings once, when the module loads.
 */
import { defineStore } from "pinia";
import { settings } from "@/settings";

const { title, mac, folder } = settings.sampleSpeaker;
const asset = (file: string) => `${settings.assetBaseUrl}/${folder}/${file}`;

/** Fixed data for screens that show a speaker before a real one is bound. */
export const deviceStore = defineStore("device", {
  // Index 0 gives id 1 and `background-1.png`, so reordering the labels also gives them other
  // pictures and sounds.
  state: () => ({
    deviceList: [{ name: title, status: 1, position: "客厅", image: "/static/new-ui/163.png" }],
    bluetoothList: [],
    deviceInfo: {
      id: 1,
      name: title,
      mac,
      status: 1,
      image: asset("speaker.png"),
      backgroundValue: 1,
      backgroundSwitch: 1,
      gameMode: 0,
      levelSwitch: 1,
      level: 1,
      noiseValue: 1,
      noiseSwitch: 1,
      position: "书房",
    },
    backgroundList: ["自由冥想", "聆听自然", "平静境地"].map((label, index) => ({
      id: index + 1,
      label,
      image: asset(`background-${index + 1}.png`),
    })),
    whiteNoiseList: ["清风徐来", "雨落森林", "黑夜闪电"].map((label, index) => ({
      id: index + 1,
      label,
      image: asset(`noise-${index + 1}.png`),
      fileUrl: asset(`noise-${index + 1}.mp4`),
    })),
  }),
});
