/*
 * Runs the microphone check on both platforms for each permission state and counts the questions
 * and dialogs that it causes.
 */
import { afterEach, expect, test, vi } from "vitest";
import { dialogs, dismissDialog } from "@/kit/dialogs";
import { permissions } from "@/kit/permissions";
import { usePlatform } from "@/store/device/testing";
import { allowMicrophone } from "./microphone";

// Rows count the open dialogs, so none may be left over.
afterEach(() => void dismissDialog());

test.each([
  ["android", 1, { allowed: true, asks: 1, dialogs: 0 }],
  ["android", 0, { allowed: false, asks: 1, dialogs: 0 }],
  ["android", -1, { allowed: false, asks: 1, dialogs: 1 }],
  ["ios", 1, { allowed: true, asks: 0, dialogs: 0 }],
  ["ios", 0, { allowed: false, asks: 1, dialogs: 0 }],
  ["ios", -1, { allowed: false, asks: 0, dialogs: 1 }],
] as const)("on %s with the permission at %i", async (platform, state, outcome) => {
  usePlatform(platform);
  const request = vi.fn(async () => state);
  // Both ways of asking report the same state: Android uses the answer to the request, iOS reads
  // stateOf first.
  permissions.install({ request, stateOf: () => state, openSettings() {} });
  expect({ allowed: await allowMicrophone(), asks: request.mock.calls.length, dialogs: dialogs.length }).toEqual(outcome);
});
