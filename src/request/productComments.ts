import { productCommentApi } from "@api/productComments";
import { callsOf } from "./calls";

export const { getProductComments, addProductComment, replyToProductComment, makeVideoCover } = callsOf(productCommentApi);
