export interface Comment {
  commentId: number;
  kind: "song" | "video";
  /** The song or the video. */
  subjectId: number;
  userId: number;
  content: string;
  createdAt: string;
  /** The first comment of the thread; unset on that comment itself. */
  rootId?: number;
  parentCommentId?: number;
  /** Kept here because the parent comment may be deleted. */
  parentUserId?: number;
}
