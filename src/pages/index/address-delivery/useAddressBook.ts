import { computed } from "vue";
import type { AddressFields, DeliveryAddress } from "@api/addresses";
import { useRequest } from "@/composables/useRequest";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { deleteAddress, getAddressList, insertAddress, updateAddress } from "@/request/addresses";
import { guardTaps } from "@/utils/guardTaps";

/** The user's addresses. The list changes only after the server has agreed; the request layer shows a refusal. */
export function useAddressBook() {
  const { data, status, reload } = useRequest(async () => (await getAddressList()).data);
  const addressList = computed(() => data.value ?? []);

  function markSaved(saved: Pick<DeliveryAddress, "addId" | "isDefault">) {
    for (const address of addressList.value) {
      if (address.addId === saved.addId) Object.assign(address, saved);
      else if (saved.isDefault) address.isDefault = 0;
    }
  }

  async function changeAddressDefault({ addId, isDefault }: DeliveryAddress) {
    if (isDefault) return;
    const change = { addId, isDefault: 1 } as const;
    if (!(await updateAddress(change).catch(() => undefined))) return;
    markSaved(change);
    showToast(translate("order.setAsDefault"));
  }

  // The next card moves under the finger, and a double tap would delete it too.
  const delAddress = guardTaps(async ({ addId }: DeliveryAddress) => {
    if (addressList.value.length <= 1) return showToast(translate("other.keepOneAddress"));
    const reply = await deleteAddress(addId).catch(() => undefined);
    if (!reply) return;
    data.value = addressList.value.filter((address) => address.addId !== addId);
    if (reply.msg) showToast(reply.msg);
  }, 500);

  /** Adds an address, or replaces the one with its `addId`. Returns whether it was saved. */
  async function saveAddress(form: AddressFields | DeliveryAddress): Promise<boolean> {
    const isKnown = "addId" in form;
    const reply = await (isKnown ? updateAddress(form) : insertAddress(form)).catch(() => undefined);
    if (!reply) return false;
    if (isKnown) markSaved(form);
    else void reload();
    if (reply.msg) showToast(reply.msg);
    return true;
  }

  return { addressList, status, getAddressData: reload, changeAddressDefault, delAddress, saveAddress };
}
