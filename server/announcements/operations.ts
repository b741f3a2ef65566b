import dayjs from "dayjs";
import { controls } from "../standIn/controls";
import { type Operations, page, localized } from "../core/operation";
import { seededActivities } from "../venue/seed";

type Wording = [english: string, chinese: string];

const notices: { noticeId: number; title: Wording; content: Wording }[] = [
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

function statusOf({ startTime, endTime }: { startTime: string; endTime: string }): string {
  if (dayjs().isBefore(startTime)) return "未开始";
  return dayjs().isAfter(endTime) ? "已结束" : "进行中";
}

/** What the landing tab tells its visitors. */
export const announcementOperations: Operations = {
  "GET /system/notice/getNotices": (call) => {
    const rows = (controls.announcements ? notices : []).map(({ noticeId, title, content }) => ({
      noticeId,
      noticeTitle: localized(...title, call),
      noticeContent: localized(...content, call),
    }));
    return { rows, total: rows.length };
  },

  "GET /app/popup/config": (call) => ({
    data: controls.announcements
      ? {
          popupContent: localized(
            "<h3>Points every day</h3><p>Check in, listen, share: three small things that pay for your next song.</p>",
            "<h3>每天都有积分</h3><p>签到、听歌、分享，三件小事，换来你的下一首歌。</p>",
            call,
          ),
          buttonText: localized("See my tasks", "去领取", call),
          popupLink: "receive-sign",
        }
      : null,
  }),

  "GET /activity/list": (call) => {
    const { rows, total } = page(seededActivities(), call.query);
    return {
      total,
      rows: rows.map(({ activityNameEn, descriptionEn, ...activity }) => ({
        ...activity,
        activityName: localized(activityNameEn, activity.activityName, call),
        description: localized(descriptionEn, activity.description, call),
        coverImage: `/media/banners/activity-${activity.activityId}.png`,
        statusStr: statusOf(activity),
      })),
    };
  },
};
