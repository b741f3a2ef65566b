/*
 * Keeps the comments on songs and on videos in one collection, and filters it by kind and subject
 * to count or delete them.
 */
import { collection } from "../core/records";
import { seededComments } from "./seed";
import type { Comment } from "./types";

export type { Comment };

export const comments = collection<Comment>("comments", "commentId", seededComments);

/** Root comments and replies together. */
export const commentsOn = (kind: Comment["kind"], subjectId: number) =>
  comments.filter((comment) => comment.kind === kind && comment.subjectId === subjectId);

/**
 * Includes replies, unlike the total of the comment list, which counts roots.
 */
export const commentCount = (kind: Comment["kind"], subjectId: number) => commentsOn(kind, subjectId).length;

/** Deletes the comments of a deleted song or video. */
export function removeCommentsOn(kind: Comment["kind"], subjectId: number) {
  // Replies go too, since they carry the same kind and subjectId as their root.
  for (const { commentId } of commentsOn(kind, subjectId)) comments.remove(commentId);
}
