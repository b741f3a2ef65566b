import { reactive, watch } from "vue";
import type { ShopOrder } from "@api/shopOrders";
import { useSending } from "@/composables/useSending";
import { showToast, withLoading } from "@/kit/dialogs";
import { pageUrl } from "@/kit/pageTypes";
import { onPageShow } from "@/kit/usePage";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { cancelShopOrder, updateShopOrder } from "@/request/shopOrders";
import { jump } from "@/services/navigation";
import { payShopOrder } from "@/services/payShopOrder";
import { shopStore } from "@/store/shop";
import { guardTaps } from "@/utils/guardTaps";

interface Options {
  /** Loads what the page shows again, after the server has changed an order or may have done so. */
  refresh: () => unknown;
  /** Asked before a payment; when it returns false, none starts. */
  beforePay?: (order: ShopOrder) => boolean;
  afterPay?: (order: ShopOrder) => void;
}

/** What a user can do with an order, in the list and on its own page. The request layer shows each refusal. */
export function useOrderActions({ refresh, beforePay, afterPay }: Options) {
  const shop = shopStore();
  const popups = reactive({ service: false, remindShip: false });

  // A payment outlasts its loading mask, which can be left and which any toast ends.
  const paying = useSending();
  async function payOnce(order: ShopOrder) {
    if (beforePay?.(order) === false) return;
    const isPaid = await withLoading(translate("showToast.loading"), (isWanted) => payShopOrder(order, isWanted));
    // Also without a confirmation: the shop may have the money, or have closed the order.
    refresh();
    if (isPaid) afterPay?.(order);
  }

  /** Returns whether the server has agreed. */
  async function cancel({ orderId }: ShopOrder, { silent = false } = {}): Promise<boolean> {
    const isCancelled = Boolean(await cancelShopOrder(orderId).catch(() => undefined));
    if (isCancelled && !silent) showToast(translate("other.orderCancelled"));
    // A refusal may mean that the order has been paid. A silent cancel follows a load, and would load and cancel forever.
    if (isCancelled || !silent) refresh();
    return isCancelled;
  }

  const askToCancel = guardTaps(async (order: ShopOrder) => {
    const isSure = await askToConfirm({ content: translate("other.confirmCancelOrder") });
    if (isSure) await cancel(order);
  }, 500);

  /** This page has opened the address book. A choice made for another page must not change an order here. */
  let isChoosingAddress = false;
  onPageShow(() => (isChoosingAddress = false));

  async function changeAddress({ orderId }: ShopOrder) {
    shop.addressId = null;
    if (!(await jump(pageUrl("pages/index/address-delivery/address-delivery")))) return;
    shop.changeOrderId = orderId;
    isChoosingAddress = true;
  }

  watch(
    () => shop.addressId,
    async (addressId) => {
      const orderId = shop.changeOrderId;
      if (!isChoosingAddress || !addressId || !orderId) return;
      if (!(await updateShopOrder({ orderId, addressId }).catch(() => undefined))) return;
      showToast(translate("other.modificationSuccessful"));
      refresh();
    },
    { flush: "sync" },
  );

  return {
    popups,
    paying,
    pay: (order: ShopOrder) => paying.send(() => payOnce(order), 2000),
    cancel,
    askToCancel,
    changeAddress,
    contactService: () => (popups.service = true),
    remindShip: () => (popups.remindShip = true),
    confirmReceipt: guardTaps(({ orderId }: ShopOrder) => shop.confirmReceipt(orderId, refresh), 500),
    review: ({ orderId }: ShopOrder) => jump(pageUrl("pages/personal-info/my-order/product-review", { orderId })),
  };
}

export type OrderActions = ReturnType<typeof useOrderActions>;
