import { type Data, type Id, type Paging, get, post } from "./operation";

export interface ReviewVideo {
  url: string;
  cover: string;
}

/** What a buyer posts for one line of an order. */
export interface ProductReview {
  spuId: Id;
  orderId: Id;
  orderItemId: Id;
  content: string;
  /** Stars, from 1 to 5. */
  rating: number;
  isAnonymous: boolean;
  level: 0;
  images?: string[];
  videos?: ReviewVideo[];
}

export interface NewProductReply {
  spuId: Id;
  /** The review under which it stands. */
  rootId: Id;
  /** That review, or the reply that it answers. */
  parentCommentId: Id;
  content: string;
  isAnonymous: false;
  level: 1;
}

export interface ProductCommentReply {
  commentId: Id;
  avatar: string;
  nickName: string;
  parentCommentId: Id;
  content: string;
  createdTime: string;
}

export interface ProductComment {
  commentId: Id;
  /** The author's picture and name are empty then. */
  isAnonymous: boolean;
  avatar: string;
  nickName: string;
  createdTime: string;
  rating: number;
  content: string;
  images: string[];
  videos: ReviewVideo[];
  totalReplies: number;
  replies: ProductCommentReply[];
}

export type CommentCategory = "latest" | "media" | "good" | "medium";

/** The asked page of each category, and the count of the whole category. */
export type ProductCommentGroups = Record<`${CommentCategory}Comments`, ProductComment[]> & Record<`${CommentCategory}Total`, number>;

export const productCommentApi = {
  /** `pageNo` is another name for `pageNum`. */
  getProductComments: get("/product/comment/spu/:spuId", "reads")
    .takes<Paging & { pageNo?: number; onlyIncludeContentComments?: boolean }>()
    .answers<Data<ProductCommentGroups>>(),
  /** A second review of a line takes the place of the first, until every line of the order has one. */
  addProductComment: post("/product/comment", "remembered").takes<ProductReview>(),
  replyToProductComment: post("/product/comment/reply", "once").takes<NewProductReply>(),
  makeVideoCover: post("/product/comment/video/cover", "reads").takes<{ videoUrl: string }>("query").answers<Data<{ coverUrl?: string }>>(),
};
