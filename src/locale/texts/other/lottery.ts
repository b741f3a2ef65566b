import type { Texts } from "../../types";

/** The lucky draw: its invitation, stages, codes, tasks and winners. */
export const lottery = {
  lotteryEventTitle: ["🎉 The lucky draw is on", "🎉 幸运抽奖进行中"],
  lotteryEventDesc: ["Check in, collect codes and win prizes", "签到领取抽奖码，赢取惊喜好礼"],
  joinNow: ["Join Now", "立即参与"],

  // Invitation
  invitePopupTag: ["Invitation", "好友邀请"],
  invitePopupTitle: ["A friend invites you to join", "好友邀请你加入"],
  invitePopupPrizeLabel: ["Register and win", "注册即有机会赢取"],
  invitePopupPrizeValue: ["Surprise Prizes", "惊喜好礼"],
  invitePopupPrizeDesc: ["Check in after registering to get a draw code", "注册后签到，即可领取抽奖码"],
  invitePopupBtn: ["Register Now", "立即注册"],
  invitePopupHint: ["Invitation code: ", "邀请码："],

  activityListTitle: ["Prize Events", "抽奖活动"],
  myPrizesBtn: ["My Prizes", "我的奖品"],

  // Stages
  lotteryTitle: ["Lucky Draw", "幸运抽奖"],
  periodOngoing: ["Ongoing", "进行中"],
  periodPending: ["Upcoming", "未开始"],
  periodDrawn: ["Drawn", "已开奖"],
  periodEnded: ["Ended", "已结束"],
  periodInfo: ["Stage", "期数"],
  periodOf: ["/", "/"],
  lotteryRules: ["Event Rules", "活动规则"],
  cdDay: ["d", "天"],
  cdHour: ["h", "时"],
  cdMinute: ["m", "分"],
  cdSecond: ["s", "秒"],
  drawTimeLabel: ["Draw time: ", "开奖时间："],

  // Codes and winners
  stageTotalCodesLabel: ["Codes given out: ", "本期已发放抽奖码："],
  myLotteryCodes: ["My draw codes: ", "我的抽奖码："],
  noLotteryCode: ["No draw codes yet. Complete a task to get one.", "暂无抽奖码，完成任务即可领取"],
  winningAnnouncement: ["Winners", "中奖名单"],
  winningBadge: ["You Won", "我中奖了"],
  noWinningInfo: ["No winners announced yet", "暂无中奖信息"],
  myCodesCompareTitle: ["Your Codes in This Draw", "我的本期抽奖码"],

  // Tasks
  stageTasks: ["Tasks", "本期任务"],
  taskCheckIn: ["Check in to get a draw code", "签到领取抽奖码"],
  taskRegister: ["Register to get a draw code", "注册领取抽奖码"],
  taskShareMore: ["Invite friends for more codes", "邀请好友，领取更多抽奖码"],
  taskShareDesc: ["One code for every new user who registers", "每成功邀请1位新用户注册，可得1个抽奖码"],
  goCheckIn: ["Check In", "去签到"],
  goRegister: ["Register", "去注册"],
  goShare2: ["Invite", "去邀请"],
  lotteryTipText: ["The more codes you collect, the better your chances", "抽奖码越多，中奖机会越大"],
  iKnow: ["Got It", "我知道了"],
  waitingToOpen: ["Opening Soon", "即将开启"],
  pendingDrawDesc: ["This stage hasn't started yet. Check back later!", "本期抽奖尚未开始，敬请期待"],
  checkInSuccess: ["Checked in successfully", "签到成功"],
  getLotteryCodeSuccess: ["Your draw code: ", "获得抽奖码："],

  prizeLevel1: ["1st Prize", "一等奖"],
  prizeLevel2: ["2nd Prize", "二等奖"],
  prizeLevel3: ["3rd Prize", "三等奖"],
  prizeLevel4: ["4th Prize", "四等奖"],
  prizeLevel5: ["5th Prize", "五等奖"],
  prizeLevelN: ["th Prize", "等奖"],
} as const satisfies Texts;
