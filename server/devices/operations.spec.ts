/*
 * Checks the device catalogue and the connection history by calling the operations through
 * `ApiClient`. The catalogue tests need no user and compare the answers with the seeded ids, while
 * the history test signs in with a phone number of its own.
 */
import { existsSync } from "node:fs";
import { expect, test } from "vitest";
import type { DeviceModel } from "@api/devices";
import { ApiClient } from "../testing";
import { MODEL_IDS } from "./seed";

const visitor = new ApiClient();
const idsOf = (rows: DeviceModel[]) => rows.map((row) => row.modelId);

// Both sides are sorted, so a model without a brand shortens the list and one listed twice
// lengthens it.
test("every model is listed under exactly one brand, and every picture exists", async () => {
  const models: DeviceModel[] = [];
  const pictures: string[] = [];
  for (const { brandId, brandIcon } of (await visitor.call("GET /admin/brand/list")).rows) {
    const { rows } = await visitor.call(`GET /admin/model/listByBrandAndCategory?brandId=${brandId}&pageSize=100`);
    models.push(...rows);
    pictures.push(brandIcon);
  }
  pictures.push(...models.flatMap((model) => [model.deviceModelIcon, model.deviceModelIconEn]));
  expect(idsOf(models).sort()).toEqual(Object.values(MODEL_IDS).sort());
  expect(pictures.filter((path) => !existsSync(`public${path}`))).toEqual([]);
});

test("a category's models come in pages", async () => {
  // Category 2 holds zantu, qv5 and qv50 in seed order, so the second page of two has only qv50.
  const { rows, total } = await visitor.call("GET /admin/model/list?modelCategoryId=2&pageNum=2&pageSize=2");
  expect({ ids: idsOf(rows), total }).toEqual({ ids: [MODEL_IDS.qv50], total: 3 });
});

test("the history holds each model once, the last connected first, and refuses unknown ones", async () => {
  const user = await ApiClient.forUser("13900013001");
  // Adding 3 again moves it ahead of 2 instead of listing it twice.
  for (const modelId of [3, 2, 3]) await user.call("POST /connect/history/add", { modelId });
  expect((await user.call("POST /connect/history/add", { modelId: 99 })).code).toBe(500);
  expect(idsOf((await user.call("GET /connect/history/app/list")).rows)).toEqual([3, 2]);
});
