/*
 * Builds the lists from which a music video's look is picked: faces, picture styles and aspect
 * ratios. For faces and styles the id is the row's position counted from 1, and it also numbers
 * the picture file under `settings.assetBaseUrl`. Faces and ratios are plain arrays built once,
 * while the styles are computed because their titles are translated.
 */
import { computed } from "vue";
import { type MessageKey, translate } from "@/locale";
import { settings } from "@/settings";
import type { AspectRatio } from "@/utils/aspectRatios";

/** The fixed choices for a music video. A `tag` describes its choice to the storyboard's writer. */

export const characterData = [
  "平面，面部特写，中心构图面部微侧，男，短发，眼神深邃，衬衫穿搭",
  "平面，面部特写，中心构图面部居中，女，卷发，眼神明亮，肤色健康，简约穿搭",
  "平面，面部特写，中心构图面部微侧，男，短发，眼神沉稳，面部线条硬朗，简约穿搭",
  "平面，面部特写，中心构图面部居中，女，直发，眼神沉静，面色自然，简约穿搭",
].map((tag, index) => ({ id: index + 1, tag, image: `${settings.assetBaseUrl}/avatars/singer-${index + 1}.png` }));

/**
 * The position of a row picks its picture: the third row gets id 3 and `mv-styles/3.png`.
 * Inserting or moving a row shifts the pictures of those after it.
 */
const styleRows: [title: MessageKey, tag: string][] = [
  ["other.realism", "平面，超写实，细节刻画，光影真实，质感细腻，真实场景，生活化构图，无夸张变形，符合物理规律"],
  ["other.dunhuangAesthetics", "平面，敦煌美学，藻井纹样，壁画质感"],
  ["other.animeStyle", "平面，动漫风格，动漫化构图，动漫场景"],
  ["other.cyberpunk", "平面，霓虹灯，全息投影，赛博朋克"],
  ["other.guochaoAnime", "平面，国潮动漫风格，汉字元素，国漫质感"],
  ["other.pixelStyle", "平面，像素风格，低分辨率，方块构成，8-bit/16-bit 质感"],
  ["other.traditionalInkPainting", "平面，水墨晕染，留白，毛笔笔触，山水意境，写意风格，黑白灰为主，淡彩点缀"],
  ["other.3DCartoon", "平面，3D卡通场景，卡通渲染，三维空间感，场景层次丰富"],
  ["other.xianxiaFantasy", "平面，古风仙侠风格，古风仙侠场景，古风仙侠色调"],
  ["other.retroHongKongStyle", "平面，80-90 年代元素，复古港风，胶片质感，复古滤镜色调"],
];

export const styleData = computed(() =>
  styleRows.map(([title, tag], index) => ({
    id: index + 1,
    title: translate(title),
    tag,
    image: `${settings.assetBaseUrl}/mv-styles/${index + 1}.png`,
  })),
);

export const ratioList: { id: number; label: AspectRatio }[] = [
  { id: 1, label: "9:16" },
  { id: 2, label: "16:9" },
];
