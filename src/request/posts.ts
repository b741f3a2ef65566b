import type { Id } from "@api/operation";
import { type NewFeed, postApi } from "@api/posts";
import { callsOf, once } from "./calls";

const calls = callsOf(postApi);

export const { getFeeds, getFeed } = calls;

export const publishFeed = (feed: NewFeed) => calls.publishFeed(feed, once);
export const addFeedVisit = (feedId: Id) => calls.addFeedVisit({ feedId }, once);
export const toggleFeedLike = (feedId: Id, userId: Id) => calls.toggleFeedLike({ feedId, userId }, once);
