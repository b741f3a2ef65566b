/*
 * Holds the catalogue that a customer picks a product from, as one constant of nested plain data:
 * a series, then its models. Texts are pairs with English first and Chinese second, so a change of
 * wording has to be made in both halves. Nothing is computed here, so prices, shapes and ids are
 * exactly what a reader of the constant gets.
 */
import type { Series } from "../types";

/**
 * The tens digit of a `spuId` repeats the `categoryId` and the units digit counts within the
 * series: 22 is the second model of series 2. Ids must stay unique across all series, not just
 * inside one. The models of a series share one `shape` and one `privateMoldPrice`: 400 for
 * "custom", 500 for "universal" and "compact". The number in a name has to agree with its
 * description, as in Cadence 5 with one dynamic driver and four armatures.
 */
export const series: Series[] = [
  {
    categoryId: 1,
    name: ["Stage", "舞台系列"],
    models: [
      {
        spuId: 11,
        name: ["Aria 4", "咏叹 4"],
        description: [
          "Four balanced armatures in a full shell that seals the ear. Voices stand close and clear, on stage and on the train.",
          "四单元动铁，全耳甲腔体贴合密闭。人声靠前而清晰，舞台与通勤都从容。",
        ],
        basePrice: 2680,
        privateMoldPrice: 400,
        shape: "custom",
        colour: "#6b48c4",
      },
      {
        spuId: 12,
        name: ["Aria 8", "咏叹 8"],
        description: [
          "Eight armatures and a four-way crossover. Every instrument keeps its place, however loud the band plays.",
          "八单元动铁，四路分频。乐队再热闹，每件乐器也各在其位。",
        ],
        basePrice: 4980,
        privateMoldPrice: 400,
        shape: "custom",
        colour: "#2f6275",
      },
      {
        spuId: 13,
        name: ["Cadence 5", "律动 5"],
        description: [
          "A dynamic driver beside four armatures: the bass that drummers and bassists ask for, with nothing hidden behind it.",
          "一圈四铁。鼓手与贝斯手想要的低频，细节也分毫不让。",
        ],
        basePrice: 3580,
        privateMoldPrice: 400,
        shape: "custom",
        colour: "#a8413f",
      },
    ],
  },
  {
    categoryId: 2,
    name: ["Studio", "录音室系列"],
    models: [
      {
        spuId: 21,
        name: ["Linea 3", "原声 3"],
        description: [
          "An even, honest sound for mixing and long sessions, in a rounded shell that fits most ears.",
          "均衡而诚实的声音，适合混音与长时间聆听，圆润腔体贴合多数耳型。",
        ],
        basePrice: 1880,
        privateMoldPrice: 500,
        shape: "universal",
        colour: "#3b4a80",
      },
      {
        spuId: 22,
        name: ["Linea 6", "原声 6"],
        description: [
          "Six drivers that show the room around a recording, down to the last breath.",
          "六单元，还原录音现场的空间感，连换气声都清晰可闻。",
        ],
        basePrice: 3280,
        privateMoldPrice: 500,
        shape: "universal",
        colour: "#6f917b",
      },
    ],
  },
  {
    categoryId: 3,
    name: ["Everyday", "日常系列"],
    models: [
      {
        spuId: 31,
        name: ["Dew", "朝露"],
        description: [
          "Four grams, one warm dynamic driver, and small enough to fall asleep with.",
          "单只仅四克，单动圈温暖耐听，小巧到可以戴着入睡。",
        ],
        basePrice: 880,
        privateMoldPrice: 500,
        shape: "compact",
        colour: "#dd93a0",
      },
      {
        spuId: 32,
        name: ["Dew Duo", "朝露 Duo"],
        description: [
          "The same small teardrop, with an armature added for brighter highs.",
          "同样小巧的水滴腔体，多一枚动铁，高频更明亮。",
        ],
        basePrice: 1280,
        privateMoldPrice: 500,
        shape: "compact",
        colour: "#d07f45",
      },
    ],
  },
];
