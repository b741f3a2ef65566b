import type { Texts } from "../types";

/** The mine tab, the profile editor and the about page. */
export const my = {
  mine: ["My Account", "我的"],
  privateMessage: ["Messages", "私信"],
  fans: ["Fans", "粉丝"],
  friend: ["Friends", "好友"],
  chat: ["Chat", "聊天"],
  myOrders: ["My Orders", "我的订单"],

  avatar: ["Profile picture", "头像"],
  nickname: ["Nickname", "昵称"],
  enterNickname: ["Enter a nickname", "请输入昵称"],
  username: ["Username", "用户名"],
  enterUsername: ["Enter a username", "请输入用户名"],
  gender: ["Gender", "性别"],
  selectGender: ["Select gender", "请选择性别"],
  selectFromAlbum: ["Select from Album", "从相册选择"],
  uploadPhoto: ["Take Photo", "拍照"],
  male: ["Male", "男"],
  female: ["Female", "女"],
  secret: ["Prefer not to say", "保密"],

  companyAddress: ["Address: {companyAddress}", "地址：{companyAddress}"],
  companyEmail: ["Email: ", "邮箱："],
  officialWebsite: ["Official Website: ", "官方网站："],
  customerServiceHotline: ["Tel:", "服务电话："],
} as const satisfies Texts;
