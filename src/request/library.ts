import { libraryApi } from "@api/library";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";

const calls = callsOf(libraryApi);

export const { checkFavorite, addFavorite, removeFavorite, getFavorites, getPlayHistory, deletePlayHistory } = calls;
export const addPlayHistory = (songId: Id) => calls.addPlayHistory({ songId });
