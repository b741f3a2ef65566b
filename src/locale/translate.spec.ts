/*
 * Checks that values land in a text's placeholder literally, and that the compiler rejects a call
 * whose placeholder is missing or misspelled.
 */
import { expect, test } from "vitest";
import { setLocale, translate } from ".";
import { findText } from "./messages";

// 0 would vanish under a truthiness check, and "$&" would turn into the matched placeholder if
// passed to `replace` as a plain string.
test.each([
  [{ label: "jazz" }, "jazz"],
  [{ label: 0 }, "0"],
  [{ label: "$&" }, "$&"],
])("the values %j fill a placeholder with %s", (values, shown) => {
  setLocale("en");
  const [before, after] = findText("other.tagHotSongsWithLabel", "en")!.split("{label}");
  expect(translate("other.tagHotSongsWithLabel", values)).toBe(before + shown + after);
});

test("a caller that forgets or misspells a placeholder doesn't compile", () => {
  // @ts-expect-error
  translate("other.tagHotSongsWithLabel");
  // @ts-expect-error
  translate("other.tagHotSongsWithLabel", { lable: "jazz" });
});
