import type { Id } from "@api/operation";
import { type NewFeed, postApi } from "@api/posts";
import { callsOf } from "./calls";

const calls = callsOf(postApi);

export const { getFeeds, getFeed } = calls;

export const publishFeed = (feed: NewFeed) => calls.publishFeed(feed);
export const addFeedVisit = (feedId: Id) => calls.addFeedVisit({ feedId });
export const toggleFeedLike = (feedId: Id, userId: Id) => calls.toggleFeedLike({ feedId, userId });
