import { type NewProductReply, productCommentApi } from "@api/productComments";
import { callsOf } from "./calls";

const calls = callsOf(productCommentApi);

export const { getProductComments, addProductComment, makeVideoCover } = calls;
export const replyToProductComment = (reply: NewProductReply) => calls.replyToProductComment(reply);
