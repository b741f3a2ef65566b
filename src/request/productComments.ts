import { type ProductReview, productCommentApi } from "@api/productComments";
import { orderStates } from "@api/shopOrders";
import { callsOf, look } from "./calls";
import { getShopOrder } from "./shopOrders";

const calls = callsOf(productCommentApi);

export const { getProductComments, makeVideoCover, replyToProductComment } = calls;

/** A review names neither its author nor its order: only the order's state proves that all of its lines have one. */
export const addProductComment = (review: ProductReview) =>
  calls.addProductComment(review, {
    async findOut() {
      const { orderStatus } = (await getShopOrder({ orderId: review.orderId }, look)).data;
      if (orderStatus !== orderStates.reviewed) throw new Error("Nobody can tell which lines have a review");
      return true;
    },
  });
