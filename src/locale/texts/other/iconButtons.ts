import type { Texts } from "../../types";

/** What a screen reader says for controls that show only an icon, a picture or a track. */
export const iconButtons = {
  play: ["Play", "播放"],
  pause: ["Pause", "暂停"],
  playMode: ["Play mode", "播放模式"],
  turnSoundOn: ["Turn sound on", "打开声音"],
  fullScreen: ["Full screen", "全屏"],
  picture: ["Picture", "图片"],
  clearInput: ["Clear", "清空"],
  playbackPosition: ["Playback position", "播放进度"],
  qrCode: ["QR code", "二维码"],
  hue: ["Hue", "色相"],
  shade: ["Shade", "明暗"],
} as const satisfies Texts;
