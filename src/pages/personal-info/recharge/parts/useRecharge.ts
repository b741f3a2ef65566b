/*
 * Loads the point packages and sells one of them, through in-app purchase on iOS and through a
 * payment service elsewhere. buy gets a proof of payment from payInStore or payWithService and
 * hands it to creditRecharge, which stores and sends it. A service payment is stored earlier, when
 * it opens, so a later visit can still credit it. The page goes back when the points have come,
 * whether this purchase or another run of the code saw to that.
 */
import { computed, ref, shallowRef } from "vue";
import { useRequest } from "@/composables/useRequest";
import { useSending } from "@/composables/useSending";
import { showToast, withLoading } from "@/kit/dialogs";
import { type PurchaseChannel, type PurchaseProduct, inAppPurchase } from "@/kit/inAppPurchase";
import type { PaymentProvider, StartedPayment } from "@/kit/payment";
import { isIOS } from "@/kit/system";
import { usePage } from "@/kit/usePage";
import { type MessageKey, translate } from "@/locale";
import { getPointPackages } from "@/request/points";
import { ensureLoggedIn } from "@/services/navigation";
import { startPayment } from "@/services/payment";
import { type PendingRecharge, storage } from "@/storage";
import { onUserChange } from "@/store/session";
import { userStore } from "@/store/user";
import { creditRecharge, forgetRecharge, isPending, keepRecharge, resendPendingRecharges } from "../../parts/pendingRecharges";
import { type PointPackage, foldSpecs, formatPrice, priceOf } from "./packages";

/** Undefined when no payment is confirmed; the reason has been shown then. */
type Proof = PendingRecharge["proof"] | undefined;
/**
 * Who is to get how many points. Joined with a proof it becomes a recharge that can be stored, and
 * the proof alone tells two of them apart.
 */
type Claim = Omit<PendingRecharge, "proof">;

const pointsOrder = 3;

/**
 * Returns undefined, so a caller can show the reason and end without a proof in one statement.
 */
function fail(reason: MessageKey): undefined {
  showToast(translate(reason));
}

/** The packages on sale, their prices, and buying the selected one. */
export function useRecharge() {
  const { openIfOnTop, backIfOnTop } = usePage();
  const country = userStore().userIpCountry;
  const isInChina = country === "CN";
  const payType = ref<PaymentProvider>(isInChina ? "wxpay" : "paypal");
  const current = ref(0);
  const products = shallowRef<PurchaseProduct[]>([]);
  // Set by loadProducts. While it is undefined, payInStore refuses to start.
  let channel: PurchaseChannel | undefined;

  async function loadProducts(productIds: string[]) {
    channel = (await inAppPurchase.use().channels()).find(({ id }) => id === "appleiap");
    if (!channel) return;
    products.value = await channel.requestProducts(productIds);
    if (products.value.length === 0) showToast("未找到该产品");
  }

  const { data: packages, ...request } = useRequest(async () => {
    const rows = ((await getPointPackages({ productType: 2 })).data ?? []).map(foldSpecs);
    // The rows wait for the store, or they would show a price of 0 first.
    if (isIOS()) await loadProducts(rows.map(({ skuCode }) => skuCode)).catch(() => console.info("[recharge] the store didn't answer"));
    // The rows are returned even if the store failed. The amounts are 0 then, and payInStore turns
    // a purchase down.
    return rows;
  });
  const selected = computed(() => packages.value?.[current.value]);

  // Recharges left from earlier are sent when the page is set up. Those of another user are
  // skipped, so a change of user has to try again.
  void resendPendingRecharges();
  onUserChange(resendPendingRecharges);

  async function payWithService(title: string, totalAmount: number, claim: Claim, isWanted: () => boolean): Promise<Proof> {
    // priceOf gives 0 when it finds no price, and this stops such a package before a payment is
    // opened.
    if (totalAmount <= 0) return fail("other.orderParamError");
    let started: StartedPayment;
    let proof: Proof;
    // The money can be gone before the app hears of it, and the app closed or out of reach by then.
    function onOpening(payment: StartedPayment) {
      // Kept for the callback of startPayment below, which gets only the outTradeNo and needs the
      // rest of the payment.
      started = payment;
      keepRecharge({ ...claim, proof: payment });
    }
    // Finds the stored recharge by its paymentId, so it removes the one that onOpening has kept.
    const onUnpaid = (payment: StartedPayment) => forgetRecharge({ ...claim, proof: payment });
    // Not that the payment has failed: whoever tries again pays twice.
    function onUnconfirmed(payment: StartedPayment) {
      if (isPending({ ...claim, proof: payment })) showToast(translate("other.pointsWillFollow"));
      else backIfOnTop({ delay: 500 });
    }
    const order = { title, totalAmount, orderType: pointsOrder, isWanted, onOpening, onUnpaid, onUnconfirmed } as const;
    await startPayment(payType.value, order, (outTradeNo) => {
      // If the recharge is no longer pending, it has been settled elsewhere. The proof then stays
      // undefined, so buy doesn't send it once more. Otherwise the outTradeNo goes into the proof
      // and spares another look at the payment.
      if (isPending({ ...claim, proof: started })) proof = { ...started, outTradeNo };
      else backIfOnTop({ delay: 500 });
    });
    return proof;
  }

  async function payInStore(subject: string, totalAmount: number, productid: string, isWanted: () => boolean): Promise<Proof> {
    if (!channel) return fail("other.noIapSupport");
    if (totalAmount <= 0) return fail("other.orderParamError");
    try {
      await channel.requestOrder(productid);
    } catch {
      return fail("other.orderParamError");
    }
    // A payment that fails becomes undefined here instead of throwing. It is told apart from one
    // that never opened: the first shows a message below, the second ends silently.
    const payment = openIfOnTop(() => isWanted() && channel!.requestPayment({ productid }).catch(() => undefined));
    // The user has left before the store's sheet could open.
    if (!payment) return undefined;
    const paid = await payment;
    if (!paid) return fail("other.payFail");
    // Nothing has been stored on this path so far. creditRecharge does so next, with the receipt
    // as the key.
    return { receiptData: paid.transactionReceipt, productId: paid.payment.productid, orderType: pointsOrder, subject, totalAmount };
  }

  /** The mask can be left while a payment is under way, and no other may start beside it. */
  const { busy, send } = useSending();

  async function buy(bought: PointPackage) {
    if (!ensureLoggedIn()) return;
    // The user is read before the payment, so the points stay bound to the buyer even if somebody
    // else logs in meanwhile. pointCount can be a string, hence the Number.
    const claim = { userId: storage.get("user-id"), pointsToAdd: Number(bought.pointCount) };
    const title = `购买积分-${bought.title}`;
    const { amount } = priceOf(bought, country, products.value);
    const isCredited = await withLoading(translate("other.checkPayEnv"), async (isWanted) => {
      // Without a proof the next line returns undefined, so nothing is credited and the page
      // stays.
      const proof = await (isIOS() ? payInStore(title, amount, bought.skuCode, isWanted) : payWithService(title, amount, claim, isWanted));
      return proof && creditRecharge({ ...claim, proof });
    });
    if (isCredited) backIfOnTop({ delay: 500 });
  }

  return {
    ...request,
    packages,
    current,
    selected,
    payType,
    isInChina,
    // Reads the products at each call, so a price shown in a template follows them once the store
    // has answered.
    shownPrice: (row: PointPackage) => formatPrice(priceOf(row, country, products.value)),
    busy,
    buy: (bought: PointPackage) => send(() => buy(bought), 2000),
  };
}
