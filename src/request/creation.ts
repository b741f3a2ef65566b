/*
 * Makes request functions for inspiration words and for translating text.
 */
import { creationApi } from "@api/creation";
import { callsOf } from "./calls";

export const { getInspirationWords, translateText } = callsOf(creationApi);
