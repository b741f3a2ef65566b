/*
 * Builds the tree of options from which a design is put together. Each group belongs to a part by
 * its typeId, and a part can have several groups, of which a design uses one. From that group it
 * takes one choice for each distinct sort, so the sorts decide what a complete part is. Ids are
 * counted up from the first of each list, and orders refer to options by these ids.
 */
import { faceplateColourGroupId, faceplateSorts, inputOptionIds, noColour, partTypes, shellSorts } from "@api/customization";
import type { Wording } from "../../core/operation";
import type { Choice, Group, Model } from "../types";

/**
 * Mostly a title for its choices, hence free. It is ordered itself only when its group has no
 * choices.
 */
const head = (optionId: number, name: Wording): Choice => ({ optionId, name, price: 0, sort: 0 });

/** Choices with consecutive ids. */
const list = (firstId: number, sort: number, rows: Omit<Choice, "optionId" | "sort">[]): Choice[] =>
  rows.map((row, index) => ({ optionId: firstId + index, sort, ...row }));

/**
 * The two sorts differ, so a part needs both sides. The price is for one side: letters at 30 make
 * 60.
 */
const sides = ([left, right]: readonly [number, number], input: Choice["input"], price: number): Choice[] => [
  { optionId: left, name: ["Left", "左"], price, sort: 0, input },
  { optionId: right, name: ["Right", "右"], price, sort: 1, input },
];

/** The app reads these by position: opaque, half transparent, slightly transparent. */
const opacities = [
  { name: ["Opaque", "实色"] as Wording, price: 0 },
  { name: ["Clear", "透明"] as Wording, price: 60 },
  { name: ["Translucent", "半透"] as Wording, price: 60 },
];

const colour = (english: string, chinese: string, value: string, price = 0) => ({
  name: [english, chinese] as Wording,
  colour: value,
  price,
});

/**
 * The position sets the id: Ink is 122 on a faceplate and 222 on a shell. A colour put in the
 * middle shifts the ids after it, and the seeded orders would then mean other colours.
 */
const colours = [
  colour("Ink", "墨黑", "#23202f"),
  colour("Violet", "紫罗兰", "#6a3cdd"),
  colour("Cobalt", "钴蓝", "#2456b8"),
  colour("Lagoon", "湖蓝", "#2a9bb0"),
  colour("Jade", "翡翠", "#2f8f6b"),
  colour("Amber", "琥珀", "#e0922f", 40),
  colour("Cinnabar", "朱砂", "#c8372d", 40),
  colour("Blossom", "樱粉", "#f0a6b8", 40),
];
/**
 * Kept apart because its place differs: first on faceplates, as 121, and last on shells, as 230.
 */
const ivory = colour("Ivory", "象牙白", "#f1e9de");

const faceplate = (english: string, chinese: string, file: string, price: number) => ({
  name: [english, chinese] as Wording,
  image: `/media/custom/faceplates/${file}.png`,
  price,
});

/**
 * One preset covers both sides, as all have the same sort. Every design needs a logo, and the
 * first preset is the one that costs nothing.
 */
const logo = (english: string, chinese: string, file: string, price: number) => ({
  name: [english, chinese] as Wording,
  image: `/custom/logos/${file}.png`,
  price,
});

/**
 * The same for all models. A plain-colour faceplate takes one opacity, one appearance and one
 * colour, such as 101, 112 and 121 for 0 + 80 + 0, while a preset is complete with one choice.
 */
const sharedGroups: Group[] = [
  {
    typeId: partTypes.faceplate,
    head: head(faceplateColourGroupId, ["Color", "纯色"]),
    choices: [
      ...list(101, faceplateSorts.opacity, opacities),
      // The app takes the fourth to be the one without a finish.
      ...list(111, faceplateSorts.appearance, [
        { name: ["Glitter", "闪粉"], price: 80 },
        { name: ["Pearl", "珠光"], price: 80 },
        { name: ["Matte", "磨砂"], price: 50 },
        { name: ["Plain", "无效果"], price: 0 },
      ]),
      ...list(121, faceplateSorts.colors, [ivory, ...colours]),
    ],
  },
  {
    typeId: partTypes.faceplate,
    head: head(2, ["Own picture", "自定义图案"]),
    choices: sides(inputOptionIds.faceplatePictures, "picture", 150),
  },
  {
    typeId: partTypes.faceplate,
    head: head(3, ["Presets", "预设面板"]),
    choices: list(141, 0, [
      faceplate("Nebula", "星云", "nebula", 260),
      faceplate("Tide", "青海波", "tide", 200),
      faceplate("Marble", "云石", "marble", 200),
      faceplate("Walnut", "胡桃木", "walnut", 280),
      faceplate("Abalone", "鲍贝", "abalone", 360),
      faceplate("Gold Seam", "金缮", "seam", 360),
      faceplate("Far Hills", "远山", "hills", 200),
      faceplate("Carbon", "碳纤维", "carbon", 240),
    ]),
  },
  {
    typeId: partTypes.shell,
    head: head(4, ["Shell color", "腔体颜色"]),
    choices: [
      ...list(201, shellSorts.opacity, opacities),
      ...list(221, shellSorts.colors, [colour("Original", "原色", noColour), ...colours, ivory]),
    ],
  },
  { typeId: partTypes.logo, head: head(5, ["Letters", "文字"]), choices: sides(inputOptionIds.logoLetters, "letters", 30) },
  { typeId: partTypes.logo, head: head(6, ["Own pictures", "自定义图案"]), choices: sides(inputOptionIds.logoPictures, "picture", 60) },
  {
    typeId: partTypes.logo,
    head: head(7, ["Presets", "官方预设"]),
    choices: list(301, 0, [
      logo("Vornel", "Vornel", "vornel", 0),
      logo("Pulse", "声波", "pulse", 40),
      logo("Crescent", "新月", "crescent", 40),
      logo("Ginkgo", "银杏", "ginkgo", 40),
    ]),
  },
];

/**
 * Built for each model, since the price of the mold depends on it. That price must follow the
 * spread, or the head's 0 would replace it. With no choices, the head is what gets ordered, and it
 * asks for a phone number.
 */
export const optionTreeOf = (model: Model): Group[] => [
  ...sharedGroups,
  {
    typeId: partTypes.privateMold,
    head: { ...head(8, ["Private mold", "私模定制"]), price: model.privateMoldPrice, input: "phone" },
    choices: [],
  },
];
