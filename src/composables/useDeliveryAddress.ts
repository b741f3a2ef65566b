import { computed, watch } from "vue";
import { onPageShow } from "@/kit/usePage";
import { getAddressList } from "@/request/addresses";
import { sessionStore } from "@/store/session";
import { shopStore } from "@/store/shop";
import { pickAddress } from "@/utils/address";
import { useRequest } from "./useRequest";

/** The address that an order from this page goes to. It is read at every show, so it follows the address book. */
export function useDeliveryAddress() {
  const session = sessionStore();
  const shop = shopStore();
  const addresses = useRequest(async () => (await getAddressList()).data, { immediate: false });

  function reloadAddress() {
    if (session.isLoggedIn) void addresses.reload();
  }
  onPageShow(reloadAddress);
  watch(() => session.userId, addresses.reset, { flush: "sync" });

  return { address: computed(() => pickAddress(addresses.data.value ?? [], shop.addressId)), reloadAddress };
}
