import { isEqual } from "es-toolkit";
import { ref } from "vue";
import type { CloudMusicItem } from "@api/cloudDrive";
import type { Paging, Rows } from "@api/operation";
import { usePagedList } from "@/composables/usePagedList";
import { getCloudMusicList, getCloudSpaceInfo, searchCloudMusic } from "@/request/cloudDrive";
import { cloudItemKey, normalizeCloudListResponse } from "@/services/cloudDrive";
import { deleteCloudFiles } from "@/services/deletions";
import { storage } from "@/storage";

const currentUser = () => ({ userId: storage.get("user-id") || undefined });

async function listPage(paging: Paging): Promise<Rows<CloudMusicItem>> {
  const { list, total } = normalizeCloudListResponse(await getCloudMusicList({ ...paging, ...currentUser() }));
  return { rows: list, total };
}

async function searchPage(paging: Paging, keyword: string): Promise<Rows<CloudMusicItem>> {
  const found = (await searchCloudMusic({ ...paging, keyword })).data?.cloudMusics;
  return { rows: found?.rows ?? [], total: found?.total ?? 0 };
}

/** The drive's files, or those that a search has found, and its space. */
export function useCloudDrive() {
  /** The submitted search word; empty outside search mode. */
  const searchWord = ref("");
  /** The list is being reloaded; a search leaves the rows on screen instead. */
  const loading = ref(true);
  /** In bytes. */
  const space = ref({ usedSize: 0, maxSize: 0 });

  const list = usePagedList<CloudMusicItem>({
    async request({ pageNum, pageSize }) {
      const paging = { pageNum, pageSize };
      const { rows, total } = await (searchWord.value ? searchPage(paging, searchWord.value) : listPage(paging));
      // Without a total from the server, the rows up to here count.
      return { rows, total: rows.length > 0 ? Math.max(total, (pageNum - 1) * pageSize + rows.length) : total };
    },
    pageSize: 20,
    keyOf: cloudItemKey,
    endRule: "rows",
    afterFailure: () => (loading.value || searchWord.value ? "failed" : "loadmore"),
  });
  const { rows, total, page } = list;

  async function loadCloudSpaceInfo() {
    const data = (await getCloudSpaceInfo(currentUser()).catch(() => undefined))?.data;
    if (data) space.value = { usedSize: Number(data.totalSize) || 0, maxSize: Number(data.maxSize) || 0 };
  }

  async function loadFirstPage() {
    await list.reload();
    // A later reload may still be running.
    if (page.more !== "loading") loading.value = false;
  }

  async function initData() {
    loading.value = true;
    void loadCloudSpaceInfo();
    await loadFirstPage();
  }

  /** For a return to the page. An unchanged list stays as it is, and keeps its scroll position and selection. */
  async function refresh() {
    if (!list.hasAnswered.value) return initData();
    void loadCloudSpaceInfo();
    const first = await listPage({ pageNum: 1, pageSize: page.pageSize }).catch(() => undefined);
    if (!first || searchWord.value) return;
    const isUnchanged = first.total === total.value && isEqual(first.rows, rows.value.slice(0, first.rows.length));
    if (!isUnchanged) await loadFirstPage();
  }

  /** A blank keyword leaves search mode. */
  function search(keyword: string) {
    searchWord.value = keyword.trim();
    return searchWord.value ? loadFirstPage() : initData();
  }

  /** Deletes files with one request. Returns whether they are gone. */
  async function deleteFiles(files: CloudMusicItem[]): Promise<boolean> {
    const keys = files.map(cloudItemKey);
    try {
      await deleteCloudFiles(keys);
    } catch {
      // The request layer has shown the error.
      return false;
    }
    const countBefore = rows.value.length;
    for (const key of keys) list.removeRow(key);
    // A second tap on a slow line may have deleted some of them already.
    total.value = Math.max(total.value - (countBefore - rows.value.length), 0);
    void (rows.value.length === 0 && total.value > 0 ? initData() : loadCloudSpaceInfo());
    return true;
  }

  return {
    rows,
    total,
    page,
    status: list.status,
    getList: list.getList,
    loading,
    searchWord,
    space,
    initData,
    refresh,
    search,
    deleteFiles,
  };
}
