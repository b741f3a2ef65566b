import type { SongRow } from "@api/songs";

/** A song as it is stored: without what is looked up or counted for each reply. */
export interface Song extends Omit<SongRow, "nickName" | "avatarUrl" | "styleLabel" | "favoriteCount" | "comments"> {
  /** Favourites and plays from before this server counted them. */
  earlierFavorites?: number;
  earlierPlays?: number;
}
