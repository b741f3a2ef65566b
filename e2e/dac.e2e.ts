/*
 * Drives the pages of two simulated USB DACs and compares what the screen says with what the
 * device and the server hold. Small helpers answer modals, drag sliders, type into the editor's
 * cells and save, while `changeDevice` unplugs a DAC or alters its permission between the steps.
 * For the QV5 two sides of the device matter: an edit shows up in `registers` before any save, and
 * `settings` still has the old value then. The steps of a test build on each other, so many
 * expectations rest on a gain or a link that an earlier step has left.
 */
import type { Locator } from "@playwright/test";
import { changeDevice, deviceState, dragBand } from "./devices";
import { type Phone, answerPermission, button, expect, inPager, tapTo, test } from "./phone";

const qv5 = { home: "pages/vornel/dac/qv5/adjust", editor: "pages/vornel/dac/qv5/eq-mode/eq-mode" };
const qv50 = { home: "pages/index/device/adjust/adjust", editor: "pages/index/device/adjust/eq-mode/eq-mode" };
const filterRoute = "pages/index/device/adjust/DAC/DAC";
const checkUsb = "Check USB connection and permissions";

const tab = (home: Locator, name: string) => home.getByRole("tab", { name });
const card = (screen: Locator, text: string) => screen.getByRole("listitem").filter({ hasText: text });
/**
 * `band` counts from 0, so on the QV5 band 2 is the one whose slider is called 500.
 */
const cell = (editor: Locator, row: string, band: number) => editor.getByRole("group", { name: row }).getByRole("button").nth(band);

async function answerModal(phone: Phone, text: string, answer = "Confirm") {
  const modal = phone.page.getByRole("alertdialog").filter({ hasText: text });
  await button(modal, answer).click();
  // Waiting for the modal to go keeps the next step from tapping a page that is still covered.
  await expect(modal).toBeHidden();
}

async function slide(screen: Locator, label: string, decibels: number) {
  await dragBand(screen, label, decibels);
  // `dragBand` leaves the mouse button down, so the drag ends only here.
  await screen.page().mouse.up();
}

async function typeInto(editor: Locator, row: string, band: number, keys: string) {
  await cell(editor, row, band).click();
  // The spread turns the keys into single taps: "2.5" becomes Clear, 2, ., 5, Confirmation. Clear
  // comes first so that the old value doesn't stay in front of the new one.
  for (const key of ["Clear", ...keys, "Confirmation"]) await button(editor.getByRole("dialog"), key).click();
  await expect(editor.getByRole("dialog")).toBeHidden();
}

async function save(phone: Phone, editor: Locator, toast: string) {
  await button(editor, "Save to Device").click();
  await expect(phone.toast()).toHaveText(toast);
}

