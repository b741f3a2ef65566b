import { usePagedList } from "@/composables/usePagedList";
import { readTier } from "@/utils/songTiers";
import { getCreatedSongs } from "@/request/songs";
import { type MusicInfo, tiers } from "@api/songs";

const pageSize = 20;

/** One list for each tier. Every reply holds a page of all three, so the first pages share one request. */
export function useCreatedSongs() {
  let shared: ReturnType<typeof getCreatedSongs> | undefined;

  const lists = tiers.map((_, index) =>
    usePagedList<MusicInfo>({
      request: ({ pageNum }) => (shared ?? getCreatedSongs({ pageNum, pageSize })).then(readTier(index + 1)),
      pageSize,
      keyOf: ({ songId }) => songId,
    }),
  );

  function initData() {
    shared = getCreatedSongs({ pageNum: 1, pageSize });
    for (const list of lists) void list.reload();
    shared = undefined;
  }

  function removeSong(songId: number) {
    for (const list of lists) list.removeRow(songId);
  }

  return { lists, initData, removeSong };
}
