/*
 * Loads an activity's parts side by side and runs its draws. A draw locks the wheel, asks the
 * server, books the prize, turns to its sector and shows the result. Since the user can change
 * during any wait, the draw compares the user id before and after. The sectors on screen come from
 * the held list while there is one, else from the loaded prizes.
 */
import { delay } from "es-toolkit";
import { computed, ref, shallowRef, watch } from "vue";
import type { Id } from "@api/operation";
import type { Prize } from "@api/wheel";
import { useRequest } from "@/composables/useRequest";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import * as calls from "@/request/wheel";
import { ensureLoggedIn } from "@/services/navigation";
import { shareApp } from "@/services/shares/appShareCard";
import { onUserChange, sessionStore } from "@/store/session";
import { isWin, nextRotation, stockLeft, turnDuration, winnerLine } from "./wheelRules";

/** One activity's wheel: what it shows, the draw and the share task. */
export function useWheel(activityId: Id | undefined) {
  const session = sessionStore();
  const id = { activityId: activityId ?? "" };
  // Nothing is requested until load() calls reload, so a wheel without an activity stays idle.
  const part = <Value>(request: () => Promise<Value>) => useRequest(request, { immediate: false });
  const activity = part(async () => (await calls.getWheelActivity(id)).data);
  const prizes = part(async () => (await calls.getWheelPrizes(id)).data);
  const records = part(async () => (await calls.getWheelRecords(id)).data);
  const winners = part(async () => (await calls.getWheelWinners({ ...id, pageSize: 100 })).rows);
  const shared = part(async () => (await calls.checkWheelShare(id)).data);
  const parts = [activity, prizes, records, winners, shared];

  function load() {
    if (activityId) for (const { reload } of parts) void reload();
  }
  load();
  onUserChange(() => {
    // These three belong to the user and are emptied at once. Prizes and winners stay on screen
    // until their reload.
    for (const { reset } of [activity, records, shared]) reset();
    closeResult();
    load();
  });

  // Kept apart from the activity, because draw() counts it down before the server's new number is
  // loaded.
  const drawsLeft = ref(0);
  watch(activity.data, (loaded) => {
    if (!loaded) drawsLeft.value = 0;
    else if (loaded.drawChances) drawsLeft.value = loaded.availableCount || 0;
  });

  const isLocked = ref(false);
  const rotation = ref(0);
  const result = shallowRef<Prize>();
  /** The sectors that a turn was aimed at. They stay until its result is closed, whatever a reload brings. */
  const heldSectors = shallowRef<Prize[]>();
  const prizeList = computed(() => prizes.data.value ?? []);

  async function turnTo(prize: Prize) {
    const index = prizeList.value.findIndex(({ prizeId }) => prizeId === prize.prizeId);
    // The prize is already in the records by now; only the turn is left out.
    if (index < 0) return showToast(translate("other.networkUnstable"));
    // draw() has just started a reload of the prizes. Without the held list, a new order could put
    // another prize where the wheel stops.
    heldSectors.value = prizeList.value;
    rotation.value = nextRotation(rotation.value, index, prizeList.value.length);
    const { userId } = session;
    await delay(turnDuration);
    // After a change of user, the earlier user's prize must not pop up.
    if (session.userId === userId) result.value = prize;
    else closeResult();
  }

  async function draw() {
    if (isLocked.value) return showToast(translate("other.noDuplicateClicks"));
    if (drawsLeft.value <= 0) return showToast(translate("other.noDrawsLeft"));
    if (!ensureLoggedIn()) return;
    // Set before the first await, so a second tap can't get past the check above.
    isLocked.value = true;
    const { userId } = session;
    // A failed request becomes undefined instead of throwing, so the unlocking at the end is still
    // reached.
    const answer = await calls.drawWheelPrize(id).catch(() => undefined);
    // An answer for the earlier user is treated like none: it isn't booked, and the reloads below
    // fetch the new user's state.
    const reply = session.userId === userId ? answer : undefined;
    const prize = reply?.data?.prize;
    if (prize) {
      // Booked before the turn, so the prize is listed even if its sector isn't found.
      records.data.value = [prize, ...(records.data.value ?? [])];
      drawsLeft.value = Math.max(drawsLeft.value - 1, 0);
      void prizes.reload();
      // Awaited so that the lock lasts for the whole turn.
      await turnTo(prize);
    } else {
      // Only for an answer that names no prize. A failed request or a change of user gets no
      // message here.
      if (reply) showToast(translate("other.networkUnstable"));
      // Only the server knows whether that draw counted, and what it won.
      void activity.reload();
      void records.reload();
    }
    isLocked.value = false;
  }

  function closeResult() {
    result.value = undefined;
    // From here on the sectors follow the loaded prizes again.
    heldSectors.value = undefined;
  }

  async function share() {
    // Each step needs the one before: login, sharing, then the report to the server. If one fails,
    // the rest is skipped without a message from here.
    if (!ensureLoggedIn() || !(await shareApp())) return;
    if (!(await calls.reportWheelShare(id).catch(() => undefined))) return;
    void shared.reload();
    // The report may have changed the number of draws, so it is loaded anew.
    void activity.reload();
    await delay(2000);
    showToast(translate("showToast.shareSuccess"));
  }

  // Only the activity and the prizes can make the page fail. Without records or winners, their
  // lists are empty.
  return {
    activity: activity.data,
    sectors: computed(() => heldSectors.value ?? prizeList.value),
    prizesLeft: computed(() => stockLeft(prizeList.value)),
    myPrizes: computed(() => records.data.value?.filter(isWin) ?? []),
    winnerLines: computed(() => winners.data.value?.filter(isWin).map(winnerLine) ?? []),
    hasShared: computed(() => Boolean(shared.data.value)),
    isLoading: computed(() => Boolean(activityId) && prizes.status.value === "loading"),
    hasFailed: computed(() => [activity, prizes].some(({ status }) => status.value === "failed")),
    drawsLeft,
    isLocked,
    rotation,
    result,
    load,
    draw,
    closeResult,
    share,
  };
}
