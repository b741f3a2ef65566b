import dayjs from "dayjs";
import type { PageState, Rows } from "@api/operation";
import { usePagedList } from "@/composables/usePagedList";
import type { Comment } from "@api/comments";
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
export const useCommentList = (request: (page: PageState) => Promise<Rows<Comment>>) =>
  usePagedList({ request, keyOf: ({ commentId }) => commentId });
