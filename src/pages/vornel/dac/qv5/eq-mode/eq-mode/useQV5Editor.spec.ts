/*
 * Drives the editor's device against the simulated DAC, with an effect scope as the page. It
 * checks which edits turn into writes and that a failed connection is told.
 */
import { expect, test, vi } from "vitest";
import { effectScope } from "vue";
import { dialogs } from "@/kit/dialogs";
import { dacs } from "@/simulator/devices/dacs";
import { answering, outcomeOf, useTestDacs, wait } from "@/simulator/devices/testDacs";
import { useQV5Editor } from "./useQV5Editor";

const overrides = useTestDacs();
const withGain = (gain: number) => [{ freq: 100, gain, q: 1, filter: "PK" }];

async function open() {
  const page = effectScope();
  const editor = page.run(() => useQV5Editor("1", () => true))!;
  await outcomeOf(editor.onPresetLoaded());
  return { page, editor };
}

test("quick edits are one write, a save replaces the pending one, and leaving sends it", async () => {
  const send = (overrides.sendEqBands = answering(0));
  // Reduces each write to the gain of its first band, which is enough to tell the edits apart.
  const sent = () => vi.mocked(send).mock.calls.map(([options]) => JSON.parse((options as { bands: string }).bands)[0].gain);
  const { page, editor } = await open();
  for (const gain of [1, 2]) {
    editor.updateDevice(withGain(gain));
    // One ms short of the write delay, so the second edit replaces the first.
    await wait(149);
  }
  await wait();
  editor.updateDevice(withGain(3));
  // Saving cancels the waiting write of 3, so 3 appears once in the list and not twice.
  await outcomeOf(editor.saveToFlash(withGain(3)));
  editor.updateDevice(withGain(4));
  // Stopping the scope flushes the edit, so 4 is sent without its delay.
  page.stop();
  await wait(0);
  expect(sent()).toEqual([2, 3, 4]);
});

test("an editor that can't connect says so", async () => {
  dacs.qv5.inReach = false;
  await open();
  expect(dialogs).toHaveLength(1);
});
