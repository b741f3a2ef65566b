/*
 * Gives the prize list its texts and pictures. The table prizeTabs serves the tabs and the cards
 * alike: a status leads to its entry, and from there to the card's label and action. A status
 * without an entry gets the unknown label and no action.
 */
import { type PrizeRecord, prizeStates } from "@api/activities";
import { type MessageKey, translate } from "@/locale";
import { timeUntil } from "@/locale/serverTime";

interface PrizeTab {
  /** The first tab has none, and shows every prize. */
  status?: number;
  tab: MessageKey;
  empty: MessageKey;
  /** On a card of this status. */
  label?: MessageKey;
  /**
   * What the card offers to do. Redeemed and expired prizes have none.
   */
  action?: MessageKey;
}

export const prizeTabs: PrizeTab[] = [
  { tab: "other.tabAll", empty: "other.emptyDefault" },
  {
    status: prizeStates.toRedeem,
    tab: "other.tabPendingRedeem",
    empty: "other.emptyPendingRedeem",
    label: "other.statusPendingRedeem",
    action: "other.redeemNow",
  },
  {
    status: prizeStates.toShip,
    tab: "other.tabPendingShip",
    empty: "other.emptyPendingShip",
    label: "other.statusPendingShip",
    action: "other.contactService",
  },
  {
    status: prizeStates.shipping,
    tab: "other.tabShipping",
    empty: "other.emptyShipping",
    label: "other.statusShipping",
    action: "other.confirmReceive",
  },
  { status: prizeStates.redeemed, tab: "other.tabRedeemed", empty: "other.emptyRedeemed", label: "other.statusRedeemed" },
  { status: prizeStates.expired, tab: "other.tabExpired", empty: "other.emptyExpiredPrize", label: "other.statusExpiredPrize" },
];

/**
 * The first tab has no status, so a number doesn't match it.
 */
const tabOf = (status: number) => prizeTabs.find((tab) => tab.status === status);

export const statusLabel = (status: number) => translate(tabOf(status)?.label ?? "other.statusUnknown");
export const actionOf = (status: number) => tabOf(status)?.action;

export const pictureOf = ({ prizeImage }: PrizeRecord) => prizeImage || "/static/images/prize-default.png";

/**
 * Empty parts are left out along with their space.
 */
export const sourceLine = ({ activityName, stageName, prizeLevelName }: PrizeRecord) =>
  [activityName, stageName, prizeLevelName].filter(Boolean).join(" ");

export function formatRelativeTime(expireTime: string): string {
  const remaining = timeUntil(expireTime);
  if (remaining === 0) return translate("other.expireAlready");
  // Whole days, rounded down: 49 hours give 2, and 23 hours give 0, which has a text of its own.
  const days = Math.floor(remaining / 86_400_000);
  return days === 0 ? translate("other.expiresToday") : translate("other.expiresInDays", { days });
}
