import { maxBy } from "es-toolkit";
import type { CommentThread } from "@/components/comment/thread";
import type { PlaylistData } from "@/pageTypes";
import { commentOperations } from "@/request/comments";
import { getSongDetail } from "@/request/songs";

/** The example user's second playlist. */
const playlistData = (): PlaylistData => ({ type: "image", image: "/media/covers/playlist-9.png", title: "Night Drive", playlistId: 10 });

/** By route, the channel events that an opener would send, made from seeded data. */
export const openerData: Partial<Record<string, () => Promise<object>>> = {
  async "pages/index/comment/comment-detail"() {
    const { songId, userId } = (await getSongDetail(1)).data;
    const { rows } = await commentOperations.song.list(songId, { pageSize: 50 });
    const comment = maxBy(rows, ({ totalReplies }) => totalReplies)!;
    return { commentData: { ...comment, songId, songUserId: userId } satisfies CommentThread };
  },
  "pages/ostrel/music-list/edit-playlist/edit-detail": async () => ({ inputValue: playlistData().title }),
  "pages/ostrel/music-list/edit-playlist/edit-playlist": async () => ({ playlistData: playlistData() }),
  "pages/ostrel/music-list/music-list": async () => ({ playlistData: playlistData() }),
};
