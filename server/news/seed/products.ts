/*
 * Supplies two lists of articles about products, gift boxes and custom pieces, as plain bilingual
 * data. The news records number each list on its own under its own type, so the first article of
 * both gets an id that ends in 01 and only the hundreds tell them apart. The articles have a day
 * of publication but no end. Their pictures are paths below the media folder rather than numbers
 * of drawn scenes.
 */
import type { Article } from "../types";

/**
 * A picture path leaves out the file's ending, as in shop/headphones/ivory/front. To the compiler
 * it is just a string, so a misspelt path goes unnoticed until the picture is wanted. Some paths
 * also name a colour that the text mentions: the first box speaks of ivory and the third of a pair
 * in rose. Whoever changes the colour in the words has to change the path too, and the Chinese
 * half with it.
 */
export const giftBoxes: Article[] = [
  {
    title: ["The Quiet Evening Box", "「静夜」礼盒"],
    description: ["Hush in ivory, a wool blanket and a tin of tea.", "象牙白静夜耳机、一条羊毛毯、一罐晚安茶。"],
    paragraphs: [
      [
        "For somebody who needs an hour to themselves. The headphones come charged, so the evening can begin as soon as the ribbon is off.",
        "送给那个需要独处一小时的人。耳机已充好电，解开丝带，夜晚就可以开始。",
      ],
      ["We write your card by hand, in up to sixty words.", "我们会为你手写贺卡，六十字以内。"],
    ],
    picture: "shop/headphones/ivory/front",
    days: [-2],
  },
  {
    title: ["The Campfire Box", "「营火」礼盒"],
    description: ["A Lantern speaker and two enamel mugs.", "一只提灯音箱，两只搪瓷杯。"],
    paragraphs: [
      [
        "Light and music for a whole night outside, packed in a canvas bag that unfolds into a seat for two.",
        "足够亮一整夜的光与音乐，装在一只帆布包里；把包展开，就是两个人的坐垫。",
      ],
      ["A star map for each season is printed on the lining.", "内衬上印着四季的星图。"],
    ],
    picture: "shop/lantern/amber/evening",
    days: [-9],
  },
  {
    title: ["Petals for Two", "「花瓣」双人礼盒"],
    description: ["Two pairs of earbuds, engraved with two names.", "两副耳机，刻上两个名字。"],
    paragraphs: [
      [
        "One pair in rose and one in ivory. The line engraved across the two cases is complete only when they lie side by side.",
        "一副樱粉，一副象牙白。刻在两只充电盒上的那句话，只有并排放在一起时才完整。",
      ],
      ["Engraving takes three working days.", "刻字需要三个工作日。"],
    ],
    picture: "shop/buds/rose/close",
    days: [-21],
  },
  {
    title: ["The First Hi-Fi Box", "「初烧」礼盒"],
    description: ["Tide in-ears, an adapter and a guide to listening.", "潮汐入耳耳机、一枚小尾巴、一本聆听指南。"],
    paragraphs: [
      [
        "The booklet takes you through ten songs and says what to listen for in each: the breath before a line, the bow leaving the string.",
        "小册子会陪你听完十首歌，告诉你每一首该留意什么：开口前的那次呼吸，琴弓离弦的那个瞬间。",
      ],
      ["The box is all paper and folds into a stand.", "包装全部由纸制成，折起来就是耳机架。"],
    ],
    picture: "shop/earphones/sea/front",
    days: [-37],
  },
];

/**
 * Facts can depend on each other inside a text. The first article pours five layers that cure for
 * a day each, and its Chinese ending states the product, five days, where the English says only
 * "all five". With six layers, the Chinese would need both the count of layers and the count of
 * days changed. These works are numbered under topicTypes.custom, and moving one to the gift boxes
 * would give it a new id and shift those that stood after it.
 */
export const customWorks: Article[] = [
  {
    title: ["The Sky of One Night", "那一夜的星空"],
    description: ["A faceplate made for a wedding anniversary.", "为结婚纪念日而做的一副面板。"],
    paragraphs: [
      [
        "Theo brought us a date and a place. We poured five layers of resin and set flakes of silver where the brightest stars had stood.",
        "Theo 只带来一个日期和一个地点。我们浇注了五层树脂，在那晚最亮的星星所在的位置嵌入银箔。",
      ],
      ["Each layer cures for a day. The polishing took longer than all five.", "每层树脂要固化一天，而打磨比这五天还要久。"],
    ],
    picture: "custom/showcase/nebula",
    days: [-3],
  },
  {
    title: ["Grandfather's Radio", "祖父的收音机"],
    description: ["Walnut from a cabinet that played for fifty years.", "取自一只响了五十年的胡桃木机壳。"],
    paragraphs: [
      [
        "The radio was beyond repair, but one side of its case was sound. We cut both faceplates from the same piece, so that the grain runs from ear to ear.",
        "收音机已经修不好了，机壳却还有一侧完好。两片面板取自同一块木料，纹理从左耳一直延续到右耳。",
      ],
      ["南枝 asked for a warm tuning, as she remembers it.", "南枝希望声音调得暖一些，就像她记忆里那样。"],
    ],
    picture: "custom/showcase/walnut",
    days: [-15],
  },
  {
    title: ["Mended with Gold", "以金缮之"],
    description: ["A stage monitor that wears its crack with pride.", "一副把裂痕戴成勋章的舞台耳返。"],
    paragraphs: [
      [
        "Elio's earphone broke on the last night of a tour. He didn't want it to look new, so we traced the crack in lacquer and gold.",
        "巡演的最后一晚，Elio 的耳返摔裂了。他不想让它焕然一新，于是我们用大漆与金粉描出了那道裂痕。",
      ],
      ["So many people asked for it that you can now choose it in the designer.", "因为问的人太多，如今你也可以在定制页面里选到它。"],
    ],
    picture: "custom/showcase/seam",
    days: [-29],
  },
  {
    title: ["A Piece of the Shore", "一小片海岸"],
    description: ["Abalone shell, ground thinner than a fingernail.", "磨得比指甲还薄的鲍鱼贝。"],
    paragraphs: [
      [
        "The shell's colours come from its fine layers, not from a pigment, so they change as you turn your head. No two pairs are alike.",
        "贝壳的色彩并非来自颜料，而是来自细密的层理，因此会随着转头而变幻。没有两副是相同的。",
      ],
      ["We use only shells left over from farms.", "我们只使用养殖场余下的贝壳。"],
    ],
    picture: "custom/showcase/abalone",
    days: [-46],
  },
];
