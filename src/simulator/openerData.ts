import { maxBy } from "es-toolkit";
import type { CommentThread } from "@/components/comment/thread";
import { commentOperations } from "@/request/comments";
import { getSongDetail } from "@/request/songs";

/** By route, the channel events that an opener would send, made from seeded data. */
export const openerData: Partial<Record<string, () => Promise<object>>> = {
  async "pages/index/comment/comment-detail"() {
    const { songId, userId } = (await getSongDetail(1)).data;
    const { rows } = await commentOperations.song.list(songId, { pageSize: 50 });
    const comment = maxBy(rows, ({ totalReplies }) => totalReplies)!;
    return { commentData: { ...comment, songId, songUserId: userId } satisfies CommentThread };
  },
};
