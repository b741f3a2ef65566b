import type { Texts } from "../../types";

/** The smart speaker's white noise, lyrics style and clock. */
export const whiteNoiseAndLyrics = {
  freeMeditation: ["Free Meditation", "自由冥想"],
  listenToNature: ["Listen to Nature", "聆听自然"],
  calmPlace: ["平静境地", "平静境地"],
  gentleBreeze: ["清风徐来", "清风徐来"],
  rainInForest: ["雨落森林", "雨落森林"],
  nightLightning: ["黑夜闪电", "黑夜闪电"],
  crystalWater: ["晶方凝水", "晶方凝水"],
  roundCubeGlow: ["圆立方泽", "圆立方泽"],
  whiteNoiseSetting: ["White Noise Settings", "白噪音设置"],
  whiteNoiseSlogan: ["Discover sound aesthetics that resonate with your soul", "探索与心灵共鸣的声音美学"],
  timedSleep: ["Sleep Timer", "定时休眠"],
  customMinutes: ["Custom", "自定义"],
  enterMinutes: ["Enter minutes", "请输入分钟数"],
  minutesUnit: ["min", "分钟"],
  sleepMinutesInvalid: ["Please enter a value between 1 and 480 minutes", "请输入1至480之间的分钟数"],
  musicianLabel: ["Artist: ", "音乐人："],

  // Lyrics style
  lyricSetting: ["Lyrics Settings", "歌词设置"],
  lyricDisplay: ["Lyrics Display", "歌词显示"],
  fontSelection: ["Font selection", "字体选择"],
  lyricColor: ["Lyrics Color", "歌词颜色"],
  sourceHanSerif: ["Source Han Serif", "思源宋体"],
  smileySansOblique: ["Smiley Sans Oblique", "Smiley Sans Oblique"],
  fontSmall: ["Small", "小"],
  fontLarge: ["Large", "大"],
  fontExtraLarge: ["Extra Large", "特大"],
  lyricStyle: ["Lyrics Style", "歌词样式"],
  playingLyricColor: ["Current Line Color", "当前歌词颜色"],
  lyricStyleOne: ["Style 1", "样式一"],
  lyricStyleTwo: ["Style 2", "样式二"],
  lyricStyleThree: ["Style 3", "样式三"],

  // Earbud colors and noise control
  black: ["Black", "黑色"],
  whiteEarbud: ["White", "白色"],
  blackEarbud: ["Black", "黑色"],
  standard: ["standard", "标准"],

  // Clock
  clockStyle: ["Clock Style", "时钟样式"],
  clockDisplay: ["Clock Display", "时钟显示"],
  timeCalibration: ["Time Calibration", "时间校准"],
  albumCarouselSwitch: ["Album Carousel", "专辑轮播"],
} as const satisfies Texts;
