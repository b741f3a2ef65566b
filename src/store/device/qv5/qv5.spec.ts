/*
 * Runs the QV5 store against a simulated DAC and checks results, timing and what the DAC ends up
 * holding. `dac` has switches such as `permission` and `inReach`, and `overrides` replaces single
 * plugin methods, with undefined for a missing one. `outcomeOf` gives the value of a promise, or {
 * rejected: error }, so that both endings can be compared in the same way. In the DAC, `registers`
 * is what plays now and `settings` is what has been saved.
 */
import { describe, expect, test, vi } from "vitest";
import { dacs } from "@/simulator/devices/dacs";
import { answering, outcomeOf, useTestDacs, wait } from "@/simulator/devices/testDacs";
import { recordConnection } from "../connectHistory";
import { useQV5Store } from ".";
import { callPluginMethod } from "./callPlugin";
import { toDeviceBands } from "./values";

vi.mock("../connectHistory");

const overrides = useTestDacs();
const dac = dacs.qv5;
const waitPermission = { waitPermission: true };

async function connected() {
  const store = useQV5Store();
  await outcomeOf(store.initQV5(1));
  return store;
}

// Success is judged before the code: { ok: true, code: 7 } passes. Allowing empty replies lets
// through a missing code, as in "done", but not a 5.
test.each([
  ["0", false, { code: 0 }],
  ['{"code":"0"}', false, { code: "0" }],
  [{ ok: true, code: 7 }, false, { ok: true, code: 7 }],
  ['{"code":5}', true, { rejected: { code: 5 } }],
  [-12, false, { rejected: { code: -12 } }],
  [undefined, false, { rejected: { code: -3, msg: "设备返回异常" } }],
  [undefined, true, { code: 0 }],
  ["done", true, { msg: "done" }],
  ["done", false, { rejected: { msg: "done" } }],
])("the reply %j, with empty ones allowed: %s, gives %j", async (reply, allowEmptySuccess, outcome) => {
  const plugin = { eraseFlash: answering(reply) } as never;
  expect(await outcomeOf(callPluginMethod(plugin, "eraseFlash", undefined, { allowEmptySuccess }))).toEqual(outcome);
});

test("the DAC always gets five complete bands", () => {
  expect(toDeviceBands(Array(10).fill({ freq: 31 }))).toHaveLength(5);
  // A frequency or a Q of 0 counts as missing and gets the default of its place, here 250 and 1.
  // Filter names are understood in small and in capital letters, and the two absent bands are
  // filled in.
  expect(
    toDeviceBands([{ freq: 31, gain: -2, q: 3, filter: "lowshelf" }, { freq: 0, q: 0, filter: "BELL" }, { filter: "HPF" }]),
  ).toMatchObject([
    { freq: 31, gain: -2, q: 3, filterTypes: 3 },
    { freq: 250, gain: 0, q: 1, filterTypes: 0 },
    { filterTypes: 2 },
    { freq: 1000 },
    { freq: 2000 },
  ]);
});

