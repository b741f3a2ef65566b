import { type NewProductReply, type ProductCommentReply, productCommentApi } from "@api/productComments";
import { callsOf } from "./calls";

const calls = callsOf(productCommentApi);

export const { getProductComments, addProductComment, makeVideoCover } = calls;

export async function replyToProductComment(reply: NewProductReply) {
  const { spuId, rootId, parentCommentId, content } = reply;
  async function readReplies() {
    const { latestComments } = (await getProductComments({ spuId, pageNum: 1, pageSize: 200 })).data;
    return latestComments.find(({ commentId }) => String(commentId) === String(rootId))?.replies;
  }
  const isSame = (other: ProductCommentReply) => other.content === content && String(other.parentCommentId) === String(parentCommentId);
  const sameBefore = (await readReplies())?.filter(isSame).length;

  async function findOut() {
    const replies = await readReplies();
    if (!replies || sameBefore === undefined) throw new Error("The review is out of reach");
    return replies.filter(isSame).length > sameBefore ? {} : undefined;
  }
  return calls.replyToProductComment(reply, { findOut });
}
