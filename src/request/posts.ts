/*
 * Reads and writes posts, and drops pictures from foreign hosts from those it reads. Publishing
 * and liking carry a lookup for a lost answer, which goes through the same two readers.
 */
import type { Id, Paging } from "@api/operation";
import { type Feed, type NewFeed, mediaTypes, postApi } from "@api/posts";
import { callsOf, look } from "./calls";
import { findAdded } from "./findAdded";
import { storage } from "@/storage";
import { isOwnFile } from "./ownFiles";

const calls = callsOf(postApi);

/**
 * Only pictures are tested for their host; other media stay whatever their address. A post without
 * a media list gets an empty one.
 */
const withOwnPictures = (post: Feed): Feed => ({
  ...post,
  mediaList: (post.mediaList ?? []).filter(({ mediaType, mediaUrl }) => mediaType !== mediaTypes.picture || isOwnFile(mediaUrl)),
});

export async function getFeeds(query: Paging & Pick<Feed, "type">, options?: typeof look) {
  const reply = await calls.getFeeds(query, options);
  return { ...reply, rows: (reply.rows ?? []).map(withOwnPictures) };
}

export async function getFeed(query: { feedId: Id }, options?: typeof look) {
  const { data } = await calls.getFeed(query, options);
  return data && withOwnPictures(data);
}

export function publishFeed(feed: NewFeed) {
  // Stays within the type of the new post, so that the search runs through posts of its own kind.
  const readNewest = (page: Paging, options: typeof look) => getFeeds({ ...page, type: feed.type }, options);
  // The server knows a song by its id.
  const mediaList = feed.mediaList.map(({ songId, mediaUrl }) => (songId ? { songId } : { mediaUrl }));
  return calls.publishFeed(feed, { findOut: findAdded(readNewest, { ...feed, mediaList, userId: storage.get("user-id") }, () => ({})) });
}

export const addFeedVisit = (feedId: Id) => calls.addFeedVisit({ feedId });

/** The server only toggles; `isLiked` is the state that the user wants. */
export const toggleFeedLike = (feedId: Id, userId: Id, isLiked: boolean) =>
  calls.toggleFeedLike(
    { feedId, userId },
    {
      wanted: isLiked,
      // Sending a toggle again that had worked would undo it. So the post is read first, and if it
      // has the wanted state already, its like count completes the reply.
      async findOut() {
        const post = await getFeed({ feedId }, look);
        return post.isLiked === isLiked ? { data: { isLiked, likeCount: post.likes } } : undefined;
      },
    },
  );
