import { type Comment, type CommentKind, commentsApi, subjectKeys } from "@api/comments";
import type { Id, Paging, Rows } from "@api/operation";
import { isCurrentUser } from "@/storage";
import { callsOf } from "./calls";
import { isGone } from "./isGone";
import { newRecords } from "./newRecords";

type CommentList = (page: Paging) => Promise<Rows<Comment>>;

/** Finds the id of the comment that a lost call has added, and makes the call's reply of it. */
async function findOwnNew<Reply>(read: CommentList, content: string, replyWith: (commentId: number) => Reply, shown?: Comment[]) {
  const findNew = await newRecords(
    async () => (await read({ pageNum: 1, pageSize: 10 })).rows,
    ({ commentId }) => commentId,
    shown,
  );
  return async () => {
    const added = await findNew((comment) => isCurrentUser(comment.userId) && comment.content === content);
    return added && { data: replyWith(added.commentId) };
  };
}

function commentCalls(kind: CommentKind) {
  const calls = callsOf(commentsApi(kind));
  const idKey = subjectKeys[kind];
  const list = (id: Id, { pageNum, pageSize }: Paging): Promise<Rows<Comment>> => calls.list({ [idKey]: id, pageNum, pageSize });
  const replies = (rootId: Id, { pageNum, pageSize }: Paging) => calls.replies({ rootId, pageNum, pageSize });

  return {
    idKey,
    list,
    replies,
    /** `shown` are the comments that the page has loaded, as in `reply`. */
    async add(id: Id, content: string, shown?: Comment[]) {
      const findOut = await findOwnNew(
        (page) => list(id, page),
        content,
        (commentId) => ({ commentId }),
        shown,
      );
      return calls.add({ content, [idKey]: id }, { findOut });
    },
    /** `rootId` is the first comment of the thread. */
    async reply(id: Id, rootId: Id, parentCommentId: Id, content: string, shown?: Comment[]) {
      const findOut = await findOwnNew(
        (page) => replies(rootId, page),
        content,
        (commentId) => commentId,
        shown,
      );
      return calls.reply({ content, parentCommentId, [idKey]: id }, { findOut });
    },
    /** `read` lists the comments that this one stands among. */
    remove: (commentId: Id, read: CommentList) =>
      calls.remove({ commentId }, { findOut: isGone(read, (comment) => comment.commentId === commentId) }),
  };
}

export const commentOperations = { song: commentCalls("song"), video: commentCalls("video") };
