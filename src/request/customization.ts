/*
 * Makes request functions for customization categories, options, carousel and list.
 */
import { customizationApi } from "@api/customization";
import { callsOf } from "./calls";

export const { getCustomCategories, getCustomOptions, getCarouselList, getCustomizeList } = callsOf(customizationApi);
