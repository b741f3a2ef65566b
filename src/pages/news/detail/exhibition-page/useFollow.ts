/*
 * Keeps the follow state of one topic or project and lets the user add the follow. The state comes
 * from a check on the server, which is made again when the user changes. A follow that succeeds,
 * or that the server says exists already, sets the state directly instead of asking once more.
 */
import { computed } from "vue";
import { type NewsItem, alreadyFollowedMark } from "@api/news";
import { useRequest } from "@/composables/useRequest";
import { useSending } from "@/composables/useSending";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { addFollow, addFollowProject, checkFollow, checkFollowProject } from "@/request/news";
import { ensureLoggedIn } from "@/services/navigation";
import { onUserChange } from "@/store/session";

function isAlreadyFollowed(error: unknown) {
  // `Object` turns null or undefined into an empty object, which can be destructured.
  const { code, msg } = Object(error);
  return code === 500 && String(msg).includes(alreadyFollowedMark);
}

/** Whether the user follows a topic or project. There is no unfollowing. */
export function useFollow(item: NewsItem, isProject: boolean) {
  const ownId = isProject ? item.projectId : item.topicId;
  const check = isProject ? checkFollowProject : checkFollow;
  // Without an id the answer is no, and no request is made.
  const state = useRequest(async () => ownId !== undefined && Boolean((await check({ id: ownId })).data));

  onUserChange(() => {
    state.reset();
    void state.reload();
  });

  const { send } = useSending();

  async function follow() {
    const id = item.id ?? ownId;
    if (id === undefined) {
      showToast(translate("news.noValidDataIdFound"));
      return;
    }
    try {
      await (isProject ? addFollowProject({ projectId: id }) : addFollow({ id }));
      showToast(translate("showToast.followSuccess"));
    } catch (error) {
      // Any other failure leaves the state as it was.
      if (!isAlreadyFollowed(error)) return;
      showToast(translate("showToast.alreadyFollowed"));
    }
    // Drops a check that is still on its way.
    state.reset();
    state.data.value = true;
  }

  async function handleFollow() {
    if (ensureLoggedIn()) await send(follow);
  }

  return { isFollow: computed(() => Boolean(state.data.value)), handleFollow };
}
