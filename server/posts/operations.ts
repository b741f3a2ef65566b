/*
 * Publishes posts, lists them, and counts visits and likes. What readers get is built by shown,
 * which hides the author unless the post allows the name, and adds the likes at the time of
 * reading. Publishing takes only chosen fields from the body, so a client can't set the type, the
 * counts or the time.
 */
import { omit } from "es-toolkit";
import { type Feed, type FeedMedia, feedTypes, mediaTypes, postApi, postLimits } from "@api/posts";
import { implement } from "../core/implement";
import { type Call, field, ownFile, page, refuse, text } from "../core/operation";
import { timeText } from "../core/times";
import { ownCustomOrder } from "../customOrders/records";
import { songFor } from "../songs/records";
import { users } from "../users/records";
import { postLikes, posts } from "./records";
import { introductions } from "./seed";
import type { Post } from "./types";

const postOf = (call: Call, feedId: unknown) => posts.get(feedId) ?? refuse("There is no such post", "动态不存在", call);

/**
 * Seeded posts bring a number of likes without users behind them; marks are added to it, so 25
 * earlier likes and one mark give 26.
 */
const likesOf = (post: Post) => (post.earlierLikes ?? 0) + postLikes.count(post.feedId);

function authorOf({ userId }: Post) {
  // A user who is no longer found gives empty texts, so the post can still be shown.
  const { nickName = "", avatar = "" } = users.get(userId) ?? {};
  return { userId, nickName, avatar, introduce: introductions[userId] };
}

/**
 * The user id is taken out first and comes back only with the rest of the author when privacy is
 * 1. Spreading the post as it is would reveal who wrote an anonymous one.
 */
const shown = (post: Post, call: Call): Feed => ({
  ...omit(post, ["userId", "earlierLikes"]),
  ...(post.privacy === 1 && authorOf(post)),
  likes: likesOf(post),
  isLiked: postLikes.has(call.visitor?.userId, post.feedId),
});

function readMedia(call: Call): FeedMedia[] {
  const entries = Array.isArray(call.body.mediaList) ? call.body.mediaList : [];
  // Entries beyond the limit are dropped without an error. The cut comes before pictures from
  // elsewhere are filtered out, so those use up places too.
  const ofType = (type: number, most: number) => entries.filter((entry) => field(entry, "mediaType") === type).slice(0, most);
  const pictures = ofType(mediaTypes.picture, postLimits.pictures)
    .map((entry) => ({ mediaType: mediaTypes.picture, mediaUrl: ownFile(field(entry, "mediaUrl")) }))
    .filter(({ mediaUrl }) => mediaUrl);
  if (pictures.length === 0) refuse("Add a picture first", "请上传图片", call);
  // Without the address: readers ask for each song, so one that is withdrawn later stays private.
  const songs = ofType(mediaTypes.song, postLimits.songs).map((entry) => ({
    mediaType: mediaTypes.song,
    mediaUrl: "",
    songId: songFor(call, field(entry, "songId")).songId,
  }));
  // Pictures come before songs, whatever their order in the body.
  return [...pictures, ...songs];
}

export const postOperations = implement(postApi, {
  getFeeds: (call) => {
    // The query's type is text, hence the conversion. Times are compared as text, and posts of the
    // same time fall back to the higher id first.
    const newestFirst = posts
      .filter((post) => String(post.type) === call.query.type)
      .sort((a, b) => b.createdTime.localeCompare(a.createdTime) || b.feedId - a.feedId);
    const { rows, total } = page(newestFirst, call.query);
    return { rows: rows.map((post) => shown(post, call)), total };
  },

  getFeed: (call) => ({ data: shown(postOf(call, call.params.feedId), call) }),

  publishFeed: (call) => {
    const { userId } = call.requireUser();
    const { body } = call;
    const [title, content] = [text(body.title, postLimits.title), text(body.content, postLimits.content)];
    if (!title.trim() || !content.trim()) refuse("A post needs a title and a text", "请输入标题和正文", call);
    const order = body.orderId === undefined ? undefined : ownCustomOrder(call, body.orderId);
    // The media are read while the new post is being put together, so a refusal there stores
    // nothing. Anything but 1 for privacy makes the post anonymous, and discloses is kept only
    // together with an order.
    posts.add({
      userId,
      type: feedTypes.private,
      title,
      content,
      mediaList: readMedia(call),
      privacy: body.privacy === 1 ? 1 : 0,
      ...(order && { orderId: order.orderId, discloses: body.discloses === 1 ? 1 : 0 }),
      createdTime: timeText(),
      visits: 0,
    });
  },

  addFeedVisit: (call) => {
    const { feedId, visits } = postOf(call, call.body.feedId);
    posts.update(feedId, { visits: visits + 1 });
  },

  /** The user id in the path counts for nothing. */
  toggleFeedLike: (call) => {
    const { userId } = call.requireUser();
    const post = postOf(call, call.params.feedId);
    // Clearing tells whether there was a like: if so it is now gone, if not one is set. The count
    // is taken after that, so it includes the change.
    const isLiked = !postLikes.clear(userId, post.feedId);
    if (isLiked) postLikes.set(userId, post.feedId);
    return { data: { isLiked, likeCount: likesOf(post) } };
  },
});
