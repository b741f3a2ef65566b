/*
 * Answers the shop's requests about product reviews: listing them with their replies, adding one
 * for a line of an order, and replying. Reviews and replies come from one collection, and names
 * and avatars are looked up in the users at each listing, so a changed name shows on old reviews
 * too. Writing a review also reaches into the orders: once each line of an order has one, the
 * order moves to its reviewed state and takes no more.
 */
import { type ProductComment, productCommentApi } from "@api/productComments";
import { orderStates } from "@api/shopOrders";
import { hashText } from "../../art/pictures/random";
import { implement } from "../core/implement";
import { type Call, field, ownFile, page, refuse, text } from "../core/operation";
import { timeText } from "../core/times";
import { findVariant } from "../shop/catalogue";
import { orders, ownOrder } from "../shopOrders/records";
import { users } from "../users/records";
import { allReviews, isReview, productComments, repliesTo } from "./records";
import type { Review } from "./types";

/**
 * An unknown or absent id gives two empty strings, which is how an anonymous review hides its
 * writer.
 */
function author(userId?: number) {
  const { avatar = "", nickName = "" } = users.get(userId) ?? {};
  return { avatar, nickName };
}

function shown({ commentId, userId, isAnonymous, createdTime, rating, content, images, videos }: Review): ProductComment {
  const replies = repliesTo(commentId).map((reply) => ({
    commentId: reply.commentId,
    parentCommentId: reply.parentCommentId,
    content: reply.content,
    createdTime: reply.createdTime,
    ...author(reply.userId),
  }));
  const writer = author(isAnonymous ? undefined : userId);
  return { commentId, isAnonymous, ...writer, createdTime, rating, content, images, videos, replies, totalReplies: replies.length };
}

/**
 * Anything but an array counts as empty. The cut comes before the entries are checked, so a
 * dropped entry isn't made up for by a later one.
 */
const listOf = (value: unknown, longest: number) => (Array.isArray(value) ? value.slice(0, longest) : []);

/** What the buyer wrote. */
function opinionOf(call: Call) {
  const { rating, content, images, videos, isAnonymous } = call.body;
  // The text "4" passes as 4, while 0, 4.5 and a missing rating are refused.
  if (![1, 2, 3, 4, 5].includes(Number(rating))) refuse("Choose one to five stars", "请选择一到五颗星", call);
  return {
    rating: Number(rating),
    content: text(content, 500),
    images: listOf(images, 6).map(ownFile).filter(Boolean),
    videos: listOf(videos, 1)
      .map((video) => ({ url: ownFile(field(video, "url")), cover: ownFile(field(video, "cover")) }))
      .filter(({ url }) => url),
    isAnonymous: isAnonymous === true,
  };
}

export const productCommentOperations = implement(productCommentApi, {
  getProductComments: ({ params, query }) => {
    const reviews = allReviews()
      .filter((review) => String(review.spuId) === params.spuId && (review.content || query.onlyIncludeContentComments !== "true"))
      .sort((a, b) => b.createdTime.localeCompare(a.createdTime) || b.commentId - a.commentId);
    // Each group is paged and counted by itself, under the same page number. pageNum wins if the
    // query has pageNo as well.
    const group = (test: (review: Review) => boolean) => {
      const { rows, total } = page(reviews.filter(test), { ...query, pageNum: query.pageNum ?? query.pageNo });
      return [rows.map(shown), total] as const;
    };
    const [latestComments, latestTotal] = group(() => true);
    const [mediaComments, mediaTotal] = group(({ images, videos }) => images.length + videos.length > 0);
    const [goodComments, goodTotal] = group(({ rating }) => rating >= 4);
    const [mediumComments, mediumTotal] = group(({ rating }) => rating === 2 || rating === 3);
    return { data: { latestComments, latestTotal, mediaComments, mediaTotal, goodComments, goodTotal, mediumComments, mediumTotal } };
  },

  addProductComment: (call) => {
    const { orderId, userId, orderStatus, lines } = ownOrder(call, call.body.orderId);
    if (orderStatus === orderStates.reviewed) refuse("This order has been reviewed", "该订单已评价", call);
    const line = lines.find(({ id }) => String(id) === String(call.body.orderItemId));
    if (!line || orderStatus !== orderStates.received) refuse("This order can't be reviewed", "当前订单无法评价", call);

    // Reads the records at each call, so the check at the end sees the review that was just
    // written.
    const reviewOf = (lineId: number) => allReviews().find((review) => review.orderId === orderId && review.orderItemId === lineId);
    const spuId = findVariant(line.skuId)!.product.id;
    const review = { ...opinionOf(call), spuId, userId, orderId, orderItemId: line.id, createdTime: timeText() };
    const earlier = reviewOf(line.id);
    // Keeping the commentId keeps the replies, which hang on it.
    if (earlier) productComments.update(earlier.commentId, review);
    else productComments.add(review);
    if (lines.every(({ id }) => reviewOf(id))) orders.update(orderId, { orderStatus: orderStates.reviewed });
  },

  replyToProductComment: (call) => {
    const { userId } = call.requireUser();
    const root = productComments.get(call.body.rootId);
    // The shared ids mean that rootId may name a reply; that gives an empty thread and so a
    // refusal.
    const thread = isReview(root) ? [root, ...repliesTo(root.commentId)] : [];
    const parent = thread.find(({ commentId }) => String(commentId) === String(call.body.parentCommentId));
    if (!root || !parent) refuse("There is no such review", "评价不存在", call);
    const content = text(call.body.content, 300);
    if (!content.trim()) refuse("Write something first", "回复内容不能为空", call);
    productComments.add({ rootId: root.commentId, parentCommentId: parent.commentId, userId, content, createdTime: timeText() });
  },

  /** This server can't decode video, so the cover is a drawn picture. */
  makeVideoCover: (call) => {
    call.requireUser();
    const videoUrl = call.query.videoUrl || refuse("There is no such video", "视频不存在", call);
    // The remainder keeps the number below 10,000, and the same URL gives the same path.
    return { data: { coverUrl: `/media/covers/${hashText(videoUrl) % 10_000}.jpg` } };
  },
});
