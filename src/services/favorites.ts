import { addFavorite, removeFavorite } from "@/request/library";
import { globalStore } from "@/store/global";

/** Adds a song to the user's favourites or removes it, and shows it in the feed. */
export async function setFavorite(songId: number, isFavorite: boolean) {
  await (isFavorite ? addFavorite : removeFavorite)({ songId });
  globalStore().markFavorite(songId, isFavorite);
}
