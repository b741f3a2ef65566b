/*
 * Ranks the public songs into a handful of charts and serves them as summaries or page by page. A
 * chart is a row of data with a function that filters and orders the songs; `songsOf` runs it and
 * cuts the result, and both operations build on that. A summary therefore shows the beginning of
 * the same list that the full chart pages through.
 */
import { chartsApi } from "@api/charts";
import { implement } from "../core/implement";
import { type Call, type Wording, localized, refuse } from "../core/operation";
import { type Song, spreadRecordings, mostPlayed, newest, publicSongs, songPage, songRow, tagsOf } from "../songs/records";

interface Chart {
  ruleId: number;
  name: Wording;
  /** The subtitle. */
  about: Wording;
  /**
   * Gets all public songs and returns the chosen ones in chart order; the cut to length comes
   * later, so the order decides who gets in.
   */
  songs(all: Song[]): Song[];
}

/**
 * Builds a chart's `songs` function. One matching tag is enough: with "electronic" and "dance", a
 * song that has only "dance" is in.
 */
const tagged =
  (...tags: string[]) =>
  (all: Song[]) =>
    mostPlayed(all.filter((song) => tagsOf(song).some((tag) => tags.includes(tag))));
/**
 * The most songs a chart holds; shorter charts stay as they are.
 */
const longest = 50;

const charts: Chart[] = [
  { ruleId: 1, name: ["Most Played", "热歌榜"], about: ["What everybody listens to", "大家都在听"], songs: mostPlayed },
  {
    ruleId: 2,
    name: ["New Songs", "新歌榜"],
    about: ["Fresh from their makers", "刚刚诞生的声音"],
    // Sorted by age first, then rearranged by `spreadRecordings`, so the chart needn't be strictly
    // newest first.
    songs: (all) => spreadRecordings(newest(all)),
  },
  { ruleId: 3, name: ["Chinese Style", "国风榜"], about: ["Zither, bamboo, erhu", "古筝 · 竹笛 · 二胡"], songs: tagged("chinese_style") },
  { ruleId: 4, name: ["Electronic", "电子榜"], about: ["Pulses and night drives", "律动与夜行"], songs: tagged("electronic", "dance") },
  { ruleId: 5, name: ["Without Words", "纯音乐榜"], about: ["Only the instruments", "只留下乐器"], songs: tagged("instrumental") },
];

const songsOf = (chart: Chart) => chart.songs(publicSongs()).slice(0, longest);

/**
 * Carries the first ten songs only. The subtitle travels in the field `requiredTags`.
 */
const summary = (chart: Chart, call: Call) => ({
  ruleId: chart.ruleId,
  chartName: localized(...chart.name, call),
  requiredTags: localized(...chart.about, call),
  songs: songsOf(chart)
    .slice(0, 10)
    .map((song) => songRow(song, call)),
});

/** The charts, computed on every request. */
export const chartOperations = implement(chartsApi, {
  getSongRank: (call) => ({ data: charts.map((chart) => summary(chart, call)) }),
  getChartSongs: (call) => {
    // The parameter is text, so "3" becomes 3. Text that is no number becomes NaN, which equals no
    // id, and ends in the refusal.
    const chart = charts.find(({ ruleId }) => ruleId === Number(call.params.ruleId));
    return chart ? songPage(songsOf(chart), call) : refuse("There is no such chart", "没有这个榜单", call);
  },
});
