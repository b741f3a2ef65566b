/*
 * Builds the posts that the collection starts with, from two lists of examples: cases, which
 * belong to custom orders, and art notes, which don't. An example holds only what is special about
 * it; postsOf fills in the id, time, visits and likes from its place in the list. The times count
 * back from the moment of the call, so the posts look equally recent whenever the records are
 * seeded.
 */
import dayjs from "dayjs";
import { type FeedMedia, feedTypes, mediaTypes } from "@api/posts";
import { timeText } from "../core/times";
import type { Post } from "./types";

/** By user id. The app has no field in which users write one. */
export const introductions: Record<number, string> = {
  101: "在雨天写歌的人",
  102: "Singer. Always a little late, never out of tune.",
  103: "「海风派对」乐队鼓手",
  104: "Synthesisers and long drives north",
  105: "唱慢歌，也画画",
  106: "Guitar and piano with The Last Bus",
  107: "古风唱作人",
};

const picture = (path: string): FeedMedia => ({ mediaType: mediaTypes.picture, mediaUrl: `/media/${path}.jpg` });
/**
 * The "wide" in the name is what drawPicture looks for to draw a photo at 800 by 600 instead of
 * 600 by 800.
 */
const scenes = (...numbers: number[]) => numbers.map((number) => picture(`photos/wide-${number}`));
/**
 * The plain picture comes first and the wide one second, so slice(1) on a pair keeps just the wide
 * one.
 */
const pair = (faceplate: string) => [picture(`custom/showcase/${faceplate}`), picture(`custom/showcase/${faceplate}-wide`)];
/**
 * The address stays empty, as in posts that users publish. These ids don't pass through songFor,
 * so they have to match existing songs by hand.
 */
const songs = (...songIds: number[]) => songIds.map((songId): FeedMedia => ({ mediaType: mediaTypes.song, mediaUrl: "", songId }));

/**
 * The four picked fields are required. Any other field of a post may be given as well, and then
 * replaces the computed one.
 */
type Example = Pick<Post, "userId" | "title" | "content" | "mediaList"> & Partial<Post>;

/** Each shows the faceplate of its order. */
const cases: Example[] = [
  {
    userId: 101,
    orderId: 80_004,
    title: "把一片海戴在耳朵上",
    content:
      "小时候住在海边，最熟悉的声音是退潮。\n面板选了青海波，腔体用半透的钴蓝，对着光能看见里面的八枚单元。私模很贴，戴一下午也不累。",
    mediaList: [...pair("tide"), ...scenes(21, 23)],
  },
  {
    userId: 100,
    orderId: 80_001,
    title: "A pocket nebula",
    content:
      "My first custom pair. I wanted the sky over the observatory where I grew up, and my initials, small enough that only I notice.",
    mediaList: pair("nebula").slice(1),
  },
  {
    userId: 104,
    orderId: 80_007,
    title: "Walnut, like my desk",
    content: "Amber resin under a walnut plate. They match the desk I mix at, and after six hours I forget that they are in.",
    mediaList: pair("walnut"),
  },
  {
    userId: 107,
    orderId: 80_010,
    privacy: 0,
    discloses: 0,
    title: "送给妈妈的云石",
    content: "她总说耳机硌耳朵。这一副小得像两颗鹅卵石，她现在每晚听着评书入睡。",
    mediaList: pair("marble").slice(1),
  },
  {
    type: feedTypes.celebrity,
    userId: 102,
    orderId: 80_005,
    title: "Mira Solen: abalone for the harbour tour",
    content:
      "<p>Thirty-one nights, eleven countries, one pair.</p><p><strong>“I need to hear my own breath over the drums.”</strong> Mira chose a clear shell and an abalone plate that changes with the stage lights.</p>",
    mediaList: [...pair("abalone"), ...songs(17, 30)],
  },
  {
    type: feedTypes.celebrity,
    userId: 105,
    orderId: 80_008,
    title: "南枝的远山与樱粉",
    content: "<p>录《半片天空》的那个春天，她每天隔着窗看同一座山。</p><p>于是面板上有了远山，腔体是那年窗下的樱花色。</p>",
    mediaList: [...pair("hills"), ...songs(6)],
  },
  {
    type: feedTypes.band,
    userId: 103,
    orderId: 80_006,
    title: "海风派对：摔不散的金缮",
    content: "<p>成军七年，换过三间排练室，吵过无数次架。</p><p>全队选了同一款金缮面板：<strong>裂过的地方，反而最亮。</strong></p>",
    mediaList: [...pair("seam"), ...songs(4)],
  },
  {
    type: feedTypes.band,
    userId: 106,
    orderId: 80_009,
    title: "The Last Bus: carbon and red",
    content:
      "<p>A blues band that loads its own van wants nothing delicate.</p><p>Carbon plates, and red shells that are easy to find on a dark stage.</p>",
    mediaList: [...pair("carbon"), ...songs(13)],
  },
];

