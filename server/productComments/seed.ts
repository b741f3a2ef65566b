/*
 * Makes the reviews and replies that the records start with. Each product's reviews walk through
 * one list of opinions, from a place that moves on by one with the product id, and get their
 * writers, pictures and times by arithmetic on that id and the position. Nothing is random, so the
 * same ids and totals come back at each start, while the times count back from the present.
 */
import dayjs from "dayjs";
import { orderStates } from "@api/shopOrders";
import { timeText } from "../core/times";
import { pictureOf } from "../shop/catalogue";
import { products } from "../shop/seed/products";
import { exampleUser, people } from "../users/seed";
import type { Reply, Review } from "./types";

/**
 * The order matters: index 7 has no text and index 10 has the sole two stars. Product 1 goes
 * through all twelve twice, so changing an entry may shift the totals in the spec.
 */
const opinions: [rating: number, content: string][] = [
  [5, "包装像一份礼物，做工比照片上还要细腻。用了两周，每天都想多听一会儿。"],
  [5, "Beautifully made, and the colour is even better in daylight. I keep finding things in songs I thought I knew."],
  [4, "颜色很耐看，手感也好。物流第二天就到了。"],
  [5, "Bought one for myself, then one for my sister."],
  [3, "东西不错，就是说明书写得太简单，摸索了一阵。"],
  [5, "第三次买他们家的东西了，一如既往地用心。"],
  [4, "Does what it promises. Support answered my question within minutes."],
  [5, ""],
  [3, "Good, though the parcel took five days to reach me."],
  [
    5,
    "犹豫了很久才下单，收到之后只后悔没有早点买。先说外观：没有多余的装饰，边角都处理得很圆润，放在桌上像一件小摆设。再说使用：通勤、加班、睡前都在用，一个月下来没有遇到任何问题。客服也很耐心，连搭配的问题都一条条回答。如果你和我一样在意细节，可以放心入手。",
  ],
  [2, "和想象中的颜色有一点差别，其他还好。"],
  [5, "Quietly excellent. Nothing about it shouts."],
];

const hoursAgo = (hours: number) => timeText(dayjs().subtract(hours, "hour"));
const authorOf = (number: number) => people[number % people.length]!.userId;

/** Product 1 has enough reviews for three pages, and product 12 has none. */
const reviewCount = (productId: number) => (productId === 1 ? 24 : productId === 12 ? 0 : 3 + (productId % 5));

/**
 * Product 1 gets the ids 100 to 123. More than fifty reviews for one product would run into the
 * ids of its replies, which start at 150.
 */
export function seededReviews(): Review[] {
  const ofOthers = products.flatMap((product) =>
    Array.from({ length: reviewCount(product.id) }, (_, index): Review => {
      const [rating, content] = opinions[(index + product.id - 1) % opinions.length]!;
      const finish = product.finishes[index % product.finishes.length]!;
      return {
        commentId: product.id * 100 + index,
        spuId: product.id,
        userId: authorOf(product.id + index * 3 + 15),
        rating,
        content,
        images: index % 3 ? [] : ["evening", "close"].map((view) => pictureOf(product, finish, view)),
        videos: index === 3 ? [{ url: "/media/videos/rain-window.mp4", cover: "/media/videos/rain-window.jpg" }] : [],
        isAnonymous: index % 5 === 2,
        createdTime: hoursAgo(3 + product.id + index * 41),
      };
    }),
  );
  // Id 99 lies just below product 1's. The order id is the number of the reviewed state.
  const own: Review = {
    commentId: 99,
    spuId: 1,
    userId: exampleUser.userId,
    orderId: orderStates.reviewed,
    orderItemId: 1,
    rating: 5,
    content: "The train ride home has become the best part of my day.",
    images: [],
    videos: [],
    isAnonymous: false,
    createdTime: hoursAgo(600),
  };
  return [own, ...ofOthers];
}

export function seededReplies(): Reply[] {
  return products
    .filter(({ id }) => reviewCount(id))
    .flatMap(({ id }) => {
      const rootId = id * 100;
      const question = rootId + 50;
      const reply = (commentId: number, parentCommentId: number, userId: number, content: string, hours: number) => ({
        commentId,
        rootId,
        parentCommentId,
        userId,
        content,
        createdTime: hoursAgo(hours),
      });
      // The answer's parent is the question, yet both have the review as their root. Replies
      // aren't sorted by time when listed, so the question has to come first here.
      return [
        reply(question, rootId, authorOf(id + 5), "实物和图片的颜色一样吗？", 2),
        reply(question + 1, question, authorOf(id + 15), "几乎一样，阳光下会更亮一点。", 1),
      ];
    });
}
