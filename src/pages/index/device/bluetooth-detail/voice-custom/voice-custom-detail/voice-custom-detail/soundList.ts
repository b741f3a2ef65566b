/** What Mossane's voice says at each of the headset's events. */
export const soundList = [
  { event: "open", label: "开启", lines: ["音起，命运在此刻和鸣~"] },
  { event: "close", label: "关闭", lines: ["晚安~"] },
  { event: "connect_success", label: "连接成功", lines: ["连接上了啊~欢迎"] },
  { event: "disconnect", label: "断开连接", lines: ["我们断开连接了"] },
  { event: "pairing", label: "正在配对中", lines: ["正在配对中，请等一下~"] },
  { event: "pair_success", label: "配对成功", lines: ["已为你配对成功！"] },
  { event: "pair_failure", label: "配对失败", lines: ["哎呀~失败了，请再试一次！"] },
  { event: "battery_low", label: "电池电量低", lines: ["差不多该充电了"] },
  { event: "enable_noise_reduction", label: "开启降噪功能", lines: ["环境麦克风！"] },
  { event: "external_sound_input_enable", label: "外部声音输入开启", lines: ["现在是降噪模式~"] },
  { event: "normal_mode", label: "普通模式", lines: ["普通模式！"] },
  {
    event: "shuffle_play",
    label: "随机播放 （长按耳机 右侧按钮即 可播放）",
    lines: ["电源接通了吗？", "你在听什么歌啊？", "今天也要加油啊！", "休息一下吧~"],
  },
];
