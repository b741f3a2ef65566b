/*
 * Builds the lists of a user's drafts, own videos and collected videos in one common shape,
 * `MvList`, so that the same view can show each. Drafts and collected videos come whole and go
 * through `useWholeList`; own videos come page by page. Removing an item asks the server first and
 * then takes it out locally, without loading again. Drafts are also polled until the newest has a
 * picture.
 */
import { type Ref, computed, reactive } from "vue";
import type { MvDraft } from "@api/mvDrafts";
import type { MusicVideo } from "@api/videos";
import { type PagedList, usePagedList } from "@/composables/usePagedList";
import { usePagePolling } from "@/composables/usePagePolling";
import { type RequestStatus, useRequest } from "@/composables/useRequest";
import { hideLoading, showLoading } from "@/kit/dialogs";
import { pageUrl } from "@/kit/pageTypes";
import { onPageHide, onPageUnload, onReachBottom } from "@/kit/usePage";
import { translate } from "@/locale";
import { deleteMvDraft, getMvDraftsByUser } from "@/request/mvDrafts";
import { deleteMyVideo, getCollectedMvs, getMyMvVideos, toggleMvCollect } from "@/request/videos";
import { stopStoryboardJob } from "@/services/creation/storyboardJob";
import { jump } from "@/services/navigation";
import { isComplete, parseStoryboard } from "@/utils/storyboard";

export interface MvItem {
  id: number;
  cover?: string;
  title?: string;
  /** A time, or the author. */
  caption: string;
  open(): void;
}

interface MvList {
  items: Readonly<Ref<MvItem[]>>;
  status: Readonly<Ref<RequestStatus>>;
  reload(): unknown;
  /** Deletes on the server, then from the list. Rejects when the server didn't. */
  remove(id: number): Promise<void>;
  paging?: Pick<PagedList<unknown>, "page" | "getList">;
}

/** A list that comes whole. What has been deleted stays out of it, even if a reply that was already on its way still has it. */
function useWholeList(request: () => Promise<MvItem[]>, deleteOnServer: (id: number) => Promise<unknown>) {
  const { data, status, reload, refresh } = useRequest(request, { immediate: false });
  // Ids are added and not taken out, so later replies are filtered too. Being reactive, the set
  // makes `items` drop a row at once, without a new reply.
  const deleted = reactive(new Set<number>());
  const items = computed(() => data.value?.filter(({ id }) => !deleted.has(id)) ?? []);
  return {
    items,
    status: computed(() => (status.value === "ready" && items.value.length === 0 ? "empty" : status.value)),
    reload,
    refresh,
    async remove(id: number) {
      // If this rejects, the id isn't added and the item stays in the list.
      await deleteOnServer(id);
      deleted.add(id);
    },
  };
}

/**
 * A complete storyboard opens in the clip page, an incomplete one in the storyboard page. Without
 * a storyboard the item has no cover or title.
 */
function draftItem({ id, content, updateTime }: MvDraft): MvItem {
  const storyboard = parseStoryboard(content);
  const url = pageUrl(isComplete(storyboard) ? "pages/mv/video-clip" : "pages/mv/storyboard", { id });
  return { id, cover: storyboard?.image, title: storyboard?.title, caption: updateTime, open: () => jump(url) };
}

/**
 * `id` must be the one that the video page searches by for this type: `myVideoId` for "mv", `mvId`
 * for "collect".
 */
const videoItem = (type: "mv" | "collect", id: number, video: MusicVideo): MvItem => ({
  id,
  cover: video.mvCover,
  title: type === "mv" ? video.content : undefined,
  caption: video.createTime || video.nickName,
  open: () => jump(pageUrl("pages/ostrel/videopage", { type, mvId: id })),
});

export function useDrafts(): MvList {
  // The storyboard job is stopped after the server has deleted the draft; when it refuses, the job
  // runs on.
  const list = useWholeList(
    async () => ((await getMvDraftsByUser()).data ?? []).map(draftItem),
    (id) => deleteMvDraft(id).then(() => stopStoryboardJob(id)),
  );

  // The loading mask belongs to the first load. It is hidden once, by the reply or by leaving the
  // page, whichever comes first, so a later round can't close a mask that something else has
  // opened.
  let isFirstLoad = true;
  function endFirstLoad() {
    if (isFirstLoad) hideLoading();
    isFirstLoad = false;
  }
  onPageHide(endFirstLoad);
  onPageUnload(endFirstLoad);

  usePagePolling(async () => {
    if (isFirstLoad) showLoading(translate("showToast.loading"));
    const isLoaded = await list.refresh();
    endFirstLoad();
    const newest = list.items.value[0];
    // True ends the polling: the load has succeeded and there is either no draft or a picture on
    // the first one. After a failed load it goes on.
    return isLoaded && (!newest || Boolean(newest.cover));
  }, 1000);
  return list;
}

export function useOwnVideos(): MvList {
  const list = usePagedList<MusicVideo>({ request: getMyMvVideos, keyOf: ({ myVideoId }) => myVideoId });
  void list.reload();
  onReachBottom(list.getList);
  return {
    items: computed(() => list.rows.value.map((video) => videoItem("mv", video.myVideoId, video))),
    status: list.status,
    reload: list.reload,
    // The id passed in is a `myVideoId`, as set in `items`, and matches `keyOf`.
    remove: (mvId) => deleteMyVideo(mvId).then(() => list.removeRow(mvId)),
    paging: list,
  };
}

/** The server only toggles. If the mark has been withdrawn on the video page meanwhile, the first call sets it again. */
async function withdrawCollectMark(mvId: number) {
  const withdrawn = { isCollections: false, collectionCount: 0 };
  const { data } = await toggleMvCollect(mvId, withdrawn);
  // The reply tells which way the toggle went: false means that the mark is gone, true that this
  // call has set it and a second one must take it back.
  if (data?.isCollections) await toggleMvCollect(mvId, withdrawn);
}

export function useCollectedVideos(): MvList {
  const list = useWholeList(
    async () => ((await getCollectedMvs()).data ?? []).map((video) => videoItem("collect", video.mvId, video)),
    withdrawCollectMark,
  );
  void list.reload();
  return list;
}
