interface Voice {
  lang: string;
  header: string;
  subtitle: string;
  /** What the earbuds say at each event. The English prompts need no label. */
  prompts: [description: string, label?: string][];
}

/** The position is the earbuds' language code. The texts are the voice's own, whatever the language of the app. */
export const voices: Voice[] = [
  {
    lang: "en",
    header: "Brelli character beep",
    subtitle: "The world of your voice, lit by her",
    prompts: [
      ["PowerOn"],
      ["PowerOff"],
      ["Pairing"],
      ["Bluetooth Connected"],
      ["Bluetooth disconnected"],
      ["Low battery"],
      ["MAX Volume"],
      ["Min Volume"],
      ["Language switched: English / Chinese"],
      ["Game Mode"],
      ["Music Mode"],
    ],
  },
  {
    lang: "zh-Hans",
    header: "布蕾莉角色提示音",
    subtitle: "你的声音世界，由她点亮",
    prompts: [
      ["系统自检完成，布蕾莉已就绪。正在开机", "开机"],
      ["进入待机状态", "关机"],
      ["正在扫描可用设备", "准备配对"],
      ["设备已同步", "已连接"],
      ["连接已断开", "已断开"],
      ["电量不足，请及时充电", "低电量"],
      ["已达最大音量", "最大音量"],
      ["已达最小音量", "最小音量"],
      ["语言已切换为英文 / 中文", "语种切换播报（中文/英文）"],
      ["进入游戏模式", "游戏模式"],
      ["进入音乐模式", "音乐模式"],
    ],
  },
  {
    lang: "yue-Hant",
    header: "布蕾麗角色提示音",
    subtitle: "你的聲音世界，由她點亮",
    prompts: [
      ["系統自檢搞掂晒，布蕾麗準備好咗", "開機"],
      ["入咗待機狀態", "關機"],
      ["掃緊可用嘅設備", "準備配對"],
      ["設備已經同步咗", "已連接"],
      ["連線已經斷開咗", "已斷開"],
      ["電量唔夠，請快啲充電", "低電量"],
      ["已經係最大聲", "最大音量"],
      ["已經係最細聲", "最小音量"],
      ["語言已經轉咗做英文 / 中文", "語種切換播報 （中/英文）"],
      ["已經轉咗做遊戲模式", "游戲模式"],
      ["已經轉咗做音樂模式", "音樂模式"],
    ],
  },
];
