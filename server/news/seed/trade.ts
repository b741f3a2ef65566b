/*
 * Supplies two lists of business offers as plain bilingual data, and the two take different ways
 * from here. The news records number the calls for dealers among the topics, while the tenders
 * become the whole list of projects. Articles in both have a start and an end counted from today.
 * The tenders also carry a count of bids and a target.
 */
import type { Article } from "../types";

/**
 * The end in days closes the call, not the partnership: [-52, 7] has been open for 52 days and has
 * a week left, whereas the six months in its text are the first term of a contract. Pictures may
 * mix both forms within one list, here the number of a scene first and media paths after it, so a
 * reader has to check the type of each value.
 */
export const dealerships: Article[] = [
  {
    title: ["Open a Listening Room", "开一间试听室"],
    description: ["We are looking for partners in twelve cities.", "我们正在十二座城市寻找伙伴。"],
    paragraphs: [
      [
        "You need thirty quiet square metres and the patience to let people listen. We supply the furniture, a full set of demonstration devices and a week of training.",
        "你需要三十平方米的安静空间，以及让客人慢慢听的耐心。家具、全套试听设备和一周的培训由我们提供。",
      ],
      ["There is one partner to a district. We answer within five working days.", "每个城区只设一位伙伴。我们会在五个工作日内答复。"],
    ],
    picture: 52,
    days: [-7, 80],
  },
  {
    title: ["Become a Fitting Partner", "成为取模服务伙伴"],
    description: ["For hearing centres that take ear impressions.", "面向可提供耳印取模的听力中心。"],
    paragraphs: [
      [
        "Custom earphones fit only as well as their impression. We send customers to you, and pay for every pair that you measure.",
        "定制耳机是否贴合，全看耳印取得好不好。我们为你引荐顾客，并按每副耳印支付服务费。",
      ],
      ["At least one qualified audiologist must work on your premises.", "门店须至少有一位持证听力师。"],
    ],
    picture: "shop/earphones/violet/evening",
    days: [-24, 45],
  },
  {
    title: ["A Corner in Your Bookshop", "书店里的聆听角"],
    description: ["One shelf, two headphones, and no stock to buy.", "一层书架，两副耳机，无需囤货。"],
    paragraphs: [
      [
        "Readers listen in your shop and order in the app. We ship, and you receive a share of each order.",
        "读者在你的店里试听，在 App 里下单。我们负责发货，你获得每笔订单的分成。",
      ],
      ["Independent bookshops and cafés may apply, for six months at first.", "独立书店与咖啡馆均可申请，首期合作六个月。"],
    ],
    picture: "shop/speaker/ivory/front",
    days: [-52, 7],
  },
];

/**
 * In bids, [14, 40] means that 14 bids are in and 26 more fit; the next two tenders have room for
 * 8 and 3, and [20, 20] is full. The field is optional in the type, so a tender without it still
 * compiles, and nothing checks that the count stays within the target. Three things agree in the
 * last tender and should change together: its bids are full, its end lies 12 days back, and its
 * text says who got the order.
 */
export const tenders: Article[] = [
  {
    title: ["A Power-On Chime", "征集开机提示音"],
    description: ["Two seconds that people will hear every day. Budget: ¥20,000.", "每天都会被听见的两秒钟。预算两万元。"],
    paragraphs: [
      [
        "We need a family of four sounds: on, off, connected and battery low. They must be clear on a train and gentle at six in the morning.",
        "我们需要一组四个声音：开机、关机、已连接、电量低。在地铁里要听得清，在清晨六点也不能吓人一跳。",
      ],
      ["Bid with three samples of earlier work. Sketches that we ask for are paid.", "请附三件过往作品参与竞标。我们约的小样都会付费。"],
    ],
    picture: 56,
    days: [-2, 45],
    bids: [14, 40],
  },
  {
    title: ["Packaging Without Plastic", "无塑包装方案"],
    description: ["A box for earbuds, 100% paper. First order: 50,000.", "100% 纸质的耳机包装，首批五万件。"],
    paragraphs: [
      [
        "It must survive a fall of one metre, open without a knife and go into the paper bin in one piece.",
        "它需要经得住一米跌落，不用刀就能打开，并且可以整件投入废纸回收箱。",
      ],
      ["Please name your paper's source and the price for each thousand.", "请注明纸张来源与每千件的报价。"],
    ],
    picture: "shop/pouch/sage/front",
    days: [-10, 18],
    bids: [17, 25],
  },
  {
    title: ["Photographs for Spring", "春季画册摄影"],
    description: ["Twenty pictures of people listening outdoors.", "二十张照片，拍下在户外聆听的人。"],
    paragraphs: [
      [
        "No studio and no models: we want real listeners in the places where they really listen. Travel is paid separately.",
        "不进影棚，不请模特：我们想看到真实的听众，在他们真正听歌的地方。差旅费用另计。",
      ],
      ["Individuals and studios may bid.", "个人与工作室均可参与。"],
    ],
    picture: 54,
    days: [-16, 3],
    bids: [27, 30],
  },
  {
    title: ["Stands for Our Listening Rooms", "试听室陶瓷耳机架"],
    description: ["300 headphone stands, thrown by hand.", "三百只手工拉坯的耳机架。"],
    paragraphs: [
      [
        "Each stand must carry 400 grams without tipping, and leave no dent in the headband.",
        "每只耳机架须稳稳承重四百克，且不在头梁上留下压痕。",
      ],
      ["The order went to a workshop of four potters. Thank you to all who bid.", "订单已交给一间四人陶艺工坊。感谢每一位竞标者。"],
    ],
    picture: 31,
    days: [-70, -12],
    bids: [20, 20],
  },
];
