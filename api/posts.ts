import { type Data, type Id, type Paging, type Rows, get, post } from "./operation";

export const feedTypes = { private: 1, celebrity: 2, band: 3 } as const;
export const mediaTypes = { picture: 1, song: 3 } as const;

export const postLimits = { title: 20, content: 1000, pictures: 6, songs: 3 };

export interface FeedMedia {
  mediaType: (typeof mediaTypes)[keyof typeof mediaTypes];
  mediaUrl: string;
  songId?: number;
}

/** A post as its author writes it: an art note, or with `orderId` a shared custom order. */
export interface NewFeed {
  /** The app writes private posts only. */
  type: (typeof feedTypes)[keyof typeof feedTypes];
  title: string;
  /** Sent as typed, and shown as HTML. */
  content: string;
  /** Pictures first; the first one is the cover. */
  mediaList: FeedMedia[];
  /** 1: readers see the author. */
  privacy: 0 | 1;
  /** 1: readers may order the same earphones. */
  discloses?: 0 | 1;
  orderId?: Id;
}

export interface Feed extends NewFeed {
  feedId: number;
  /** The author's fields are missing when `privacy` is 0. */
  userId?: number;
  nickName?: string;
  avatar?: string;
  introduce?: string;
  createdTime: string;
  visits: number;
  likes: number;
  isLiked: boolean;
}

export const postApi = {
  getFeeds: get("/api/feeds/allList", "reads").takes<Paging & { type: NewFeed["type"] }>().answers<Rows<Feed>>(),
  getFeed: get("/api/feeds/:feedId", "reads").answers<Data<Feed>>(),
  publishFeed: post("/api/feeds", "once").takes<NewFeed>(),
  addFeedVisit: post("/system/stats/visit", "repeatable").takes<{ feedId: Id }>(),
  toggleFeedLike: post("/system/feeds/:feedId/like/:userId", "once").answers<Data<{ isLiked: boolean; likeCount: number }>>(),
};
