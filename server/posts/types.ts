import type { NewFeed } from "@api/posts";

export interface Post extends Omit<NewFeed, "orderId"> {
  feedId: number;
  userId: number;
  orderId?: number;
  createdTime: string;
  visits: number;
  /** The likes of a seeded post, by people who have no record. */
  earlierLikes?: number;
}
