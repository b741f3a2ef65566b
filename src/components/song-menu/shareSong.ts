import { settings } from "@/settings";
import type { MusicInfo } from "@api/songs";
import { userStore } from "@/store/user";

/** Opens the share sheet with the link to a song's web page. */
export function shareSong({ songId, title = "", coverUrl = "" }: MusicInfo, image = coverUrl) {
  void userStore().shares({ title, image, href: `${settings.songSharePageUrl}/#/?songId=${songId}`, songId });
}
