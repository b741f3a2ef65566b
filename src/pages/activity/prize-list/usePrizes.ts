/*
 * Loads the user's prizes and carries out the two steps a prize can need: redeeming it to an
 * address, and confirming its receipt. After either request the list is loaded again, whether it
 * succeeded or not, so the statuses on screen come from the server. A change of user closes the
 * redeem dialog and resets the list before the next one is loaded.
 */
import { computed, ref, shallowRef } from "vue";
import type { PrizeRecord } from "@api/activities";
import { useDeliveryAddress } from "@/composables/useDeliveryAddress";
import { useRequest } from "@/composables/useRequest";
import { useSending } from "@/composables/useSending";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import { confirmPrizeReceipt, getMyVenuePrizes, redeemPrize } from "@/request/activities";
import { isLoggedIn } from "@/storage";
import { onUserChange, sessionStore } from "@/store/session";
import { shopStore } from "@/store/shop";

async function requestPrizes() {
  try {
    return (await getMyVenuePrizes()).data ?? [];
  } catch (error) {
    // Otherwise the login page has taken this one's place.
    if (isLoggedIn()) showToast(translate("other.getPrizeListFailed"));
    // Passed on so that useRequest sees a failure instead of a result without prizes.
    throw error;
  }
}

/** The user's prizes, and their way from redeeming to receipt. */
export function usePrizes() {
  const { data, status, reload: loadPrizeList, reset } = useRequest(requestPrizes);

  const shop = shopStore();
  const delivery = useDeliveryAddress();
  /** Unlike an order, a prize doesn't fall back to the default address: the user picks one. */
  const address = computed(() => (String(delivery.address.value?.addId) === String(shop.addressId) ? delivery.address.value : undefined));

  const currentPrize = shallowRef<PrizeRecord>();
  const showsRedeem = ref(false);
  const { busy: isRedeeming, send } = useSending();

  onUserChange(() => {
    showsRedeem.value = false;
    reset();
    // A visitor has no prizes to ask for, so the list stays reset.
    if (sessionStore().isLoggedIn) void loadPrizeList();
  });

  function onRedeem(prize: PrizeRecord) {
    currentPrize.value = prize;
    showsRedeem.value = true;
  }

  async function redeem() {
    // Kept for the whole run, because currentPrize can change while the request is under way.
    // onRedeem must have set it before.
    const prize = currentPrize.value!;
    if (!address.value) {
      showToast(translate("other.fillShippingAddress"));
      return;
    }
    try {
      await redeemPrize(prize.recordId, address.value.addId);
      showToast(translate("other.redeemSuccess"));
      // If another prize was opened meanwhile, its dialog stays.
      if (currentPrize.value === prize) showsRedeem.value = false;
    } catch (error) {
      // Object() turns even null or undefined into something whose msg can be read. Without a
      // message the general text is shown.
      showToast(Object(error).msg || translate("other.redeemFailedRetry"));
    }
    void loadPrizeList();
  }

  async function onConfirmReceive({ recordId }: PrizeRecord) {
    // Without the user's consent nothing is sent, and the list isn't reloaded.
    if (!(await askToConfirm({ content: translate("other.confirmReceiveContent") }))) return;
    try {
      await confirmPrizeReceipt(recordId);
      showToast(translate("other.confirmReceiveSuccess"));
    } catch {
      showToast(translate("other.operationFailedRetry"));
    }
    void loadPrizeList();
  }

  return {
    all: computed(() => data.value ?? []),
    status,
    address,
    currentPrize,
    showsRedeem,
    isRedeeming,
    loadPrizeList,
    onRedeem,
    confirmRedeem: () => send(redeem, 500),
    onConfirmReceive,
  };
}
