/*
 * Runs `mayScan` on replaced platform kits for a set of Android answers and iOS statuses, and
 * checks the result, the question asked and whether the settings open.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { showModal } from "@/kit/dialogs";
import { mediaLibrary } from "@/kit/mediaStore";
import { permissions } from "@/kit/permissions";
import { system, systemInfo } from "@/kit/system";
import { mayScan } from "./scanPermission";

vi.mock("@/kit/dialogs", () => ({ showModal: vi.fn() }));

const info = systemInfo();
const [request, requestAuthorization, openSettings] = [vi.fn(), vi.fn(), vi.fn()];

beforeEach(() => {
  vi.resetAllMocks();
  // Agrees to every dialog, so an offer of the settings leads on to `openSettings`.
  vi.mocked(showModal).mockResolvedValue(true);
  permissions.install({ ...permissions.use(), request, openSettings });
});

// The version is compared as a whole number: "14.0.1" counts as 14. Only the answer -1 opens the
// settings, not 0.
test.each([
  ["9", 1, "READ_EXTERNAL_STORAGE", true, 0],
  ["13", 0, "READ_MEDIA_AUDIO", false, 0],
  ["14.0.1", -1, "READ_MEDIA_AUDIO", false, 1],
])("Android %s answers %i to %s", async (systemVersion, answer, permission, scans, settingsOpened) => {
  system.install({ info: () => ({ ...info, platform: "android", systemVersion }) });
  request.mockResolvedValue(answer);
  expect(await mayScan()).toBe(scans);
  expect(request.mock.lastCall![0]).toBe(`android.permission.${permission}`);
  expect(openSettings).toHaveBeenCalledTimes(settingsOpened);
});

// Status 0 asks the system but still doesn't scan; 2 gets the settings instead of a question.
test.each([
  [3, true, 0, 0],
  [0, false, 1, 0],
  [2, false, 0, 1],
])("iOS with the status %i scans: %s", async (status, scans, asked, settingsOpened) => {
  system.install({ info: () => ({ ...info, platform: "ios" }) });
  mediaLibrary.install({ authorizationStatus: () => status, requestAuthorization });
  expect(await mayScan()).toBe(scans);
  expect(requestAuthorization).toHaveBeenCalledTimes(asked);
  expect(openSettings).toHaveBeenCalledTimes(settingsOpened);
});
