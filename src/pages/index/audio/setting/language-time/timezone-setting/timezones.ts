/*
 * Holds a fixed table of time zones, each with an English and a Chinese label, and searches it by
 * label. The label is picked by locale before the filter runs, so only the text that the user sees
 * is searched, never the zone identifier: "tokyo" finds Asia/Tokyo in "en" but nothing in
 * "zh-Hans". Every locale other than "en" gets the Chinese labels.
 */
import type { Locale } from "@/locale";

/**
 * Results keep the order of these rows. The first column is an IANA identifier and is returned
 * unchanged as `value`. An empty search text matches every row.
 */
const timezones: [value: string, english: string, chinese: string][] = [
  ["Asia/Shanghai", "China Standard Time (Beijing/Shanghai)", "中国标准时间 (北京/上海)"],
  ["Asia/Urumqi", "Xinjiang Time, China (Urumqi)", "中国新疆时间 (乌鲁木齐)"],
  ["Asia/Hong_Kong", "Hong Kong Time", "中国香港时间"],
  ["Asia/Taipei", "Taipei Time", "中国台湾时间"],
  ["Asia/Macau", "Macau Time", "中国澳门时间"],
  ["Asia/Tokyo", "Japan Time (Tokyo)", "日本时间 (东京)"],
  ["Asia/Seoul", "Korea Time (Seoul)", "韩国时间 (首尔)"],
  ["Asia/Singapore", "Singapore Time", "新加坡时间"],
  ["Asia/Bangkok", "Thailand Time (Bangkok)", "泰国时间 (曼谷)"],
  ["Asia/Dubai", "UAE Time (Dubai)", "阿联酋时间 (迪拜)"],
  ["America/New_York", "US Eastern Time (New York)", "美国东部时间 (纽约)"],
  ["America/Los_Angeles", "US Pacific Time (Los Angeles)", "美国太平洋时间 (洛杉矶)"],
  ["America/Chicago", "US Central Time (Chicago)", "美国中部时间 (芝加哥)"],
  ["America/Toronto", "Canada Time (Toronto)", "加拿大时间 (多伦多)"],
  ["America/Sao_Paulo", "Brazil Time (Sao Paulo)", "巴西时间 (圣保罗)"],
  ["Europe/London", "UK Time (London)", "英国时间 (伦敦)"],
  ["Europe/Paris", "France Time (Paris)", "法国时间 (巴黎)"],
  ["Europe/Berlin", "Germany Time (Berlin)", "德国时间 (柏林)"],
  ["Europe/Moscow", "Russia Time (Moscow)", "俄罗斯时间 (莫斯科)"],
  ["Australia/Sydney", "Australia Time (Sydney)", "澳大利亚时间 (悉尼)"],
  ["Pacific/Auckland", "New Zealand Time (Auckland)", "新西兰时间 (奥克兰)"],
  ["Africa/Cairo", "Egypt Time (Cairo)", "埃及时间 (开罗)"],
  ["Africa/Johannesburg", "South Africa Time (Johannesburg)", "南非时间 (约翰内斯堡)"],
];

/** The time zones whose label contains the text, in any letter case. */
export const findTimezones = (text: string, locale: Locale) =>
  timezones
    .map(([value, english, chinese]) => ({ value, label: locale === "en" ? english : chinese }))
    .filter(({ label }) => label.toLowerCase().includes(text.toLowerCase()));
