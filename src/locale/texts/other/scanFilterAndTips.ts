import type { Texts } from "../../types";

/** The filter of the local music scan, saving to the album and a few single texts. */
export const scanFilterAndTips = {
  filterDurationSeconds: ["Skip songs shorter than (seconds)", "过滤短于以下时长的歌曲（秒）"],
  enterSeconds: ["Enter seconds", "请输入秒数"],
  scanComplete: ["Scan complete", "扫描完成"],
  shoppingCart: ["Shop Orders", "商城订单"],
  savedAlbum: ["Saved to album", "已保存到相册"],
  albumPermission: ["To save pictures, please allow album access in system settings.", "保存图片需要相册权限，请前往系统设置开启"],
  translationFailed: ["Translation failed. Please try again.", "翻译失败，请重试"],
  audioTips: ["Audio Tips", "音频提示"],
  findEarTips: ["Rings your earbuds so you can find them", "让耳机响铃，帮你找到它"],
} as const satisfies Texts;
