import { type Data, type Id, type Paging, type Rows, del, get, post } from "./operation";

export interface Comment {
  commentId: number;
  /** The first comment of its thread. */
  rootId?: number;
  userId: number;
  nickName: string;
  avatar: string;
  content: string;
  createdAt: string;
  likes: number;
  hasLiked: boolean;
  /** 0 unless it is the first comment of a thread. */
  totalReplies: number;
  replies?: Comment[];
  parentCommentId?: number;
  /** The author of the comment that this one replies to. */
  parentNickName?: string;
  songId?: Id;
  videoId?: Id;
}

type Thread = Comment & { replies: Comment[] };

/** The field that names what is commented on. */
export const subjectKeys = { song: "songId", video: "videoId" } as const;
export type CommentKind = keyof typeof subjectKeys;
type Subject = Pick<Comment, "songId" | "videoId">;

/** Songs and music videos have the same operations under two paths. */
export const commentsApi = (kind: CommentKind) => ({
  list: get(`/comment/${kind}/list`, "reads").takes<Subject & Paging>().answers<Rows<Thread>>(),
  replies: get(`/comment/${kind}/replies`, "reads").takes<{ rootId: Id } & Paging>().answers<Rows<Comment>>(),
  add: post(`/comment/${kind}`, "once").takes<Subject & { content: string }>().answers<Data<{ commentId: number }>>(),
  /** Returns the id of the new comment. */
  reply: post(`/comment/${kind}/reply`, "once").takes<Subject & { content: string; parentCommentId: Id }>().answers<Data<number>>(),
  remove: del(`/comment/${kind}/:commentId`, "remembered"),
});
