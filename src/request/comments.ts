/*
 * Builds one set of comment calls for songs and one for videos. They differ in their operations
 * and in the key that carries the subject's id. Adding, replying and removing each bring a
 * `findOut`, which reads the list that the change would show in.
 */
import { type Comment, type CommentKind, commentsApi, subjectKeys } from "@api/comments";
import type { Id, Paging, Rows } from "@api/operation";
import { storage } from "@/storage";
import { callsOf, type look } from "./calls";
import { findAdded } from "./findAdded";
import { isGone } from "./isGone";

type CommentList = (page: Paging, options?: typeof look) => Promise<Rows<Comment>>;

function commentCalls(kind: CommentKind) {
  const calls = callsOf(commentsApi(kind));
  const idKey = subjectKeys[kind];
  const list = (id: Id, { pageNum, pageSize }: Paging, options?: typeof look): Promise<Rows<Comment>> =>
    calls.list({ [idKey]: id, pageNum, pageSize }, options);
  const replies = (rootId: Id, { pageNum, pageSize }: Paging, options?: typeof look) =>
    calls.replies({ rootId, pageNum, pageSize }, options);

  return {
    idKey,
    list,
    replies,
    add(id: Id, content: string) {
      // The user's id is only compared with the listed comments; the request itself doesn't carry
      // it.
      const sent = { content, userId: storage.get("user-id") };
      // Binding the id leaves a function of page and options, the shape that `findAdded` reads
      // with.
      const findOut = findAdded(list.bind(undefined, id), sent, ({ commentId }) => ({ data: { commentId } }));
      return calls.add({ content, [idKey]: id }, { findOut });
    },
    /** `rootId` is the first comment of the thread. */
    reply(id: Id, rootId: Id, parentCommentId: number, content: string) {
      const sent = { content, parentCommentId, userId: storage.get("user-id") };
      // `rootId` isn't sent: it only says which thread to search. The bare id stands as `data`
      // here, whereas `add` wraps it in an object.
      const findOut = findAdded(replies.bind(undefined, rootId), sent, ({ commentId }) => ({ data: commentId }));
      return calls.reply({ content, parentCommentId, [idKey]: id }, { findOut });
    },
    /** `read` lists the comments that this one stands among. */
    remove: (commentId: Id, read: CommentList) =>
      calls.remove({ commentId }, { findOut: isGone(read, (comment) => comment.commentId === commentId) }),
  };
}

export const commentOperations = { song: commentCalls("song"), video: commentCalls("video") };
