import type { Rows } from "@api/operation";
import { type PageState, usePagedList } from "@/composables/usePagedList";
import type { Comment } from "@api/comments";
import { serverNow } from "@/locale/serverClock";
import { storage } from "@/storage";

/** The logged-in user. */
export interface Viewer {
  userId?: number | string;
  nickName?: string;
  avatar?: string;
}

/** The local copy of a comment that the user has just sent. */
export const ownComment = (viewer: Viewer | undefined, commentId: number, content: string): Comment => ({
  commentId,
  userId: Number(storage.get("user-id")),
  nickName: viewer?.nickName ?? "",
  avatar: viewer?.avatar ?? "",
  content,
  // With its time zone, which need not be the server's.
  createdAt: new Date(serverNow()).toISOString(),
  likes: 0,
  hasLiked: false,
  totalReplies: 0,
});

/** A paged comment list, deduplicated by id, since adding and deleting shift its pages. */
export const useCommentList = (request: (page: PageState) => Promise<Rows<Comment>>) =>
  usePagedList({ request, keyOf: ({ commentId }) => commentId });
