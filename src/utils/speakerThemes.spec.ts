/*
 * Checks that a speaker's theme list decides which presets are shown, in what order and by what
 * name.
 */
import { expect, test } from "vitest";
import { applyThemeList } from "./speakerThemes";

/**
 * The preset without a key can't be matched, since toOptions drops empty keys.
 */
const presets = [{ presetKey: 1, name: "Rain" }, { presetKey: "2", name: "Waves" }, { name: "No key" }];

test.each([
  [
    [{ key: 2, name: "Sea" }, "9", "1"],
    ["Sea", "Rain"],
  ],
  [[{ key: "", name: "Nothing" }, 9], undefined],
  [null, undefined],
])("the theme list %j shows %j", (themes, names) => {
  expect(applyThemeList(presets, themes)?.map(({ name }) => name)).toEqual(names);
});
