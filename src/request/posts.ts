import type { Id, Paging } from "@api/operation";
import { type Feed, type NewFeed, mediaTypes, postApi } from "@api/posts";
import { callsOf } from "./calls";
import { doneWhen } from "./doneWhen";
import { isOwnFile } from "./ownFiles";

const calls = callsOf(postApi);

const withOwnPictures = (post: Feed): Feed => ({
  ...post,
  mediaList: (post.mediaList ?? []).filter(({ mediaType, mediaUrl }) => mediaType !== mediaTypes.picture || isOwnFile(mediaUrl)),
});

export async function getFeeds(query: Paging & Pick<Feed, "type">) {
  const reply = await calls.getFeeds(query);
  return { ...reply, rows: (reply.rows ?? []).map(withOwnPictures) };
}

export async function getFeed(query: { feedId: Id }) {
  const { data } = await calls.getFeed(query);
  return data && withOwnPictures(data);
}

export const publishFeed = (feed: NewFeed) =>
  calls.publishFeed(feed, {
    findOut: doneWhen(async () => {
      const { rows } = await getFeeds({ type: feed.type, pageNum: 1, pageSize: 50 });
      // Each upload has an address of its own.
      const cover = feed.mediaList[0]?.mediaUrl;
      return rows.some(({ title, mediaList }) => title === feed.title && mediaList[0]?.mediaUrl === cover);
    }),
  });

export const addFeedVisit = (feedId: Id) => calls.addFeedVisit({ feedId });

/** The server only toggles; `isLiked` is the state that the user wants. */
export const toggleFeedLike = (feedId: Id, userId: Id, isLiked: boolean) =>
  calls.toggleFeedLike(
    { feedId, userId },
    {
      wanted: isLiked,
      async findOut() {
        const post = await getFeed({ feedId });
        return post.isLiked === isLiked ? { data: { isLiked, likeCount: post.likes } } : undefined;
      },
    },
  );
