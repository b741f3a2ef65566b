/** The phone number of the panel's default user, who has seeded data. */
export const exampleUserPhone = "13800000001";

/**
 * Addresses that show their pages with the seeded data of the panel's default user, sorted by route.
 * A page that needs no query stands here bare; a page with several modes can have several.
 * With "example=1", a page also gets what its opener would send through the channel: see `openerData.ts`.
 */
export const examples: string[] = [
  "/pages/about/about",
  "/pages/adjust-page/adjust-device?modelId=3",
  "/pages/adjust-page/adjust-page",
  "/pages/adjust-page/pendrel-fulmix-eq-adjust?modelId=4",
  "/pages/adjust-page/tiravo-eq-adjust?modelId=5",
  "/pages/agreement/agreement?mode=1",
  "/pages/agreement/agreement?mode=2",
  "/pages/front/forgetPassword",
  "/pages/front/login",
  "/pages/front/register",
  "/pages/guide/guide",
  "/pages/guide/splash-guide",
  "/pages/guide/update-page",
  "/pages/index/address-delivery/address-delivery",
  "/pages/index/comment/comment-detail?type=song&example=1",
  "/pages/index/new-index",
  "/pages/index/preference/preference",
  "/pages/language-select/language-select",
  "/pages/music-detail-page/music-detail-page",
  "/pages/music-statement/music-statement",
  "/pages/nfc-page/nfc-page?imgUrl=/media/photos/7.png",
  "/pages/ostrel/musicList?type=rank&id=1&title=Charts",
  "/pages/ostrel/musicList?type=search&search=a",
  "/pages/ostrel/rankingList",
  "/pages/ostrel/videopage?type=other&userId=101",
  "/pages/personal-detail/personal-detail",
  "/pages/personal-info/creator-detail?id=102",
  "/pages/personal-info/my-order/my-order",
  "/pages/personal-info/my-order/order-detail?orderId=1",
  "/pages/personal-info/my-order/order-detail?orderId=4",
  "/pages/personal-info/my-order/product-review?orderId=4",
  "/pages/personal-info/my-task/my-task",
  "/pages/personal-info/personal-info",
  "/pages/personal-info/recharge/recharge",
  "/pages/personal-info/user-relation-list/user-relation-list?userId=100&type=follow",
  "/pages/pure_music/pure_music",
  "/pages/search-music/search-music",
  "/pages/shop/detail?id=1",
  "/pages/shop/product-comment?spuId=1",
  "/pages/shop/shop",
  "/pages/vornel/bluetooth-headset/mossane/bluetooth",
  "/pages/vornel/bluetooth-headset/mossane/control?modelId=3",
  "/pages/tone-quality/tone-quality",
  "/pages/wexlo-luckydraw/wexlo-luckydraw?activityId=10",
];
