/*
 * Checks how the server settles its time zone, from a settings file and from the `TZ` of its
 * process.
 */
import { execFileSync } from "node:child_process";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { loadSettings } from "./settings";

test("a time zone that doesn't exist is refused before the page is served", () => {
  const folder = mkdtempSync(join(tmpdir(), "settings-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, "settings.json");
  writeFileSync(file, JSON.stringify({ serverTimeZone: "Middle/Earth" }));
  expect(() => loadSettings(file)).toThrow('"serverTimeZone" must be a time zone');
});

test.each([
  ["", "UTC"],
  ["Europe/Berlin", "Europe/Berlin"],
  // Eight hours ahead of UTC, which Node counts in but can't name.
  ["CST-8", "undefined"],
])("a server with the TZ %j is in the zone %s", (TZ, zone) => {
  // Needs a fresh process for each `TZ`, because the zone is worked out once, when the settings
  // module loads. `String` makes a missing zone print as "undefined".
  const script = `import("./server/standIn/settings.ts").then(({ loadSettings }) => console.log(String(loadSettings().serverTimeZone)))`;
  const env = { ...process.env, TZ };
  // `console.log` ends its output with the line break expected here.
  expect(execFileSync(process.execPath, ["--import", "tsx", "-e", script], { env, encoding: "utf8" })).toBe(`${zone}\n`);
});
