import { type Data, get, post } from "./operation";

/** Points for sale, in the form of the shop's other products: what they hold stands in their specs. */
export interface PointPackageSku {
  id: number;
  skuCode: string;
  title: string;
  titleEn: string;
  prices: { currency: "CNY" | "USD"; price: number }[];
  specs: { specName: string; specValue: string }[];
}

export const pointsApi = {
  getUserPoints: get("/points/selectUserPoints", "reads").answers<Data<{ availablePoints: number }>>(),
  /** `changeType` 2 spends the points. */
  changeUserPoints: post("/points/changeUserPoints", "once").takes<{ points: number; changeType: 2; description: string }>(),
  /** `productType` 2 is points. */
  getPointPackages: get("/product/sku/virtual/list", "reads").takes<{ productType: 2 }>().answers<Data<PointPackageSku[]>>(),
};
