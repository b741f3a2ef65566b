/*
 * Pins down how connected devices and history rows merge into one list of cards: their order,
 * their duplicates and whose details win.
 */
import { expect, test } from "vitest";
import type { DeviceModel } from "@api/devices";
import { type LiveDevice, deviceCards } from "./deviceCards";

/**
 * Ids may be numbers or strings because they are compared as text, so a live 3 matches the row
 * "3".
 */
const row = (modelId: number | string, deviceModelPath: string) => ({ modelId, deviceModelPath }) as DeviceModel;
/**
 * The path "store" survives into a card only if no history row has the same id.
 */
const live = (modelId: number): LiveDevice => ({ ...row(modelId, "store"), showBattery: true });

test.each([
  ["a connected device stands once, first, as its history row", [live(3)], [row(2, "a"), row("3", "b")], ["3 b live", "2 a"]],
  ["connected devices keep their own order", [live(3), live(4)], [row(4, "a"), row(3, "b")], ["3 b live", "4 a live"]],
  ["a connected device needs no history", [live(3)], [], ["3 store live"]],
  ["the last row of a repeated model counts", [live(3)], [row(3, "a"), row(3, "b")], ["3 b live"]],
])("%s", (_, liveDevices, history, expected) => {
  const cards = deviceCards(liveDevices, history);
  expect(cards.map(({ model, live }) => `${model.modelId} ${model.deviceModelPath}${live ? " live" : ""}`)).toEqual(expected);
});
