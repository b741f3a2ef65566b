import type { Texts } from "../../types";

/** The guide of the QV-5 and QV-50 audio adapters, their filter, gains and EQ editor. */
export const dacAdapter = {
  audioAdapterConnectionGuide: ["Audio Adapter Connection Guide", "音频转接器连接指南"],
  highQualityAudioExperience: ["High-Quality Audio Experience", "高品质音频体验"],
  audioAdapterEnhancesWiredHeadphones: [
    " is an audio adapter. Plug it into your phone and hear more detail from your wired headphones.",
    "是一款音频转接器，连接手机即可让有线耳机还原更多声音细节。",
  ],
  usageSteps: ["Usage Steps", "使用步骤"],
  connectDevice: ["Connect Device", "连接设备"],
  connectAdapterToPhone: [
    "Connect the QV-50 adapter to your phone's charging port using the data cable",
    "使用数据线将 QV-50 转接器连接到手机充电口",
  ],
  enableOTG: ["Enable OTG", "开启OTG"],
  turnOnOTGInSettings: ["Enable OTG in phone settings", "在手机设置中开启OTG功能"],
  otgSettingsLocationHint: [
    'Search for "OTG" in the phone settings. It is often found under "Connections" or "System".',
    "可在手机设置中搜索“OTG”，该选项通常位于“连接”或“系统”中",
  ],
  grantPermission: ["Grant Permission", "授予权限"],
  allowPermissionPrompt: ["Reopen after connection and allow permission popup", "连接后重新打开应用，并允许弹出的权限请求"],
  startUsing: ["Start Using", "开始使用"],
  plugInHeadphonesToEnjoyAudio: [
    "Plug in wired headphones to the QV-50 jack for high-quality audio",
    "将有线耳机插入 QV-50 的耳机孔，即可畅享高品质音频",
  ],
  qv5ConnectAdapterToPhone: ["Plug the QV-5 adapter into your phone's charging port", "将 QV-5 转接器插入手机充电口"],
  qv5PlugInHeadphonesToEnjoyAudio: [
    "Plug in wired headphones to the QV-5 jack for high-quality audio",
    "将有线耳机插入 QV-5 的耳机孔，即可畅享高品质音频",
  ],
  frequentlyAskedQuestions: ["FAQ", "常见问题"],
  precautions: ["Precautions", "注意事项"],
  useOriginalCableForBestResults: ["Use the original cable for the best results", "请使用原装数据线，以获得最佳效果"],
  disconnectWhenNotInUse: ["Unplug the adapter when you're not using it", "不使用时请断开转接器"],
  avoidDampOrDustyEnvironments: ["Keep it away from damp and dusty places", "请勿在潮湿或多尘的环境中使用"],
  troubleshootDeviceRecognition: [
    "If the adapter isn't recognized, plug it in again or restart your phone",
    "如未识别到设备，请重新插拔或重启手机",
  ],
  whatIfCannotFindOTGSettings: ["What if I can't find the OTG setting?", "找不到OTG设置怎么办？"],
  otgMayBeEnabledByDefault: [
    "Some phones keep OTG on all the time and have no switch for it. Just connect the adapter.",
    "部分手机默认开启OTG，没有单独的开关，直接连接转接器即可。",
  ],
  whatIfNoSoundAfterConnection: ["What if there is no sound after connecting?", "连接后没有声音怎么办？"],
  troubleshootNoSound: [
    "Make sure the headphones are fully plugged in, the phone's volume is up and OTG is on. Then connect the adapter again and allow the permission popup.",
    "请确认耳机已插紧、手机音量已调高、OTG已开启，然后重新连接转接器并允许权限请求。",
  ],
  isFastBatteryDrainNormal: ["Is it normal for the battery to drain faster?", "耗电变快正常吗？"],
  increasedBatteryUsageIsNormal: [
    "Yes. The adapter is powered by your phone, so the battery drains a little faster while you listen.",
    "正常。转接器由手机供电，使用时耗电会略有增加。",
  ],
  whatPhoneTypesSupported: ["Which phones are supported?", "支持哪些手机？"],
  supportedDevicesAndAdapters: [
    "Phones with a USB-C port and OTG. For any other port, use a matching converter.",
    "支持配备USB-C接口且具有OTG功能的手机，其他接口需搭配相应的转换头。",
  ],

  microphoneGainAdjustment: ["Microphone Gain Adjustment", "麦克风增益调节"],
  leftChannel: ["Left Channel", "左声道"],
  rightChannel: ["Right Channel", "右声道"],
  somethingWentWrongTryLater: ["Something went wrong. Try again later.", "出了点问题，请稍后重试"],
  saveProcessError: ["Check connection and reopen.", "请检查连接后重新打开"],
  filterMode: ["Filter Mode", "滤波模式"],
  outputGainMode: ["Output Gain Mode", "输出增益模式"],
  noAudioDeviceDetected: ["No audio device detected. Reopen app or check connection.", "未检测到音频设备，请重新打开应用或检查连接"],
  DACDigitalFilter: ["DAC Digital Filter", "DAC数字滤波器"],
  usedStatus: ["Used", "使用中"],
  use: ["Use", "使用"],

  DACPlaybackEQCurve: ["DAC Playback EQ Curve", "DAC放音EQ曲线"],
  DACPlaybackVolume: ["DAC Playback Volume", "DAC放音音量"],
  DACOutputLevelWarning: [
    "Warning: DAC output should not exceed red line to avoid distortion. Adjust EQ or volume if needed.",
    "警告：DAC输出不应超过红线，以免声音失真。如有需要，请调整EQ或音量。",
  ],
  saveToDevice: ["Save to Device", "保存至设备"],
  qValueSetting: ["Q Value Setting", "Q值设置"],
  qValueSettingHint: [
    "Hint: Q range 0.10-5.00. Lower Q widens range. Avoid too low; recommended 0.50-3.00.",
    "提示：Q值范围为0.10-5.00，数值越小，影响的频段越宽。不宜过低，建议设为0.50-3.00。",
  ],
  gainSetting: ["Gain Setting", "增益设置"],
  gainSettingHint: ["Hint: Gain range -10dB to 10dB.", "提示：增益范围为-10dB至10dB。"],
  clearInput: ["Clear", "清空"],
  qValue: ["Q Value", "Q值"],
  frequencyPoint: ["Frequency Point", "频点"],
  currentEQ: ["Current EQ", "当前EQ"],
  baseline: ["Baseline", "基准线"],
  maximum: ["Maximum", "最大值"],
  instructions: ["Instructions", "使用说明"],
  howToDisplayLyrics: ["How do I show the lyrics?", "如何显示歌词？"],
} as const satisfies Texts;
