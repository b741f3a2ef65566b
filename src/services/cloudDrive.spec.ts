/*
 * Feeds differently shaped replies to the page reader and compares only the item count and the
 * total, then checks what an item with missing fields becomes on its way to the player.
 */
import { expect, test } from "vitest";
import { buildCloudPlayItem, cloudItemKey, normalizeCloudListResponse } from "./cloudDrive";

const items = (count: number) => Array.from({ length: count }, (_, index) => ({ fileId: index + 1 }));

test.each([
  ["a list in data", { data: items(3), total: 57 }, 3, 57],
  ["rows in data with their own total", { data: { rows: items(2), total: 9 }, total: 4 }, 2, 9],
  ["records without any total", { data: { records: items(2) } }, 2, 2],
  ["rows beside the code, with a senseless total", { rows: items(5), total: -1 }, 5, 5],
  ["a list beside the code", { data: null, list: items(1) }, 1, 1],
  ["a text in the place of the items", { data: { rows: "none" } }, 0, 0],
])("a page of the drive: %s", (_, reply, length, total) => {
  const page = normalizeCloudListResponse(reply);
  expect([page.list.length, page.total]).toEqual([length, total]);
});

test("an item without title, artist and fileId can still be played", () => {
  const item = { id: 7, artist: "<unknown>", duration: 12 };
  expect(buildCloudPlayItem(item)).toEqual({
    id: 7,
    fileId: 7,
    title: "",
    artist: "Unknown artist",
    nickName: "Unknown artist",
    isCloudMusic: true,
    duration: 12,
  });
  // A fileId of 0 counts as missing, so the key comes from the id, 9, and an item with neither
  // gets an empty string instead of the text "undefined".
  expect([{ fileId: 0, id: 9 }, {}].map(cloudItemKey)).toEqual(["9", ""]);
});
