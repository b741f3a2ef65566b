/** The demo content of the frame's showcase pages. */

export const scenePicture = "/static/new-ui/118.png";
export const artworkPicture = "/static/new-ui/119.png";

/** All categories share one picture. Each shows its own detail (a CSS background position and size) with its hue turned, in degrees. */
export const artCategories = [
  { title: "自然风景", detail: "50% 42% / 100%", hue: 0 },
  { title: "人物写真", detail: "55% 36% / 220%", hue: 150 },
  { title: "抽象艺术", detail: "58% 76% / 240%", hue: 80 },
  { title: "简约纯色", detail: "90% 4% / 200%", hue: 50 },
  { title: "电影场景", detail: "0 92% / 150%", hue: 200 },
  { title: "动漫卡通", detail: "8% 34% / 200%", hue: 110 },
].map(({ title, detail, hue }) => ({ title, look: { background: `url(${artworkPicture}) ${detail}`, filter: `hue-rotate(${hue}deg)` } }));
