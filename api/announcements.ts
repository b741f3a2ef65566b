/*
 * Declares two reads: the notices come as rows with a total, while the popup is picked by
 * platform, channel and version and may be null.
 */
import { type Data, type Rows, get } from "./operation";

export interface Notice {
  noticeId: number;
  noticeTitle: string;
  /** HTML. */
  noticeContent: string;
}

export interface PopupConfig {
  /** HTML. */
  popupContent: string;
  buttonText: string;
  popupLink: string;
}

export const announcementsApi = {
  getNotices: get("/system/notice/getNotices", "reads").answers<Rows<Notice>>(),
  getPopupConfig: get("/app/popup/config", "reads")
    .takes<{ platform: "0"; appChannel: "1" | "2"; appVersion: string }>()
    .answers<Data<PopupConfig | null>>(),
};
