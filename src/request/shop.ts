/*
 * Derives the calls for shop banners, categories, products and SKUs from `shopApi`.
 */
import { shopApi } from "@api/shop";
import { callsOf } from "./calls";

export const { getShopBanners, getProductCategories, getProducts, getProduct, getProductSkus } = callsOf(shopApi);
