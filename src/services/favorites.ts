import { addFavorite, removeFavorite } from "@/request/library";
import { isCurrentUser, storage } from "@/storage";
import { globalStore } from "@/store/global";

/** Adds a song to the user's favourites or removes it, and shows it in the feed. */
export async function setFavorite(songId: number, isFavorite: boolean) {
  const userId = storage.get("user-id");
  await (isFavorite ? addFavorite : removeFavorite)({ songId });
  if (isCurrentUser(userId)) globalStore().markFavorite(songId, isFavorite);
}
