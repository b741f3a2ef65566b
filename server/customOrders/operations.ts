/*
 * Takes orders for custom designs and shows them to their owners. A new order passes the checks of
 * address, dealer, phone number, design and price, in that order, and is stored only after the
 * last. Reading goes through shown(), which looks up names in the caller's language and works out
 * the status from the order's age, so no status is stored.
 */
import { type CustomOrder, type OrderDetail, customOrderApi, maxRemarkLength } from "@api/customOrders";
import { noColour, partTypes } from "@api/customization";
import { toCents } from "@api/price";
import { ownAddress } from "../addresses/records";
import { implement } from "../core/implement";
import { type Call, type Wording, localized, page, refuse, text } from "../core/operation";
import { timeText } from "../core/times";
import { findModel } from "../customization/catalogue";
import { isDisclosed } from "../posts/records";
import { choicesIn, isPhoneNumber, priceOf, readDesign, shownDesign, withoutPhoneNumber } from "./design";
import { customOrders, ownCustomOrder } from "./records";
import { day, dealers, orderStages } from "./seed";
import type { Order } from "./types";

const partNames: Record<number, Wording> = {
  [partTypes.faceplate]: ["Faceplate", "面板"],
  [partTypes.shell]: ["Shell", "腔体"],
  [partTypes.logo]: ["Logo", "Logo"],
  [partTypes.privateMold]: ["Private mold", "私模"],
};

/**
 * Compared as text, since the app may send the id as a number or a string.
 */
const findDealer = (deId: unknown) => dealers.find((dealer) => String(dealer.deId) === String(deId));

/**
 * An input wins over the option's name: a logo letter shows as "A", not as "Left". The original
 * colour stays a bare sign for the app to interpret.
 */
const detailsOf = (order: Order, call: Call): OrderDetail[] =>
  choicesIn(order).map(({ group, choice, input }) => ({
    typeName: localized(...partNames[group.typeId]!, call),
    optionValue: input ?? (choice.colour === noColour ? noColour : localized(...choice.name, call)),
  }));

function shown(order: Order, call: Call): CustomOrder {
  // A time of creation ahead of the clock counts as age 0; with a negative age no stage would
  // match, and taking it apart would throw.
  const age = Math.max(Date.now() - order.createdAt, 0);
  // The stages ascend, so the last match is the current one: at 9 days, day 1 is reached and day
  // 21 is not, which gives "In production".
  const [, stage] = orderStages.findLast(([fromDay]) => age >= fromDay * day)!;
  return {
    orderId: order.orderId,
    spuName: localized(...findModel(order.spuId)!.name, call),
    deName: localized(...findDealer(order.deId)!.name, call),
    orderStatusDesc: localized(...stage, call),
    totalPrice: order.totalPrice,
    details: detailsOf(order, call),
    createTime: timeText(order.createdAt),
    module: order.customizerPhone,
    ...order.delivery,
  };
}

export const customOrderOperations = implement(customOrderApi, {
  getDealerList: (call) => ({
    rows: dealers.map(({ deId, name, address, deScore }) => ({
      deId,
      deName: localized(...name, call),
      deAdd: localized(...address, call),
      deScore,
    })),
    total: dealers.length,
  }),

  saveCustomOrder: (call) => {
    const { body } = call;
    // The order's owner is the owner of the address, not an id from the body.
    const { userId, recipientName, province, city, district, street } = ownAddress(call, body.addId);
    const { deId } = findDealer(body.deId) ?? refuse("There is no such dealer", "经销商不存在", call);
    const customizerPhone = text(body.module);
    if (!isPhoneNumber(customizerPhone)) refuse("This phone number is not valid", "手机号格式不正确", call);
    const design = readDesign(call);
    const totalPrice = priceOf(design);
    // The app's price is only compared, in cents; the one stored is computed here. So a user never
    // pays a price other than the one they saw.
    if (toCents(body.countPrice) !== toCents(totalPrice)) refuse("The price has changed", "价格已变动，请重新选择", call);
    const { orderId } = customOrders.add({
      userId,
      ...design,
      totalPrice,
      deId,
      customizerPhone,
      remark: text(body.orderDesc, maxRemarkLength),
      delivery: { recipientName, province, city, district, street },
      createdAt: Date.now(),
    });
    return { data: orderId };
  },

  getCustomOrderCount: () => ({ total: customOrders.all().length }),

  getMyCustomOrders: (call) => {
    const { userId } = call.requireUser();
    // Newest first; of two orders from the same moment, the higher id leads.
    const mine = customOrders.filter((order) => order.userId === userId).sort((a, b) => b.createdAt - a.createdAt || b.orderId - a.orderId);
    const { rows, total } = page(mine, call.query);
    return { rows: rows.map((order) => shown(order, call)), total };
  },

  getCustomOrder: (call) => ({ data: shown(ownCustomOrder(call, call.params.orderId), call) }),

  getOrderDesign: (call) => {
    const order = customOrders.get(call.params.orderId);
    // Someone else's order, also for a visitor without an account, is shared only once disclosed,
    // and then without the phone number. Otherwise ownCustomOrder decides, so owners get their
    // full design.
    const isShared = order && order.userId !== call.visitor?.userId && isDisclosed(order.orderId);
    return { data: shownDesign(isShared ? withoutPhoneNumber(order) : ownCustomOrder(call, call.params.orderId), call) };
  },
});
