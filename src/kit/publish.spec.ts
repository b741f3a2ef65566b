/*
 * Runs saveToAlbum() through combinations of platform, API level and permission answer. Each case
 * installs its own system and permissions, saves a small picture, and then checks which permission
 * was requested, whether a download started and whether the refusal prompt appeared.
 */
import { afterEach, expect, test, vi } from "vitest";
import { keepTemporary } from "./files";
import { onOperationRefused } from "./operationPermissions";
import { permissions } from "./permissions";
import { saveToAlbum } from "./publish";
import { system, systemInfo } from "./system";

// The click spy sits on a shared prototype; restoring it keeps one case's calls out of the next
// count.
afterEach(() => vi.restoreAllMocks());

const writeStorage = "android.permission.WRITE_EXTERNAL_STORAGE";

// On Android, level 28 asks for storage access and level 29 doesn't, so there the answer -1 has no
// effect. Only the refusal on Android without `quiet` prompts.
test.each([
  { platform: "ios", apiLevel: 0, answer: 1, quiet: false, asked: ["Photos"], saved: true, prompts: 0 },
  { platform: "ios", apiLevel: 0, answer: -1, quiet: false, asked: ["Photos"], saved: false, prompts: 0 },
  { platform: "android", apiLevel: 29, answer: -1, quiet: false, asked: [], saved: true, prompts: 0 },
  { platform: "android", apiLevel: 28, answer: -1, quiet: false, asked: [writeStorage], saved: false, prompts: 1 },
  { platform: "android", apiLevel: 28, answer: -1, quiet: true, asked: [writeStorage], saved: false, prompts: 0 },
] as const)("the album of $platform $apiLevel, with the answer $answer (quiet: $quiet), gets the picture: $saved", async (expected) => {
  const { platform, apiLevel, answer, quiet } = expected;
  const info = { ...systemInfo(), platform, apiLevel };
  system.install({ info: () => info });
  const request = vi.fn(async (_permission: string) => answer);
  permissions.install({ request, openSettings: vi.fn() });
  const prompt = vi.fn();
  onOperationRefused(prompt);
  // A click on a link counts as the save; the mock keeps the real click from running.
  const download = vi.spyOn(HTMLAnchorElement.prototype, "click").mockReturnValue();

  const saving = saveToAlbum(keepTemporary(new Blob(["picture"], { type: "image/png" }), "a.png"), { quiet });
  await (expected.saved ? saving : expect(saving).rejects.toThrow("no permission"));
  expect(request.mock.calls.map(([name]) => name)).toEqual(expected.asked);
  expect(download).toHaveBeenCalledTimes(Number(expected.saved));
  expect(prompt).toHaveBeenCalledTimes(expected.prompts);
});
