/*
 * Runs the microphone slider against a simulated DAC and checks which gains reach it, in what
 * order, and what the slider shows meanwhile. An effect scope plays the tab: running useMicGain in
 * it is a visit, and stopping it is leaving. The store outlives the scope, which is how a choice
 * passes from one visit to the next.
 */
import { expect, test } from "vitest";
import { effectScope } from "vue";
import { dialogs } from "@/kit/dialogs";
import { dacs } from "@/simulator/devices/dacs";
import { outcomeOf, useTestDacs, wait } from "@/simulator/devices/testDacs";
import { useQV5Store } from "@/store/device/qv5";
import { useMicGain } from "./useMicGain";

const overrides = useTestDacs();

/**
 * Stands for a tab that is on top, so a notice opens at once.
 */
const openTab = () => useMicGain((open) => open());
type Mic = ReturnType<typeof useMicGain>;

/** Each write takes a second. */
async function open() {
  const written: number[] = [];
  overrides.writeAdcGainDb = ({ db }: { db: number }, callback: () => void) => {
    written.push(db);
    setTimeout(callback, 1000);
  };
  await outcomeOf(useQV5Store().initQV5());
  const tab = effectScope();
  const mic = tab.run(openTab)!;
  await wait(100);
  return { tab, written, mic };
}

// The slider must rest for 250 ms, so 12 is dropped when 24 follows after 200 ms. In the third
// case 6 is being written from 250 to 1250 ms. By then the slider has gone to 18 and back to 6,
// which the DAC already has, so no second write follows. In the fourth, 12 is passed over for the
// newest value.
test.each([
  [[12, 24], 200, [24]],
  [[6, 18], 300, [6, 18]],
  [[6, 18, 6], 300, [6]],
  [[6, 12, 18], 300, [6, 18]],
  [[6, 18], 1100, [6, 18]],
])("releases at %j, %i ms apart, write %j and leave the slider alone", async (releases, pause, writes) => {
  const { mic, written } = await open();
  for (const db of releases) {
    mic.release(db);
    await wait(pause);
    expect(mic.gain.value).toBe(db);
  }
  await wait(5000);
  expect([written, mic.gain.value]).toEqual([writes, releases.at(-1)]);
});

test("leaving the tab writes the last choice at once, and the next visit starts from it", async () => {
  const { tab, mic, written } = await open();
  mic.release(30);
  tab.stop();
  // No time passes here: stopping the scope has flushed the 250 ms wait.
  await wait(0);
  expect([written, effectScope().run(() => useMicGain((open) => open()))!.gain.value]).toEqual([[30], 30]);
});

test("leaving the page during a write sends the newer choice, and then releases the DAC", async () => {
  const { tab, mic, written } = await open();
  mic.release(6);
  // Long enough for the write of 6 to start, too short for it to end.
  await wait(300);
  mic.release(18);
  // The flush writes 18 directly and clears the follow-up flag, so the end of the first write
  // doesn't send it again.
  tab.stop();
  useQV5Store().resetQV5();
  await wait(5000);
  expect([written, dacs.qv5.linked, dialogs.length]).toEqual([[6, 18], false, 0]);
});

test("after a new connection the tab sends the chosen gain, and without a choice it shows the DAC's", async () => {
  // No gain has been chosen in the store yet, so the first visit has to read this one from the
  // DAC.
  dacs.qv5.settings.micGain = dacs.qv5.registers.micGain = 18;
  const store = useQV5Store();
  const visit = async () => {
    await outcomeOf(store.initQV5());
    const tab = effectScope();
    const mic = tab.run(openTab)!;
    await wait();
    return { tab, mic, agreed: () => [mic.gain.value, dacs.qv5.registers.micGain] };
  };
  const first = await visit();
  expect(first.agreed()).toEqual([18, 18]);
  first.mic.release(6);
  await wait();
  expect(first.agreed()).toEqual([6, 6]);
  first.tab.stop();
  store.resetQV5();
  // Out of reach and back again stands for unplugging and plugging in.
  dacs.qv5.inReach = false;
  dacs.qv5.inReach = true;
  // The store still holds the choice of 6, so this visit sends it instead of reading the DAC.
  expect((await visit()).agreed()).toEqual([6, 6]);
});

test.each([
  ["released again", (mic: Mic) => mic.release(12)],
  ["shown by the next visit", () => effectScope().run(openTab)],
])("a DAC that was unplugged meanwhile takes the gain when it is %s", async (_, work) => {
  await outcomeOf(useQV5Store().initQV5());
  const mic = effectScope().run(openTab)!;
  mic.release(12);
  await wait();
  dacs.qv5.inReach = false;
  dacs.qv5.inReach = true;
  // Shows that the replugged DAC has lost the gain, so the 12 below must come from a new write.
  expect(dacs.qv5.registers.micGain).toBe(0);
  work(mic);
  await wait();
  expect([mic.gain.value, dacs.qv5.registers.micGain]).toEqual([12, 12]);
});

test("without a connection the choice is kept, and written by the next release", async () => {
  const { mic, written } = await open();
  useQV5Store().resetQV5();
  mic.release(6);
  await wait();
  // The release gave one notice and no write.
  expect([dialogs.length, written]).toEqual([1, []]);
  await outcomeOf(useQV5Store().initQV5());
  // Connecting alone sends nothing while the tab stays open. The release writes 6 even though the
  // slider already stood there.
  mic.release(6);
  await wait();
  expect(written).toEqual([6]);
});
