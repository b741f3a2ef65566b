import { serviceKeysApi } from "@api/serviceKeys";
import { implement } from "../core/implement";
import { refuse } from "../core/operation";
import { serviceKeys } from "./keys";

/** The keys of the outside services, for the phones that call them. */
export const serviceKeyOperations = implement(serviceKeysApi, {
  getPublicApiKey: (call) =>
    call.params.name === "deepSeek" ? { data: serviceKeys.chat } : refuse("There is no such service", "没有这个服务", call),
  getKlingToken: (call) => {
    call.requireUser();
    return { data: serviceKeys.videoAi };
  },
});
