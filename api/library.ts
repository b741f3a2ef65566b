import { type Data, type Id, type Paging, type Rows, del, get, post } from "./operation";
import type { SongRow } from "./songs";

/** A user's favourite songs and play history. */
export const libraryApi = {
  checkFavorite: get("/system/favorites/check", "reads").takes<{ songId: Id }>().answers<Data<boolean>>(),
  addFavorite: post("/system/favorites", "repeatable").takes<{ songId: Id }>(),
  removeFavorite: del("/system/favorites", "remembered").takes<{ songId: Id }>(),
  getFavorites: get("/system/favorites/user/list", "reads").takes<Paging>().answers<Rows<SongRow>>(),

  addPlayHistory: post("/api/history/add", "repeatable").takes<{ songId: Id }>("query"),
  getPlayHistory: get("/api/history/list", "reads").takes<Paging>().answers<Rows<SongRow>>(),
  deletePlayHistory: del("/api/history", "remembered").takes<{ songId: Id }>(),
};