describe("connecting", () => {
  // The code 200 is a success because of its flag, and the store still has to report 0.
  test.each(['{"code":"0"}', { success: true, code: 200 }])(
    "two callers share one set-up, and %j resolves with the number 0",
    async (reply) => {
      overrides.setupDevice = answering(reply);
      const store = useQV5Store();
      expect(await outcomeOf(Promise.all([store.initQV5(1), store.initQV5()]))).toMatchObject([{ code: 0 }, { code: 0 }]);
      expect(overrides.setupDevice).toHaveBeenCalledOnce();
      // One start-up makes one history entry. The second caller gave no id, which leaves the 1 in
      // place.
      expect(recordConnection).toHaveBeenCalledExactlyOnceWith(1);
    },
  );

  // The set-up answers after 60 ms, so a pending permission takes 660 ms a round, and the
  // nineteenth round is the first to end past 12,000, at 12,540. The codes -7 and -8 aren't
  // retryable and end the wait with the first answer.
  test.each([
    [{ permission: "pending" }, -12, 12_540],
    [{ answers: "never" }, -5, 14_400],
    [{ permission: "refused" }, -7, 60],
    [{ inReach: false }, -8, 60],
  ])("the permission wait with %j ends with %i after %i ms", async (switches, code, time) => {
    Object.assign(dac, switches);
    const store = useQV5Store();
    const started = Date.now();
    expect(await outcomeOf(store.initQV5(1, waitPermission))).toMatchObject({ code });
    expect([Date.now() - started, store.isQV5Ready()]).toEqual([time, false]);
  });

  test.each([
    ["releases the DAC", false],
    ["keeps it for a page that has asked since", true],
  ])("a permission that comes after the page has left %s", async (_, returns) => {
    dac.permission = "pending";
    const store = useQV5Store();
    void store.initQV5(1, waitPermission);
    await wait();
    store.resetQV5();
    // Joins the start-up under way and withdraws the abandonment, so the same set-up now ends in a
    // connection that is kept.
    if (returns) void store.initQV5(1);
    dac.permission = "granted";
    await wait();
    expect([store.isQV5Ready(), dac.linked]).toEqual([returns, returns]);
  });

  test("a refresh notices that the DAC is gone, and finds it again on the same handle", async () => {
    const store = await connected();
    const handle = store.qv5Instance;
    dac.inReach = false;
    // The refresh fails with the DAC's own code and takes the readiness away, but not the handle
    // that the last line compares.
    expect([await outcomeOf(store.refreshHid()), store.isQV5Ready()]).toEqual([{ code: -8, msg: "no device" }, false]);
    dac.inReach = true;
    expect([await outcomeOf(store.refreshHid()), store.isQV5Ready()]).toEqual([{ code: 0, msg: "HID 已刷新" }, true]);
    expect(store.qv5Instance).toBe(handle);
  });

  test("leaving during a reconnect leaves the DAC released", async () => {
    const store = await connected();
    void store.reconnectQV5();
    // Still before the reconnect's own set-up, which comes after a pause of 200 ms. That set-up
    // succeeds later and has to be released because of the reset.
    await wait(100);
    store.resetQV5();
    await wait();
    expect([store.isQV5Ready(), dac.linked]).toEqual([false, false]);
  });

  test("a page that opens while an abandoned start-up reads the details gets a real connection", async () => {
    const store = useQV5Store();
    void store.initQV5(1);
    // The set-up has answered after 60 ms, so at 70 ms the details are being read.
    await wait(70);
    store.resetQV5();
    expect(await outcomeOf(store.initQV5(1))).toMatchObject({ code: 0 });
    // The reset emptied the version, so its presence shows that the start-up went round again and
    // read the details anew.
    expect([store.isQV5Ready(), dac.linked, store.deviceVersion]).toEqual([true, true, "1.4.2"]);
  });
});

test("a call's time-out starts when it leaves the queue, and a failed write isn't saved", async () => {
  // A method that never calls back, so each call ends by its time-out.
  overrides.sendEqBands = vi.fn();
  overrides.saveDacToFlash = answering(0);
  overrides.readEqIndex = answering({ code: 0, index: 12.7 });
  const store = await connected();
  const started = Date.now();
  void store.sendEqBands([]).catch(() => undefined);
  expect(await outcomeOf(store.writeEqAndSave([]))).toEqual({ rejected: { code: -5, msg: "sendEqBands 超时" } });
  // The first write times out at 2500 ms. The second leaves the queue then and has its full 2500
  // ms, which makes 5000.
  expect(Date.now() - started).toBe(5000);
  // The index 12.7 that was read has been clamped to 9.
  expect(overrides.sendEqBands).toHaveBeenCalledWith(expect.objectContaining({ index: 9 }), expect.any(Function));
  expect(overrides.saveDacToFlash).not.toHaveBeenCalled();
});

