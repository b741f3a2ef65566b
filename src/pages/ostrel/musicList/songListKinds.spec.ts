/*
 * Checks the title and path that `songListKind` derives from a page's query, also where an id is
 * missing.
 */
import { expect, test } from "vitest";
import { translate } from "@/locale";
import { songListKind } from "./songListKinds";

const fallback = translate("music.recommendedPlaylists");

// The slashes in `7/../8` must come out as `%2F`, so that the id stays one segment and can't climb
// to another path.
test.each([
  [{ type: "search" }, translate("other.searchSingle"), "/system/song/getSearchSong"],
  [{ type: "create", mode: "2" }, translate("music.creativePlaylists"), "/system/song/getSongsGroupByType"],
  [{ type: "rank", id: "7/../8", title: "Top" }, "Top", "/api/charts/getChartsById/7%2F..%2F8"],
  [{ type: "rank", title: "Top" }, fallback, undefined],
  [{ type: "mood", id: "3", title: "Calm" }, fallback, "/playlist/detail/3"],
  [{}, fallback, undefined],
])("%j lists %s", (query: Record<string, string>, title, action) => {
  const kind = songListKind(query);
  expect([kind.title, kind.action]).toEqual([title, action]);
});
