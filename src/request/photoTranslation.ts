/*
 * Offers the translation of photos as a plain call.
 */
import { photoTranslationApi } from "@api/photoTranslation";
import { callsOf } from "./calls";

export const { translatePhoto } = callsOf(photoTranslationApi);