test("bands that are sent during a save play, but don't reach the flash", async () => {
  const store = await connected();
  await outcomeOf(Promise.all([store.writeEqAndSave([{ gain: 4 }]), store.sendEqBands([{ gain: -7 }])]));
  // The save was queued right behind its own write, so the flash has the 4, although the -7 was
  // sent before the save had run.
  expect([dac.settings.bands[0]!.gain, dac.registers.bands[0]!.gain]).toEqual([4, -7]);
});

describe("the microphone", () => {
  // A missing method, known beforehand or by the code -2, leads to the older one. Another refusal
  // is merely logged: the write still resolves with 12, while the register keeps its 0.
  test.each([
    ["its own method", {}, 12],
    ["the older method", { writeAdcGainDb: undefined }, 12],
    ["the older method after a -2", { writeAdcGainDb: answering(-2) }, 12],
    ["a refusal", { writeAdcGainDb: answering(-6) }, 0],
  ])("a write of 15 dB with %s resolves with 12 dB", async (_, methods, held) => {
    Object.assign(overrides, methods);
    expect(await outcomeOf((await connected()).writeAdcGainDb(15))).toEqual({ code: 0, db: 12 });
    expect(dac.registers.micGain).toBe(held);
  });

  // An empty `db` is passed over for `value`, and 27 is brought down to 24. A 0 and a reply
  // without a gain both leave the 18 in place.
  test.each([
    [{ value: 4 }, 24],
    [{ db: "", value: "12" }, 12],
    [{ gain: 27 }, 24],
    [{ db: 0 }, 18],
    ["busy", 18],
  ])("after 18 dB, the reading %j means %i dB", async (reply, db) => {
    overrides.readAdcGainDb = answering(reply);
    const store = await connected();
    store.adcGainDb = 18;
    expect(await outcomeOf(store.readAdcGainDb())).toMatchObject({ db });
  });
});

describe("a factory reset", () => {
  test("of a DAC that restarts without answering ends connected, with the default EQ in the flash", async () => {
    const store = await connected();
    // Moves the gain and the saved bands away from the factory state first, so that the comparison
    // at the end proves the reset.
    await outcomeOf(Promise.all([store.writeAdcGainDb(6), store.writeEqAndSave([{ gain: 4 }])]));
    dac.silentErase = true;
    expect(await outcomeOf(store.factoryReset())).toMatchObject({ code: 0 });
    expect([dac.settings, dac.linked, store.adcGainDb]).toEqual([dac.factory, true, 0]);
  });

  // The codes -2 and -6 show that nothing was erased, so the reset stops there. After a -1 the
  // erase is uncertain and the failed save is decisive, while after a confirmed erase the same
  // failure is just logged.
  test.each([
    ["a missing erase method", { eraseFlash: undefined }, { rejected: { code: -2 } }],
    ["a refused erase", { eraseFlash: answering(-6) }, { rejected: { code: -6 } }],
    ["an unconfirmed erase and a failed save", { eraseFlash: answering(-1), saveDacToFlash: answering(-6) }, { rejected: { code: -6 } }],
    ["a confirmed erase and a failed save", { saveDacToFlash: answering(-6) }, { code: 0 }],
  ])("with %s gives %j", async (_, methods, outcome) => {
    Object.assign(overrides, methods);
    expect(await outcomeOf((await connected()).factoryReset())).toMatchObject(outcome);
  });

  test("fails without a connection, and when the DAC never answers again", async () => {
    expect(await outcomeOf(useQV5Store().factoryReset())).toMatchObject({ rejected: { code: -10 } });
    const store = await connected();
    dac.answers = "never";
    // The erase's own time-out is tolerated. The -5 that comes out is from the reconnect, which
    // finds no answer either.
    expect(await outcomeOf(store.factoryReset())).toMatchObject({ rejected: { code: -5 } });
  });
});
