import type { Texts } from "../../types";

/** The prizes won in lucky draws, from redeeming to delivery. */
export const lotteryPrizes = {
  prizeListTitle: ["My Prizes", "我的奖品"],
  tabAll: ["All", "全部"],
  tabPendingRedeem: ["To Redeem", "待兑换"],
  tabPendingShip: ["To Ship", "待发货"],
  tabShipping: ["On the Way", "配送中"],
  tabRedeemed: ["Redeemed", "已兑换"],
  tabExpired: ["Expired", "已过期"],
  prizeExpiredMask: ["Expired", "已过期"],

  redeemNow: ["Redeem Now", "立即兑换"],
  contactService: ["Contact Support", "联系客服"],
  confirmReceive: ["Confirm Receipt", "确认收货"],
  logisticsCompanyLabel: ["Carrier: ", "物流公司："],
  expressSnLabel: ["Tracking No.: ", "快递单号："],
  copyBtn: ["Copy", "复制"],
  noMorePrizes: ["No more prizes", "没有更多奖品了"],

  // Empty list
  noPrizesTitle: ["No Prizes Here", "暂无奖品"],
  emptyPendingRedeem: ["Nothing is waiting to be redeemed", "没有待兑换的奖品"],
  emptyPendingShip: ["Nothing is waiting to be shipped", "没有待发货的奖品"],
  emptyShipping: ["Nothing is on its way", "没有配送中的奖品"],
  emptyRedeemed: ["You haven't received any prizes yet", "还没有已兑换的奖品"],
  emptyExpiredPrize: ["No prize has expired", "没有已过期的奖品"],
  emptyDefault: ["Join a lucky draw and try your luck", "去参加抽奖，试试手气吧"],

  // Redeeming
  redeemPopupTitle: ["Redeem Prize", "兑换奖品"],
  prizeFrom: ["From: ", "奖品来源："],
  redeemCodeLabel: ["Redeem code: ", "兑换码："],
  selectShippingAddress: ["Choose a shipping address", "请选择收货地址"],
  redeemAddressTip: ["We'll ship your prize to this address. Please check it carefully.", "奖品将寄往以上地址，请仔细核对"],
  redeemTip: ["To change the address after redeeming, please contact support.", "兑换后如需修改地址，请联系客服"],
  redeemBtn: ["Redeem", "确认兑换"],
  confirmReceiveContent: ["Have you received this prize?", "确认已收到奖品吗？"],
  confirmReceiveSuccess: ["Receipt confirmed", "已确认收货"],
  operationFailedRetry: ["Operation failed. Please try again.", "操作失败，请重试"],
  fillShippingAddress: ["Choose a shipping address first", "请先选择收货地址"],
  redeemSuccess: ["Redeemed successfully", "兑换成功"],
  redeemFailedRetry: ["Redeeming failed. Please try again.", "兑换失败，请重试"],
  redeemCodeCopied: ["Redeem code copied", "兑换码已复制"],
  expressSnCopied: ["Tracking number copied", "快递单号已复制"],
  getPrizeListFailed: ["Couldn't load your prizes", "奖品列表加载失败"],

  // Status and expiry
  statusPendingRedeem: ["To Redeem", "待兑换"],
  statusPendingShip: ["To Ship", "待发货"],
  statusShipping: ["On the Way", "配送中"],
  statusRedeemed: ["Redeemed", "已兑换"],
  statusExpiredPrize: ["Expired", "已过期"],
  statusUnknown: ["Unknown", "未知"],
  expireAlready: ["Expired", "已过期"],
  expiresToday: ["Expires within 24h", "24小时内过期"],
  expiresInDays: ["Expires in {days}d", "{days}天后过期"],
  expiresInHours: ["Expires in {hours}h", "{hours}小时后过期"],
  expiringSoon: ["Expiring soon", "即将过期"],
} as const satisfies Texts;
