/*
 * Runs useLottery against mocked requests and a fake clock that starts just after noon. By default
 * stage 1 is drawn, stage 2 draws at 12:00:10 and stage 3 at 13:00. A test plays the server's next
 * answer by assigning new stages, then moves the clock with wait. The composable runs in an effect
 * scope, which is stopped after each test so that its watchers don't reach into the next one.
 */
import { delay } from "es-toolkit";
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type EffectScope, effectScope, reactive } from "vue";
import type { VenueStage } from "@api/activities";
import { setLocale } from "@/locale";
import { setServerClock } from "@/locale/serverClock";
import { checkSignIn, getMyCodes, getStageWinners, getVenueActivity } from "@/request/activities";
import { storage } from "@/storage";
import { countdownDisplay, prizeLevelLabel, toPeriods } from "./stages";
import { useLottery } from "./useLottery";

vi.mock("@/request/activities");

const stagesOf = (...stages: [status: number, time: string][]): VenueStage[] =>
  stages.map(([status, time], index) => ({ stageId: index + 1, stageName: "", status, drawTime: `2026-01-01 ${time}` }));
const codesReply = (code: string) => ({ code: 200, data: { codes: [{ code }] } });

let stages: VenueStage[];
let scope: EffectScope;

beforeEach(() => {
  // This also removes the replies that a test has set, so the defaults are set anew below.
  vi.resetAllMocks();
  // The half second leaves 9.5 seconds until the draw of stage 2, which tells rounding down from
  // rounding up.
  vi.useFakeTimers({ now: new Date(2026, 0, 1, 12, 0, 0, 500) });
  setActivePinia(createPinia());
  setLocale("en");
  storage.set("user-id", 1);
  scope = effectScope();
  stages = stagesOf([1, "11:00:00"], [0, "12:00:10"], [0, "13:00:00"]);
  // The function reads the variable at each call, so assigning new stages changes the next reply.
  vi.mocked(getVenueActivity).mockImplementation(async () => ({ code: 200, data: { activity: { ruleText: "" }, stages } }));
  vi.mocked(getStageWinners).mockResolvedValue({ code: 200, data: { winners: [], totalCodes: 5 } });
  // The code names its stage, so a test can see whose codes are on screen.
  vi.mocked(getMyCodes).mockImplementation(async ({ stageId }) => codesReply(`of stage ${stageId}`));
  vi.mocked(checkSignIn).mockResolvedValue({ code: 200, data: { canSignIn: false } });
});
afterEach(() => {
  scope.stop();
  vi.useRealTimers();
});

/**
 * Even a wait of 0 lets settled promises run their follow-up steps.
 */
const wait = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

async function open() {
  // The reactive wrapper unwraps the refs, so tests read current values without ".value".
  const lottery = reactive(scope.run(() => useLottery(1))!);
  await wait();
  return lottery;
}

// The cases cover an unknown status, a past draw that is nearer than a future one, a tie that goes
// to the first stage, and a time that can't be parsed.
test.each([
  [stagesOf([1, "11:00:00"], [2, "12:00:00"], [7, "13:00:00"]), ["drawn", "ended", "ended"]],
  [stagesOf([0, "14:00:00"], [0, "11:00:00"]), ["pending", "ongoing"]],
  [stagesOf([0, "13:00:00"], [0, "13:00:00"]), ["ongoing", "pending"]],
  [stagesOf([0, "unknown"], [0, "13:00:00"]), ["pending", "ongoing"]],
])("the pending stage nearest to now is ongoing (%#)", (given, states) =>
  expect(toPeriods(given).map(({ state }) => state)).toEqual(states),
);

test("days keep all their digits, and levels beyond the fifth have a label", () => {
  expect(countdownDisplay(120 * 86_400 + 3661).map(([digits]) => digits)).toEqual(["120", "01", "01", "01"]);
  expect([2, 7].map(prizeLevelLabel)).toEqual(["2nd Prize", "7th Prize"]);
});

test("at the draw time the stage is read again and stays on screen", async () => {
  const lottery = await open();
  expect([lottery.currentPeriodIndex, lottery.secondsLeft]).toEqual([1, 9]);
  stages = stagesOf([1, "11:00:00"], [1, "12:00:10"], [0, "13:00:00"]);
  vi.mocked(getStageWinners).mockResolvedValue({ code: 200, data: { winners: [], totalCodes: 6 } });
  // One millisecond short of the draw.
  await wait(9499);
  expect(lottery.period?.state).toBe("ongoing");
  await wait(1);
  // Stage 3 is the ongoing one by now, but stage 2 stays selected and shows its new total.
  expect([lottery.period?.stageId, lottery.period?.state, lottery.stageWinners?.totalCodes]).toEqual([2, "drawn", 6]);
});

