import { devicesApi } from "@api/devices";
import { implement } from "../core/implement";
import { page, refuse } from "../core/operation";
import { connectHistory, deviceModels } from "./records";

export const deviceOperations = implement(devicesApi, {
  addConnectHistory: (call) => {
    const { userId } = call.requireUser();
    const model = deviceModels.get(call.body.modelId) ?? refuse("This device model is unknown", "设备型号不存在", call);
    connectHistory.set(userId, model.modelId);
  },
  getConnectHistoryList: (call) => {
    const models = connectHistory.newestFirst(call.requireUser().userId).flatMap((modelId) => deviceModels.get(modelId) ?? []);
    // The devices tab asks without paging and wants them all.
    return page(models, call.query, 200);
  },
});
