/*
 * Holds the notices in both languages, for the announcement operations to choose from. A wording
 * is a pair, English first and Chinese second, and is spread into `localized` in that order;
 * swapping the two would swap the languages. The contents are HTML, the titles plain text.
 */
import type { Wording } from "../core/operation";

export const notices: { noticeId: number; title: Wording; content: Wording }[] = [
  {
    noticeId: 1,
    title: ["Player page, redrawn", "播放页焕新"],
    content: [
      "<p>The record turns, the arm comes down, and the words move with the music.</p><p><strong>Tap any line</strong> to hear it again.</p>",
      "<p>唱片转动，唱臂落下，歌词随音乐流动。</p><p><strong>轻点任意一句歌词</strong>，就能从那里重新听起。</p>",
    ],
  },
  {
    noticeId: 2,
    title: ["Short maintenance on Sunday", "周日短暂维护"],
    content: [
      "<p>On Sunday from 2:00 to 3:00 songs can't be created. Listening goes on as always.</p>",
      "<p>周日 2:00 至 3:00 将暂停创作歌曲，听歌不受影响。</p>",
    ],
  },
];
