/*
 * Turns taps on a feed row into requests, toasts and page jumps, and works out the texts and cover
 * that a row shows. A row holds either a song or a video, and the helpers prefer the song when
 * both could answer. Favourites take the wanted state from the row at the moment of the tap, then
 * wait for the server before any row changes here.
 */
import type { FeedVideo } from "@api/feed";
import { shareSong } from "@/components/song-menu/shareSong";
import { showToast } from "@/kit/dialogs";
import { pageUrl } from "@/kit/pageTypes";
import { translate } from "@/locale";
import { toggleMvCollect } from "@/request/videos";
import { setFavorite } from "@/services/favorites";
import { changeFollow } from "@/services/relations";
import { settings } from "@/settings";
import { type HomeFeedItem, authorOf } from "@/store/global/feed";
import { globalStore } from "@/store/global";
import { userStore } from "@/store/user";
import { guardTaps } from "@/utils/guardTaps";
import { ensureLoggedIn, jump } from "@/services/navigation";

/** The user's actions on a row. Replies are applied by song or video id, since the feed may have changed meanwhile. */

export const titleOf = ({ song, simplifiedSong }: HomeFeedItem) => song?.title ?? simplifiedSong?.title;
export const nameOf = ({ song, video }: HomeFeedItem) => song?.nickName ?? video?.nickName;
/**
 * An empty coverUrl falls through to coverOri, hence || and not ??. The result is "" when there is
 * no cover, so callers can test it simply.
 */
export const coverOf = ({ song, video }: HomeFeedItem) => (song ? song.coverUrl || song.coverOri : video?.mvCover) || "";

async function toggleVideo({ mvId, collections }: FeedVideo, isWanted: boolean) {
  // The request carries the state hoped for, such as 6 after 5 when adding, but the rows take what
  // the reply says.
  const wanted = { isCollections: isWanted, collectionCount: collections + (isWanted ? 1 : -1) };
  const { isCollections, collectionCount } = (await toggleMvCollect(mvId, wanted)).data;
  if (isCollections) showToast(translate("order.favoriteSuccess"));
  // The loop doesn't stop at the first match, because the same video may be in the feed more than
  // once.
  for (const row of globalStore().homeList) {
    if (row.video?.mvId !== mvId) continue;
    row.isFavorite = isCollections;
    row.video.collections = collectionCount;
  }
}

/**
 * Doesn't write to the rows itself; that is left to what setFavorite sets off. The toast waits for
 * the request, so a failure shows no success.
 */
async function toggleSong(songId: number, isFavorite: boolean) {
  await setFavorite(songId, isFavorite);
  if (isFavorite) showToast(translate("order.favoriteSuccess"));
}

/** The request layer shows the failure; the row stays unchanged. */
const ignore = () => undefined;

/** The heart of a row. */
export const changeSongStatus = guardTaps(({ song, video, isFavorite }: HomeFeedItem) => {
  // Has to come before the request, so that a tap without a login changes nothing.
  if (!ensureLoggedIn()) return;
  if (song) toggleSong(song.songId!, !isFavorite).catch(ignore);
  else if (video) toggleVideo(video, !isFavorite).catch(ignore);
}, 500);

/**
 * Needs a row with an author, because the id is passed on unchecked. A missing name or avatar
 * becomes "".
 */
export const toggleFollow = guardTaps((row: HomeFeedItem) => {
  const targetUserAvatar = row.song?.avatarUrl ?? row.video?.avatar ?? "";
  return changeFollow({ targetUserId: authorOf(row)!, targetUserNickName: nameOf(row) ?? "", targetUserAvatar }, true);
}, 500);

export function openAuthor(row: HomeFeedItem) {
  void jump(pageUrl("pages/personal-info/creator-detail", { id: authorOf(row)! }));
}

/**
 * Songs go through the song menu's own sharing. A video has no such path, so its link is built
 * here from the share page and the video's id.
 */
export function share(row: HomeFeedItem) {
  if (row.song) {
    shareSong(row.song);
    return;
  }
  const href = `${settings.songSharePageUrl}/#/?mvId=${row.video?.mvId}`;
  void userStore().shares({ title: titleOf(row) ?? "", image: coverOf(row), href });
}
