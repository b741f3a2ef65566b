/*
 * Six more songs, each naming its own recording, which songsInTurn puts after the last round of
 * the English and Chinese songs.
 */
import type { CatalogueSong } from "./types";

/**
 * Shared by all the entries below, so a change here retags each of them.
 */
const styles = "children,instrumental";

/** More for the youth home, on the recordings without words. */
export const lullabies: (CatalogueSong & { recording: string })[] = [
  { title: "Paper Boat Parade", by: "Ada Quill", styles, moods: "joyful,fresh", recording: "window-study" },
  { title: "数星星", by: "鹿鸣", styles, moods: "sleep,peaceful", recording: "still-water" },
  { title: "蜗牛去旅行", by: "一苇", styles, moods: "relaxing,fresh", recording: "window-study" },
  { title: "The Sleepy Lighthouse", by: "Theo Marsh", styles, moods: "sleep,healing", recording: "still-water" },
  { title: "Mittens in the Snow", by: "Saoirse Lynn", styles, moods: "joyful,peaceful", recording: "window-study" },
  { title: "云朵摇篮", by: "小满", styles, moods: "sleep,relaxing", recording: "still-water" },
];
