/*
 * Runs `checkOperation` against a fake phone and compares its answer and the order of its
 * requests. Each row installs its own `system` and `permissions` ports, so rows don't depend on
 * each other.
 */
import { expect, test, vi } from "vitest";
import { checkOperation } from "./operationPermissions";
import { permissions } from "./permissions";
import { system } from "./system";

const info = system.use().info();

/** A phone of one API level whose user allows only what is named. */
function phone(apiLevel: number, allowed: string[]) {
  const asked: string[] = [];
  system.install({ info: () => ({ ...info, apiLevel }) });
  permissions.install({
    openSettings: () => undefined,
    request: async (permission) => {
      const name = permission.replace("android.permission.", "");
      asked.push(name);
      if (allowed.includes("none can be asked")) throw new Error("no facility");
      return allowed.includes(name) ? 1 : 0;
    },
  });
  return asked;
}

// On level 32, READ_MEDIA_IMAGES counts as granted without a request, so the answer is 1 although
// CAMERA is refused. An `undefined` last column leaves the requests unchecked.
test.each([
  ["chooseImage", 34, ["READ_MEDIA_IMAGES"], 1, ["CAMERA", "READ_MEDIA_IMAGES"]],
  ["chooseImage", 34, [], -1, ["CAMERA", "READ_MEDIA_IMAGES"]],
  ["chooseImage", 32, [], 1, ["CAMERA"]],
  ["startBluetoothDevicesDiscovery", 34, ["ACCESS_FINE_LOCATION", "BLUETOOTH_SCAN"], -1, undefined],
  ["saveImageToPhotosAlbum", 29, [], 1, []],
  ["saveImageToPhotosAlbum", 28, [], -1, ["WRITE_EXTERNAL_STORAGE"]],
  ["camera", 34, ["none can be asked"], 0, ["CAMERA"]],
] as const)("%s on level %i with %j answers %i", async (operation, apiLevel, allowed, answer, expected) => {
  // The row whose request throws also logs a warning.
  vi.spyOn(console, "warn").mockReturnValue();
  const asked = phone(apiLevel, [...allowed]);
  expect(await checkOperation(operation)).toBe(answer);
  if (expected) expect(asked).toEqual(expected);
});
