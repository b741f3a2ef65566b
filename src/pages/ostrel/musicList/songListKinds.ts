/*
 * Turns the query of a song list page into a description of what to show: a title, a path and, for
 * some types, extra query values, a reader for the reply, a menu and a deletion. Nothing is sent
 * here; a deletion makes its request when it is called.
 */
import { type PagedRows, readTier } from "@/composables/usePagedList";
import { type Query, escapeValue } from "@/kit/url";
import { translate } from "@/locale";
import type { ApiReply } from "@/request";
import { deleteCreatedSongs, deletePlayHistory } from "@/request/operations";
import type { MusicInfo } from "@/store/music";

interface SongListKind {
  title: string;
  /** The path of the list; without it nothing is loaded. */
  action?: string;
  query?: Record<string, string>;
  read?: (reply: ApiReply) => PagedRows<MusicInfo>;
  /** What the menu of a song may do here. */
  listType?: "create" | "collect" | "history";
  deletion?: (songId: number) => Promise<unknown>;
  needsUser?: boolean;
}

/** Which songs the page shows, by the type in its address. */
export function songListKind({ type, id, mode, title = "" }: Query): SongListKind {
  const unknown = { title: translate("music.recommendedPlaylists") };
  const tiers = ["1", "2", "3"];
  switch (type) {
    case "search":
      return { title: translate("other.searchSingle"), action: "/system/song/getSearchSong" };
    case "create":
      // A mode other than "1", "2" or "3" leaves `action` undefined, so nothing is loaded, while
      // the title, menu and deletion stay.
      return {
        title: translate("music.creativePlaylists"),
        action: tiers.includes(mode ?? "") ? "/system/song/getSongsGroupByType" : undefined,
        query: { mode: mode ?? "" },
        read: readTier(mode ?? "1"),
        listType: "create",
        deletion: (songId) => deleteCreatedSongs([songId]),
      };
    case "collect":
      return { title: translate("other.favoriteSongs"), action: "/system/favorites/user/list", listType: "collect" };
    case "history":
      return {
        title: translate("music.recentlyPlayed"),
        action: "/api/history/list",
        listType: "history",
        deletion: (songId) => deletePlayHistory({ songId }),
        needsUser: true,
      };
    case "recommend":
    case "rank":
      // Without an id there is no path to build, and the title from the query is dropped too.
      return id ? { title, action: `${type === "rank" ? "/api/charts/getChartsById" : "/playlist/detail"}/${escapeValue(id)}` } : unknown;
    case "selection":
    case "mood":
    case "more":
      // The title in the query is ignored for these types. A missing or empty id passes through
      // `&&` and leaves `action` falsy.
      return { ...unknown, action: id && `/playlist/detail/${escapeValue(id)}` };
    default:
      return unknown;
  }
}
