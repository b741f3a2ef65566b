import { expect, test } from "vitest";
import { setLocale, translate } from ".";

test.each([
  [{ label: "jazz" }, "jazz"],
  [{ label: 0 }, "0"],
  [{ label: "$&" }, "$&"],
  [{}, "{label}"],
])("the values %j fill a placeholder with %s", (values: Record<string, string | number>, shown) => {
  setLocale("en");
  const [before, after] = translate("other.tagHotSongsWithLabel").split("{label}");
  expect(translate("other.tagHotSongsWithLabel", values)).toBe(before + shown + after);
});
