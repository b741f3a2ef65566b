/*
 * Answers the catalogue and connection history requests from the collections in `records`. Lists
 * are filtered, stripped to the public row by `toRow` and then paged. The history stores only
 * model ids, which are looked up again on reading.
 */
import { omit } from "es-toolkit";
import { type DeviceModel, devicesApi } from "@api/devices";
import { implement } from "../core/implement";
import { page, refuse } from "../core/operation";
import { connectHistory, deviceBrands, deviceModels } from "./records";
import type { ModelRecord } from "./seed";

const toRow = (model: ModelRecord): DeviceModel => omit(model, ["brandId", "modelCategoryId"]);

/**
 * A missing id becomes NaN, which equals no key, so the list is empty rather than complete.
 */
const modelsWith = (key: "brandId" | "modelCategoryId", id?: string) =>
  deviceModels.filter((model) => model[key] === Number(id)).map(toRow);

export const deviceOperations = implement(devicesApi, {
  getBrandList: ({ query }) => page(deviceBrands.all(), query, 200),
  // Every model works with both platforms, so `supportPlatform` filters nothing.
  getBrandModels: ({ query }) => page(modelsWith("brandId", query.brandId), query),
  getCategoryModels: ({ query }) => page(modelsWith("modelCategoryId", query.modelCategoryId), query),
  addConnectHistory: (call) => {
    const { userId } = call.requireUser();
    // An unknown id is refused before anything is stored.
    const model = deviceModels.get(call.body.modelId) ?? refuse("This device model is unknown", "设备型号不存在", call);
    connectHistory.set(userId, model.modelId);
  },
  getConnectHistoryList: (call) => {
    // An id whose model is no longer in the collection yields an empty array and drops out.
    const models = connectHistory.newestFirst(call.requireUser().userId).flatMap((modelId) => deviceModels.get(modelId) ?? []);
    // The devices tab asks without paging and wants them all.
    return page(models.map(toRow), call.query, 200);
  },
});
