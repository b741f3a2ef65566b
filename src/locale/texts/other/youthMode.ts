import type { Texts } from "../../types";

/** Youth mode with its identity check and its password. */
export const youthMode = {
  youthMode: ["Youth Mode", "青少年模式"],
  enableYouthMode: ["Turn On Youth Mode", "开启青少年模式"],
  youthModeEnabled: ["Youth Mode Is On", "青少年模式已开启"],
  restrictionsDescription: [
    "Youth mode keeps the app simple and safe for young listeners. While it is on, they can:",
    "青少年模式为未成年人提供简单、健康的聆听环境。开启后，仅可使用以下功能：",
  ],
  listenToNurseryRhymes: ["Listen to nursery rhymes", "收听儿歌"],
  usageInstructions: ["How It Works", "使用说明"],
  youthModePasswordSetup: [
    "Set a 4-digit password to turn youth mode on. You need the same password to turn it off, so keep it to yourself.",
    "开启时需设置4位数字密码，关闭时需输入同一密码，请家长妥善保管。",
  ],
  openYouthMode: ["Turn On", "立即开启"],
  disableYouthMode: ["Turn Off", "立即关闭"],
  allHealthyContent: ["Healthy content, chosen for young ears", "精选健康内容，陪伴快乐成长"],
  popularNurseryRhymes: ["Popular Nursery Rhymes", "热门儿歌"],

  identityCheckTip: [
    "An adult can set a new password. These details are checked on this phone, and neither stored nor sent.",
    "请家长验证身份后重设密码，所填信息仅在本机校验，不会保存或上传",
  ],
  idCard: ["ID Number", "身份证号"],
  enterIDCardNumber: ["Enter your ID number", "请输入身份证号"],
  nameCannotBeEmpty: ["Name cannot be empty", "姓名不能为空"],
  idCardCannotBeEmpty: ["ID number cannot be empty", "身份证号不能为空"],
  idCardVerificationFailed: ["This ID number isn't valid", "身份证号不正确"],
  submissionFailedDueToMinorStatus: ["Only an adult can reset the password", "未成年人无法提交，请由家长操作"],
  setPasswordToEnable: ["Set a Password to Turn On Youth Mode", "设置密码，开启青少年模式"],
  enterPasswordToDisable: ["Enter the Password to Turn Off Youth Mode", "输入密码，关闭青少年模式"],
  passwordsDoNotMatch: ["Passwords do not match. Reset.", "两次输入的密码不一致，请重新设置"],
  incorrectPassword: ["Wrong password. Try again.", "密码错误，请重新输入"],
} as const satisfies Texts;
