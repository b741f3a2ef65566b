/*
 * Builds the same set of comment operations for songs and for videos. Calls resolve their song or
 * video through subjectFor, and those that name an existing comment reach it by way of commentFor.
 * Threads are stored flat: a reply carries the rootId of its thread, and parentCommentId tells
 * which comment it answers. Adding and replying share write, and row shapes the stored comments
 * for the lists.
 */
import { type CommentKind, commentsApi, subjectKeys } from "@api/comments";
import { implement } from "../core/implement";
import { type Call, page, refuse } from "../core/operation";
import { timeText } from "../core/times";
import { songFor } from "../songs/records";
import { users } from "../users/records";
import { videoFor } from "../videos/records";
import { type Comment, comments, commentsOn } from "./records";

const longest = 300;

/** The song or the video whose comments are asked for; refuses the call if there is none. */
function subjectFor(call: Call, kind: CommentKind, id: unknown) {
  // Songs and videos are reduced to one shape here. The userId is the owner's, which remove needs
  // to let owners delete comments by others.
  if (kind === "song") {
    const { songId, userId } = songFor(call, id);
    return { subjectId: songId, userId };
  }
  const { mvId, userId } = videoFor(call, id);
  return { subjectId: mvId, userId };
}

/** A comment is visible to whoever can see its song or video. */
function commentFor(call: Call, kind: CommentKind, id: unknown) {
  const comment = comments.get(id);
  // Also catches an unknown id, whose kind is undefined, and a song's comment asked for through
  // the video operations.
  if (comment?.kind !== kind) refuse("This comment has been deleted", "这条评论已被删除", call);
  return { comment, subject: subjectFor(call, kind, comment.subjectId) };
}

function write(call: Call, kind: CommentKind, answered?: Comment): Comment {
  const { userId } = call.requireUser();
  const { subjectId } = subjectFor(call, kind, call.body[subjectKeys[kind]]);
  const { content } = call.body;
  // Trimming serves the test alone: the content is stored as sent, outer spaces included, and they
  // count towards the limit below.
  if (typeof content !== "string" || !content.trim()) refuse("Write a comment first", "评论不能为空", call);
  if (content.length > longest) refuse(`A comment has at most ${longest} characters`, `评论最多 ${longest} 个字`, call);
  // Comparing ids is enough because commentFor has already matched the kind. Otherwise song 5 and
  // video 5 would look alike.
  if (answered && answered.subjectId !== subjectId) refuse("This comment stands elsewhere", "评论与内容不符", call);
  // A reply to root 10 gets rootId 10 and parent 10. If that reply is comment 11, an answer to it
  // gets rootId 10 again but parent 11, so a thread never has more than one root.
  return comments.add({
    kind,
    subjectId,
    userId,
    content,
    createdAt: timeText(),
    ...(answered && {
      rootId: answered.rootId ?? answered.commentId,
      parentCommentId: answered.commentId,
      parentUserId: answered.userId,
    }),
  });
}

/**
 * Relies on the times sorting as text in the order of time. Comments with equal times are ordered
 * by id, the higher first.
 */
const newestFirst = (list: Comment[]) => list.toSorted((a, b) => b.createdAt.localeCompare(a.createdAt) || b.commentId - a.commentId);

const repliesTo = (rootId: number) => newestFirst(comments.filter((comment) => comment.rootId === rootId));

/** A comment as the app reads it. */
function row({ commentId, rootId = commentId, kind, subjectId, userId, content, createdAt, parentCommentId, parentUserId }: Comment) {
  // An author without a user record shows up with an empty name and avatar. A root, which has no
  // stored rootId, is sent with its own id as rootId.
  const author = users.get(userId);
  return {
    commentId,
    rootId,
    [subjectKeys[kind]]: subjectId,
    userId,
    nickName: author?.nickName ?? "",
    avatar: author?.avatar ?? "",
    content,
    createdAt,
    likes: 0,
    hasLiked: false,
    totalReplies: 0,
    ...(parentCommentId && { parentCommentId, parentNickName: users.get(parentUserId)?.nickName }),
  };
}

const operationsFor = (kind: CommentKind) =>
  implement(commentsApi(kind), {
    list: (call) => {
      const { subjectId } = subjectFor(call, kind, call.query[subjectKeys[kind]]);
      // Replies are taken out before paging, so the total and the page size count threads, not
      // comments.
      const roots = commentsOn(kind, subjectId).filter((comment) => !comment.rootId);
      const { rows, total } = page(newestFirst(roots), call.query);
      return {
        total,
        rows: rows.map((comment) => {
          const replies = repliesTo(comment.commentId);
          // The real totalReplies must follow the spread, since row sets it to 0. The preview is
          // the newest reply.
          return { ...row(comment), totalReplies: replies.length, replies: replies.slice(0, 1).map(row) };
        }),
      };
    },

    replies: (call) => {
      // Refuses the call when the root is gone. The id of a reply yields an empty list, because no
      // comment has a reply as its root.
      const { comment } = commentFor(call, kind, call.query.rootId);
      const { rows, total } = page(repliesTo(comment.commentId), call.query);
      return { total, rows: rows.map(row) };
    },

    add: (call) => ({ data: { commentId: write(call, kind).commentId } }),
    reply: (call) => {
      // The parent is looked up first, so a reply to a deleted comment is refused before anything
      // is written.
      const { comment } = commentFor(call, kind, call.body.parentCommentId);
      return { data: write(call, kind, comment).commentId };
    },

    remove: (call) => {
      const { userId } = call.requireUser();
      const { comment, subject } = commentFor(call, kind, call.params.commentId);
      // The second comparison lets the owner of the song or video delete what others wrote on it.
      if (userId !== comment.userId && userId !== subject.userId) refuse("Only its author can delete this", "只能删除自己的评论", call);
      // Deleting a root comment deletes its replies too.
      for (const { commentId } of repliesTo(comment.commentId)) comments.remove(commentId);
      // For a reply the loop above finds nothing, so answers to it stay in the thread.
      comments.remove(comment.commentId);
    },
  });

/** Comments on songs and music videos. */
export const commentOperations = [...operationsFor("song"), ...operationsFor("video")];
