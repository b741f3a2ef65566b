import type { Wording } from "../core/operation";

/** Ideas for songs, in English and Chinese. */
export const ideas: Wording[] = [
  ["The last train home on a rainy night", "雨夜里回家的末班车"],
  ["A summer by the sea with my oldest friends", "和老朋友在海边度过的夏天"],
  ["A letter to myself, ten years from now", "写给十年后自己的一封信"],
  ["Grandma's kitchen on a winter morning", "冬日清晨外婆的厨房"],
  ["Driving north with the windows down", "摇下车窗一路向北"],
  ["Dancing on the rooftop until sunrise", "在天台跳舞直到日出"],
  ["A lullaby for a cat who watches the moon", "唱给看月亮的小猫的摇篮曲"],
  ["The first coffee in a new city", "在陌生城市喝的第一杯咖啡"],
  ["Lanterns drifting down the river", "顺着河水漂远的灯笼"],
  ["Running the last mile when nobody is watching", "无人喝彩时跑完最后一公里"],
  ["Missing you in a forest full of fireflies", "在满是萤火虫的森林里想你"],
  ["The day we graduated and promised to write", "毕业那天我们约好要写信"],
];

/** One verse in each language that lyrics can be translated into. The stand-in has no translator: it answers with these lines. */
export const verses = new Map(
  Object.entries({
    en: "The evening wind is calling out my name/I carry every light along the way/The river knows the song we used to sing/And morning finds us closer than before",
    zh: "晚风轻轻呼唤我的名字/我带着沿途所有的光/河流记得我们唱过的歌/清晨让我们比从前更近",
    "zh-TW": "晚風輕輕呼喚我的名字/我帶著沿途所有的光/河流記得我們唱過的歌/清晨讓我們比從前更近",
    ja: "夕暮れの風がわたしの名前を呼んでいる/道すがらの光をすべて抱えてゆく/川はあのころの歌をおぼえている/朝がふたりをもっと近づける",
    ko: "저녁 바람이 내 이름을 부르네/길 위의 모든 빛을 안고 가네/강물은 우리가 부르던 노래를 기억해/아침이 우리를 더 가깝게 하네",
    fr: "Le vent du soir appelle mon nom/Je porte toutes les lumières du chemin/La rivière connaît la chanson que nous chantions/Et le matin nous trouve plus proches qu'avant",
    es: "El viento de la tarde dice mi nombre/Llevo conmigo todas las luces del camino/El río conoce la canción que cantábamos/Y la mañana nos encuentra más cerca que antes",
    de: "Der Abendwind ruft leise meinen Namen/Ich trage jedes Licht den Weg entlang/Der Fluss kennt noch das Lied, das wir einst sangen/Und der Morgen findet uns näher als zuvor",
    it: "Il vento della sera chiama il mio nome/Porto con me ogni luce della strada/Il fiume conosce la canzone che cantavamo/E il mattino ci trova più vicini di prima",
  }).map(([language, verse]) => [language, verse.split("/")]),
);
