/*
 * Turns the server's rows of point packages into plain fields and works out what a package costs.
 * Rows pass through foldSpecs first; priceOf then chooses currency and amount, and formatPrice
 * makes a text of them in the language of the system.
 */
import type { PointPackageSku } from "@api/points";
import type { PurchaseProduct } from "@/kit/inAppPurchase";
import { isIOS, systemInfo } from "@/kit/system";
import { locale } from "@/locale";

export interface PointPackage extends Omit<PointPackageSku, "specs"> {
  /** In yuan. */
  songPrice?: string;
  songCount?: string;
  pointCount?: string | number;
}

/**
 * The keys must match the server's specName exactly. foldSpecs keeps a spec that isn't listed
 * under its own name.
 */
const specFields = new Map([
  ["每首歌曲价格", "songPrice"],
  ["包含歌曲数量", "songCount"],
  ["积分数量", "pointCount"],
  ["积分版本", "pointVersion"],
]);

/** Turns the specs of a row into fields. */
export const foldSpecs = ({ specs, ...row }: PointPackageSku): PointPackage => ({
  ...row,
  ...Object.fromEntries((specs ?? []).map(({ specName, specValue }) => [specFields.get(specName) ?? specName, specValue])),
});

export const titleOf = ({ title, titleEn }: PointPackage) => (locale.value === "zh-Hans" ? title : titleEn);

export interface Price {
  currency: string;
  /** 0 when the package has no price in the currency. */
  amount: number;
}

/** On iOS the store sets currency and price; on Android the country and the server do. */
export function priceOf({ skuCode, prices }: PointPackage, country: string, products: PurchaseProduct[]): Price {
  const ofCountry = country === "CN" ? "CNY" : "USD";
  // A missing price gives NaN, which becomes 0. The iOS branch below takes the currency from the
  // first product, but the amount only from the one whose id is the skuCode.
  if (!isIOS()) return { currency: ofCountry, amount: Number(prices?.find(({ currency }) => currency === ofCountry)?.price) || 0 };
  return {
    currency: /currency=([A-Z]{3})/.exec(products[0]?.pricelocal ?? "")?.[1] ?? ofCountry,
    amount: Number(products.find(({ productid }) => productid === skuCode)?.price) || 0,
  };
}

// prettier-ignore
const symbols: Partial<Record<string, string>> = {
  CNY: "￥", JPY: "¥", KRW: "₩", HKD: "HK$", TWD: "NT$", SGD: "S$", MYR: "RM", THB: "฿", IDR: "Rp", PHP: "₱", VND: "₫",
  INR: "₹", PKR: "₨", BDT: "৳", EUR: "€", GBP: "£", CHF: "Fr", SEK: "kr", NOK: "kr", DKK: "kr", PLN: "zł", CZK: "Kč",
  HUF: "Ft", RON: "lei", RUB: "₽", UAH: "₴", TRY: "₺", USD: "$", CAD: "CA$", MXN: "MX$", BRL: "R$", ARS: "$", CLP: "$",
  COP: "$", PEN: "S/", AUD: "A$", NZD: "NZ$", AED: "د.إ", SAR: "﷼", ILS: "₪", ZAR: "R", EGP: "E£", NGN: "₦", KES: "KSh",
};

export function formatPrice({ currency, amount }: Price): string {
  // A currency without a symbol is written as its code and a space, as in "QAR 4".
  const symbol = symbols[currency] ?? `${currency} `;
  try {
    // At most two decimals and no padding: 1200.5 is "1,200.5" in English and "1.200,5" in German.
    return symbol + amount.toLocaleString(systemInfo().language, { minimumFractionDigits: 0, maximumFractionDigits: 2 });
  } catch {
    // An invalid language tag makes toLocaleString throw. The bare number is shown then, as in
    // "￥1200.5".
    return symbol + amount;
  }
}
