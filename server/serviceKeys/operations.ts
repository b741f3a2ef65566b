import { type Operations, refuse } from "../core/operation";
import { serviceKeys } from "./keys";

/** The keys of the outside services, for the phones that call them. */
export const serviceKeyOperations: Operations = {
  "GET /apikey/public/:name": (call) =>
    call.params.name === "deepSeek" ? { data: serviceKeys.chat } : refuse("There is no such service", "没有这个服务", call),
  "GET /apikey/keling/token": (call) => {
    call.requireUser();
    return { data: serviceKeys.videoAi };
  },
};
