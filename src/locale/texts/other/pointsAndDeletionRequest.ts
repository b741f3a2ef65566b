import type { Texts } from "../../types";

/** Points packages, follows and the account deletion request. */
export const pointsAndDeletionRequest = {
  googleLoginUnavailable: ["Google login cannot be used in the current network environment", "当前网络环境无法使用谷歌登录"],
  loginFailedRetry: ["Login failed, please try again later", "登录失败，请稍后重试"],
  acousticArtPioneer: ["Pioneer in the integration of acoustic technology and artistic aesthetics", "声学科技与艺术美学的融合先锋"],
  customized: ["Customization", "耳机定制"],
  companyProfile: ["{companyProfile}", "{companyProfile}"],

  // Points
  totalPoints: ["Total Points", "总积分"],
  selectPointsPackage: ["Choose a Points Package", "选择积分套餐"],
  mostPopular: ["Most Popular", "最受欢迎"],
  saveSong: ["Save Song", "保存歌曲"],
  saveSongContent: ["Saved to My Creations", "已保存至创作歌曲中"],
  checkItOut: ["Check it out", "去看看"],

  // Follows, fans and blocked users
  myFollows: ["People I Follow", "我的关注"],
  myFans: ["My Fans", "我的粉丝"],
  myBlacklist: ["People I Blocked", "我的黑名单"],
  blacklist: ["Blocked", "黑名单"],

  // Buying points
  orderParamError: ["Order failed. Please try again.", "下单失败，请重试"],
  checkPayEnv: ["Preparing payment...", "正在准备支付..."],
  noIapSupport: ["In-app purchases aren't available on this device", "当前设备不支持应用内购买"],
  invalidImageSize: ["No drawing this time. Try a picture of another size.", "未能生成图片，请换一张其他尺寸的图片试试"],
  collapseAll: ["Collapse", "收起"],

  // Account deletion request
  logoutApplySuccess: ["Deletion request submitted", "注销申请已提交"],
  cancelLogoutSuccess: ["Deletion request withdrawn", "注销申请已撤销"],
  logoutPendingTip: ["You have 7 days to change your mind", "提交后有7天等待期"],
  logoutPendingStatus: [
    "You've asked us to delete your account. It will be deleted 7 days after your request. Until then, you can use it as usual or withdraw the request.",
    "你已申请注销账号，账号将在申请满7天后自动注销。在此之前，你可以照常使用账号，也可以随时撤销申请。",
  ],
  cancelLogout: ["Withdraw Request", "撤销注销申请"],
  cancelLogoutConfirmTitle: ["Withdraw your request?", "确认撤销注销申请"],
  cancelLogoutConfirmContent: ["You'll keep your account and everything in it.", "撤销后，你的账号和其中的内容都会保留。"],
  logoutAutoDeleteDesc: [
    "Your account keeps working after you send the request, and you can withdraw it at any time. After 7 days the account is deleted automatically.",
    "提交申请后，账号仍可正常使用，你也可以随时撤销申请；满7天后，账号将自动注销。",
  ],

  artGen: ["AI Drawing", "AI绘画"],
  imgGenLog: ["My Drawings", "绘画记录"],
} as const satisfies Texts;
