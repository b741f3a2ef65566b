/*
 * Loads the daily tasks together with whether each is done, and carries out the one that is
 * tapped. A tap goes through claim, which asks for a login, lets perform do the task and shows the
 * reward only if perform returns a text. A failure or a granted reward loads the list again, and
 * so does a change of user.
 */
import { delay } from "es-toolkit";
import { ref } from "vue";
import type { Task } from "@api/tasks";
import { useRequest } from "@/composables/useRequest";
import { showToast } from "@/kit/dialogs";
import { switchTab } from "@/kit/pages";
import { usePage } from "@/kit/usePage";
import { type MessageKey, translate } from "@/locale";
import { checkTask, completeTask, dailySignIn, getTasks } from "@/request/tasks";
import { ensureLoggedIn } from "@/services/navigation";
import { dailyListening } from "@/services/player/dailyListening";
import { offersSharing, shareApp } from "@/services/shares/appShareCard";
import { prepareReward } from "@/services/userPoints";
import { globalStore } from "@/store/global";
import { onUserChange, sessionStore } from "@/store/session";
import { userStore } from "@/store/user";
import { guardTaps } from "@/utils/guardTaps";

/**
 * The task as getTasks returns it, joined with the answer of checkTask for its code.
 */
export interface DailyTask extends Task {
  /** Done today. */
  check: boolean;
}

/** In ms: the user is still in the messaging app when a share is reported. */
const shareRewardDelay = 2000;

/**
 * What the button says while a task isn't done. A code that has no entry here gets the general
 * "other.goToComplete".
 */
const invitations = new Map<string, MessageKey>([
  ["SIGN_IN", "other.checkIn"],
  ["SHARE", "other.goShare"],
  ["LISTEN_SONG", "other.goListenMusic"],
]);

async function loadTasks(): Promise<DailyTask[]> {
  const tasks: DailyTask[] = [];
  for (const task of (await getTasks()).data ?? []) {
    // The checks run one by one, which keeps the server's order. A single check that rejects fails
    // the whole list.
    const { data: check } = await checkTask({ taskCode: task.taskCode });
    tasks.push({ ...task, check });
  }
  // Undefined when sharing is offered or no such task exists, and then the filter below drops
  // nothing.
  const share = offersSharing() ? undefined : tasks.find(({ taskCode }) => taskCode === "SHARE");
  return tasks.filter((task) => task !== share);
}

/** The home tab may have been left on its creation half. */
function openFeed() {
  globalStore().tabCurrent = 0;
  void switchTab("/pages/index/new-index");
}

/** The day's tasks, and what a tap on each one's button does. */
export function useTasks() {
  const session = sessionStore();
  const { isOnTop, openIfOnTop } = usePage();
  const { data: tasks, status, reload, reset } = useRequest(loadTasks);
  // A copy of the listening flag, taken again on a change of user and after a claim.
  const hasListened = ref(dailyListening().isCheck);

  onUserChange(() => {
    hasListened.value = dailyListening().isCheck;
    reset();
    void reload();
  });

  // The listening is finished but its points haven't been fetched: the only state in which the
  // button says "claim".
  const isClaimable = ({ taskCode, check }: DailyTask) => taskCode === "LISTEN_SONG" && !check && hasListened.value;

  function labelOf(task: DailyTask): string {
    if (isClaimable(task)) return translate("other.claim");
    return translate(task.check ? "other.completed" : (invitations.get(task.taskCode) ?? "other.goToComplete"));
  }

  /** Does the task. Returns the text to show when the server has granted its points. */
  async function perform({ taskCode }: DailyTask): Promise<string | undefined> {
    if (taskCode === "SIGN_IN") {
      await dailySignIn();
      return translate("other.claimSuccess");
    }
    // If shareApp gives nothing truthy, the code falls through to the last return, and claim shows
    // no reward.
    if (taskCode === "SHARE" && (await shareApp())) {
      const { msg } = await completeTask({ taskCode });
      // The task is reported before the wait, so the points don't depend on the user staying for
      // these two seconds.
      await delay(shareRewardDelay);
      // The user may have moved to another page during the wait, and the shares are left alone
      // then.
      if (isOnTop()) userStore().closeShares();
      return msg || translate("other.claimSuccess");
    }
    if (taskCode === "LISTEN_SONG" && hasListened.value) {
      await completeTask({ taskCode });
      hasListened.value = dailyListening().isCheck;
      return translate("other.claimSuccess");
    }
    // Not listened yet, so the tap only leads to the feed. The undefined below keeps claim from
    // marking the task as done.
    if (taskCode === "LISTEN_SONG") openIfOnTop(openFeed);
    return undefined;
  }

  async function claim(task: DailyTask) {
    if (!ensureLoggedIn()) return;
    // Remembered before the first wait, to be compared afterwards: a reward must not be shown to a
    // user who logged in meanwhile.
    const { userId } = session;
    const showReward = prepareReward();
    // The request layer shows a failure. The task may have been done on another phone.
    const message = await perform(task).catch(() => void reload());
    // There is no message after a failure, an unfinished share or a mere change of page.
    if (!message || session.userId !== userId) return;
    showToast(message);
    // Marks the row at once, without waiting for the reload below.
    task.check = true;
    showReward(task.rewardPoints);
    void reload();
  }

  return { tasks, status, reload, isClaimable, labelOf, claim: guardTaps(claim, 1000) };
}
