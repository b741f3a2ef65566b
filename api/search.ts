import { type Data, del, get, post } from "./operation";

export interface SearchTerm {
  query: string;
}

export const searchApi = {
  getSearchHistory: get("/search/history", "reads").answers<Data<SearchTerm[]>>(),
  saveSearchHistory: post("/search/history", "repeatable").takes<SearchTerm>(),
  clearSearchHistory: del("/search/history/clear", "repeatable"),
  getTrendingSearches: get("/search/hot", "reads").takes<{ random: boolean }>().answers<Data<SearchTerm[]>>(),
};
