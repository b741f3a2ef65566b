import { announcementsApi } from "@api/announcements";
import { implement } from "../core/implement";
import { localized } from "../core/operation";
import { controls } from "../standIn/controls";
import { notices } from "./seed";

/** The notices and the popup of the landing tab. */
export const announcementOperations = implement(announcementsApi, {
  getNotices: (call) => {
    // Switched off, this gives an empty list with a total of 0, not a refusal.
    const rows = (controls.announcements ? notices : []).map(({ noticeId, title, content }) => ({
      noticeId,
      noticeTitle: localized(...title, call),
      noticeContent: localized(...content, call),
    }));
    // The rows are sent in one piece, so the total is simply their number.
    return { rows, total: rows.length };
  },

  // `data` is null when announcements are off, so the caller must tell that from a popup.
  getPopupConfig: (call) => ({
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
});
