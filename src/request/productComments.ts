import type { Id } from "@api/operation";
import { type NewProductReply, type ProductCommentReply, type ProductReview, productCommentApi } from "@api/productComments";
import { callsOf } from "./calls";
import { doneWhen } from "./doneWhen";
import { newRecords } from "./newRecords";

const calls = callsOf(productCommentApi);

export const { getProductComments, makeVideoCover } = calls;

const newestReviews = async (spuId: Id, pageSize: number) =>
  (await getProductComments({ spuId, pageNum: 1, pageSize })).data.latestComments ?? [];

export async function addProductComment(review: ProductReview) {
  const findNew = await newRecords(
    () => newestReviews(review.spuId, 10),
    ({ commentId }) => commentId,
  );
  const isPosted = async () => Boolean(await findNew(({ content, rating }) => content === review.content && rating === review.rating));
  return calls.addProductComment(review, { findOut: doneWhen(isPosted) });
}

/** `earlier` are the replies that the user has seen under this review. */
export function replyToProductComment(reply: NewProductReply, earlier: ProductCommentReply[]) {
  const known = new Set(earlier.map(({ commentId }) => commentId));
  async function isPosted() {
    const root = (await newestReviews(reply.spuId, 200)).find(({ commentId }) => commentId === reply.rootId);
    if (!root) throw new Error("The review is too old to be found");
    return root.replies.some(({ commentId, content }) => !known.has(commentId) && content === reply.content);
  }
  return calls.replyToProductComment(reply, { findOut: doneWhen(isPosted) });
}
