/*
 * Keeps the heart of the player page in step with the current track. `check` asks the server when
 * the page shows, when the track changes and after a successful tap, and numbers its calls so that
 * only the newest may set `isFavorite`. `toggle` requests the opposite of what is shown and leaves
 * the new state to `check`.
 */
import { computed, ref, watch } from "vue";
import { useAnimation } from "@/composables/useAnimation";
import { showToast } from "@/kit/dialogs";
import { onPageShow } from "@/kit/usePage";
import { translate } from "@/locale";
import { checkFavorite } from "@/request/library";
import { setFavorite } from "@/services/favorites";
import { isLoggedIn } from "@/storage";
import { globalStore } from "@/store/global";
import { guardTaps } from "@/utils/guardTaps";
import { ensureLoggedIn } from "@/services/navigation";

/** The favourite state of the current track. */
export function useFavorite() {
  const store = globalStore();
  const { getAnimationState, triggerAnimation } = useAnimation();
  const songId = computed(() => store.musicInfo.songId);
  const isFavorite = ref(false);
  let newestCheck = 0;

  async function check() {
    // Counted before the early return, so that a change from a song to a local track also outdates
    // the reply for that song.
    const thisCheck = (newestCheck += 1);
    const id = songId.value;
    if (!id || !isLoggedIn()) return;
    const reply = await checkFavorite({ songId: id }).catch(() => undefined);
    if (reply && thisCheck === newestCheck) isFavorite.value = reply.data;
  }

  // The user may come back from the login page.
  onPageShow(check);
  watch(songId, () => {
    // Clears the heart at once, because `check` returns early for a guest or a local track and
    // would leave the old one standing.
    isFavorite.value = false;
    void check();
  });

  const toggle = guardTaps(async () => {
    triggerAnimation("heart");
    if (!ensureLoggedIn()) return;
    const id = songId.value;
    if (!id) {
      showToast(translate("other.localSongNoFavorite"));
      return;
    }
    const shouldAdd = !isFavorite.value;
    try {
      await setFavorite(id, shouldAdd);
    } catch {
      // The request layer has shown the error; the heart stays unchanged.
      return;
    }
    showToast(translate(shouldAdd ? "order.favoriteSuccess" : "order.unfavoriteSuccess"));
    // Reads `songId` anew, so a track that came on during the request gets its own state.
    await check();
  }, 500);

  return { isFavorite, isBeating: computed(() => getAnimationState("heart")), check, toggle };
}

export type Favorite = ReturnType<typeof useFavorite>;
