/*
 * Takes a user's picture as base64 and gives it back as a JPEG with a fixed caption in the chosen
 * language. The language and the decoded size are checked before readPhoto runs, so refused input
 * costs no image work. The caption is drawn to the width and height that readPhoto reports, so it
 * covers the picture exactly.
 */
import sharp from "sharp";
import { type TargetLanguage, photoTranslationApi } from "@api/photoTranslation";
import { implement } from "../core/implement";
import { refuse } from "../core/operation";
import { readPhoto } from "../media/photos";

/** In bytes. */
const largestPhoto = 10 * 1024 ** 2;

/**
 * These texts go into the SVG unescaped, so they must not contain "<" or "&".
 */
const captions = {
  en: ["Translated into English", "A stand-in: the words in the picture aren't read"],
  zh: ["已翻译为简体中文", "演示服务：未识别图片中的文字"],
};

/** A label at the foot of a picture of any shape. */
function caption(target: TargetLanguage, width: number, height: number) {
  const [title, note] = captions[target];
  // The 600 by 150 drawing is scaled to fit and sits at the bottom centre. On a picture of 400 by
  // 300 the scale is 400 / 600, so the label takes the lowest 100 pixels.
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 600 150" preserveAspectRatio="xMidYMax"
      font-family="Noto Sans CJK SC, PingFang SC, Microsoft YaHei, sans-serif" text-anchor="middle">
      <rect x="24" y="10" width="552" height="116" rx="20" fill="#fff" opacity=".94"/>
      <text x="300" y="64" font-size="34" font-weight="700" fill="#1b1730">${title}</text>
      <text x="300" y="100" font-size="20" fill="#514c63">${note}</text>
    </svg>`,
  );
}

export const photoTranslationOperations = implement(photoTranslationApi, {
  translatePhoto: async (call) => {
    call.requireUser();
    const { imageBase64, target } = call.body;
    if (target !== "zh" && target !== "en") return refuse("This language isn't offered", "不支持该语言", call);
    const file = Buffer.from(typeof imageBase64 === "string" ? imageBase64 : "", "base64");
    // Counts the decoded bytes, not the longer base64 text; exactly 10,485,760 bytes still pass.
    if (file.length > largestPhoto) refuse("The picture is larger than 10 MB", "图片不能超过10MB", call);
    const { jpeg, width, height } = (await readPhoto(file, 2048)) ?? refuse("This picture can't be read", "无法识别该图片", call);
    const translated = await sharp(jpeg)
      .composite([{ input: caption(target, width, height) }])
      .jpeg({ quality: 86 })
      .toBuffer();
    return { imageBase64: translated.toString("base64") };
  },
});