test("a QV5 is added, and a custom preset ends in its flash", async ({ phone, page }) => {
  test.slow();
  await phone.start({ user: "13800002001" });
  const [home, editor] = [phone.route(qv5.home), phone.route(qv5.editor)];
  await page.getByRole("button", { name: "Equipment" }).click();
  await button(phone.route("pages/acoustic/index"), "ADD").click();
  const model = button(phone.route("pages/index/device-list/device-list"), "Vornel QV5");
  await model.evaluate((card) => card.scrollIntoView({ block: "center" }));
  await tapTo(phone, model, qv5.home, inPager);
  await expect(page.locator("#system")).toContainText("USB device QV5");
  // Going back leaves the system's question without an answer, so the EQ tab has to raise it again
  // below, after the app's own modal.
  await phone.systemBack();
  await tab(home, "EQ Effect").click();
  await answerModal(phone, checkUsb);
  await answerPermission(phone, "Allow");

  await button(home, "Add Custom").click();
  await button(home, "Confirm").click();
  await tapTo(phone, card(home, "Custom 1"), qv5.editor);
  await slide(editor, "500", 6);
  // The picture's name gives the curve relative to its peak: the band raised by 6 dB reads 0.0 and
  // its neighbours lie below it.
  await expect(editor.getByRole("img")).toHaveAccessibleName("Current EQ: -3.9, -1.2, 0.0, -1.2, -3.4");
  await typeInto(editor, "Q Value", 2, "2.5");
  // The sign is tapped after the digit, and the cell still ends at -3, as the slider 100 shows
  // below.
  await typeInto(editor, "Gain", 0, "3-");
  await cell(editor, "Filter", 0).click();
  await editor.getByRole("radio", { name: "LS" }).click();
  await button(editor, "Confirmation").click();
  await expect(editor.getByRole("img")).toHaveAccessibleName(/^Current EQ: -7.5, -6.3, -0.5/);
  await expect(editor.getByRole("slider", { name: "100" })).toHaveAttribute("aria-valuenow", "-3");
  // `toMatchObject` compares just the fields named here, but the array must have the same length,
  // so the two empty objects still demand five bands.
  const bands = [{ gain: -3, filterTypes: 3 }, { gain: 0 }, { freq: 500, gain: 6, q: 2.5, filterTypes: 0 }, {}, {}];
  await expect.poll(() => deviceState(phone, "qv5")).toMatchObject({ registers: { bands } });
  // Nothing has been saved yet: the register of this band already has 6 dB while the stored
  // setting is still 0. Reading it after the poll above makes sure that the edit has arrived.
  expect((await deviceState(phone, "qv5")).settings.bands[2]!.gain).toBe(0);

  await save(phone, editor, "Save to Device");
  await slide(editor, "1k", 4);
  // The DAC goes away after the drag and before the save, so the 4 dB at 1k can't be stored on it.
  await changeDevice(phone, "qv5", { inReach: false });
  await save(phone, editor, "Check connection and reopen.");
  await changeDevice(phone, "qv5", { inReach: true });
  // Back in reach, the DAC has the curve of the successful save, with 0 at 1k.
  expect((await deviceState(phone, "qv5")).registers.bands).toMatchObject(bands.with(3, { gain: 0 }));
  // The server's copy of the preset, the last in its list, does have the 4 dB that the DAC missed.
  await expect.poll(async () => (await phone.ask("/eq/app/init?modelId=1")).data.presets.at(-1).gains).toEqual([-3, 0, 6, 4, 0]);

  await phone.systemBack();
  // Holding the card for 900 ms is a long press, which offers the deletion; a short tap opened the
  // editor above.
  await card(home, "Custom 1").click({ delay: 900 });
  await button(home, "Delete Preset").click();
  await answerModal(phone, "Custom 1");
  await expect(card(home, "Custom 1")).toBeHidden();
  await phone.switchTab("/pages/acoustic/index");
  await expect(phone.route("pages/acoustic/index").locator(".model-card")).toHaveText(["Vornel QV5"]);
});

test("the QV5's microphone needs a reconnect, a reset clears it, and leaving releases the DAC", async ({ phone }) => {
  await phone.start({ user: "13800002002" });
  await changeDevice(phone, "qv5", { permission: "refused", answersAsText: true });
  await phone.open(`/${qv5.home}?modelId=1`);
  const home = phone.route(qv5.home);
  await tab(home, "EQ Effect").click();
  await answerModal(phone, checkUsb);
  // The toast has the same words as the modal before it, so `answerModal` must have seen the modal
  // close first.
  await expect(phone.toast()).toHaveText(checkUsb);
  await changeDevice(phone, "qv5", { permission: "granted" });
  // With the permission already granted, the same modal leads straight to the presets, and no
  // system question needs an answer.
  await tab(home, "EQ Effect").click();
  await answerModal(phone, checkUsb);
  await expect(card(home, "Rock")).toBeVisible();

  await tab(home, "Microphone").click();
  // Cancelling must leave the EQ tab chosen; the second try confirms and really switches over.
  await answerModal(phone, "cannot be used at the same time", "Cancel");
  await expect(tab(home, "EQ Effect")).toHaveAttribute("aria-selected", "true");
  await tab(home, "Microphone").click();
  await answerModal(phone, "cannot be used at the same time");
  await slide(home, "", 12);
  // The meter lights two elements per decibel, so 12 dB give 24.
  await expect(home.locator(".lit")).toHaveCount(2 * 12);
  await expect.poll(() => deviceState(phone, "qv5")).toMatchObject({ registers: { micGain: 12 } });

  await tab(home, "Settings").click();
  await button(home, "Restore Factory Settings").click();
  await answerModal(phone, "cannot be undone");
  await expect(phone.toast()).toHaveText("Factory reset successful");
  await tab(home, "Microphone").click();
  await expect(home.getByRole("slider")).toHaveAttribute("aria-valuenow", "0");
  await slide(home, "", 6);
  await phone.systemBack();
  // Leaving the page ends the link but keeps the last gain: the 6 dB set after the reset are still
  // in the register.
  await expect.poll(() => deviceState(phone, "qv5")).toMatchObject({ linked: false, registers: { micGain: 6 } });
});

