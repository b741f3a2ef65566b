/*
 * Makes request functions for the song ranking and chart songs.
 */
import { chartsApi } from "@api/charts";
import { callsOf } from "./calls";

export const { getSongRank, getChartSongs } = callsOf(chartsApi);
