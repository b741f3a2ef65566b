/*
 * Maps the query of a song list page to a title, a function that fetches one page of rows and, for
 * some types, a menu and a deletion. `songListKind` holds the general rules; `libraryListKind`
 * treats playlists itself and hands a few types on to it. Nothing is fetched until the returned
 * functions are called. A query without the id or mode that its type needs gives a kind without
 * `request`.
 */
import type { Rows } from "@api/operation";
import type { PageState } from "@/composables/usePagedList";
import { readTier } from "@/utils/songTiers";
import type { Query } from "@/kit/url";
import { translate } from "@/locale";
import { getChartSongs } from "@/request/charts";
import { deletePlayHistory, getFavorites, getPlayHistory } from "@/request/library";
import { getPlaylistSongs, removeSongFromPlaylist } from "@/request/playlists";
import { getCreatedSongs, searchSongs } from "@/request/songs";
import { deleteCreatedSong } from "@/services/deletions";
import type { MusicInfo } from "@api/songs";

interface SongListKind {
  title: string;
  /** Fetches one page; without it nothing is loaded. Only the search reads `keyword`. */
  request?: (page: PageState, keyword: string) => Promise<Rows<MusicInfo>>;
  /** What the menu of a song may do here. */
  listType?: "create" | "collect" | "history" | "playlist";
  deletion?: (songId: number) => Promise<unknown>;
  needsUser?: boolean;
}

/**
 * Takes the id first and the page later, so that the result fits `request` and serves types that
 * differ in title or menu.
 */
const playlistSongs = (playlistId: string) => (page: PageState) => getPlaylistSongs({ ...page, playlistId });

/** Which songs the page "musicList" shows, by the type in its address. */
export function songListKind({ type, id, mode, title = "" }: Query): SongListKind {
  const unknown = { title: translate("music.recommendedPlaylists") };
  const tiers = ["1", "2", "3"];
  switch (type) {
    case "search":
      return { title: translate("other.searchSingle"), request: (page, keyword) => searchSongs({ ...page, keyword }) };
    // The mode goes to the server and also picks the tier to read: with "2" the second tier of the
    // reply becomes the rows. With an unknown mode the menu and the deletion stay, but there is no
    // `request`.
    case "create":
      return {
        title: translate("music.creativePlaylists"),
        request: mode && tiers.includes(mode) ? (page) => getCreatedSongs({ ...page, mode }).then(readTier(mode)) : undefined,
        listType: "create",
        deletion: deleteCreatedSong,
      };
    case "collect":
      return { title: translate("other.favoriteSongs"), request: (page) => getFavorites(page), listType: "collect" };
    case "history":
      return {
        title: translate("music.recentlyPlayed"),
        request: (page) => getPlayHistory(page),
        listType: "history",
        deletion: deletePlayHistory,
        needsUser: true,
      };
    case "rank":
      return id ? { title, request: (page) => getChartSongs({ ...page, ruleId: id }) } : unknown;
    case "recommend":
      return id ? { title, request: playlistSongs(id) } : unknown;
    case "selection":
    case "mood":
    case "more":
      return id ? { ...unknown, request: playlistSongs(id) } : unknown;
    default:
      return unknown;
  }
}

/** The same for the library's list page, which has the user's playlists and knows fewer types. */
export function libraryListKind(query: Query): SongListKind {
  // A rank without an id isn't handed on, as `songListKind` would give it the fallback title; here
  // it ends with an empty one.
  const { type = "", id, playlistId, title = "" } = query;
  if (["create", "collect", "history"].includes(type) || (type === "rank" && id)) return songListKind(query);
  if (type === "recommendedPlaylist" && playlistId) return { title, request: playlistSongs(playlistId) };
  if (type !== "playlist" || !playlistId) return { title: "" };
  return {
    title,
    request: playlistSongs(playlistId),
    listType: "playlist",
    // The playlist's id is kept from the query, so the caller passes just the song's id, as with
    // the other deletions.
    deletion: (songId) => removeSongFromPlaylist(playlistId, songId),
  };
}
