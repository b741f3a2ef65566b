import { settings } from "@/settings";
import type { MusicInfo } from "@/store/music";
import { userStore } from "@/store/user";

/** Opens the share sheet for a song, whose receivers hear it on a page of its own. */
export function shareSong({ songId, title = "", coverUrl = "" }: MusicInfo, image = coverUrl) {
  void userStore().shares({ title, image, href: `${settings.songSharePageUrl}/#/?songId=${songId}`, songId });
}
