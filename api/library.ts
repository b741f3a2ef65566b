import { type Data, type Id, type Paging, type Rows, del, get, post } from "./operation";
import type { SongRow } from "./songs";

/** A user's favourite songs and play history. */
export const libraryApi = {
  checkFavorite: get("/system/favorites/check").takes<{ songId: Id }>().answers<Data<boolean>>(),
  addFavorite: post("/system/favorites").takes<{ songId: Id }>(),
  removeFavorite: del("/system/favorites").takes<{ songId: Id }>(),
  getFavorites: get("/system/favorites/user/list").takes<Paging>().answers<Rows<SongRow>>(),

  addPlayHistory: post("/api/history/add").takes<{ songId: Id }>("query"),
  getPlayHistory: get("/api/history/list").takes<Paging>().answers<Rows<SongRow>>(),
  deletePlayHistory: del("/api/history").takes<{ songId: Id }>(),
};
