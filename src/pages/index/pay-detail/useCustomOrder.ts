/*
 * Checks the order form, sends the order together with the stored design and leaves the page once
 * the server has confirmed it. The form's fields live here, while address and dealer are handed in
 * at each save. The sending helper wraps request, toast and rest as one task, so its busy state
 * covers them all.
 */
import { delay } from "es-toolkit";
import { reactive } from "vue";
import type { DeliveryAddress } from "@api/addresses";
import type { Dealer } from "@api/customOrders";
import { useSending } from "@/composables/useSending";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { saveCustomOrder } from "@/request/customOrders";
import { checkForm } from "@/services/checkForm";
import { storage } from "@/storage";
import { shopStore } from "@/store/shop";
import { userStore } from "@/store/user";
import { isValidPhone } from "@/utils/formValidation";

/** In ms. */
const pauseAfterTap = 2000;
/**
 * Time for the success toast to be seen before the callback runs.
 */
const restAfterOrder = 1000;

/** The order of the design that the summary has stored. */
export function useCustomOrder(onOrdered: () => unknown) {
  // Read once per call, so a design stored later isn't noticed. Without one the total is 0.
  const params = storage.get("order-param") || { spuId: "", customDetail: [], countPrice: 0 };

  const form = reactive({ customPhone: "", remark: "" });
  const { busy, disabled, send } = useSending();

  async function save(address: DeliveryAddress | undefined, dealer: Dealer | undefined) {
    const { customPhone, remark } = form;
    // The first entry that is true decides the message. The empty phone comes before the invalid
    // one, which it would also match.
    const isValid = checkForm(
      [!address, "order.selectAddress"],
      [!customPhone, "other.enterCustomizerPhone"],
      [!isValidPhone(userStore().countryCodeValue, customPhone), "other.enterValidCustomizerPhone"],
      [!dealer, "order.selectDistributor"],
    );
    if (!isValid) return;
    // The check above guarantees address and dealer. An empty remark spreads to nothing, so no
    // orderDesc is sent.
    const order = { ...params, addId: address!.addId, deId: dealer!.deId, module: customPhone, ...(remark && { orderDesc: remark }) };
    await send(async () => {
      // A reply without data ends quietly: no toast, and the chosen address stays for another try.
      if (!(await saveCustomOrder(order)).data) return;
      showToast(translate("order.orderSuccess"));
      // Inside `send`, so that the button stays disabled until the page is left.
      await delay(restAfterOrder);
      shopStore().addressId = null;
      await onOrdered();
    }, pauseAfterTap);
  }

  return { totalPrice: params.countPrice || 0, form, busy, disabled, save };
}
