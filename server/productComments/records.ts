import type { ReviewVideo } from "@api/productComments";
import { collection } from "../core/records";
import { seededReplies, seededReviews } from "./seed";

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
  rootId: number;
  parentCommentId: number;
  userId: number;
  content: string;
  createdTime: string;
}

/** One collection, because a reply's parent may be either and so they share their ids. */
export const productComments = collection<Review | Reply>("productComments", "commentId", () => [...seededReviews(), ...seededReplies()]);

export const isReview = (comment?: Review | Reply): comment is Review => comment !== undefined && "spuId" in comment;

export const allReviews = () => productComments.all().filter(isReview);

export const repliesTo = (rootId: number) =>
  productComments.all().filter((comment): comment is Reply => !isReview(comment) && comment.rootId === rootId);
