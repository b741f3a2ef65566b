import { collection } from "../core/records";
import { seededComments } from "./seed";

export interface Comment {
  commentId: number;
  kind: "song" | "video";
  /** The song or the video. */
  subjectId: number;
  userId: number;
  content: string;
  createdAt: string;
  /** The comment that a conversation began with; it has none itself. */
  rootId?: number;
  parentCommentId?: number;
  /** Outlives the answered comment. */
  parentUserId?: number;
}

export const comments = collection<Comment>("comments", "commentId", seededComments);

/** Comments and answers together. */
export const commentsOn = (kind: Comment["kind"], subjectId: number) =>
  comments.filter((comment) => comment.kind === kind && comment.subjectId === subjectId);

export const commentCount = (kind: Comment["kind"], subjectId: number) => commentsOn(kind, subjectId).length;

/** A conversation ends with the song or the video that it was about. */
export function removeCommentsOn(kind: Comment["kind"], subjectId: number) {
  for (const { commentId } of commentsOn(kind, subjectId)) comments.remove(commentId);
}