test("the next stage counts down when it was opened before the draw's reply", async () => {
  const lottery = await open();
  stages = stagesOf([1, "11:00:00"], [1, "12:00:10"], [0, "13:00:00"]);
  // Only the next reading of the activity is slow. The draw comes at 9.5 seconds, its reply a
  // second later.
  vi.mocked(getVenueActivity).mockImplementationOnce(async () => {
    await delay(1000);
    return { code: 200, data: { activity: { ruleText: "" }, stages } };
  });
  await wait(9500);
  // The old stages still count here, so stage 3 opens as pending and without a countdown.
  lottery.switchPeriod(2);
  await wait(1500);
  // It is 12:00:11.5 by now, which leaves 3588.5 seconds until 13:00, shown as 3588.
  expect([lottery.period?.state, lottery.secondsLeft]).toEqual(["ongoing", 3588]);
});

test("a draw that is overdue is asked for once, not in a loop", async () => {
  stages = stagesOf([0, "11:59:00"]);
  await open();
  await wait(60_000);
  // One call opens the page and one asks for the overdue draw. The rest of the minute adds none.
  expect(getVenueActivity).toHaveBeenCalledTimes(2);
});

test.each([
  ["a late draw", stagesOf([1, "11:59:00"]), ["drawn", 0, 6]],
  ["a draw that is put off", stagesOf([0, "12:30:00"]), ["ongoing", 1799, 6]],
])("%s shows once the server knows of it", async (_, later, shown) => {
  stages = stagesOf([0, "11:59:00"]);
  const lottery = await open();
  await lottery.checkOverdueDraw();
  // The server still knows nothing new, so the stage stays ongoing at 0.
  expect([lottery.period?.state, lottery.secondsLeft]).toEqual(["ongoing", 0]);
  stages = later;
  vi.mocked(getStageWinners).mockResolvedValue({ code: 200, data: { winners: [], totalCodes: 6 } });
  await lottery.checkOverdueDraw();
  await wait();
  expect([lottery.period?.state, lottery.secondsLeft, lottery.stageWinners?.totalCodes]).toEqual(shown);
});

test("leaving a stage stops its countdown and drops its late codes", async () => {
  let answer!: (reply: ReturnType<typeof codesReply>) => void;
  // The first request for codes, for stage 2, stays open until the test answers it by hand, after
  // the switch to stage 1.
  vi.mocked(getMyCodes).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const lottery = await open();
  lottery.switchPeriod(0);
  await wait();
  answer(codesReply("of stage 2"));
  // Long enough to pass the draw of stage 2. A countdown still running would read the activity a
  // second time.
  await wait(20_000);
  expect([lottery.lotteryCodeList, lottery.hasFirstInviteCodeLoading]).toEqual([["of stage 1"], false]);
  expect(getVenueActivity).toHaveBeenCalledTimes(1);
});

test("a visitor's codes aren't asked for until the page shows again with a user", async () => {
  // The user must be gone before the page opens, because useLottery remembers the user it starts
  // with.
  storage.remove("user-id");
  const lottery = await open();
  lottery.followUser();
  expect(getMyCodes).not.toHaveBeenCalled();
  storage.set("user-id", 2);
  lottery.followUser();
  await wait();
  expect([lottery.lotteryCodeList, lottery.hasFirstInviteCode]).toEqual([["of stage 2"], true]);
});

test("a draw that took place while the phone slept shows as soon as the page does", async () => {
  setServerClock(new Date().toUTCString());
  const lottery = await open();
  stages = stagesOf([1, "11:00:00"], [1, "12:00:10"], [0, "13:00:00"]);
  vi.mocked(getVenueActivity).mockImplementationOnce(async () => {
    // The reply moves the server's clock past the draw, while the timers have hardly advanced.
    setServerClock(new Date(2026, 0, 1, 12, 30).toUTCString());
    return { code: 200, data: { activity: { ruleText: "" }, stages } };
  });
  lottery.followUser();
  await wait(1000);
  expect([lottery.period?.stageId, lottery.period?.state, lottery.secondsLeft]).toEqual([2, "drawn", 0]);
});
