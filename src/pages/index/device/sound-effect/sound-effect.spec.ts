/*
 * Opens the sound effect page with a reported system setting, works its switch, effects and volume
 * slider, and compares the display with the commands sent. Effect keys go out as text, with "0"
 * for off, even where the speaker reports numbers. The slider follows the finger at once but sends
 * only on release.
 */
import { expect, test, vi } from "vitest";
import type { SystemSettingEcho } from "@api/speakerModules";
import { checkedNames, control, namesOf, openModulePage, tap, toggle } from "@/components/module-page/testing";
import { settle } from "@/composables/testing";
import { toast } from "@/kit/dialogs";
import { sendTouch } from "@/simulator/touch";
import SoundEffect from "./sound-effect.vue";

vi.mock("@/request");

const open = (echo: SystemSettingEcho) => openModulePage(SoundEffect, { SystemSetting: echo });
const effects = (...keys: string[]) => keys.map((selectedSoundEffect) => ({ selectedSoundEffect }));
const slider = () => document.querySelector("[role=slider]")!;

test("with the effects off nothing takes touches, and switching on sends the first effect", async () => {
  const { sent } = await open({ selectedSoundEffect: 0, soundEffectList: [{ key: 7, name: "Hall" }] });
  expect(slider().closest("[inert]")).not.toBeNull();
  await toggle();
  expect([checkedNames(), sent]).toEqual([["Hall"], effects("7")]);
  expect(slider().closest("[inert]")).toBeNull();
});

// Switching off sends "0". Switching on must return to "3" instead of starting with the first
// effect.
test("the reported effect comes back after off and on", async () => {
  const { sent } = await open({ selectedSoundEffect: "3" });
  await toggle();
  await toggle();
  expect(sent).toEqual(effects("0", "3"));
});

// Key "0" means off and gets no card. Key "2" takes the speaker's name but keeps the built-in
// picture, while 9 has none and shows its own.
test("the speaker names its effects, and the built-in pictures win", async () => {
  const own = { name: "Own", image: "/own.png" };
  await open({ selectedSoundEffect: 9, soundEffectList: [{ key: "0" }, { ...own, key: "2", name: "Strings" }, { ...own, key: 9 }] });
  const picture = (name: string) => control(name).querySelector("img")!.getAttribute("src");
  expect(namesOf("[role=radio]")).toEqual(["Strings", "Own"]);
  expect([picture("Strings"), picture("Own")]).toEqual([expect.stringMatching(/sound-effects\/2\.png$/), "/own.png"]);
});

// 流行 is the reported effect, so tapping it sends nothing. 爵士 goes out once for two taps, stays
// highlighted after the refusal, and goes out once more.
test("a tap on the highlighted effect sends it only after it has failed", async () => {
  const { sent, answer } = await open({ selectedSoundEffect: "1" });
  await tap("流行", "爵士", "爵士");
  await answer("refuse");
  expect([checkedNames(), toast.value?.text]).toEqual([["爵士"], "Refused"]);
  await tap("爵士", "爵士");
  expect(sent).toEqual(effects("6", "6"));
});

// The top of the track is 100 and the bottom 0: at 80 px, (200 - 80) / 200 gives 60. Positions
// beyond the ends are held at 0 and 100.
test.each([
  [80, 60],
  [198, 1],
  [260, 0],
  [-40, 100],
])("a drag that ends %i px down a track of 200 sends the volume %i, on release", async (clientY, volume) => {
  const { sent } = await open({ selectedSoundEffect: "1", volume: 0.2 });
  // The speaker reports a fraction, 0.2 for 20, but is sent whole percentages.
  expect(slider().getAttribute("aria-valuenow")).toBe("20");
  // A fixed box with its top at 0 and a height of 200 lets clientY be read directly as the
  // distance down the track.
  slider().getBoundingClientRect = () => new DOMRect(0, 0, 40, 200);
  sendTouch(slider(), "touchstart", { clientX: 20, clientY: 160 });
  sendTouch(slider(), "touchmove", { clientX: 20, clientY });
  await settle();
  expect([slider().getAttribute("aria-valuenow"), sent]).toEqual([String(volume), []]);
  sendTouch(slider(), "touchend", { clientX: 20, clientY });
  await settle();
  expect(sent).toEqual([{ volume }]);
});
