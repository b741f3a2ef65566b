/*
 * Runs the QV50 editor against a simulated DAC and checks what ends up in its settings. A save
 * sends the bands, copies them to the register and then writes the flash, and each step depends on
 * the one before. The tests refuse or replace single replies to see where that chain stops and
 * what the caller gets.
 */
import { expect, test } from "vitest";
import { dacs } from "@/simulator/devices/dacs";
import { answering, outcomeOf, useTestDacs, wait } from "@/simulator/devices/testDacs";
import { useQV50Store } from "@/store/device/qv50";
import { useQV50Editor } from "./useQV50Editor";

const overrides = useTestDacs();
const dac = dacs.qv50;
const bands = [
  { freq: 31, gain: 2.5, q: 1, filter: "Lpf" },
  { freq: 62, gain: -2.5, q: 2, filter: "BP" },
];

async function connectedEditor() {
  await outcomeOf(useQV50Store().initQV50());
  return useQV50Editor();
}

// Math.round takes halves upwards, so 2.5 becomes 3 and -2.5 becomes -2. "Lpf" is found as LPF,
// code 4, and the unlisted "BP" falls back to PK, code 2.
test("a save stores the bands in whole dB, even if their own write was refused", async () => {
  const editor = await connectedEditor();
  dac.refusesNextCommand = true;
  editor.updateDevice(bands);
  await wait();
  expect(await outcomeOf(editor.saveToFlash(bands))).toBe(true);
  expect(dac.settings.bands).toEqual([
    { freq: 31, gain: 3, q: 1, filterTypes: 4 },
    { freq: 62, gain: -2, q: 2, filterTypes: 2 },
  ]);
});

test.each([
  ["an edit of the same preset is stored too", false, true, [5]],
  ["another preset fails it, and isn't stored", true, { rejected: expect.any(Error) }, Array(10).fill(0)],
])("during a save, %s", async (_, isOtherPreset, outcome, gains) => {
  const editor = await connectedEditor();
  const saving = editor.saveToFlash(bands);
  // A second useQV50Editor call has its own symbol, which is how the save notices the other
  // preset.
  (isOtherPreset ? useQV50Editor() : editor).updateDevice([{ ...bands[0]!, gain: 5 }]);
  expect(await outcomeOf(saving)).toEqual(outcome);
  expect(dac.settings.bands.map(({ gain }) => gain)).toEqual(gains);
});

test.each([
  ["batchWriteEQ", '{"code":4}', { rejected: { code: 4 } }],
  ["batchWriteEQToRegister", '{"code":4}', { rejected: { code: 4 } }],
  ["batchWriteEQToRegister", "unreadable", false],
  ["saveEQToFlash", '{"code":"0"}', { rejected: { code: "0" } }],
])("a save stops when %s answers %s", async (method, reply, outcome) => {
  overrides.saveEQToFlash = answering('{"code":0}');
  overrides[method] = answering(reply);
  expect(await outcomeOf((await connectedEditor()).saveToFlash(bands))).toEqual(outcome);
  expect(overrides.saveEQToFlash).toHaveBeenCalledTimes(method === "saveEQToFlash" ? 1 : 0);
});
