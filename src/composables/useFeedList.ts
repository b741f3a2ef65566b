import { computed } from "vue";
import type { Feed } from "@api/posts";
import { getFeeds } from "@/request/posts";
import { usePagedList } from "./usePagedList";

/** The posts of one type. The server mixes art notes and shared orders, so `isShown` filters them after paging. */
export function useFeedList(type: Feed["type"], isShown: (post: Feed) => boolean) {
  const list = usePagedList({ request: (page) => getFeeds({ ...page, type }), keyOf: (post) => post.feedId });
  const posts = computed(() => list.rows.value.filter(isShown));
  const status = computed(() => (list.status.value === "ready" && posts.value.length === 0 ? "empty" : list.status.value));
  return { posts, status, page: list.page, getList: list.getList, reload: list.reload };
}
