import { computed, reactive, ref, watch } from "vue";
import type { StageWinners } from "@api/activities";
import type { Id } from "@api/operation";
import { useCountdown } from "@/composables/useCountdown";
import { useRequest } from "@/composables/useRequest";
import { useSending } from "@/composables/useSending";
import { showToast } from "@/kit/dialogs";
import { pageUrl } from "@/kit/pageTypes";
import { guardTopPage } from "@/kit/pages";
import { shareSheet } from "@/kit/share";
import { translate } from "@/locale";
import { checkSignIn, getMyCodes, getShareText, getStageWinners, getVenueActivity, getVenueCode } from "@/request/activities";
import { jump } from "@/services/navigation";
import { sessionStore } from "@/store/session";
import { timeUntil } from "@/locale/serverTime";
import { type Period, toPeriods } from "./stages";

/** One event's draws: its stages, and the countdown, the winners and the user's codes of the stage on screen. */
export function useLottery(activityId: Id) {
  const session = sessionStore();

  const detail = useRequest(async () => (activityId ? (await getVenueActivity({ activityId })).data : null), {
    immediate: false,
    isEmpty: ({ stages }) => !stages?.length,
  });
  const periodList = computed(() => toPeriods(detail.data.value?.stages ?? []));
  const currentPeriodIndex = ref(-1);
  const period = computed((): Period | undefined => periodList.value[currentPeriodIndex.value]);

  const winnersMap = reactive(new Map<number, StageWinners>());
  /** Each stage's newest request: an older one may have been sent before the draw. */
  const winnersRequests = new Map<number, Promise<unknown>>();

  async function loadVenuewinners({ stageId }: Period) {
    const request = getStageWinners({ stageId }).catch(() => undefined);
    winnersRequests.set(stageId, request);
    const reply = await request;
    if (reply?.data && winnersRequests.get(stageId) === request) winnersMap.set(stageId, reply.data);
  }

  const codes = useRequest(async () => (await getMyCodes({ activityId, stageId: period.value!.stageId })).data?.codes, {
    immediate: false,
  });
  const checkIn = useRequest(async () => !(await checkSignIn({ activityId })).data.canSignIn, { immediate: false });
  const runningLoads = ref(0);

  async function loadStageCodes() {
    if (!session.isLoggedIn || !period.value) return;
    runningLoads.value += 1;
    if (await codes.reload()) await checkIn.reload();
    runningLoads.value -= 1;
  }

  const countdown = useCountdown();
  let isCounting = false;

  async function showDraw() {
    const drawn = period.value!;
    isCounting = false;
    const reloaded = detail.reload();
    void loadVenuewinners(drawn);
    void loadStageCodes();
    if (!(await reloaded)) return;
    // The user may have switched to the next stage, which was not yet ongoing then, or the draw may have been put off.
    if (period.value?.state === "ongoing" && timeUntil(period.value.drawTime) > 0) showPeriod(currentPeriodIndex.value);
  }

  function isOverdue() {
    const { state, drawTime } = period.value ?? {};
    return state === "ongoing" && Boolean(drawTime) && timeUntil(drawTime) === 0;
  }

  /** Asks again for a draw whose time has come without a result: the phone's clock may be ahead, or the draw late. */
  async function checkOverdueDraw() {
    if (!isOverdue() || !(await detail.refresh()) || isOverdue()) return;
    showPeriod(currentPeriodIndex.value);
    void loadVenuewinners(period.value!);
  }
  watch(countdown.running, (isRunning) => {
    if (!isRunning && isCounting) void showDraw();
  });

  function showPeriod(index: number) {
    currentPeriodIndex.value = index;
    const { state, drawTime } = period.value!;
    isCounting = state === "ongoing" && Boolean(drawTime);
    countdown.start(isCounting ? timeUntil(drawTime) / 1000 : 0);
    codes.reset();
    if (isCounting && !countdown.running.value) void showDraw();
    else void loadStageCodes();
  }

  async function loadActivityDetail() {
    if (!(await detail.reload()) || periodList.value.length === 0) return;
    const ongoing = periodList.value.findIndex(({ state }) => state === "ongoing");
    showPeriod(Math.max(ongoing, 0));
    for (const each of periodList.value) void loadVenuewinners(each);
  }

  function switchPeriod(index: number) {
    if (index === currentPeriodIndex.value) return;
    showPeriod(index);
    void loadVenuewinners(period.value!);
  }

  let shownUser = session.userId;
  /** Reloads if the user has changed. Call it only while the page is on top: the register page checks a new user in before it closes. */
  function followUser() {
    // While the phone sleeps, the countdown's clock may stand still. Any reply sets it.
    if (countdown.running.value) getVenueActivity({ activityId }, { isSilent: true }).catch(() => undefined);
    if (shownUser === session.userId) return;
    shownUser = session.userId;
    codes.reset();
    checkIn.reset();
    reloadCodesAndTotal();
  }

  function reloadCodesAndTotal() {
    void loadStageCodes();
    if (period.value) void loadVenuewinners(period.value);
  }

  /** A task ignores further taps while it runs. A visitor is sent to register. */
  function task(work: () => Promise<void>) {
    const { send } = useSending();
    return () => void (session.isLoggedIn ? send(work, 500) : jump(pageUrl("pages/front/register", { activityId })));
  }

  const onTaskRegister = task(async () => {
    // Also after a refusal: the user may have checked in on another phone.
    await getVenueCode(activityId).finally(reloadCodesAndTotal);
    showToast(translate("other.checkInSuccess"));
  });

  const onTaskShare = task(async () => {
    const openIfOnTop = guardTopPage();
    const { data } = await getShareText({ activityId });
    const text = data?.shareText;
    if (text) await openIfOnTop(() => shareSheet.use().shareText(text));
  });

  void loadActivityDetail();

  return {
    status: detail.status,
    ruleText: computed(() => detail.data.value?.activity?.ruleText ?? ""),
    periodList,
    currentPeriodIndex,
    period,
    /** Rounded down, so the last second reads 0. */
    secondsLeft: computed(() => Math.max(countdown.secondsLeft.value - 1, 0)),
    stageWinners: computed(() => period.value && winnersMap.get(period.value.stageId)),
    lotteryCodeList: computed(() => codes.data.value?.map(({ code }) => code) ?? []),
    /** Whether the check-in task is done. */
    hasFirstInviteCode: computed(() => Boolean(checkIn.data.value)),
    hasFirstInviteCodeLoading: computed(() => runningLoads.value > 0),
    loadActivityDetail,
    switchPeriod,
    followUser,
    onTaskRegister,
    onTaskShare,
    checkOverdueDraw,
  };
}
