import type { Operations } from "../operation";
import { moods, styles } from "../seed/dictionaries";

/** The words that songs are tagged with. */
export const dictionaryOperations: Operations = {
  "GET /system/dict/data/type/song_style": () => ({ data: styles }),
  "GET /system/dict/data/type/music_mood_type": () => ({ data: moods }),
};
