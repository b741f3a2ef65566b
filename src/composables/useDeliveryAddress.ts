import { computed } from "vue";
import { onPageShow } from "@/kit/usePage";
import { getAddressList } from "@/request/addresses";
import { isLoggedIn } from "@/storage";
import { onUserChange } from "@/store/session";
import { shopStore } from "@/store/shop";
import { pickAddress } from "@/utils/address";
import { useRequest } from "./useRequest";

/** The address that an order from this page goes to. It is read at every show, so it follows the address book. */
export function useDeliveryAddress() {
  const shop = shopStore();
  const addresses = useRequest(async () => (await getAddressList()).data, { immediate: false });

  function reloadAddress() {
    if (isLoggedIn()) void addresses.reload();
  }
  onPageShow(reloadAddress);
  onUserChange(addresses.reset);

  return { address: computed(() => pickAddress(addresses.data.value ?? [], shop.addressId)), reloadAddress };
}
