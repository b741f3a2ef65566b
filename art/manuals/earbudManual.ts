/*
 * Writes the manual of a pair of earbuds in English and Chinese, as pages made of layout.ts
 * blocks. The product supplies the pictures and the model supplies the few facts that differ
 * between products; all other wording is shared. Nothing is rendered here: the blocks are
 * functions, and index.ts hands them to manualPage, which calls them once for each language.
 */
import type { Earbuds } from "../devices/earbuds";
import { earTips, earbudDrawings, usbCable } from "./drawings";
import { type Block, type Text, figures, notes, paragraphs, steps, table } from "./layout";

/**
 * A title and its text, the pair that `notes` takes as one item. The headset's manual prints it
 * too, so a change here reaches both.
 */
export const warranty: [Text, Text] = [
  ["Warranty", "保修"],
  [
    "Twelve months from the day of purchase. Keep your receipt and contact customer service.",
    "自购买之日起保修十二个月。请保留购买凭证，并联系客服。",
  ],
];

/**
 * What the manual can't take from the product's pictures.
 */
interface Model {
  /**
   * Printed unchanged in both languages, since the table takes a plain string as it is.
   */
  codecs: string;
  /**
   * The order matters, as both are plain numbers: [7, 28] is printed as "7 h, 28 h with the case".
   */
  hours: [earbuds: number, withCase: number];
  /** It has a game mode and a transparency mode on its keys. */
  hasModeKeys: boolean;
}

/** The seven pages of a pair of earbuds. The touches are those of the standard key mode. */
export function earbudManual(product: Earbuds, { codecs, hours: [alone, withCase], hasModeKeys }: Model): Block[][] {
  // One set of drawings serves all the pages, so every picture shows the same product.
  const draw = earbudDrawings(product);
  // Built for every model, but placed on the touch page only if `hasModeKeys` is set. The line
  // breaks in the texts show because the style of a step keeps them.
  const modeKeys = steps(
    [draw.tap(4), ["Four taps", "四击"], ["Game mode on or off", "开启或关闭游戏模式"]],
    [
      draw.hold,
      ["Press and hold", "长按"],
      ["Left: standard or transparency\nRight: voice assistant", "左耳：标准 / 通透\n右耳：语音助手"],
    ],
  );
  // The order of the pages is relied on elsewhere. index.ts numbers the picture files by position
  // and, for the single long manual, pairs the first six pages with its chapter titles. A page
  // inserted in between would shift both the file names and the headings after it; the seventh
  // page has no chapter title and is left out of the long manual.
  return [
    [
      figures(
        [draw.earbuds, ["Left and right earbud", "左右耳机"]],
        [draw.chargingCase, ["Charging case", "充电盒"]],
        [earTips, ["Ear tips S, M, L", "耳塞 S / M / L"]],
        [usbCable, ["USB-C cable", "USB-C 充电线"]],
      ),
    ],
    [
      steps(
        [draw.charge, ["Charge", "充电"], ["Put both earbuds in the case and plug in the cable.", "将两只耳机放入充电盒，接上充电线。"]],
        [
          draw.pair,
          ["Pair", "配对"],
          [
            "Open the lid, choose the earbuds in your phone's Bluetooth settings, then connect in the app.",
            "打开盒盖，在手机蓝牙设置中选择耳机，再在应用中连接。",
          ],
        ],
        [draw.wear, ["Wear", "佩戴"], ["Insert the earbud and turn it gently until it seals.", "将耳机放入耳中，轻轻旋转至贴合。"]],
      ),
    ],
    [
      steps(
        [draw.tap(1), ["Single tap", "单击"], ["Play or pause\nAnswer or end a call", "播放 / 暂停\n接听 / 挂断"]],
        [
          draw.tap(2),
          ["Double tap", "双击"],
          ["Left: previous song\nRight: next song\nReject a call", "左耳：上一曲\n右耳：下一曲\n拒接来电"],
        ],
        [draw.tap(3), ["Triple tap", "三击"], ["Left: volume down\nRight: volume up", "左耳：音量减\n右耳：音量加"]],
      ),
      ...(hasModeKeys ? [modeKeys] : []),
      paragraphs([
        "This is Standard Operation. Choose another mode, or your own keys, under Touch Controls.",
        "以上为标准操作。可在触控设置中切换模式或自定义。",
      ]),
    ],
    [
      table(
        [["Bluetooth", "蓝牙版本"], "5.4"],
        [["Codecs", "音频编码"], codecs],
        [["Frequency range", "频响范围"], "20 Hz – 20 kHz"],
        [
          ["Playing time", "续航"],
          [`${alone} h, ${withCase} h with the case`, `${alone} 小时，配合充电盒 ${withCase} 小时`],
        ],
        [["Charging", "充电"], "USB-C, 5 V / 1 A"],
        [["Water resistance", "防水等级"], "IPX4"],
      ),
    ],
    [
      notes(
        [
          ["The app can't find the earbuds", "应用找不到耳机"],
          [
            "Switch Bluetooth on, allow the app to use it, and keep the open case near the phone.",
            "请打开蓝牙并允许应用使用，将充电盒开盖后靠近手机。",
          ],
        ],
        [
          ["Only one side plays", "只有一侧有声音"],
          [
            "Put both earbuds in the case, close it for ten seconds and take them out together.",
            "将两只耳机放回充电盒，合盖十秒后同时取出。",
          ],
        ],
        [
          ["The bass is thin", "低音不足"],
          ["The tips don't seal. Try the next size.", "耳塞未贴合，请换大一号试试。"],
        ],
        [
          ["How do I start afresh?", "如何重置？"],
          ["Open Basic Settings and tap Restore Factory Settings.", "打开基础设置，点击恢复出厂设置。"],
        ],
      ),
    ],
    [
      steps(
        [
          earTips,
          ["Clean", "清洁"],
          [
            "Rinse the tips by themselves and let them dry. Wipe the rest with a dry cloth.",
            "耳塞可取下冲洗并晾干，其余部分请用干布擦拭。",
          ],
        ],
        [
          draw.chargingCase,
          ["Store", "存放"],
          ["Keep the earbuds in their case, away from heat. Charge them every three months.", "请放入充电盒并远离高温，每三个月充电一次。"],
        ],
      ),
      notes(warranty),
    ],
    [
      steps([draw.product, ["Vornel", "Vornel"], ["Earphones and audio devices, made in Tamsel.", "来自塔姆塞尔的耳机与音频设备。"]]),
      paragraphs([
        "Our engineers, designers and musicians work side by side on everything we build.",
        "工程师、设计师与音乐人并肩工作，共同打磨每一件产品。",
      ]),
    ],
  ];
}
