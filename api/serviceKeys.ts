import { type Data, get } from "./operation";

/** The keys of the outside services that the app calls itself. */
export const serviceKeysApi = {
  getPublicApiKey: get("/apikey/public/:name", "reads").answers<Data<string>>(),
  getKlingToken: get("/apikey/keling/token", "reads").answers<Data<string>>(),
};
