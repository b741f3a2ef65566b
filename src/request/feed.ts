/*
 * Fetches scene tags and playlists and updates the preference; playlists get 20 seconds instead of
 * the default 10.
 */
import { feedApi } from "@api/feed";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";

const calls = callsOf(feedApi);

export const { getSceneTags, updatePreference } = calls;
export const getPlaylistsByTag = (tagId: Id = "", pageNum = 1, pageSize = 10) =>
  calls.getPlaylistsByTag({ tagId, pageNum, pageSize }, { timeout: 20_000 });
