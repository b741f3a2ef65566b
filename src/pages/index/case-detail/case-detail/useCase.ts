/*
 * Loads one post and derives its picture addresses, while the songs need a second round of
 * requests. The first arrival of the post also counts a visit. A later reload renews the post and
 * its pictures, but neither the songs nor the visit. A like goes to the server first, and the
 * reply is then written into the loaded post.
 */
import { computed, ref, watch } from "vue";
import type { Id } from "@api/operation";
import { type FeedMedia, mediaTypes } from "@api/posts";
import type { MusicInfo } from "@api/songs";
import { useRequest } from "@/composables/useRequest";
import { useSending } from "@/composables/useSending";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { addFeedVisit, getFeed, toggleFeedLike } from "@/request/posts";
import { getSongDetail } from "@/request/songs";
import { ensureLoggedIn } from "@/services/navigation";
import { onUserChange, sessionStore } from "@/store/session";

/** One post with its pictures, songs and like. */
export function useCase(feedId: Id | undefined) {
  const { data: info, status, reload } = useRequest(async () => (feedId ? getFeed({ feedId }) : undefined));
  const media = (type: FeedMedia["mediaType"]) => info.value?.mediaList?.filter(({ mediaType }) => mediaType === type) ?? [];
  const pictures = computed(() => media(mediaTypes.picture).map(({ mediaUrl }) => mediaUrl));
  const songList = ref<MusicInfo[]>([]);

  async function fetchSongList() {
    // The empty array makes `flatMap` drop a song without an id.
    const songIds = media(mediaTypes.song).flatMap(({ songId }) => songId || []);
    // `Promise.all` rejects with the first failure, so one song that can't be loaded leaves the
    // whole list empty.
    const replies = await Promise.all(songIds.map((songId) => getSongDetail(songId))).catch(() => []);
    songList.value = replies.flatMap(({ data }) => data ?? []);
  }

  // Not immediate: it waits until the post arrives, and `once` keeps reloads from counting further
  // visits.
  watch(
    info,
    () => {
      addFeedVisit(feedId!).catch(() => console.info("[posts] the visit was not counted"));
      void fetchSongList();
    },
    { once: true },
  );
  // After a login the heart must show that user's like, or the next tap would take it back unseen.
  onUserChange(() => {
    if (sessionStore().isLoggedIn) void reload();
  });

  const { send } = useSending();
  async function changeLikeStatus() {
    if (!ensureLoggedIn()) return;
    await send(async () => {
      // Asks for the opposite of what is shown. The reply decides what is shown next, so the count
      // includes what the server knows of other likes.
      const { isLiked, likeCount } = (await toggleFeedLike(feedId!, sessionStore().userId, !info.value?.isLiked)).data;
      showToast(translate(isLiked ? "showToast.likeSuccess" : "other.unlikeSuccess"));
      // Changes the loaded post in place, which saves a reload. The reply's `likeCount` becomes
      // the post's `likes`.
      Object.assign(info.value!, { isLiked, likes: likeCount });
    });
  }

  return { info, status, getFeedInfo: reload, pictures, songList, changeLikeStatus };
}
