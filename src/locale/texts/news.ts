import type { Texts } from "../types";

/** News, projects and their sign-up form. */
export const news = {
  businessNews: ["Business News", "商业资讯"],
  businessInformation: ["Business Information", "商业信息"],
  untitled: ["Untitled", "无标题"],
  crowdfundingProgress: ["Funding progress", "众筹进度"],
  crowdfundNow: ["Back This Project", "立即众筹"],

  publishTime: ["Published", "发布时间"],
  unknownTime: ["Date unknown", "时间未知"],
  timeUndetermined: ["To be announced", "时间待定"],
  timeFormatError: ["Invalid date format", "时间格式错误"],
  unpublished: ["Unpublished", "未发布"],
  published: ["Published", "已发布"],
  unknownStatus: ["Unknown status", "未知状态"],
  signUpNow: ["Sign Up Now", "立即报名"],

  biddingProgress: ["Bidding progress", "竞标进度"],
  timeRemaining: ["Time left: ", "剩余时间："],
  bidNow: ["Bid Now", "立即竞标"],
  invalidTime: ["Invalid date", "无效时间"],
  ended: ["Ended", "已结束"],
  crowdfundingMarketingDetails: ["Crowdfunding Details", "众筹营销详情"],
  source: ["Source: ", "来源："],
  noValidDataIdFound: ["This content isn't available", "未找到有效的内容"],

  name: ["Name", "姓名"],
  contactNumber: ["Phone number", "联系电话"],
  email: ["Email", "邮箱"],
  occupation: ["Occupation", "职业"],
  companyName: ["Company name", "公司名称"],
  contestWithPrizes: ["Contest with Prizes", "有奖大赛"],
  offlineSalon: ["Live Salon", "线下沙龙"],
  authorizedDistribution: ["Authorized Distribution", "授权分销"],
  crowdfundingMarketing: ["Crowdfunding", "众筹营销"],
  microBidding: ["Micro Bidding", "微竞标"],
  pleaseEnterName: ["Enter your name", "请输入姓名"],
} as const satisfies Texts;
