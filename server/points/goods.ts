import type { Goods } from "../payment/types";
import { pointPackages } from "./seed";

export const orderTitleOf = ({ points }: { points: number }) => `购买积分-${points}积分`;

/** The app names a package of points only by its order's title. */
export const packageOf = (title: string) => pointPackages.find((other) => title === orderTitleOf(other));

/** Paid points are credited when the app asks for them. */
export const pointGoods: Goods = {
  priceOf: ({ title, currency }) => packageOf(title)?.[currency === "CNY" ? "yuan" : "dollars"],
};
