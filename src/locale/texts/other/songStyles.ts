import type { Texts } from "../../types";

/** What a song can sound like: styles, moods, tempo, voices and languages. Then points and tasks. */
export const songStyles = {
  hipHop: ["Hip-Hop", "嘻哈"],
  reggae: ["Reggae", "雷鬼"],
  funk: ["Funk", "放克"],
  metal: ["Metal", "金属"],
  punk: ["Punk", "朋克"],

  cheerful: ["Cheerful", "欢快"],
  gentle: ["Gentle", "温柔"],
  mysterious: ["Mysterious", "神秘"],
  nostalgic: ["Nostalgic", "怀旧"],
  dreamy: ["Dreamy", "梦幻"],
  tense: ["Tense", "紧张"],
  horror: ["Eerie", "惊悚"],
  serene: ["Serene", "宁静"],

  fastPaced: ["Fast", "快节奏"],
  mediumTempo: ["Medium", "中节奏"],
  slowPaced: ["Slow", "慢节奏"],

  femaleVocals: ["Female Vocals", "女声"],
  maleVocals: ["Male Vocals", "男声"],
  childrensVoices: ["Children's Voices", "童声"],
  maleFemaleDuet: ["Male and Female Duet", "男女对唱"],

  chinese: ["Chinese", "中文"],
  cantonese: ["Cantonese", "粤语"],
  taiwaneseHokkien: ["Taiwanese Hokkien", "闽南语"],
  french: ["French", "法语"],
  spanish: ["Spanish", "西班牙语"],
  german: ["German", "德语"],
  italian: ["Italian", "意大利语"],
  successData: ["Data loaded", "数据获取成功"],
  copyrightedLyrics: ["These lyrics may be protected by copyright", "歌词可能涉及版权内容"],

  myPoints: ["My Points", "我的积分"],
  pointsForMusic: ["Spend your points on creating music", "积分可用于音乐创作"],
  myTasks: ["My Tasks", "我的任务"],
  claim: ["Claim", "领取"],
  completed: ["Completed", "已完成"],
  claimSuccess: ["Points claimed", "领取成功"],
} as const satisfies Texts;
