import type { Texts } from "../types";

/** The settings drawer and the sound-quality page. */
export const settings = {
  settings: ["Settings", "设置"],
  personalInfo: ["Personal Info", "个人信息"],
  myMessages: ["My Messages", "我的消息"],
  profile: ["Profile", "个人资料"],
  playbackSettings: ["Playback Settings", "播放设置"],
  recommendationPreferences: ["Recommendation Preferences", "推荐偏好"],
  onlinePlaybackQuality: ["Streaming Quality", "在线播放音质"],
  autoSelection: ["Automatic", "自动选择"],
  accountAndPrivacy: ["Account & Privacy", "账号与隐私"],
  accountAndSecurity: ["Account & Security", "账号与安全"],
  bindPhone: ["Phone Number", "绑定手机号"],
  clearCache: ["Clear Cache", "清除缓存"],
  userAgreement: ["Terms of Service", "用户协议"],
  privacyPolicy: ["Privacy Policy", "隐私政策"],
  aboutUs: ["About Us", "关于我们"],
  logout: ["Log Out", "退出登录"],

  confirmClearCache: ["Clear the cache?", "确定清除缓存吗？"],
  clearCacheDescription: [
    "This deletes temporary files and frees up space. Your account, songs and playlists stay.",
    "将删除临时文件以释放空间，不影响你的账号、歌曲和歌单。",
  ],
  selectPreferredContent: ["Choose what you like to hear", "选择你喜欢的内容"],

  standardQuality: ["Standard", "标准音质"],
  losslessQuality: ["Lossless", "无损音质"],
  audioQualityNote: [
    "Lossless music uses more data. We recommend listening over Wi-Fi.",
    "无损音质会消耗更多流量，建议在 Wi-Fi 环境下收听。",
  ],
  help: ["Help", "帮助"],
  audioQualityFormatOptions: [
    "Each sound quality stands for a group of audio formats. Pick the one that suits your ears and your connection.",
    "不同音质对应不同的音频格式，你可以根据听感需求和网络情况选择。",
  ],
  standardQualityOptions: ["Standard: MP3 and OGG", "标准音质：MP3、OGG"],
  audioFormatDescriptions: [
    "These formats leave out what the ear hardly notices. Files are small, so songs start quickly and use little data.",
    "这类格式会舍去人耳不易察觉的声音细节，文件小、加载快、省流量，适合日常收听。",
  ],
  losslessFormats: ["Lossless: FLAC, WAV, DSD, APE and WMA", "无损音质：FLAC、WAV、DSD、APE、WMA"],
  losslessFormatDetails: [
    "These formats keep the detail of the original recording. Files are larger, and good earphones let you hear the difference.",
    "这类格式保留原始录音的细节，文件较大，搭配高品质耳机更能听出层次。",
  ],
  versionNumber: ["Version", "版本号"],
} as const satisfies Texts;
