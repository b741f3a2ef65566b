import { type Operations, refuse } from "../operation";
import { serviceKeys } from "../serviceKeys";

/** The keys of the outside services, for the phones that call them. */
export const serviceKeyOperations: Operations = {
  "GET /apikey/public/:name": (call) =>
    call.params.name === "deepSeek" ? { data: serviceKeys.chat } : refuse("There is no such service", "没有这个服务", call),
  "GET /apikey/keling/token": (call) => {
    call.requireUser();
    return { data: serviceKeys.videoAi };
  },
};
