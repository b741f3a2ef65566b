import { collection } from "../core/records";
import { seededComments } from "./seed";
import type { Comment } from "./types";

export type { Comment };

export const comments = collection<Comment>("comments", "commentId", seededComments);

/** Comments and answers together. */
export const commentsOn = (kind: Comment["kind"], subjectId: number) =>
  comments.filter((comment) => comment.kind === kind && comment.subjectId === subjectId);

export const commentCount = (kind: Comment["kind"], subjectId: number) => commentsOn(kind, subjectId).length;

/** A conversation ends with the song or the video that it was about. */
export function removeCommentsOn(kind: Comment["kind"], subjectId: number) {
  for (const { commentId } of commentsOn(kind, subjectId)) comments.remove(commentId);
}
