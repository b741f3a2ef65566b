/*
 * Supplies the fixed list of noises that a speaker can play. A speaker stores only the `key` of
 * its noise.
 */
import type { WhiteNoise } from "../types";

/**
 * One pair for several entries, so a change to it shows on each noise that uses it.
 */
const lin: WhiteNoise["artist"] = ["Lin Yu", "林雨"];
const moss: WhiteNoise["artist"] = ["Moss", "青苔"];

/**
 * `factoryState` takes the first key as the default, and the speaker tests take the second as a
 * choice that differs from it.
 */
export const whiteNoises: WhiteNoise[] = [
  { key: "1", name: ["Rain", "雨声"], url: "/media/speaker/themes/rain.png", artist: lin },
  { key: "2", name: ["Waves", "海浪"], url: "/media/speaker/themes/waves.png", artist: moss },
  { key: "3", name: ["Forest", "森林"], url: "/media/speaker/themes/forest.png", artist: lin },
  { key: "4", name: ["Campfire", "篝火"], url: "/media/speaker/themes/campfire.png", artist: moss, badge: "NEW" },
  { key: "5", name: ["Lily pond", "荷塘"], url: "/media/speaker/themes/pond.png", artist: lin },
  { key: "6", name: ["Desert wind", "大漠风声"], url: "/media/speaker/themes/wind.png", artist: moss },
  { key: "7", name: ["Whale song", "鲸歌"], url: "/media/speaker/themes/whale.png", artist: moss, badge: "PLUS" },
  { key: "8", name: ["Fields", "田野"], url: "/media/speaker/themes/meadow.png", artist: lin },
  { key: "9", name: ["Summer night", "夏夜"], url: "/media/speaker/themes/town.png", artist: lin, badge: "NEW" },
];
