import type { Comment } from "@api/comments";

/** What the comment panel hands to the page with a comment's replies ("commentData"). */
export interface CommentThread extends Comment {
  /** The song, or the video, that the comments belong to. */
  songId: number;
  /** Its author. */
  songUserId: number;
}

/** What comes back after every reply that is sent or deleted there ("acceptData"). */
export interface RepliesChange {
  commentId: number;
  totalReplies: number;
  type: "plus" | "minus";
  /** The newest one, which the panel shows below the comment. */
  replies: Comment[];
}
