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
