import type { Texts } from "../../types";

/** The lyrics prompt, the lyrics language check and what can go wrong with a picture job. */
export const lyricsCheckAndImageErrors = {
  songIdeaTemplate: [
    'Song name is "{name}", theme is "{theme}", inspiration is "{inspiration}"',
    '歌曲名是"{name}",主题是"{theme}",灵感是"{inspiration}"',
  ],
  lyricLanguageMismatchTitle: ["Lyrics in Another Language", "歌词与所选语言不一致"],
  lyricLanguageMismatchContent: ['Translate lyrics to "{lang}" for better results?', '是否将歌词翻译为"{lang}"？翻译后歌曲效果更好'],
  translateLyrics: ["Translate Lyrics", "翻译歌词"],
  generateDirectly: ["Generate as Is", "直接生成"],

  creativeDrawing: ["Creative Drawing", "创意绘画"],
  copyKeywords: ["Copy Description", "复制描述"],
  editAgain: ["Edit Again", "再次编辑"],

  imageGenLowBalance: ["The drawing service is out of credit. Please contact support.", "绘图服务余额不足，请联系客服"],
  imageGenServiceStopped: ["The drawing service has been suspended. Please contact support.", "绘图服务已停用，请联系客服"],
  imageGenServiceNotExist: ["The drawing service isn't active yet. Please contact support.", "绘图服务尚未开通，请联系客服"],
  imageGenUnauthorized: ["The drawing service refused access. Please contact support.", "绘图服务未获授权，请联系客服"],
  imageGenJobNumExceed: ["Too many drawings at once. Please try again shortly.", "当前绘图任务较多，请稍后重试"],
  imageGenTextIllegal: ["The text contains prohibited content. Please change it and try again.", "文字含有违规内容，请修改后重试"],
  imageGenImageIllegal: ["The picture contains prohibited content. Please try another one.", "图片含有违规内容，请更换后重试"],
} as const satisfies Texts;
