import { type Data, del, get, post } from "./operation";

export interface SearchTerm {
  query: string;
}

export const searchApi = {
  getSearchHistory: get("/search/history").answers<Data<SearchTerm[]>>(),
  saveSearchHistory: post("/search/history").takes<SearchTerm>(),
  clearSearchHistory: del("/search/history/clear"),
  getTrendingSearches: get("/search/hot").takes<{ random: boolean }>().answers<Data<SearchTerm[]>>(),
};
