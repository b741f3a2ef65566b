/*
 * Makes request functions for reading notices and the popup's configuration.
 */
import { announcementsApi } from "@api/announcements";
import { callsOf } from "./calls";

export const { getNotices, getPopupConfig } = callsOf(announcementsApi);
