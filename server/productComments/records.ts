import { collection } from "../core/records";
import { seededReplies, seededReviews } from "./seed";
import type { Review, Reply } from "./types";

/** One collection, because a reply's parent may be either and so they share their ids. */
export const productComments = collection<Review | Reply>("productComments", "commentId", () => [...seededReviews(), ...seededReplies()]);

export const isReview = (comment?: Review | Reply): comment is Review => comment !== undefined && "spuId" in comment;

export const allReviews = () => productComments.all().filter(isReview);

export const repliesTo = (rootId: number) =>
  productComments.all().filter((comment): comment is Reply => !isReview(comment) && comment.rootId === rootId);
