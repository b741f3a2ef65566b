/*
 * Turns two tables of tag values and Chinese labels into dictionary entries, and finds the name to
 * display for a single value. The tables hold Chinese labels only; English names come from
 * englishTagName in the shared API.
 */
import { type DictEntry, englishTagName } from "@api/songs";

/**
 * Object.entries keeps the order in which the words are written, so that order is also the order
 * of the resulting list.
 */
const entries = (words: Record<string, string>): DictEntry[] =>
  Object.entries(words).map(([dictValue, dictLabel]) => ({ dictLabel, dictValue }));

export const styles = entries({
  classical: "古典",
  pop: "流行",
  rock: "摇滚",
  electronic: "电子",
  r_b: "节奏布鲁斯",
  jazz: "爵士",
  "hip_hop/rap": "嘻哈说唱",
  ballad: "抒情",
  blues: "蓝调",
  film_soundtrack: "电影配乐",
  chinese_style: "中国风",
  dance: "舞曲",
  reggae: "雷鬼",
  k_pop: "韩流",
  j_pop: "日系流行",
  mandopop: "华语流行",
  instrumental: "纯音乐",
  acoustic: "原声",
  punk: "朋克",
  world_music: "世界音乐",
  indie: "独立音乐",
  guitar: "吉他",
  chinese_opera: "戏曲",
  metal: "金属",
  soundtrack: "原声带",
  electric_guitar: "电吉他",
  children: "儿歌",
});

export const moods = entries({
  joyful: "欢快",
  melancholic: "忧郁",
  relaxing: "放松",
  exciting: "激昂",
  focus_study: "专注学习",
  romantic: "浪漫",
  workout_fitness: "运动健身",
  party: "派对",
  driving_travel: "驾车旅行",
  sleep: "助眠",
  meditation: "冥想",
  nostalgic: "怀旧",
  coffee_time: "咖啡时光",
  rainy_walk: "雨中漫步",
  beach_vacation: "海边假日",
  winter_sunshine: "冬日暖阳",
  late_night_think: "深夜思绪",
  morning_awake: "清晨唤醒",
  celebration: "庆祝",
  healing: "治愈",
  fresh: "清新",
  lonely: "孤独",
  touching: "感动",
  peaceful: "宁静",
  missing: "思念",
});

/** The name of a style or mood as songs show it. */
export function tagName(value: string, locale: "en" | "zh-Hans"): string {
  // Styles are searched before moods, so a value in both tables would get its style label. "jazz"
  // gives "爵士", and a value in neither table comes back unchanged.
  if (locale !== "en") return [...styles, ...moods].find((entry) => entry.dictValue === value)?.dictLabel ?? value;
  return englishTagName(value);
}
