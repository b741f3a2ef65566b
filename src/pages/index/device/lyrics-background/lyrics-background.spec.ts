/*
 * Opens the lyrics page with a given echo and the presets A to D, then compares what is
 * highlighted with the commands sent. Reports from the speaker may only change the display, while
 * taps send commands. A background goes out once the carousel has rested for 350 ms, so the tests
 * move the time in steps around that limit.
 */
import { expect, test, vi } from "vitest";
import type { LyricEcho } from "@api/speakerModules";
import { checkedNames, namesOf, openModulePage, presetsOf, tap } from "@/components/module-page/testing";
import { settle } from "@/composables/testing";
import { translate } from "@/locale";
import LyricsBackground from "./lyrics-background.vue";

vi.mock("@/request");

const fontList = [
  { key: 1, name: "Sans" },
  { key: 2, name: "Serif" },
];
const open = (lyric: LyricEcho | Promise<LyricEcho>) => openModulePage(LyricsBackground, { lyric }, presetsOf("A", "B", "C", "D"));
const shownBackground = () => namesOf("[aria-current=true]")[0];
const wheel = () => translate("other.colorPicker");

// An unknown key leaves the first background, and a missing active font selects the first font.
// "#ffd93d" finds its swatch despite the case, whereas "#123456" isn't listed and highlights the
// wheel.
test.each<[LyricEcho, string, string[]]>([
  [{ activeThemeKey: "C", fontList, activefont: 2, color: "#ffd93d" }, "C", ["Serif", "#FFD93D"]],
  [{ activeThemeKey: "unknown", fontList, color: "#123456" }, "A", ["Sans", wheel()]],
  [{ themeList: ["D", "B"] }, "D", ["#ffffff"]],
])("shows the echo %j without commanding the speaker", async (echo, background, choices) => {
  const { sent } = await open(echo);
  await settle(1000);
  expect([shownBackground(), checkedNames().slice(0, -1), sent]).toEqual([background, choices, []]);
});

test("a late report leaves the background to which the user has swiped meanwhile", async () => {
  let report!: (echo: LyricEcho) => void;
  const { sent } = await open(new Promise((resolve) => (report = resolve)));
  await tap("B");
  report({ activeThemeKey: "C" });
  await settle(400);
  expect([shownBackground(), sent]).toEqual(["B", [{ activeThemeKey: "B" }]]);
});

// The tap on C restarts the wait, so B is dropped after 349 ms and C goes out 1 ms later. Passing
// D and returning to C sends nothing, and closing the page cancels B.
test("only the background where the carousel rests is sent, and none that the speaker has or after leaving", async () => {
  const { sent, close } = await open({ activeThemeKey: "A" });
  await tap("B");
  await settle(349);
  await tap("C");
  await settle(349);
  expect(sent).toEqual([]);
  await settle(1);

  await tap("D", "C");
  await settle(350);
  await tap("B");
  close();
  await settle(350);
  expect(sent).toEqual([{ activeThemeKey: "C" }]);
});

test.each([
  ["B", { activeThemeKey: "B" }],
  ["Serif", { font: "2" }],
  ["#4ECDC4", { color: "#4ECDC4" }],
])("a tap on %s sends it again after a failure, but not after a success", async (choice, body) => {
  // The refusal makes the second tap send again. The third follows a success, hence two bodies for
  // three taps.
  const { sent, answer } = await open({ activeThemeKey: "A", fontList });
  for (const outcome of ["refuse", "accept"] as const) {
    await tap(choice);
    await settle(350);
    await answer(outcome);
  }
  await tap(choice);
  await settle(350);
  expect(sent).toEqual([body, body]);
});

test("confirming the speaker's colour in the picker highlights the wheel and sends nothing", async () => {
  const { sent } = await open({ color: "#FFD93D" });
  await tap(wheel(), translate("showToast.confirm"));
  expect([checkedNames()[0], sent]).toEqual([wheel(), []]);
});
