/*
 * Declares two reads that work in sequence: the summaries give each chart's `ruleId`, which then
 * fills the path that pages through that chart's songs.
 */
import { type Data, type Paging, type Rows, get } from "./operation";
import type { SongRow } from "./songs";

export interface ChartSummary {
  ruleId: number;
  chartName: string;
  /** The subtitle. */
  requiredTags: string;
  /** The first ten, in chart order. */
  songs: SongRow[];
}

export const chartsApi = {
  getSongRank: get("/api/charts/rank", "reads").answers<Data<ChartSummary[]>>(),
  getChartSongs: get("/api/charts/getChartsById/:ruleId", "reads").takes<Paging>().answers<Rows<SongRow>>(),
};
