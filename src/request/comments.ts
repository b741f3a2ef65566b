import { type CommentKind, commentsApi, subjectKeys } from "@api/comments";
import type { Id, Paging } from "@api/operation";
import { callsOf } from "./calls";

function commentCalls(kind: CommentKind) {
  const calls = callsOf(commentsApi(kind));
  const idKey = subjectKeys[kind];
  return {
    idKey,
    list: (id: Id, { pageNum, pageSize }: Paging) => calls.list({ [idKey]: id, pageNum, pageSize }),
    replies: (rootId: Id, { pageNum, pageSize }: Paging) => calls.replies({ rootId, pageNum, pageSize }),
    add: (id: Id, content: string) => calls.add({ content, [idKey]: id }),
    reply: (id: Id, parentCommentId: Id, content: string) => calls.reply({ content, parentCommentId, [idKey]: id }),
    remove: (commentId: Id) => calls.remove({ commentId }),
  };
}

export const commentOperations = { song: commentCalls("song"), video: commentCalls("video") };
