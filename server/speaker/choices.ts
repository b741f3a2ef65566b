/** What the speaker's firmware offers. */
import type { Choice } from "./types";

/**
 * The first item of a row becomes the key and the other two the name. Their order matters: name is
 * spread into localized() as English, then Chinese, and the panel shows name[0].
 */
const choices = (...rows: [key: string, english: string, chinese: string][]): Choice[] => rows.map(([key, ...name]) => ({ key, name }));

export const soundEffects = choices(
  ["1", "Pop", "流行"],
  ["2", "Classical", "古典"],
  ["3", "Heavy metal", "重金属"],
  ["4", "Deep bass", "重低音"],
  ["5", "Modern", "现代"],
  ["6", "Jazz", "爵士"],
);

/**
 * The keys must stay numeric text, since the font library turns them into number ids.
 */
export const fonts = choices(["1", "Sans", "黑体"], ["2", "Serif", "宋体"], ["3", "Script", "楷体"], ["4", "Typewriter", "等宽"]);

export const animations = choices(["fade", "Fade in/out", "淡入淡出"], ["slide", "Slide", "平移"], ["zoom", "Zoom", "缩放"]);

/**
 * Both names are the same because each language is written in its own words, whatever the reader's
 * locale.
 */
export const languages = choices(
  ["zh-Hans", "简体中文", "简体中文"],
  ["zh-Hant", "繁體中文", "繁體中文"],
  ["en", "English", "English"],
  ["ja", "日本語", "日本語"],
  ["de", "Deutsch", "Deutsch"],
);

export const timezones = choices(
  ["Asia/Shanghai", "Beijing Time (UTC+8)", "北京时间 (UTC+8)"],
  ["Asia/Tokyo", "Tokyo (UTC+9)", "东京 (UTC+9)"],
  ["Australia/Sydney", "Sydney (UTC+10)", "悉尼 (UTC+10)"],
  ["Europe/London", "London (UTC+0)", "伦敦 (UTC+0)"],
  ["Europe/Berlin", "Berlin (UTC+1)", "柏林 (UTC+1)"],
  ["America/New_York", "New York (UTC-5)", "纽约 (UTC-5)"],
  ["America/Los_Angeles", "Los Angeles (UTC-8)", "洛杉矶 (UTC-8)"],
);

/**
 * The key is compared as text, so the number 3 finds "3". The result keeps the list's own type, so
 * searching presets also gives their url.
 */
export const findChoice = <Offered extends Choice>(offered: Offered[], key: unknown) =>
  offered.find((choice) => choice.key === String(key));
