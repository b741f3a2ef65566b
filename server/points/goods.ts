import type { Goods } from "../payment/goods";
import { pointPackages } from "./seed";

/** The app names a package of points only by its title. */
export const packageOf = (title: string) => pointPackages.find(({ points }) => title === `购买积分-${points}积分`);

/** Paid points are credited when the app asks for them. */
export const pointGoods: Goods = {
  priceOf: ({ title, currency }) => packageOf(title)?.[currency === "CNY" ? "yuan" : "dollars"],
};
