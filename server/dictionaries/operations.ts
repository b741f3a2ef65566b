import type { Operations } from "../core/operation";
import { moods, styles } from "./seed";

/** The words that songs are tagged with. */
export const dictionaryOperations: Operations = {
  "GET /system/dict/data/type/song_style": () => ({ data: styles }),
  "GET /system/dict/data/type/music_mood_type": () => ({ data: moods }),
};
