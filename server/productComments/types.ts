/*
 * Reviews and replies as stored; what the app gets is put together from them.
 */
import type { ReviewVideo } from "@api/productComments";

export interface Review {
  commentId: number;
  spuId: number;
  userId: number;
  /** The seeded reviews of other people have no order. */
  orderId?: number;
  orderItemId?: number;
  rating: number;
  content: string;
  images: string[];
  videos: ReviewVideo[];
  isAnonymous: boolean;
  createdTime: string;
}

export interface Reply {
  commentId: number;
  /**
   * The review at the top, even when the parent is a reply.
   */
  rootId: number;
  parentCommentId: number;
  userId: number;
  content: string;
  createdTime: string;
}