test("a QV50 takes a preset, gains and a filter, and answers again after it was unplugged", async ({ phone }) => {
  test.slow();
  await phone.start({ user: "13800002003" });
  const [home, editor] = [phone.route(qv50.home), phone.route(qv50.editor)];
  const flash = async () => (await deviceState(phone, "qv50")).settings;
  await changeDevice(phone, "qv50", { inReach: false });
  await phone.open(`/${qv50.home}?modelId=2`);
  await phone.open(`/${filterRoute}`);
  await button(card(phone.route(filterRoute), "NON-OS"), "Use").click();
  await answerModal(phone, "No audio device detected");
  // With no DAC in reach the choice isn't taken, so all five filters still offer "Use".
  await expect(button(phone.route(filterRoute), "Use")).toHaveCount(5);
  await phone.systemBack();
  // Taps on all tabs before the DAC has answered end in one modal.
  await home.getByRole("tab").evaluateAll((tabs: HTMLElement[]) => tabs.forEach((tab) => tab.click()));
  await answerModal(phone, checkUsb);
  await changeDevice(phone, "qv50", { inReach: true });
  await tab(home, "EQ Effect").click();
  await answerPermission(phone, "Allow");

  await tapTo(phone, button(card(home, "Bass Boost"), "Listen"), qv50.editor);
  // The gains of this preset can be looked at and saved to the device, but not edited.
  await expect(cell(editor, "Gain", 0)).toBeDisabled();
  await changeDevice(phone, "qv50", { inReach: false });
  await save(phone, editor, "Check connection and reopen.");
  await changeDevice(phone, "qv50", { inReach: true });
  await save(phone, editor, "Save to Device");
  // The success toast comes after the write, so a single read is enough here.
  expect((await flash()).bands.map(({ gain }) => gain)).toEqual([8, 7, 5, 2, 0, 0, 0, 0, 0, 0]);
  await phone.systemBack();

  await tab(home, "Microphone").click();
  await slide(home, "", -5);
  await tab(home, "More").click();
  // A locator looks again at each use, so this one follows the choice and must still find the old
  // radio after a refused command.
  const chosenGain = home.getByRole("radio", { checked: true });
  await expect(chosenGain).toHaveText("中");
  // Just one command is refused: the tap on 低 fails and leaves 中 chosen, and the tap on 高 after it
  // goes through.
  await changeDevice(phone, "qv50", { refusesNextCommand: true });
  await home.getByRole("radio", { name: "低" }).click();
  await expect(phone.toast()).toHaveText("Check connection and reopen.");
  await expect(chosenGain).toHaveText("中");
  await home.getByRole("radio", { name: "高" }).click();
  await tapTo(phone, button(home, /Filter Mode/), filterRoute);
  await button(card(phone.route(filterRoute), "NON-OS"), "Use").click();
  await phone.shows(qv50.home);
  await expect(button(home, /Filter Mode/)).toContainText("NON-OS");
  // The last value of each control counts: output gain 2 comes from 高 and filter 5 from NON-OS.
  await expect.poll(flash).toMatchObject({ micGain: -5, outputGain: 2, filter: 5 });

  await button(home, "Restore Factory Settings").click();
  await answerModal(phone, "Confirm factory reset?");
  await expect(phone.toast()).toHaveText("Factory reset successful");
  // Comparing with the device's own factory values covers every setting, also those this test
  // hasn't touched.
  expect(await flash()).toEqual((await deviceState(phone, "qv50")).factory);
});
