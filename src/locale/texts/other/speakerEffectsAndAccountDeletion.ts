import type { Texts } from "../../types";

/** The agreement prompt, more of the speaker's lyrics and effects, and deleting the account. */
export const speakerEffectsAndAccountDeletion = {
  userAgreementPrivacyPolicy: ["User Agreement & Privacy Policy", "用户协议与隐私政策"],
  readAndAgree: ["Please read and agree to protect your rights:", "为保障您的合法权益，请先阅读并同意"],
  agreeAndLogin: ["Agree and Login", "同意并登录"],
  disagree: ["Disagree", "不同意"],

  used: ["Used", "已使用"],
  bindDevicePrompt: ["Not bound to a device yet. Bind now?", "暂未绑定设备，是否立即绑定？"],
  specialEffects: ["Special Effects", "特效"],
  confirmLyricsBackground: ["Confirm using this as lyric background?", "确定将其设为歌词背景吗？"],
  minFontSize: ["Font size cannot be less than 10", "字体大小不能小于10"],
  maxFontSize: ["Font size cannot be more than 110", "字体大小不能大于110"],
  ultraHighFidelity: ["Ultra High Fidelity", "超高保真"],
  studioQualitySound: ["Studio-quality sound reproduction", "还原录音棚级音质"],
  ultimateHiFi: ["Ultimate HiFi", "极致HiFi"],
  crystalClearNotes: ["Crystal-clear notes", "每个音符都清澈通透"],
  powerfulBass: ["Powerful Bass", "澎湃低音"],
  chestThumpingBass: ["Chest-thumping bass resonance", "低频共鸣，直抵胸腔"],
  ultimateVocals: ["Ultimate Vocals", "极致人声"],
  detailedBreaths: ["Clear articulation of breaths and lip sounds", "气息与唇齿音清晰可辨"],
  desktopBackground: ["Desktop Background", "桌面背景"],
  desktopBackgroundSettings: ["Desktop Background Settings", "桌面背景设置"],
  confirmDesktopBackground: ["Confirm using this as desktop background?", "确定将其设为桌面背景吗？"],
  enableWhiteNoise: ["Enable white noise first", "请先开启白噪音"],
  validEmail: ["Enter a valid email", "请输入正确的邮箱"],

  deleteAccount: ["Delete Account", "注销账号"],
  songSaving: ["Saving song", "歌曲保存中"],
  confirmBeforeDeletion: ["Before You Go", "注销前请确认"],
  accountDeletionAgreement: ["Account Deletion Notice", "账号注销须知"],
  startDeletion: ["Request Deletion", "申请注销"],
  noAssets: ["Leave nothing of value behind", "账号内没有未处理的资产"],
  assetsIncludePoints: [
    "That includes points, cloud songs, unclaimed prizes and open orders. Once the account is deleted, they can't be used, refunded or transferred.",
    "包括积分、云盘歌曲、未兑换的奖品和未完成的订单。账号注销后，这些资产将无法使用、退还或转移。",
  ],
  accountIrrecoverable: ["A deleted account can't be restored", "账号注销后无法恢复"],
  infoReleased: [
    "Your profile, playlists and creations will be erased. Your mobile number and email will be released and can be used to register again.",
    "你的个人资料、歌单和创作内容将被清除，绑定的手机号和邮箱将被释放，可用于重新注册。",
  ],
  accountDeletionConfirmation: ["Delete your account?", "确认注销账号"],
  confirmReadAgreement: ["Please confirm that you have read and accept the account deletion notice.", "请确认你已阅读并同意账号注销须知"],
  deletionSuccess: ["Account deleted", "账号注销成功"],
} as const satisfies Texts;
