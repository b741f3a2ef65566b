import type { Operations } from "../core/operation";
import { pointPackages } from "./seed";

const pointsType = "2";

/** Points for sale, in the form of the shop's other products: what they hold stands in their specs. */
export const pointPackageOperations: Operations = {
  "GET /product/sku/virtual/list": ({ query }) => ({
    data: (query.productType === pointsType ? pointPackages : []).map(({ id, skuCode, points, songs, yuan, dollars }) => ({
      id,
      skuCode,
      title: `${points}积分`,
      titleEn: `${points} points`,
      prices: [
        { currency: "CNY", price: yuan },
        { currency: "USD", price: dollars },
      ],
      specs: [
        { specName: "积分数量", specValue: String(points) },
        { specName: "包含歌曲数量", specValue: String(songs) },
        { specName: "每首歌曲价格", specValue: String(yuan / songs) },
        { specName: "积分版本", specValue: "1" },
      ],
    })),
  }),
};
