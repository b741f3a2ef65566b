/*
 * Reads and spends a user's points and lists the packages. The balance isn't stored: balanceOf
 * adds up all changes on top of the welcome points, so spending means adding a negative change.
 */
import { pointsApi } from "@api/points";
import { implement } from "../core/implement";
import { refuse, text } from "../core/operation";
import { addPoints, balanceOf } from "./records";
import { pointPackages } from "./seed";

/**
 * Text, because it is compared with a value from the query.
 */
const pointsType = "2";

/** The balance, what creations take from it, and the packages for sale. */
export const pointOperations = implement(pointsApi, {
  getUserPoints: (call) => ({ data: { availablePoints: balanceOf(call.requireUser().userId) } }),

  changeUserPoints: (call) => {
    const { userId } = call.requireUser();
    const spent = Number(call.body.points);
    // Refuses 0, -5, 2.5 and anything that Number turns into NaN. A negative amount would
    // otherwise raise the balance.
    if (!(Number.isInteger(spent) && spent > 0) || call.body.changeType !== 2)
      refuse("Only a positive whole number of points can be spent", "积分数量无效", call);
    // Spending the whole balance is allowed. Nothing is awaited between this check and the change,
    // so two requests can't both spend the same points.
    if (spent > balanceOf(userId)) refuse("You don't have enough points", "积分不足", call);
    addPoints(userId, -spent, text(call.body.description));
  },

  // Another product type gives an empty list, not an error. The price per song is worked out: 27
  // yuan for 30 songs gives 0.9.
  getPointPackages: ({ query }) => ({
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
});
