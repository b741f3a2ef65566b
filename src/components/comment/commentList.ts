import dayjs from "dayjs";
import { type PageState, usePagedList } from "@/composables/usePagedList";
import type { ApiReply } from "@/request";
import type { Comment } from "@/request/operations";
import { storage } from "@/storage";

/** Who reads and writes here. */
export interface Viewer {
  userId?: number | string;
  nickName?: string;
  avatar?: string;
}

/** A comment as it looks the moment it has been sent. */
export const ownComment = (viewer: Viewer | undefined, commentId: number, content: string): Comment => ({
  commentId,
  userId: Number(storage.get("user-id")),
  nickName: viewer?.nickName ?? "",
  avatar: viewer?.avatar ?? "",
  content,
  createdAt: dayjs().format("YYYY-MM-DD HH:mm:ss"),
  likes: 0,
  hasLiked: false,
  totalReplies: 0,
});

/** A paged list of comments that the user adds to and takes from while it is being read. */
export function useCommentList(request: (page: PageState) => Promise<ApiReply<unknown, Comment>>) {
  const list = usePagedList({ request, keyOf: ({ commentId }) => commentId });
  const { rows, page } = list;

  function removeRow(commentId: number) {
    rows.value = rows.value.filter((comment) => comment.commentId !== commentId);
    // The others have moved up: the last page holds one more that isn't there yet.
    if (page.more === "loadmore") page.pageNum -= 1;
  }

  return { ...list, removeRow };
}
