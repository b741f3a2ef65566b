/*
 * Calls the functions that `songListKind` and `libraryListKind` return and compares the addresses
 * that reach a mocked `apiRequest`. The request functions in between aren't mocked, so their paths
 * are checked as well.
 */
import { expect, test, vi } from "vitest";
import { translate } from "@/locale";
import { apiRequest } from "@/request";
import { libraryListKind, songListKind } from "./songListKinds";

vi.mock("@/request");

const fallback = translate("music.recommendedPlaylists");

test.each([
  [{ type: "search" }, translate("other.searchSingle"), "/system/song/getSearchSong"],
  [{ type: "create", mode: "2" }, translate("music.creativePlaylists"), "/system/song/getSongsGroupByType"],
  [{ type: "rank", id: "7/../8", title: "Top" }, "Top", "/api/charts/getChartsById/7%2F..%2F8"],
  [{ type: "rank", title: "Top" }, fallback, undefined],
  [{ type: "mood", id: "3", title: "Calm" }, fallback, "/playlist/detail/3"],
  [{}, fallback, undefined],
])("%j lists %s", async (query: Record<string, string>, title, path) => {
  // Without the reset, a kind that has no `request` would be compared with the call of the case
  // before; `lastCall` is undefined while no call is recorded.
  vi.mocked(apiRequest)
    .mockReset()
    .mockResolvedValue({ data: {} } as never);
  const kind = songListKind(query);
  await kind.request?.({ pageNum: 1, pageSize: 10, more: "loading" }, "");
  expect([kind.title, vi.mocked(apiRequest).mock.lastCall?.[0].url]).toEqual([title, path]);
});

// Both playlist types read the same path, but a recommended one must offer no deletion. Search
// belongs to the other page, so here it yields nothing to call.
test.each([
  [{ type: "collect" }, ["get /system/favorites/user/list"]],
  [{ type: "history" }, ["get /api/history/list", "delete /api/history"]],
  [{ type: "playlist", playlistId: "3" }, ["get /playlist/detail/3", "delete /playlist/removeSong"]],
  [{ type: "recommendedPlaylist", playlistId: "3" }, ["get /playlist/detail/3"]],
  [{ type: "rank", id: "7" }, ["get /api/charts/getChartsById/7"]],
  [{ type: "playlist" }, []],
  [{ type: "search" }, []],
])("the library's %j lists and deletes with %j", async (query: Record<string, string>, calls) => {
  vi.mocked(apiRequest).mockReset();
  const kind = libraryListKind(query);
  await kind.request?.({ pageNum: 1, pageSize: 20, more: "loading" }, "");
  await kind.deletion?.(5);
  // A call without a method counts as `get`, which lets the listing and the deletion be compared
  // in one array, in the order they were made.
  expect(vi.mocked(apiRequest).mock.calls.map(([{ method = "get", url }]) => `${method} ${url}`)).toEqual(calls);
});