/**
 * The place in the list sets the age: the first is the newest, and a note added at the top shifts
 * the ids of all the others. The songs are optional here, but the pictures are not left out, in
 * keeping with what publishing demands.
 */
const artNotes: Example[] = [
  {
    userId: 104,
    title: "The night it turned",
    content:
      "We stopped the car at two in the morning because the sky had gone green.\nI hummed into my phone with frozen fingers. This is that tune, and how I remember the sky.",
    mediaList: [...scenes(29, 4), ...songs(1)],
  },
  {
    userId: 115,
    title: "静水",
    content: "一滴雨落进池塘，要多久才会安静下来？\n我数了数，大约四个小节。",
    mediaList: [...scenes(10), ...songs(14)],
  },
  {
    userId: 106,
    title: "A jetty made of keys",
    content: "Every piano piece is a walk out over water. Here are three drawings that hung above the piano while I wrote mine.",
    mediaList: [...scenes(20, 5, 15), ...songs(7)],
  },
  {
    userId: 111,
    title: "月亮的八种样子",
    content: "哄女儿睡觉的一个月里，我们每晚画一次月亮。最后它们变成了一首摇篮曲。",
    mediaList: [...scenes(28, 12), ...songs(16)],
  },
  {
    userId: 102,
    title: "What the whale hears",
    content: "A boat must sound so small from down there. I kept the whole song below the surface, until the last chorus.",
    mediaList: [...scenes(23), ...songs(17)],
  },
  {
    userId: 107,
    title: "雾里的岛",
    content: "夜航船上没有信号，只有桨声。回来以后画了这张画，又写了《一船灯》。",
    mediaList: [...scenes(24, 14), ...songs(10)],
  },
  {
    userId: 114,
    title: "Still life, with coffee",
    content: "Three vases, one lemon, and a record that I played until the light moved off the table.",
    mediaList: [...scenes(1, 17), ...songs(5)],
  },
  { userId: 105, title: "五月的走廊", content: "午休时的教学楼，影子比人多。", mediaList: [...scenes(22), ...songs(23)] },
  { userId: 116, title: "Colour study no. 9", content: "No song yet. What would these stripes sound like?", mediaList: scenes(13, 26, 19) },
  { userId: 103, title: "城市的波形", content: "把早高峰录下来，波形和天际线竟然长得一样。", mediaList: [...scenes(6, 9), ...songs(24)] },
];

/** Cases from 1 and art notes from 101; their times alternate. */
export function seededPosts(): Post[] {
  // The numbers look random but are the same at each start. Case 1 gets 380 + 31 = 411 visits and
  // 24 + 1 = 25 likes; the remainders keep visits between 380 and 2779 and likes between 24 and
  // 183. The example is spread last, so it wins over the list's fields, which in turn win over the
  // defaults.
  const postsOf = (examples: Example[], firstId: number, hoursApart: number, fields: Partial<Post>) =>
    examples.map((example, index): Post => ({
      feedId: firstId + index,
      type: feedTypes.private,
      privacy: 1,
      createdTime: timeText(dayjs().subtract(6 + index * hoursApart, "hour")),
      visits: 380 + ((index * 677 + firstId * 31) % 2400),
      earlierLikes: 24 + ((index * 53 + firstId) % 160),
      ...fields,
      ...example,
    }));
  // Cases lie 31 hours apart and notes 47, which mixes them: 6, 37 and 68 hours against 6, 53 and
  // 100. Disclosing is the default for cases only, and isDisclosed relies on it; the case with
  // order 80010 sets 0 itself, so its design stays closed. There is room for 100 cases before
  // their ids meet those of the notes.
  return [...postsOf(cases, 1, 31, { discloses: 1 }), ...postsOf(artNotes, 101, 47, {})];
}
