import type { Id } from "@api/operation";
import { type NewFeed, postApi } from "@api/posts";
import { callsOf } from "./calls";

const calls = callsOf(postApi);

export const { getFeeds, getFeed } = calls;

export const publishFeed = (feed: NewFeed) =>
  calls.publishFeed(feed, {
    async findOut() {
      const { rows } = await getFeeds({ type: feed.type, pageNum: 1, pageSize: 50 });
      // Each upload has an address of its own.
      const cover = feed.mediaList[0]?.mediaUrl;
      return rows.some(({ title, mediaList }) => title === feed.title && mediaList[0]?.mediaUrl === cover) ? {} : undefined;
    },
  });

export const addFeedVisit = (feedId: Id) => calls.addFeedVisit({ feedId });

/** The server only toggles; `isLiked` is the state that the user wants. */
export const toggleFeedLike = (feedId: Id, userId: Id, isLiked: boolean) =>
  calls.toggleFeedLike(
    { feedId, userId },
    {
      wanted: isLiked,
      async findOut() {
        const { data } = await getFeed({ feedId });
        return data.isLiked === isLiked ? { data: { isLiked, likeCount: data.likes } } : undefined;
      },
    },
  );
