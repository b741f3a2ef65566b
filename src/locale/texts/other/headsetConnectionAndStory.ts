import type { Texts } from "../../types";

/** The headsets' connection, noise control and codecs, and the story of the Péndrel Fulmix. */
export const headsetConnectionAndStory = {
  wirelessBluetoothHeadset: ["Wireless Bluetooth Headset", "无线蓝牙耳机"],
  manual: ["Manual", "说明书"],
  officialMall: ["Mall", "官方商城"],
  pairSuccess: ["Pairing successful", "配对成功"],
  pairingWithDevice: ["Pairing with {name}...", "正在与 {name} 配对..."],
  manualConnectDevice: ["Device not connected. Tap the button below to connect.", "设备未连接，请点击下方按钮进行连接"],
  leftEar: ["Left", "左耳"],
  rightEar: ["Right", "右耳"],
  noDeviceConnected: ["No Device Connected", "未连接设备"],
  goToBluetoothSettings: ["Go to Bluetooth settings to connect", "请前往蓝牙设置进行连接"],
  goToConnect: ["Go to Connect", "去连接"],
  deviceName: ["My Device", "我的设备"],
  noiseControl: ["Noise Control", "噪声控制"],
  noiseControlHint: ["End any playback or call before you switch", "正在播放音视频或进行通话，请先结束后再尝试切换"],
  multiDeviceConnect: ["Multi-Device Connection", "多设备连接"],
  headphonesSupportMultiDevice: ["Headphones support multiple devices", "耳机支持同时连接多台设备"],

  bluetoothCodec: ["Bluetooth Codec", "蓝牙编码"],
  codecSettingTip: ["Choose a codec that your phone supports", "请选择手机支持的蓝牙编码"],
  connectionMode: ["Connection Mode", "连接模式"],
  connectionModeReconnectTip: ["Reconnect Bluetooth for changes to take effect", "重新连接蓝牙后生效"],
  codecModeAll: ["Preset Mode", "预设模式"],
  codecModeAllDesc: [
    "Enable all codecs; Bluetooth automatically negotiates the best format (LDAC/aptX Lossless/aptX/AAC/SBC)",
    "启用全部编码，由蓝牙自动协商最佳格式（LDAC/aptX Lossless/aptX/AAC/SBC）",
  ],
  codecModeQuality: ["Sound Quality Priority", "音质优先"],
  codecModeQualityDesc: [
    "Enable only aptX / aptX Lossless for high-resolution lossless audio",
    "仅启用 aptX / aptX Lossless，呈现高解析无损音质",
  ],
  codecModeLdac: ["LDAC Mode", "LDAC模式"],
  codecModeLdacDesc: ["Enable only LDAC, Sony’s high-resolution Bluetooth codec", "仅启用 LDAC，索尼高解析蓝牙编码"],
  codecModeConnection: ["Connection Priority", "连接优先"],
  codecModeConnectionDesc: [
    "Enable only AAC / SBC for stable connection and broad compatibility",
    "仅启用 AAC / SBC，连接更稳定，兼容性更广",
  ],

  productStory: ["Story", "产品故事"],
  brandStory: ["Brand Story", "品牌故事"],
  productStoryDesc: ["Design Concept", "设计理念"],
  pendrelStoryHeadingEn: ["Ride the Night with Sorvu", "Ride the Night with Sorvu"],
  pendrelStoryHeadingZh: ["Sound like stardust across the night", "声如星尘，掠过长夜"],
  pendrelStoryP1: [
    "Péndrel Fulmix leads Vornel's family of wireless earphones. It carries everything we have learned from fitting sound to one ear at a time, and leaves the cable behind.",
    "Péndrel Fulmix 是 Vornel 无线耳机家族的领衔之作。多年来，我们为一只只耳朵量身打磨声音；如今，这份功夫终于挣脱了线缆。",
  ],
  pendrelStoryP2: [
    "Its look comes from an old tale. When the last lamp goes out, Sorvu the night rider sets off across the sky, and wherever the hooves touch the dark, a little stardust stays behind. Travelers who can't see the road listen for it, and find their way home.",
    "它的模样，来自一个古老的传说。当最后一盏灯熄灭，夜行者 Sorvu 便策马越过天际，蹄声落处，星尘点点。看不清路的旅人循声而行，总能找到回家的方向。",
  ],
  pendrelStoryP3: [
    "We wanted earphones that feel like that ride: dark and quiet at first, then full of small lights, one for every sound you had never noticed before.",
    "我们想把这段夜行放进耳机里：起初沉静如墨，随后微光渐起，每一点光，都是你未曾留意过的声音。",
  ],
  pendrelStorySection1: ["One Night, One Ride", "一夜，一程"],
  pendrelStoryP4: [
    "Vornel's designers drew the earbuds, the frame and the case as a single scene. The shells are the sky, the frame is the road, and the case is the night that holds them both. Whichever part you pick up, the same curve runs through it.",
    "Vornel 的设计师把耳机、外框与充电盒当作同一幅画来描绘：腔体是天穹，外框是前路，充电盒则是容纳一切的夜。无论拿起哪一件，指尖触到的都是同一道弧线。",
  ],
  pendrelStorySection2: ["A Sky Finished by Hand", "手作的星空"],
  pendrelStoryP5: [
    "Every shell is sanded, painted and polished by hand. The fine specks settle where they please, so no two earbuds ever show the same sky.",
    "每一枚腔体都由匠人手工打磨、上色、抛光。细碎的星点随性落定，因此世上没有两枚耳机拥有同一片星空。",
  ],
  pendrelStorySection3: ["The Road in the Frame", "刻在外框上的路"],
  pendrelStoryP6: [
    "A slim frame closes around each shell like the edge of the horizon. The lines engraved in it follow Sorvu's path among the stars; turn the earbud in the light, and the rider seems to move.",
    "纤细的外框环抱腔体，宛如地平线的边缘。框上的刻纹，是 Sorvu 穿行星间的轨迹；迎着光轻轻转动，那道身影仿佛再度启程。",
  ],
  pendrelStorySection4: ["The Night in Your Palm", "掌心里的夜"],
  pendrelStoryP7: [
    "Closed, the charging case is a night without a moon: dark, smooth and calm, with one thin line of light where the lid begins.",
    "合上时，充电盒是一个无月之夜：深邃、温润、安静，只在盒盖开启处留下一线微光。",
  ],
  pendrelStoryP8: [
    "Open it, and the earbuds rise out of the dark side by side. The lid moves slowly and stops softly, because a good journey deserves a moment before it starts.",
    "打开它，两枚耳机自夜色中并肩浮现。盒盖缓缓抬起，轻轻停住，好的旅程，值得在出发前静候片刻。",
  ],
  pendrelStoryP9: [
    "And when the music ends, the case takes them back in and gathers power for the next ride. The night is long. There is always one more song.",
    "当音乐落幕，充电盒将它们收回怀中，为下一次夜行蓄满能量。长夜未尽，总有下一首歌。",
  ],
} as const satisfies Texts;
