import type { NewShopOrder } from "@api/shopOrders";
import { withLoading } from "@/kit/dialogs";
import { replacePage } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { usePage } from "@/kit/usePage";
import { translate } from "@/locale";
import { createShopOrder } from "@/request/shopOrders";
import { payShopOrder } from "@/services/payShopOrder";

/**
 * Creates an order and has it paid. Paid or not, the order's own page then takes this page's place.
 * `onFailed`: there is no order, perhaps because the price or the stock has changed.
 */
export function usePurchase(onFailed: () => void) {
  const { isOnTop } = usePage();
  return async (order: NewShopOrder) => {
    try {
      await withLoading(translate("showToast.loading"), async (isWanted) => {
        const { orderId } = (await createShopOrder(order)).data;
        if (isWanted() && isOnTop()) await payShopOrder({ ...order, orderId }, isWanted);
        if (isOnTop()) await replacePage(pageUrl("pages/personal-info/my-order/order-detail", { orderId }));
      });
    } catch (error) {
      console.warn("[shop] no order was created", error);
      onFailed();
    }
  };
}
