/*
 * Supplies the exhibition articles as plain bilingual data. The news records number them in array
 * order and spread them before the other kinds, so they open the combined list of topics. None of
 * them has an end day, which the type allows because the second number in days is optional. Code
 * that reads an end must therefore expect undefined here, although the contests, salons and
 * charity articles all give one. Opening hours, weekdays and remarks about a last day are prose
 * only, and no field backs them.
 */
import type { Article } from "../types";

/**
 * The twelve articles get ids that end in 01 to 12: the first, published yesterday, takes 01, and
 * the last, published 80 days ago, takes 12. They happen to run from newest to oldest, but that
 * order can't be kept by inserting at the front. A new first article would take 01 and push the
 * old one to 02, and a sign-up stored under 01 would then belong to the wrong exhibition. Age has
 * to be read from days, not from the position: [-1] is yesterday, 0 would be today, and a positive
 * number would lie in the future.
 */
export const exhibitions: Article[] = [
  {
    title: ["The Shape of Sound", "声音的形状"],
    description: ["Forty recordings, cut from paper and hung in one hall.", "四十段录音，被剪成纸雕，悬于同一座展厅。"],
    paragraphs: [
      [
        "Ada Quill recorded one minute on the same lake shore every morning for forty days, then cut each waveform by hand. Still days are thin as reeds; the morning of the storm is three metres tall.",
        "连续四十个清晨，Ada Quill 在同一片湖岸录下一分钟，再把每段波形亲手剪出。无风的日子细如芦苇，暴雨的那个早晨足有三米高。",
      ],
      [
        "Stand below a sheet and you hear its minute. Hall 1, Shenzhen, daily from 10:00 to 18:00. Admission is free.",
        "站到纸雕下方，就能听见属于它的那一分钟。深圳一号展厅，每日 10:00 至 18:00，免费入场。",
      ],
    ],
    picture: 6,
    days: [-1],
  },
  {
    title: ["A Century in the Groove", "纹路里的一百年"],
    description: ["Twelve turntables, and the records that they were made for.", "十二台唱机，和为它们而生的唱片。"],
    paragraphs: [
      [
        "The groove on one side of a record is about half a kilometre long. We have enlarged three seconds of it into a corridor that you can walk through, with the left channel on one wall and the right on the other.",
        "一面唱片的纹路大约有半公里长。我们把其中三秒放大成一条可以穿行的走廊：一侧墙是左声道，另一侧是右声道。",
      ],
      [
        "Every machine on show still plays. Bring a record of your own on Saturdays.",
        "每一台展出的唱机都还能播放。每逢周六，欢迎带上你自己的唱片。",
      ],
    ],
    picture: 17,
    days: [-4],
  },
  {
    title: ["Songs of the Deep", "深海之歌"],
    description: ["Whale song in a dark room, from 24 speakers.", "一间暗室，二十四只音箱，一场鲸歌。"],
    paragraphs: [
      [
        "Sound travels more than four times as fast in water as in air, and low notes carry for hundreds of kilometres. This room puts you in the middle of a conversation held across an ocean.",
        "声音在水中的速度是空气中的四倍有余，低音能传出数百公里。这间暗室，把你放进一场横跨大洋的对话之中。",
      ],
      ["A session lasts twenty minutes. You lie down for it, and children are welcome.", "每场二十分钟，躺着聆听，欢迎孩子同来。"],
    ],
    picture: 23,
    days: [-8],
  },
  {
    title: ["Wood That Sings", "会唱歌的木头"],
    description: ["From a spruce log to a cello, in nine steps.", "从一段云杉到一把大提琴，共九道工序。"],
    paragraphs: [
      [
        "A violin maker taps a plank and listens before making the first cut. Here you can tap the same planks: spruce, maple, and the walnut that we use for faceplates.",
        "制琴师在下第一刀之前，总要先敲一敲木板，听它的回答。在这里你也可以亲手敲响云杉、枫木，以及我们用来制作面板的胡桃木。",
      ],
      [
        "Master 柏舟 works at his bench every afternoon. The cello will be played on the last day.",
        "制琴师柏舟每天下午在现场工作。闭展那天，这把琴将第一次被奏响。",
      ],
    ],
    picture: 11,
    days: [-13],
  },
  {
    title: ["The City After Midnight", "午夜之后的城市"],
    description: ["A map of the sounds that most of us sleep through.", "一张地图，收藏我们睡着时错过的声音。"],
    paragraphs: [
      [
        "The last metro, a bakery's first tray, a street sweeper's broom: 300 listeners sent us what they hear between midnight and five.",
        "末班地铁、面包房的第一炉、环卫工的扫帚：三百位听众寄来了他们在零点到五点之间听见的声音。",
      ],
      [
        "Plug your earphones into any window of the model city to hear who is awake there.",
        "把耳机插进城市模型的任意一扇窗，听听那里还有谁醒着。",
      ],
    ],
    picture: 39,
    days: [-19],
  },
  {
    title: ["Patterns of the Tide", "潮汐的纹样"],
    description: ["Old wave patterns, and the faceplates that grew from them.", "古老的海水纹，和由它生长出的耳机面板。"],
    paragraphs: [
      [
        "Weavers and potters have drawn the sea as overlapping arcs for more than a thousand years. Sixty textiles and bowls stand beside our sketches for the Tide faceplate.",
        "一千多年来，织工与陶匠都用层叠的弧线描绘大海。六十件织物与瓷器，与「潮汐」面板的设计手稿并肩陈列。",
      ],
      ["The eleven drafts that we rejected are there too, each with the reason.", "被我们放弃的十一版草稿也在其中，每一版都写着原因。"],
    ],
    picture: 21,
    days: [-26],
  },
  {
    title: ["Eighty-Eight Keys", "八十八个琴键"],
    description: ["A grand piano, taken apart and still playable.", "一架被拆开、却依然能弹的三角钢琴。"],
    paragraphs: [
      [
        "Thousands of parts hang in the air, each where it belongs. Press a key and watch the movement pass through felt and wood until the hammer is thrown at the string.",
        "数千个零件悬在空中，各在其位。按下一个琴键，看力量如何穿过毛毡与木头，直到琴槌被抛向琴弦。",
      ],
      ["A tuner explains her craft on Sundays at 15:00.", "每周日 15:00，调律师现场讲解她的手艺。"],
    ],
    picture: 5,
    days: [-33],
  },
  {
    title: ["A Forest, Overheard", "偷听一座森林"],
    description: ["One year in a mountain forest, told in an hour.", "山林里的一整年，浓缩成一个小时。"],
    paragraphs: [
      [
        "林间听雨 left four microphones under the same fir for a year. You hear the snow slide off, the first birds return, and the cicadas take over in July.",
        "林间听雨把四支话筒留在同一棵冷杉下，整整一年。你会听见积雪滑落、候鸟归来，以及七月里漫山的蝉鸣。",
      ],
      [
        "Nothing was added. The one human sound, in October, is her changing the batteries.",
        "全程没有任何添加。唯一的人声出现在十月，那是她来换电池。",
      ],
    ],
    picture: 18,
    days: [-41],
  },
  {
    title: ["Twelve Inches Square", "十二英寸见方"],
    description: ["Record sleeves by the artists of our community.", "来自社区创作者的唱片封套展。"],
    paragraphs: [
      [
        "We gave fifty illustrators one song each, without its title or its singer's name. Their sleeves hang beside the headphones, so you can judge what they heard.",
        "我们交给五十位插画师每人一首歌，不告诉歌名，也不告诉歌手。封套就挂在耳机旁，他们听到了什么，由你来判断。",
      ],
      ["The visitors' favourite will be pressed as a real record.", "观众票选的第一名，将被压制成一张真正的唱片。"],
    ],
    picture: 33,
    days: [-50],
  },
  {
    title: ["Music for the Moon's Phases", "月相组曲"],
    description: ["Seven rooms, seven pieces, from new moon to full.", "七个房间，七首乐曲，从新月走到满月。"],
    paragraphs: [
      [
        "Mira Solen wrote one melody and gave it one more instrument in every room. It begins as a hum in the dark and ends with a choir of thirty.",
        "Mira Solen 只写了一段旋律，每过一个房间便多一种声部。它始于黑暗中的哼唱，终于三十人的合唱。",
      ],
      ["On the night of the full moon the halls stay open until midnight.", "满月之夜，展厅开放至零点。"],
    ],
    picture: 28,
    days: [-58],
  },
  {
    title: ["Rooms That Answer", "会回答的房间"],
    description: ["Hear your own voice in a cave, a temple and a stairwell.", "在洞穴、古寺与楼梯间里，听见自己的声音。"],
    paragraphs: [
      [
        "A clap tells you the size of a room before your eyes do. We measured the echoes of sixteen places and rebuilt them in one small booth.",
        "一次击掌，会比眼睛更早告诉你房间的大小。我们测量了十六处空间的回声，并在一间小小的录音亭里将它们重现。",
      ],
      ["Sing a line, choose a place, and take the recording home.", "唱一句，选一个地方，再把录音带回家。"],
    ],
    picture: 22,
    days: [-67],
  },
  {
    title: ["How Quiet Is Snow?", "雪有多安静"],
    description: ["An exhibition about silence, and why we miss it.", "一场关于寂静的展览，以及我们为何想念它。"],
    paragraphs: [
      [
        "Fresh snow is about 90% air, and it swallows sound as the walls of a studio do. Five chambers lead you from a busy street down to a winter night.",
        "新雪中约 90% 是空气，它像录音棚的墙壁一样吞没声音。五间舱室，带你从喧闹的街头一路走进冬夜。",
      ],
      [
        "In the last one, most people hear their own heartbeat. Please leave your phone at the door.",
        "在最后一间里，多数人会听见自己的心跳。请把手机留在门外。",
      ],
    ],
    picture: 29,
    days: [-80],
  },
];
