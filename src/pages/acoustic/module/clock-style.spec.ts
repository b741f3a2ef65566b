/*
 * Checks the clock face page from the outside: an echo or a tap goes in, and the radios, the toast
 * and the sent commands show the outcome.
 */
import { expect, test, vi } from "vitest";
import type { ClockEcho } from "@api/speakerModules";
import { checkedNames, namesOf, openModulePage, presetsOf, tap } from "@/components/module-page/testing";
import { toast } from "@/kit/dialogs";
import ClockStyle from "./clock-style.vue";

vi.mock("@/request");

const open = (clock: ClockEcho) => openModulePage(ClockStyle, { clock }, presetsOf("A", "B", "C"));

// Unknown keys are dropped and the echo's order is kept; a list of nothing but unknown keys shows
// all presets. In the last case the empty `activeThemeKey` wins over `activeKey`, and the first
// face is active.
test.each<[ClockEcho, string, string]>([
  [{ listKey: ["C", "X", "A"], activeKey: "A" }, "CA", "A"],
  [{ ThemeList: ["X"], activeThemeKey: "B" }, "ABC", "B"],
  [{ activeThemeKey: "", activeKey: "C" }, "ABC", "A"],
])("the echo %j shows the faces %s with %s active", async (echo, faces, active) => {
  await open(echo);
  expect([namesOf("[role=radio]").join(""), checkedNames()]).toEqual([faces, [active]]);
});

test("of two quick taps only the last one's failure counts, and it brings back the face before it", async () => {
  const { sent, answer } = await open({ activeKey: "A" });
  // "A" is active already, so this sends two commands. The first refusal belongs to "B", the
  // second to "C".
  await tap("A", "B", "C");
  await answer("refuse");
  expect([checkedNames(), toast.value]).toEqual([["C"], null]);
  await answer("refuse");
  expect([checkedNames(), toast.value?.text]).toEqual([["B"], "Refused"]);
  expect(sent).toEqual([{ activeThemeKey: "B" }, { activeThemeKey: "C" }]);
});
