import { marks } from "../core/marks";
import { collection } from "../core/records";
import { seededPosts } from "./seed";
import type { Post } from "./types";

export const posts = collection<Post>("posts", "feedId", seededPosts);
export const postLikes = marks<number>("postLikes");

/** Whether the owner of a custom order has let others order the same earphones. */
export const isDisclosed = (orderId: number) => Boolean(posts.find((post) => post.orderId === orderId && post.discloses === 1));
