/*
 * Sends the search calls, and wraps a bare search text into the input for saving.
 */
import { searchApi } from "@api/search";
import { callsOf } from "./calls";

const calls = callsOf(searchApi);

export const { getSearchHistory, clearSearchHistory, getTrendingSearches } = calls;
export const saveSearchHistory = (query: string) => calls.saveSearchHistory({ query });
