/*
 * Fetches service keys, with a public one asked for by its bare name.
 */
import { serviceKeysApi } from "@api/serviceKeys";
import { callsOf } from "./calls";

const calls = callsOf(serviceKeysApi);

export const { getKlingToken } = calls;
export const getPublicApiKey = (name: string) => calls.getPublicApiKey({ name });
