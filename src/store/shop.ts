import { defineStore } from "pinia";
import { ref } from "vue";
import type { Id } from "@api/operation";
import { orderStates } from "@api/shopOrders";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { updateShopOrder } from "@/request/shopOrders";
import { onUserChange } from "./session";

/** What the shop's pages hand to one another. Nothing of it is saved. */
export const shopStore = defineStore("shop", () => {
  /** The address that was last chosen in the address book. */
  const addressId = ref<Id | null>(null);
  /** The order whose address is being changed. */
  const changeOrderId = ref<Id | null>(null);

  onUserChange(() => (addressId.value = changeOrderId.value = null));

  /** `onDone` runs only when the server has agreed. */
  async function changeStatus(orderId: Id, orderStatus: number, onDone?: () => void) {
    try {
      await updateShopOrder({ orderId, orderStatus });
    } catch (error) {
      console.warn("[shop] the order keeps its state", error);
      return;
    }
    if (orderStatus === orderStates.received) showToast(translate("other.receivedConfirmed"));
    onDone?.();
  }

  async function confirmReceipt(orderId: Id, onDone?: () => void) {
    const isSure = await askToConfirm({ content: translate("other.confirmReceiptCheck") });
    if (isSure) await changeStatus(orderId, orderStates.received, onDone);
  }

  return { addressId, changeOrderId, changeStatus, confirmReceipt };
});
