/*
 * Binds the library calls and gives the two deletions a `findOut`, which settles by a fresh read
 * whether a deletion with a lost answer was done.
 */
import { libraryApi } from "@api/library";
import type { Id } from "@api/operation";
import { callsOf, look } from "./calls";
import { isGone } from "./isGone";

const calls = callsOf(libraryApi);

export const { checkFavorite, addFavorite, getFavorites, getPlayHistory } = calls;
export const addPlayHistory = (songId: Id) => calls.addPlayHistory({ songId });

/**
 * An empty `data` from `checkFavorite` counts as proof that the favourite is gone.
 */
export const removeFavorite = ({ songId }: { songId: Id }) =>
  calls.removeFavorite({ songId }, { findOut: async () => !(await checkFavorite({ songId }, look)).data });
export const deletePlayHistory = (songId: number) =>
  calls.deletePlayHistory({ songId }, { findOut: isGone(getPlayHistory, (song) => song.songId === songId) });
