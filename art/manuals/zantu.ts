/*
 * Holds the gaming headset's manual as ready-made pages in English and Chinese. With one product
 * to describe it is a constant, not a function like the earbuds' manual, and its drawings need no
 * product passed in. index.ts gives each page its number and turns it into one picture for each
 * language, so seven pages make fourteen pictures.
 */
import { adapter, allow, curve, headset, microphone, plugIn } from "./drawings";
import { warranty } from "./earbudManual";
import { type Block, figures, notes, paragraphs, steps, table } from "./layout";

/**
 * The order of the pages sets their file names, from `zantu-1` to `zantu-7`, so a page inserted
 * early renames those after it. The sound modes are drawn by `curve` with six levels from 0 to 9,
 * ten units of height for each level: Bass Boost's 9, 8, 5, 3, 3, 3 gives bars 90, 80, 50, 30, 30
 * and 30 high, and Normal mode is flat at 40.
 */
export const zantuManual: Block[][] = [
  [figures([headset, ["Gaming headset", "游戏耳机"]], [adapter, ["USB-C adapter", "USB-C 适配器"]])],
  [
    steps(
      [
        plugIn,
        ["Plug in", "插入"],
        ["Plug the headset into the adapter, and the adapter into your phone.", "将耳机接入适配器，再将适配器插入手机。"],
      ],
      [
        allow,
        ["Connect", "连接"],
        ["Connect in the app. On Android, allow it to use the USB device.", "在应用中连接；Android 手机请允许使用 USB 设备。"],
      ],
      [headset, ["Wear", "佩戴"], ["Keep the microphone two fingers from the corner of your mouth.", "让麦克风距嘴角约两指宽。"]],
    ),
  ],
  [
    steps(
      [curve(7, 5, 6, 6, 5, 7), ["7.1 Surround", "7.1 环绕"], ["Places sounds all around you.", "声音环绕四周，方位分明。"]],
      [curve(9, 8, 5, 3, 3, 3), ["Bass Boost", "低音增强"], ["Adds weight to engines and drums.", "让引擎与鼓点更有分量。"]],
      [curve(4, 4, 4, 4, 4, 4), ["Normal mode", "标准模式"], ["Leaves the sound as it was made.", "保持声音原貌。"]],
      [curve(1, 2, 5, 9, 8, 3), ["Footsteps", "脚步增强"], ["Brings out quiet, close sounds.", "突出细微的近处声响。"]],
      [
        microphone,
        ["Microphone", "麦克风"],
        ["Four volume levels. Noise Control keeps the room out.", "四档音量，开启降噪可减少环境杂音。"],
      ],
    ),
  ],
  [
    table(
      [["Connector", "接口"], "USB-C"],
      [["Driver", "发声单元"], "50 mm"],
      [["Frequency range", "频响范围"], "20 Hz – 20 kHz"],
      [["Impedance", "阻抗"], "32 Ω"],
      [
        ["Equaliser", "均衡器"],
        ["10 bands, ±6 dB", "10 段，±6 dB"],
      ],
    ),
  ],
  [
    notes(
      [
        ["No USB device is detected", "未检测到 USB 设备"],
        [
          "Plug the adapter in again. Some phones need OTG switched on in their settings.",
          "请重新插入适配器。部分手机需在设置中开启 OTG。",
        ],
      ],
      [
        ["The phone asks for permission again", "手机再次询问权限"],
        ["Android forgets the permission when the adapter is unplugged.", "拔出适配器后，Android 会清除授权。"],
      ],
      [
        ["Others can hardly hear me", "对方听不清"],
        ["Raise the microphone's volume and move it closer.", "请调高麦克风音量，并将其靠近嘴边。"],
      ],
    ),
  ],
  [
    steps(
      [adapter, ["Unplug with care", "小心拔插"], ["Pull the plug, never the cable.", "请捏住插头拔出，勿拉扯线材。"]],
      [headset, ["Clean", "清洁"], ["Wipe the cushions with a soft, dry cloth.", "请用柔软的干布擦拭耳垫。"]],
    ),
    notes(warranty),
  ],
  [
    steps([headset, ["Amberis", "Amberis"], ["Sound for people who play.", "为玩家而生的声音。"]]),
    paragraphs([
      "Amberis tunes its headsets with players, so that you hear where a sound comes from before you see it.",
      "Amberis 与玩家一同调音，让你未见其形，先闻其位。",
    ]),
  ],
];
